import { doExercicio } from '@services/ambiente/por-exercicio';
import { InformacoesBancarias } from '@services/declaracao/declaracao';
import { PropriedadeEsquema } from '@services/validacao/esquema';

import { BANCO_CAIXA } from './conta-bancaria';

interface Tamanhos {
  /** By kind of account; under the empty text in the years that know no kinds. */
  caixa: Record<string, number>;
  outros: number;
  dvConta?: boolean;
}

/** Digits that can be typed, from an exercise on. What a bank really has is for the rules to say. */
const TAMANHOS: Record<number, Tamanhos> = {
  // The operation code stands in front of the number.
  2018: { caixa: { '': 11 }, outros: 13 },
  2019: { caixa: { '': 8 }, outros: 13 },
  // New accounts are written with twelve; what is longer than their nine figures are zeros in front.
  2021: { caixa: { '0': 8, '1': 12 }, outros: 20, dvConta: true },
};

const DE_HOJE = { agencia: 'Agência (sem DV)', conta: 'Conta (sem DV)', dvConta: 'DV (da Conta)' };

/** The years that know only one kind of account call it by its name. */
const ROTULOS = {
  2018: { ...DE_HOJE, conta: 'Conta Corrente', dvConta: 'DV' },
  2020: DE_HOJE,
};
const ROTULOS_BENS = {
  2018: { agencia: 'Agência', conta: 'Conta', dvConta: 'DV da Conta' },
  2020: DE_HOJE,
};

/** Of the account that is debited or receives the refund. */
export const rotulosConta = (exercicio: number) => doExercicio(ROTULOS, exercicio)!;

/** Of an account among the assets. */
export const rotulosContaBens = (exercicio: number) => doExercicio(ROTULOS_BENS, exercicio)!;

/** How number and check digit of the account are typed. */
export function formatoConta(
  exercicio: number,
  { banco, tipoContaCaixa = '' }: InformacoesBancarias,
): Record<string, PropriedadeEsquema> {
  const { caixa, outros, dvConta } = doExercicio(TAMANHOS, exercicio)!;
  const ehCaixa = banco === BANCO_CAIXA;
  const conta = ehCaixa ? caixa[tipoContaCaixa] : outros;
  return {
    ...(conta && { conta: { maxLength: conta } }),
    ...(dvConta && { dvConta: ehCaixa ? { maxLength: 1, ui: { mask: '9' } } : { maxLength: 2, ui: { mask: 'SS' } } }),
  };
}

/** The same for an account among the assets. Their rules know longer numbers, and name what is too long. */
export const formatoContaBens = (exercicio: number, conta: InformacoesBancarias): Record<string, PropriedadeEsquema> =>
  exercicio < 2021 ? {} : formatoConta(exercicio, conta);
