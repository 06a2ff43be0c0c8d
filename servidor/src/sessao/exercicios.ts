export const primeiroExercicio = 2018;
/** The exercise whose declarations are delivered now; the client knows none after it. */
export const exercicioAtual = 2023;
