import { type Derivado, ehDerivado } from './derivados';
import { escreverTodos, somar, ZERO } from './dinheiro';
import { ajusteAnual, type Filtro, type Registros } from './registros';
import { impostoDevidoNoMes } from './renda-variavel';
import { regrasDo } from './tabelas';

export function outrasInformacoes(registros: Registros, exercicio: number, derivados: Derivado[]) {
  const regras = regrasDo(exercicio);
  // Derived records may or may not be stored: only what they are made from counts, so that it counts once.
  const informado: Filtro = (registro) => !ehDerivado(registro);
  const derivado = (tipo: string) => somar(derivados.filter((item) => item.tipo === tipo).map(({ valor }) => valor));
  const semValor = new Set<unknown>(regras.outrosIsentos99 ? ['98'] : ['98', '99']);
  const isentos: Filtro[] = [informado, (registro) => !semValor.has(registro['codigo'])];
  const valores = escreverTodos({
    bensDireitosAnoCalendarioAnterior: registros.soma('situacaoAnoCalendarioAnterior', 'BemDireito'),
    bensDireitosAnoCalendario: registros.soma('situacaoAnoCalendario', 'BemDireito'),
    dividasOnusAnoCalendarioAnterior: registros.soma('situacaoAnoCalendarioAnterior', 'DividaOnus'),
    dividasOnusAnoCalendario: registros.soma('situacaoAnoCalendario', 'DividaOnus'),
    rendimentosIsentos: somar([
      registros.soma('valor', 'RendimentoIsento', ...isentos),
      registros.soma('decimoTerceiroSalario', 'RendimentoIsento', ...isentos),
      regras.parcelaIsentaRRA ? registros.soma('parcelaIsenta', 'RendimentoRRA', ajusteAnual) : ZERO,
      derivado('RendimentoIsento'),
    ]),
    rendimentosSujeitosTributacaoExclusiva: somar([
      registros.soma('valor', 'RendimentoTribExclusiva', informado),
      derivado('RendimentoTribExclusiva'),
    ]),
    rendimentosTributaveisExigibilidadeSuspensa: registros.soma(
      'rendimentoTributavelExigibilidadeSuspensa',
      'RendimentoPJExigibilidadeSuspensa',
    ),
    depositosJudiciaisImposto: registros.soma('depositosJudiciais', 'RendimentoPJExigibilidadeSuspensa'),
    doacoesEleitorais: registros.soma('valorPago', 'DoacaoEleitoral'),
  });
  if (!regras.rendaVariavel) {
    return valores;
  }
  return {
    ...valores,
    rendaVariavel: escreverTodos({
      rendaVariavelImpostoDevido: somar(registros.do('RendaVariavel').map(impostoDevidoNoMes)),
      rendaVariavelImpostoLei: registros
        .soma('impostoRetidoLeiMes', 'RendaVariavel')
        .plus(registros.soma('impostoRetidoImobiliarioMes', 'RendaVariavel')),
      rendaVariavelImpostoPago: registros.soma('impostoPago', 'RendaVariavel'),
    }),
  };
}
