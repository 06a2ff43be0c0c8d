/*
 * Turns what goes wrong in a request into an answer for the client. A `Recusa` keeps its own
 * status and message, other errors below 500 get a fixed sentence by their code, and the rest is
 * logged and answered with a generic 500. The tests run from the most specific to the most
 * general, so their order decides the answer.
 */
import type { FastifyError, FastifyInstance } from 'fastify';

import { Recusa } from './recusa';

/** What the client can say of requests that never reach an area. */
const textos: Record<string, string> = {
  FST_ERR_CTP_INVALID_JSON_BODY: 'O conteúdo enviado não é um JSON válido.',
  FST_ERR_CTP_EMPTY_JSON_BODY: 'O conteúdo enviado está vazio.',
  FST_ERR_CTP_BODY_TOO_LARGE: 'O conteúdo enviado é grande demais.',
  FST_ERR_CTP_INVALID_MEDIA_TYPE: 'O tipo do conteúdo enviado não é aceito.',
  FST_ERR_VALIDATION: 'O conteúdo enviado não tem o formato esperado.',
};

export function responderErros(servidor: FastifyInstance): void {
  servidor.setNotFoundHandler((_, resposta) => resposta.code(404).send({ message: 'Endereço não encontrado.' }));
  servidor.setErrorHandler<FastifyError | Recusa>((erro, pedido, resposta) => {
    if (erro instanceof Recusa && pedido.routeOptions.config.recusaEmTexto) {
      return resposta.code(erro.statusCode).type('text/plain; charset=utf-8').send(erro.message);
    }
    // `corpo` is spread last, so a `message` or `mensagem` of its own would replace the text set
    // here.
    if (erro instanceof Recusa) {
      return resposta.code(erro.statusCode).send({ message: erro.message, mensagem: erro.message, ...erro.corpo });
    }
    if (erro.statusCode && erro.statusCode < 500) {
      return resposta.code(erro.statusCode).send({ message: textos[erro.code] ?? 'O pedido não pôde ser entendido.' });
    }
    // The route's pattern, never the address; long numbers of the error's own text may be someone's CPF.
    console.error(`${pedido.method} ${pedido.routeOptions.url}: ${String(erro.stack).replace(/\d{5,}/g, '…')}`);
    return resposta.code(500).type('text/plain; charset=utf-8').send('Erro interno. Tente novamente mais tarde.');
  });
}
