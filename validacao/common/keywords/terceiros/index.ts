import type { Palavras } from '../../tipos';
import * as nascimento from './nascimento';
import * as nomeSemCpf from './nome-sem-cpf';
import * as paisEAvos from './pais-e-avos';
import * as registro from './registro';

/** Dependants, alimony recipients, spouse and estate administrator. */
export const terceiros: Palavras = { ...registro, ...nomeSemCpf, ...nascimento, ...paisEAvos };
