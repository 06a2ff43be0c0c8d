/** Days, ages and limits of the exercise. A later exercise writes what it changes in its `index.ts`. */
export const valores2018 = {
  /** What parents and grandparents may have received and still be dependants. */
  valorDependencia31: '22.847,76',
  /** Deducted for each dependant in a month of income from individuals. */
  deducaoMensalPorDependente: '189,59',
  /** From this age on, at the end of the calendar year, a part of pensions is exempt, up to these amounts. */
  idadeParcelaIsenta: 65,
  limiteAnualParcelaIsenta: '24.751,74',
  limiteMensalParcelaIsenta: '1.903,98',
  /** Up to here a person's gains from small sales of shares, and of gold, are exempt in a year. */
  limiteGanhos: '240.000,00',
  /** A donation made in the declaration is worth more than that. */
  doacaoAcimaDe: '9,99',
  /** Share of the tax due that may go to the funds of one statute. */
  doacaoPorEstatuto: '0,03',
};

export type ValoresExercicio = typeof valores2018;
