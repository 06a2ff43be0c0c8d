import type { FastifyPluginAsync } from 'fastify';

import type { Armazem } from './armazem/armazem';
import type { CadastroPessoas } from './cadastros/cadastro-pessoas';
import type { Configuracao } from './configuracao';
import type { Regras } from './regras';
import type { Relogio } from './relogio';
import type { Captchas } from './sessao/captchas';
import type { Tokens } from './sessao/tokens';

/** What every area of the back end works with. */
export interface Contexto {
  configuracao: Configuracao;
  armazem: Armazem;
  relogio: Relogio;
  regras: Regras;
  pessoas: CadastroPessoas;
  tokens: Tokens;
  captchas: Captchas;
}

/** One area: a plugin that registers its own routes, with paths relative to `/zefoonline`. */
export type Area = FastifyPluginAsync<Contexto>;
