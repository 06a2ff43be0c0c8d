import { isDeepStrictEqual } from 'node:util';

import type { FastifyInstance, FastifyRequest } from 'fastify';

declare module 'fastify' {
  interface FastifyContextConfig {
    /** Done again, the request would do harm. Gives what tells it from the next one of its kind; nothing when it can't be told. */
    umaVez?: (corpo: unknown) => string | undefined;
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
  const chaveDe = ({ url, body, headers, routeOptions }: FastifyRequest) => {
    const qual = routeOptions.config.umaVez?.(body);
    return qual === undefined ? undefined : [headers.authorization, url, qual].join(' ');
  };

  servidor.addHook('preHandler', async (pedido, resposta) => {
    const feito = feitos.get(chaveDe(pedido) ?? '');
    if (feito && isDeepStrictEqual(feito.pedido, pedido.body)) {
      return resposta.code(feito.status).type('application/json; charset=utf-8').send(feito.corpo);
    }
  });
  servidor.addHook('onSend', async (pedido, { statusCode: status }, corpo) => {
    const chave = status < 300 && chaveDe(pedido);
    if (chave) {
      feitos.set(chave, { pedido: pedido.body, status, corpo });
      setTimeout(() => feitos.delete(chave), VALIDADE).unref();
    }
  });
}
