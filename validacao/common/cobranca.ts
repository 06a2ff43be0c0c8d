/** How tax is collected, in every exercise: pages and back end reckon with the same numbers. */
export const cobranca = {
  /** Less tax is not collected. */
  impostoMinimo: 10,
  maximoQuotas: 8,
  quotaMinima: 50,
};
