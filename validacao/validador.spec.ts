import { expect, it } from 'vitest';

import { schemaValidator } from './validate';

it('compiles every schema', () => {
  const nomes = Object.keys(schemaValidator.schemas);
  expect(nomes.length).toBeGreaterThan(90);
  nomes.forEach((nome) => expect(schemaValidator.getSchema(nome), nome).toBeTypeOf('function'));
});
