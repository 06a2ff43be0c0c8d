/**
 * Sorts the given array in place and takes its middle, the third of five; of an even number, the
 * upper of the middle two.
 */
export const mediana = (tempos) => tempos.sort((a, b) => a - b)[Math.floor(tempos.length / 2)];
export const ms = (tempo) => `${tempo.toFixed(0)} ms`;
