import { construir } from './constroi.mjs';

/** The back end under test applies the built rules. */
export async function setup() {
  await construir({ desenvolvimento: true, so: 'validacao' });
}
