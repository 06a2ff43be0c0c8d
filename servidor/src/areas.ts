import type { Area } from './contexto';
import { declaracao } from './declaracao/rotas';
import { extrato } from './extrato/rotas';
import { acesso } from './sessao/acesso';
import { trocas } from './sessao/trocas';
import { sistema } from './sistema/rotas';

/** Every area of the API. A new one stands in a folder of its own and is a row here. */
export const areas: Area[] = [trocas, acesso, extrato, declaracao, sistema];
