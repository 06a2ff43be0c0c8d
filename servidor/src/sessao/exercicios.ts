import { exercicios } from '../../../validacao/exemplos';

/** The exercise whose declarations are delivered now; the client knows none after it. */
export const exercicioAtual = exercicios.at(-1)!;

export const ehExercicio = (ano: string) => /^\d{4}$/.test(ano) && exercicios.includes(Number(ano));
