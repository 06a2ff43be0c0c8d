import { validatorOptions } from './common/validador/validador';
import { modulos } from './modulos';
import { schemaValidator, validate } from './validate';

const juntar = (membro: 'schemas' | 'keywords' | 'formats') => Object.assign({}, ...modulos.map((modulo) => modulo[membro]));

/** What the client reads after the script has run; running it again replaces all three. */
Object.assign(globalThis, {
  Vigilo: {
    registry: { schemas: juntar('schemas'), keywords: juntar('keywords'), formats: juntar('formats') },
    validatorOptions,
  },
  schemaValidator,
  validate,
});
