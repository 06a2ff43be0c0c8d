/*
 * Totals assets, debts, exempt and exclusively taxed income, judicial deposits and electoral
 * donations as written amounts, straight from the sums of `Registros`. The rules of the exercise
 * decide which exempt income counts and whether a block on variable income is added. That block
 * adds up tax stored in the records, so `calcularRendaVariavel` must have run on them before.
 */
import { escreverTodos, somar, ZERO } from './dinheiro';
import { ajusteAnual, type Filtro, type Registros } from './registros';
import { impostoDevidoNoMes } from './renda-variavel';
import { regrasDo } from './tabelas';

export function outrasInformacoes(registros: Registros, exercicio: number) {
  const regras = regrasDo(exercicio);
  // 88 and 89 are shares of other records, which count by themselves.
  const semValor = new Set<unknown>(['88', '89', '98', ...(regras.outrosIsentos99 ? [] : ['99'])]);
  // The same filter guards the value and the thirteenth salary, so an excluded code drops out of
  // both. A record with code 99 adds nothing in 2021 but counts from 2022 on.
  const isento: Filtro = (registro) => !semValor.has(registro['codigo']);
  const valores = escreverTodos({
    bensDireitosAnoCalendarioAnterior: registros.soma('situacaoAnoCalendarioAnterior', 'BemDireito'),
    bensDireitosAnoCalendario: registros.soma('situacaoAnoCalendario', 'BemDireito'),
    dividasOnusAnoCalendarioAnterior: registros.soma('situacaoAnoCalendarioAnterior', 'DividaOnus'),
    dividasOnusAnoCalendario: registros.soma('situacaoAnoCalendario', 'DividaOnus'),
    rendimentosIsentos: somar([
      registros.soma('valor', 'RendimentoIsento', isento),
      registros.soma('decimoTerceiroSalario', 'RendimentoIsento', isento),
      regras.parcelaIsentaRRA ? registros.soma('parcelaIsenta', 'RendimentoRRA', ajusteAnual) : ZERO,
    ]),
    rendimentosSujeitosTributacaoExclusiva: registros.soma('valor', 'RendimentoTribExclusiva'),
    rendimentosTributaveisExigibilidadeSuspensa: registros.soma(
      'rendimentoTributavelExigibilidadeSuspensa',
      'RendimentoPJExigibilidadeSuspensa',
    ),
    depositosJudiciaisImposto: registros.soma('depositosJudiciais', 'RendimentoPJExigibilidadeSuspensa'),
    doacoesEleitorais: registros.soma('valorPago', 'DoacaoEleitoral'),
  });
  // Before 2021 the key `rendaVariavel` is absent, not zero, so readers must allow for its
  // absence.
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
