import { criarValidador } from './common/validador/validador';
import { criarValidate } from './common/validador/validate';
import { modulos } from './modulos';

/** The bundle's two services as a module, for tests and measurements; pages get them from the built scripts. */
export const schemaValidator = criarValidador(modulos);
export const validate = criarValidate((nome) => schemaValidator.getSchema(nome));
