export const primeiroExercicio = 2018;
/** The exercise whose declarations are delivered now; the client knows none after it. */
export const exercicioAtual = 2023;

export const ehExercicio = (ano: string) =>
  /^\d{4}$/.test(ano) && Number(ano) >= primeiroExercicio && Number(ano) <= exercicioAtual;
