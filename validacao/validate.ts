import { criarValidador, criarValidate } from './common/validador/validador';
import { modulos } from './modulos';

/** The bundle's two services as a module, for tests and measurements; pages get them from the built script. */
export const schemaValidator = criarValidador(modulos);
export const validate = criarValidate(schemaValidator);
