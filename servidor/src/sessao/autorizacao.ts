import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';

import type { Contexto } from '../contexto';
import { Recusa } from '../recusa';
import { ehExercicio } from './exercicios';
import { podeAgir } from './representacoes';
import type { Permissao, Sessao } from './sessao';
import type { Tokens, Verificado } from './tokens';

declare module 'fastify' {
  interface FastifyContextConfig {
    /** Answers without a session. */
    publica?: boolean;
    /** The session must hold one of these. */
    permissao?: Permissao | Permissao[];
    /** Opened as a plain link: the session token comes as `?token=`. */
    tokenNoEndereco?: boolean;
    /** The client shows the text of a refusal as it comes: no JSON around it. */
    recusaEmTexto?: boolean;
  }

  interface FastifyRequest {
    sessao: Verificado<Sessao>;
  }
}

/**
 * Asks every route for a session that holds, unless it says `publica`. In a path `:cpf` and `:exercicio` always mean those of the
 * session; a path that speaks of other people or years gives these parameters other names.
 */
export function exigirSessao(servidor: FastifyInstance, { tokens, relogio }: Pick<Contexto, 'tokens' | 'relogio'>): void {
  servidor.decorateRequest('sessao');
  servidor.addHook('onRequest', async (pedido, resposta) => {
    const { publica, permissao, tokenNoEndereco } = pedido.routeOptions.config;
    if (publica || pedido.is404) {
      return;
    }
    // Whoever uses the machine next must not find it in the browser's cache.
    resposta.header('cache-control', 'no-store');
    const token = lerToken(pedido, tokenNoEndereco);
    const sessao = token && (await tokens.verificar<Sessao>('sessao', token));
    if (!sessao || !podeAgir(sessao, relogio.agora())) {
      // Not JSON: only then does the client tell of an expired session.
      return resposta.code(401).type('text/plain; charset=utf-8').send('Sessão expirada');
    }
    const { cpf, exercicio, ano } = pedido.params as { cpf?: string; exercicio?: string; ano?: string };
    if (ano !== undefined && !ehExercicio(ano)) {
      throw new Recusa(404, 'Não há declarações deste exercício.');
    }
    if ((cpf !== undefined && cpf !== sessao.sub) || (exercicio !== undefined && exercicio !== String(sessao.exercicio))) {
      throw new Recusa(403, 'A sessão não dá acesso a esta declaração.');
    }
    if (permissao && ![permissao].flat().some((uma) => sessao.permissions.includes(uma))) {
      throw new Recusa(403, 'A sessão não autoriza esta operação.');
    }
    pedido.sessao = sessao;
  });
}

export function lerToken(pedido: FastifyRequest, noEndereco = false): string | undefined {
  const texto = noEndereco ? (pedido.query as { token?: unknown }).token : pedido.headers.authorization;
  return typeof texto === 'string' ? texto.replace(/^Bearer /, '') : undefined;
}

/**
 * Puts a session token on the answer; the client keeps it in place of its own. The statement refuses to open without
 * "listar-declaracoes", so every token has it.
 */
export async function entregarSessao(
  resposta: FastifyReply,
  tokens: Tokens,
  sessao: Sessao,
  permissoes: Permissao[] = [],
): Promise<void> {
  const permissions = [...new Set<Permissao>(['listar-declaracoes', ...permissoes])];
  resposta.header('cache-control', 'no-store');
  resposta.header('authorization', `Bearer ${await tokens.assinar('sessao', { ...sessao, permissions })}`);
}
