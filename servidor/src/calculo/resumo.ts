import { Decimal } from 'decimal.js';

import { Declaracao, Registro, Resumo } from '../declaracao/declaracao';
import { Derivado, ehDerivado } from './derivados';
import { arredondar, cortar, escrever, escreverTodos, ler, menor, naoNegativo, somar, ZERO } from './dinheiro';
import { impostoAnual } from './imposto';
import { impostoDevidoNoMes } from './renda-variavel';
import { DEPENDENTE, DESCONTO_SIMPLIFICADO, DOACOES, INSTRUCAO_POR_PESSOA, PREVIDENCIA_COMPLEMENTAR, regrasDo } from './tabelas';

type Filtro = (registro: Registro) => boolean;

const daPessoa = (letra: 'T' | 'D') => (registro: Registro) => registro['rendimentoDe'] === letra;
const codigos = (...lista: string[]) => {
  const conjunto = new Set<unknown>(lista);
  return (registro: Registro) => conjunto.has(registro['codigo']);
};
const ocorrencias = (...lista: string[]) => {
  const conjunto = new Set<unknown>(lista);
  return (registro: Registro) => conjunto.has(registro['codigoOcorrencia']);
};

/** What a payment or donation counts: the amount without its non-deductible part. */
const liquido = (registro: Registro) => naoNegativo(ler(registro['valorPago']).minus(ler(registro['parcelaNaoDedutivel'])));

const INSTRUCAO = codigos('01', '02');
const MEDICAS = codigos(...['09', '10', '11', '12', '13', '14', '15', '16', '17', '18', '19', '20', '21', '22', '26']);
const DOENCA_GRAVE = codigos('11');
const PREVIDENCIA_PUBLICA = codigos('37');

class Registros {
  private readonly porTipo = new Map<unknown, Registro[]>();

  constructor(listas: Registro[][]) {
    for (const registro of listas.flat()) {
      const grupo = this.porTipo.get(registro.tipo);
      if (grupo) {
        grupo.push(registro);
      } else {
        this.porTipo.set(registro.tipo, [registro]);
      }
    }
  }

  do(tipo: string, ...filtros: Filtro[]): Registro[] {
    return (this.porTipo.get(tipo) ?? []).filter((registro) => filtros.every((filtro) => filtro(registro)));
  }

  soma(campo: string, tipo: string, ...filtros: Filtro[]): Decimal {
    return somar(this.do(tipo, ...filtros).map((registro) => ler(registro[campo])));
  }

  somaLiquida(tipo: string, ...filtros: Filtro[]): Decimal {
    return somar(this.do(tipo, ...filtros).map(liquido));
  }
}

/** Adds up `valor` for each person, then joins the persons under a limit of their own. */
function porPessoa(registros: Registro[], pessoa: string, valor: (registro: Registro) => Decimal): Map<string, Decimal> {
  const totais = new Map<string, Decimal>();
  for (const registro of registros) {
    const chave = `${registro[pessoa]}|${registro['idTerceiro'] ?? ''}`;
    totais.set(chave, (totais.get(chave) ?? ZERO).plus(valor(registro)));
  }
  return totais;
}

function rendimentosTributaveis(registros: Registros) {
  const pessoaFisica = ocorrencias('01', '02', '03', '04');
  const ajusteAnual: Filtro = (registro) => registro['opcaoTributacao'] === 'A';
  const parcelas = {
    recebidoPessoaJuridicaTitular: registros.soma('rendimentoRecebidoPJ', 'RendimentoPJ', daPessoa('T')),
    recebidoPessoaJuridicaDependentes: registros.soma('rendimentoRecebidoPJ', 'RendimentoPJ', daPessoa('D')),
    recebidoPessoaFisicaTitular: registros.soma('valor', 'RendimentoPF', daPessoa('T'), pessoaFisica),
    recebidoPessoaFisicaDependentes: registros.soma('valor', 'RendimentoPF', daPessoa('D'), pessoaFisica),
    rraTitular: registros.soma('valor', 'RendimentoRRA', daPessoa('T'), ajusteAnual),
    rraDependentes: registros.soma('valor', 'RendimentoRRA', daPessoa('D'), ajusteAnual),
  };
  return { ...parcelas, totalRendimentosTributaveis: somar(Object.values(parcelas)) };
}

