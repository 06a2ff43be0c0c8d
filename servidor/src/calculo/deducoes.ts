/*
 * Adds up each kind of deduction from the declaration's records and applies the limits of the year
 * in question. Some limits hold per person and one depends on the income passed in, so amounts are
 * grouped or capped before they are summed. The total is taken over the capped amounts.
 */
import type { Decimal } from 'decimal.js';

import type { Registro } from '../declaracao/declaracao';
import { arredondar, ler, menor, naoNegativo, somar, ZERO } from './dinheiro';
import { ajusteAnual, codigos, doencaGrave, liquido, ocorrencias, type Registros } from './registros';
import { regrasDo } from './tabelas';

const INSTRUCAO = codigos('01', '02');
const MEDICAS = codigos(...['09', '10', '11', '12', '13', '14', '15', '16', '17', '18', '19', '20', '21', '22', '26']);
const PREVIDENCIA_PUBLICA = codigos('37');

export function deducoes(registros: Registros, exercicio: number, rendimentos: Decimal) {
  const { porDependente, instrucaoPorPessoa, previdenciaComplementar } = regrasDo(exercicio);
  const publica = registros.do('Pagamento', PREVIDENCIA_PUBLICA);
  // Splits a payment in two: with 1.000 paid and 600 in `valorEFPC`, 600 count as official
  // contribution here and the other 400 fall under the limit for complementary pensions. With 500
  // paid, the parts are 500 and 0.
  const partePatrocinador = (registro: Registro) => menor(ler(registro['valorPago']), ler(registro['valorEFPC']));
  const acimaDoPatrocinador = (registro: Registro) => naoNegativo(ler(registro['valorPago']).minus(ler(registro['valorEFPC'])));
  const despesasLivroCaixa = registros.porPessoa(registros.do('RendimentoPF', ocorrencias('08')), 'rendimentoDe', (r) =>
    ler(r['valor']),
  );
  const trabalho = registros.porPessoa(registros.do('RendimentoPF', ocorrencias('01')), 'rendimentoDe', (r) => ler(r['valor']));
  // Grouped by person because the limit is each one's own: under a limit of 3.000, totals of 5.000
  // and 1.000 allow 4.000, not 6.000.
  const instrucao = registros.porPessoa(registros.do('Pagamento', INSTRUCAO), 'despesaRealizadaCom', liquido);

  // Every member enters `totalDeducoes`. Cash-book expenses count up to the same person's income
  // from work, and not at all where he has none.
  const parcelas = {
    contribuicaoPrevidenciaOficial: somar([
      registros.soma('contribuicaoPrevidenciaria', 'RendimentoPJ'),
      registros.soma('valor', 'RendimentoPF', ocorrencias('05')),
      registros.soma('contribuicaoPrevidenciaria', 'RendimentoIsento', doencaGrave),
      ...publica.map(partePatrocinador),
    ]),
    contribuicaoPrevidenciaOficialRRA: registros.soma('contribuicaoPrevidenciaria', 'RendimentoRRA', ajusteAnual),
    contribuicaoPrevidenciaComplementar: arredondar(
      menor(
        somar([registros.somaLiquida('Pagamento', codigos('36', '38')), ...publica.map(acimaDoPatrocinador)]),
        naoNegativo(rendimentos.times(previdenciaComplementar)),
      ),
    ),
    dependentes: porDependente.times(registros.do('Dependente').length),
    despesasInstrucao: somar([...instrucao.values()].map((total) => menor(total, instrucaoPorPessoa))),
    despesasMedicas: registros.somaLiquida('Pagamento', MEDICAS),
    pensaoAlimenticiaJudicial: registros.somaLiquida('Pagamento', codigos('30', '31')),
    pensaoAlimenticiaEscrituraPublica: registros.somaLiquida('Pagamento', codigos('33', '34')),
    pensaoAlimenticiaJudicialRRA: registros.soma('totalPensaoAlimenticia', 'RendimentoRRA', ajusteAnual),
    livroCaixa: somar([...despesasLivroCaixa].map(([pessoa, total]) => menor(total, trabalho.get(pessoa) ?? ZERO))),
  };
  // `pensaoAlimenticia` stays outside `parcelas`, as its two parts are already in the total and
  // would count twice.
  return {
    ...parcelas,
    pensaoAlimenticia: parcelas.pensaoAlimenticiaJudicial.plus(parcelas.pensaoAlimenticiaEscrituraPublica),
    totalDeducoes: somar(Object.values(parcelas)),
  };
}
