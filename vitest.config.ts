import { defineConfig } from 'vitest/config';

/** Tests of the validation bundle and the development back end; the client's own run through `ng test`. */
export default defineConfig({
  // What tests compare the rules with: tables of the client.
  resolve: { alias: { '@services': `${import.meta.dirname}/cliente/src/services` } },
  test: {
    include: ['validacao/**/*.spec.ts', 'servidor/**/*.spec.ts', 'ferramentas/**/*.spec.ts'],
    globalSetup: 'ferramentas/prepara-testes.mjs',
    environment: 'node',
    // A busy machine is slow, not wrong.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
