/*
 * Checks what `concluir` makes of a declaration against the client's validation, once for each
 * year in `exercicios`. The sample of the year is enlarged with the records of `comDerivados`
 * first, so that there are computed incomes to validate.
 */
import { expect, it } from 'vitest';

import { exemplo, exercicios } from '../../../validacao/exemplos';
import { idsTerceiros } from '../../../validacao/exemplos/terceiros';
import { validate } from '../../../validacao/validate';
import type { Declaracao, Registro } from './declaracao';
import { concluir } from './edicao';
import { declaracaoEmBranco } from './em-branco';

const doFilho = { rendimentoDe: 'D', idTerceiro: idsTerceiros.filho };
const pagador = { cpfCnpjFontePagadora: '11.222.333/0001-81', nomeFontePagadora: 'TECELAGEM SERRA AZUL LTDA' };
const mes = (nome: string, resultado: string): Registro => ({
  id: `rv-${nome}`,
  tipo: 'RendaVariavel',
  mes: nome,
  rendaVariavelDe: 'D',
  idTerceiro: idsTerceiros.filho,
  tipoOcorrencia: 'ComumDayTrade',
  ganhoPerdaComumAcoes: resultado,
});

/** Records from which every computed income follows. */
const comDerivados = (exercicio: number): Partial<Declaracao> => ({
  rendimentos: [
    { id: 'pj-t', tipo: 'RendimentoPJ', rendimentoDe: 'T', ...pagador, decimoTerceiroSalario: '1.000,00' },
    { id: 'pj-d', tipo: 'RendimentoPJ', ...doFilho, ...pagador, decimoTerceiroSalario: '1.000,00' },
    {
      ...{ id: 'rra', tipo: 'RendimentoRRA', opcaoTributacao: 'E', ...doFilho, ...pagador, mes: 'MAR' },
      ...{ valor: '30.000,00', numeroMeses: '3,0', ...(exercicio >= 2022 && { valorAcaoJudicial: '50,00' }) },
    },
  ],
  rendaVariavel: exercicio >= 2021 ? [mes('JAN', '-100,00'), mes('FEV', '300,00')] : undefined,
});

it.each(exercicios)('what is computed for %i keeps to the rules of the client', (exercicio) => {
  // Without the sample's own `resumo`, a summary that gets validated can't be the one that came
  // with the sample.
  const { resumo: _, ...amostra } = exemplo(exercicio) as unknown as Declaracao;
  const derivados = comDerivados(exercicio);
  // Later spreads win: the sample goes over the blank declaration, and the year and the enlarged
  // lists go over the sample. Before 2021 `derivados` has no `rendaVariavel`, and the sample's
  // stays as it is.
  const declaracao = concluir({
    ...declaracaoEmBranco({ cpf: amostra.cpf, exercicio, tipo: 'O' }),
    ...amostra,
    exercicio,
    rendimentos: [...amostra.rendimentos, ...derivados.rendimentos!],
    ...(derivados.rendaVariavel && { rendaVariavel: [...amostra.rendaVariavel!, ...derivados.rendaVariavel] }),
  });
  // `comDerivados` adds three incomes, so only a larger growth shows that computed ones were
  // added. Without this check the validation could pass with nothing computed in it.
  expect(declaracao.rendimentos.length).toBeGreaterThan(amostra.rendimentos.length + 3);
  expect(validate(`declaracao-${exercicio}`, declaracao) ?? []).toEqual([]);
});
