/*
 * Adds switches to the server with which a test can make requests fail, move the clock, and get
 * tokens and captcha answers. A hook looks at each request before its route does and asks the list
 * of failures whether one fits; the routes below it fill and empty that same list. The clock, the
 * tokens and the captchas come from the context, so a change made here holds for whatever else
 * uses them.
 */
import type { FastifyInstance } from 'fastify';

import type { Contexto } from '../contexto';
import { Recusa } from '../recusa';
import { niveis } from '../sessao/abrir-sessao';
import type { Identidade } from '../sessao/trocas';
import { type Falha, Falhas } from './falhas';

interface DeUmCaminho {
  Querystring: { caminho?: string };
}

/** Switches for tests: failures, the clock, and what only the agency's own pages would hand out. */
export function ligarDesenvolvimento(servidor: FastifyInstance, { relogio, tokens, captchas }: Contexto): void {
  // Lives as long as the server and is shared by the hook and the routes through this closure.
  const falhas = new Falhas();

  // This stage comes before the body is read and checked, so a failure also meets requests that
  // their route would refuse.
  servidor.addHook('onRequest', async (pedido, resposta) => {
    // The switches themselves are exempt: otherwise a failure for `*` could never be switched off.
    // The wait for a delay happens inside this call.
    const falha = !pedido.url.startsWith('/desenvolvimento/') && (await falhas.encontrar(pedido.method, pedido.url));
    if (!falha) {
      return;
    }
    // After `hijack` Fastify no longer tries to answer, so the socket can be destroyed and the
    // client sees a broken connection instead of a status.
    if (falha.status === 0) {
      resposta.hijack();
      pedido.raw.destroy();
    } else if (falha.status !== undefined) {
      // A missing body becomes an empty text and goes out as plain text; `null` is not replaced
      // and is sent as JSON.
      const { corpo = '' } = falha;
      const tipo = typeof corpo !== 'string' ? 'application/json' : corpo.startsWith('<') ? 'text/html' : 'text/plain';
      // Returning the sent reply ends the request here. A failure without a status gets past both
      // branches, so the real route answers, only later.
      return resposta
        .code(falha.status)
        .type(`${tipo}; charset=utf-8`)
        .send(typeof corpo === 'string' ? corpo : JSON.stringify(corpo));
    }
  });

  servidor.get<DeUmCaminho>('/desenvolvimento/falhas', async ({ query }) => falhas.ligadas(query.caminho));
  servidor.delete<DeUmCaminho>('/desenvolvimento/falhas', async ({ query }) => {
    // Without a path the whole list is emptied. What remains switched on is returned.
    falhas.desligar(query.caminho);
    return falhas.ligadas();
  });
  servidor.post<{ Body: Falha }>(
    '/desenvolvimento/falhas',
    {
      schema: {
        body: {
          type: 'object',
          required: ['caminho'],
          properties: {
            caminho: { type: 'string', minLength: 1 },
            metodo: { type: 'string', pattern: '^[A-Z]+$' },
            status: { type: 'integer', anyOf: [{ const: 0 }, { minimum: 200, maximum: 599 }] },
            atraso: { type: 'integer', minimum: 0, maximum: 600_000 },
            vezes: { type: 'integer', minimum: 1 },
          },
        },
      },
    },
    async ({ body }) => {
      falhas.ligar(body);
      return falhas.ligadas();
    },
  );

  servidor.post<{ Body: { data?: string } }>(
    '/desenvolvimento/relogio',
    { schema: { body: { type: 'object', properties: { data: { type: 'string' } } } } },
    async ({ body }) => {
      try {
        // Throws on a text it can't read as a date, which becomes a 400 below; an absent date is
        // passed on as it is.
        relogio.ajustar(body.data);
      } catch {
        throw new Recusa(400, 'Informe a data como "2023-05-10".');
      }
      return { agora: relogio.agora().toISOString() };
    },
  );

  // Stands for the portals, which open the client with such a token.
  servidor.post<{ Body: Identidade }>(
    '/desenvolvimento/token-extrato',
    {
      schema: {
        body: {
          type: 'object',
          required: ['cpf'],
          properties: {
            cpf: { type: 'string' },
            nivel: { enum: niveis, default: 'ouro' },
            modoAcesso: { enum: ['ivex', 'web'], default: 'ivex' },
          },
        },
      },
    },
    async ({ body }) => ({ tokenExtrato: await tokens.assinar('extrato', { ...body }, '10m') }),
  );

  // Looks up the answer by the token of the captcha, so that a test can solve one without reading
  // it.
  servidor.get<{ Params: { token: string } }>('/desenvolvimento/captcha/:token', async ({ params: { token } }) => ({
    resposta: captchas.resposta(token),
  }));
}