function deducoes(registros: Registros, rendimentos: Decimal) {
  const ajusteAnual: Filtro = (registro) => registro['opcaoTributacao'] === 'A';
  const publica = registros.do('Pagamento', PREVIDENCIA_PUBLICA);
  const partePatrocinador = (registro: Registro) => menor(ler(registro['valorPago']), ler(registro['valorEFPC']));
  const acimaDoPatrocinador = (registro: Registro) => naoNegativo(ler(registro['valorPago']).minus(ler(registro['valorEFPC'])));
  const despesasLivroCaixa = porPessoa(registros.do('RendimentoPF', ocorrencias('08')), 'rendimentoDe', (r) => ler(r['valor']));
  const trabalho = porPessoa(registros.do('RendimentoPF', ocorrencias('01')), 'rendimentoDe', (r) => ler(r['valor']));
  const instrucao = porPessoa(registros.do('Pagamento', INSTRUCAO), 'despesaRealizadaCom', liquido);

  const parcelas = {
    contribuicaoPrevidenciaOficial: somar([
      registros.soma('contribuicaoPrevidenciaria', 'RendimentoPJ'),
      registros.soma('valor', 'RendimentoPF', ocorrencias('05')),
      registros.soma('contribuicaoPrevidenciaria', 'RendimentoIsento', DOENCA_GRAVE),
      ...publica.map(partePatrocinador),
    ]),
    contribuicaoPrevidenciaOficialRRA: registros.soma('contribuicaoPrevidenciaria', 'RendimentoRRA', ajusteAnual),
    contribuicaoPrevidenciaComplementar: arredondar(
      menor(
        somar([registros.somaLiquida('Pagamento', codigos('36', '38')), ...publica.map(acimaDoPatrocinador)]),
        naoNegativo(rendimentos.times(PREVIDENCIA_COMPLEMENTAR)),
      ),
    ),
    dependentes: DEPENDENTE.times(registros.do('Dependente').length),
    despesasInstrucao: somar([...instrucao.values()].map((total) => menor(total, INSTRUCAO_POR_PESSOA))),
    despesasMedicas: registros.somaLiquida('Pagamento', MEDICAS),
    pensaoAlimenticiaJudicial: registros.somaLiquida('Pagamento', codigos('30', '31')),
    pensaoAlimenticiaEscrituraPublica: registros.somaLiquida('Pagamento', codigos('33', '34')),
    pensaoAlimenticiaJudicialRRA: registros.soma('totalPensaoAlimenticia', 'RendimentoRRA', ajusteAnual),
    livroCaixa: somar([...despesasLivroCaixa].map(([pessoa, total]) => menor(total, trabalho.get(pessoa) ?? ZERO))),
  };
  return {
    ...parcelas,
    pensaoAlimenticia: parcelas.pensaoAlimenticiaJudicial.plus(parcelas.pensaoAlimenticiaEscrituraPublica),
    totalDeducoes: somar(Object.values(parcelas)),
  };
}

/** Donations to incentive funds lower the tax; those made in the declaration have limits of their own. */
function doacoes(registros: Registros, exercicio: number, impostoDevido: Decimal) {
  const regras = regrasDo(exercicio);
  const limite = (parte: Decimal) => cortar(impostoDevido.times(parte));
  const noAno = registros.somaLiquida('Doacao', codigos('40', '41', '42', '43', '44'));
  const eca = registros.soma('valorPago', 'DoacaoECA');
  const idoso = regras.doacaoIdoso ? registros.soma('valorPago', 'DoacaoIdoso') : ZERO;
  const sobra = naoNegativo(limite(DOACOES.total).minus(noAno));
  const disponivel = regras.doacaoIdoso ? sobra : menor(limite(DOACOES.porEstatuto), sobra);
  const programas = regras.programasDeSaude
    ? ['45', '46'].map((codigo) => menor(registros.somaLiquida('Doacao', codigos(codigo)), limite(DOACOES.programaDeSaude)))
    : [];
  const naDeclaracao = [eca, idoso].map((total) => menor(total, limite(DOACOES.porEstatuto)));
  return {
    valorTotalDisponivelECA: disponivel,
    valorAtualDisponivelECA: naoNegativo(disponivel.minus(eca).minus(idoso)),
    deducaoIncentivo: somar([menor(somar([noAno, ...naDeclaracao]), limite(DOACOES.total)), ...programas]),
  };
}

function impostoPago(registros: Registros) {
  const retido = (letra: 'T' | 'D') =>
    registros
      .soma('impostoRetido', 'RendimentoPJ', daPessoa(letra))
      .plus(registros.soma('impostoRetido', 'RendimentoIsento', daPessoa(letra), DOENCA_GRAVE));
  const parcelas = {
    impostoRetidoFonteTitular: retido('T'),
    impostoRetidoFonteDependentes: retido('D'),
    carneLeaoTitular: registros.soma('valor', 'RendimentoPF', daPessoa('T'), ocorrencias('09')),
    carneLeaoDependentes: registros.soma('valor', 'RendimentoPF', daPessoa('D'), ocorrencias('09')),
    impostoComplementar: registros.soma('valorPago', 'ImpostoPagoRetido'),
    impostoRetidoRRA: registros.soma('impostoRetido', 'RendimentoRRA'),
  };
  return { ...parcelas, totalImpostoPago: somar(Object.values(parcelas)) };
}

