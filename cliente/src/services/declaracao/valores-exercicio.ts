import { doExercicio } from '@services/ambiente/por-exercicio';

/** Amounts that the law changes now and then, as decimals. */
const valores2018 = {
  /** What people aged 65 and more may take of their pensions without tax: in a year, and in a month or of the 13th salary. */
  parcelaIsentaAnual: '22847.76',
  parcelaIsentaMensal: '1903.98',
  /** Deducted from a month's income from individuals for each dependant. */
  deducaoPorDependente: '189.59',
};

/** From the exercise on in which they changed. A new row spreads the one before. */
const VALORES: Record<number, typeof valores2018> = { 2018: valores2018 };

export const valoresDo = (exercicio: number): typeof valores2018 => doExercicio(VALORES, exercicio)!;
