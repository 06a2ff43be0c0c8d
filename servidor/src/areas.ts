import type { Area } from './contexto';
import { cadastros } from './cadastros/rotas';
import { conversa } from './conversa/rotas';
import { darfs } from './darf/rotas';
import { declaracao } from './declaracao/rotas';
import { fichas } from './declaracao/rotas-fichas';
import { documentos } from './documentos/rotas';
import { entrega } from './entrega/rotas';
import { consultas } from './extrato/consultas';
import { extrato } from './extrato/rotas';
import { paginas } from './paginas/rotas';
import { acesso } from './sessao/acesso';
import { acoes } from './sessao/acoes';
import { trocas } from './sessao/trocas';
import { sistema } from './sistema/rotas';

/** Every area of the API. A new one stands in a folder of its own and is a row here. */
export const areas: Area[] = [
  trocas,
  acesso,
  acoes,
  extrato,
  consultas,
  declaracao,
  fichas,
  entrega,
  documentos,
  darfs,
  sistema,
  cadastros,
  conversa,
  paginas,
];
