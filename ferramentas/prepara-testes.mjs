import { construir } from './constroi.mjs';

/** The back end under test applies the built rules, and runs as a process where a test ends it. */
export async function setup() {
  await construir({ desenvolvimento: true, cliente: false });
}