const aliquotaEfetiva = (imposto: Decimal, rendimentos: Decimal) =>
  rendimentos.isPositive() && !rendimentos.isZero() ? imposto.dividedBy(rendimentos).times(100) : ZERO;

const saldo = (devido: Decimal, pago: Decimal) => ({
  impostoPagar: escrever(naoNegativo(devido.minus(pago))),
  impostoRestituir: escrever(naoNegativo(pago.minus(devido))),
});

function outrasInformacoes(registros: Registros, exercicio: number, derivados: Derivado[]) {
  const regras = regrasDo(exercicio);
  // Derived records may or may not be stored: only what they are made from counts, so that it counts once.
  const informado: Filtro = (registro) => !ehDerivado(registro);
  const derivado = (tipo: string) => somar(derivados.filter((item) => item.tipo === tipo).map(({ valor }) => valor));
  const semValor = new Set<unknown>(regras.outrosIsentos99 ? ['98'] : ['98', '99']);
  const isentos = [informado, (registro: Registro) => !semValor.has(registro['codigo'])];
  const ajusteAnual: Filtro = (registro) => registro['opcaoTributacao'] === 'A';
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

/** The summary of both taxation options. Its cost grows in line with the number of records. */
export function calcularResumo(declaracao: Declaracao, derivados: Derivado[]): Resumo {
  const { exercicio, terceiros, pagamentos, rendimentos, bens, rendaVariavel = [] } = declaracao;
  const registros = new Registros([terceiros, pagamentos, rendimentos, bens, rendaVariavel]);
  const tributaveis = rendimentosTributaveis(registros);
  const total = tributaveis.totalRendimentosTributaveis;
  const pago = impostoPago(registros);
  const impostoDevidoRRA = registros.soma('impostoDevidoRRA', 'RendimentoRRA');

  const deduzido = deducoes(registros, total);
  const baseCompleta = naoNegativo(total.minus(deduzido.totalDeducoes));
  const devidoCompleta = impostoAnual(baseCompleta);
  const { deducaoIncentivo, ...limitesECA } = doacoes(registros, exercicio, devidoCompleta);
  const devidoI = naoNegativo(devidoCompleta.minus(deducaoIncentivo));
  const limitePatronal = regrasDo(exercicio).contribuicaoPatronal ?? ZERO;
  const contribuicaoPatronal = menor(registros.somaLiquida('Pagamento', codigos('50')), limitePatronal, devidoI);
  const devidoII = devidoI.minus(contribuicaoPatronal);
  const totalCompleta = devidoII.plus(impostoDevidoRRA);

  const desconto = arredondar(menor(naoNegativo(total.times(DESCONTO_SIMPLIFICADO.aliquota)), DESCONTO_SIMPLIFICADO.limite));
  const baseSimplificada = naoNegativo(total.minus(desconto));
  const devidoSimplificada = impostoAnual(baseSimplificada);
  const totalSimplificada = devidoSimplificada.plus(impostoDevidoRRA);

  return {
    // What was paid is the same under both, so the lower tax due is the better balance; a tie keeps the deductions.
    opcaoTributacaoMaisVantajosa: totalSimplificada.lt(totalCompleta) ? 'S' : 'C',
    completa: {
      ...saldo(totalCompleta, pago.totalImpostoPago),
      deducoes: escreverTodos({ ...deduzido, ...limitesECA }),
      calculoImposto: {
        impostoDevido: escreverTodos({
          baseCalculo: baseCompleta,
          impostoDevido: devidoCompleta,
          deducaoIncentivo,
          impostoDevidoI: devidoI,
          contribuicaoPatronal,
          impostoDevidoII: devidoII,
          impostoDevidoRRA,
          totalImpostoDevido: totalCompleta,
          aliquotaEfetiva: aliquotaEfetiva(devidoII, total),
        }),
      },
    },
    simplificada: {
      ...saldo(totalSimplificada, pago.totalImpostoPago),
      calculoImposto: {
        impostoDevido: escreverTodos({
          descontoSimplificado: desconto,
          baseCalculo: baseSimplificada,
          impostoDevido: devidoSimplificada,
          impostoDevidoRRA,
          totalImpostoDevido: totalSimplificada,
          aliquotaEfetiva: aliquotaEfetiva(devidoSimplificada, total),
        }),
      },
    },
    rendimentosTributaveis: escreverTodos(tributaveis),
    impostoPago: escreverTodos(pago),
    outrasInformacoes: outrasInformacoes(registros, exercicio, derivados),
  };
}
