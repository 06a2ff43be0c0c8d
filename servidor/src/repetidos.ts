import { isDeepStrictEqual } from 'node:util';

import type { FastifyInstance, FastifyRequest } from 'fastify';

declare module 'fastify' {
  interface FastifyContextConfig {
    /** Done again, the request would do harm. Tells it from the next one of its kind; nothing when nobody can. */
    umaVez?: (pedido: FastifyRequest) => string | undefined | Promise<string>;
  }
}

/** Milliseconds: a browser sends again at once. */
const VALIDADE = 10_000;

/**
 * Browsers send a request again by themselves, and tell nobody, when its connection breaks before the answer has come. What the first one
 * did is done, and its answer holds: else a record would stand there twice, and a delivery look like that of another device.
 */
export function responderRepetidos(servidor: FastifyInstance): void {
  const feitos = new Map<string, { pedido: unknown; status: number; corpo: unknown }>();
  const chaves = new WeakMap<FastifyRequest, string>();

  servidor.addHook('preHandler', async (pedido, resposta) => {
    const qual = await pedido.routeOptions.config.umaVez?.(pedido);
    if (qual === undefined) {
      return;
    }
    const chave = [pedido.headers.authorization, pedido.url, qual].join(' ');
    const feito = feitos.get(chave);
    if (feito && isDeepStrictEqual(feito.pedido, pedido.body)) {
      return resposta.code(feito.status).type('application/json; charset=utf-8').send(feito.corpo);
    }
    chaves.set(pedido, chave);
  });
  servidor.addHook('onSend', async (pedido, { statusCode: status }, corpo) => {
    const chave = chaves.get(pedido);
    if (chave && status < 300) {
      feitos.set(chave, { pedido: pedido.body, status, corpo });
      setTimeout(() => feitos.delete(chave), VALIDADE).unref();
    }
  });
}
