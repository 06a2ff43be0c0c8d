import { randomBytes } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';

import estatico from '@fastify/static';
import type { FastifyInstance } from 'fastify';

/**
 * What the client's page may fetch and run: nothing but its own files, and no code or style that stands in the page itself, save
 * what carries this answer's number. Only its own origin may hold it in a frame; an installation names its portals.
 */
const politica = (numero: string) =>
  [
    "default-src 'self'",
    "script-src 'self'",
    `style-src 'self' 'nonce-${numero}'`,
    "img-src 'self' data: blob:",
    // Safari may show a printed paper, which the client opens, as an object within this policy.
    'object-src blob:',
    "base-uri 'self'",
    "form-action 'self'",
    "frame-ancestors 'self'",
  ].join('; ');

const COM_HASH = /-[\w-]+\.(js|css|woff2)$/;

/** Browsers keep files whose name carries a hash, and ask about all others each time. */
export async function servirArquivos(servidor: FastifyInstance, root: string, prefix: string): Promise<void> {
  await servidor.register(estatico, {
    root,
    prefix,
    index: false,
    decorateReply: false,
    cacheControl: false,
    setHeaders(resposta, caminho) {
      // With these a browser asks again for what it has.
      resposta.removeHeader('vary').removeHeader('date');
      resposta.header('cache-control', COM_HASH.test(caminho) ? 'public, max-age=31536000, immutable' : 'no-cache');
    },
  });
}

/** The client's files, and its page with a new number each time. */
export async function servirCliente(servidor: FastifyInstance, pasta: string): Promise<void> {
  if (!existsSync(pasta)) {
    return;
  }
  servidor.get('/', (_, resposta) => {
    const numero = randomBytes(16).toString('base64url');
    return resposta
      .header('content-security-policy', politica(numero))
      .header('cache-control', 'no-store')
      .type('text/html; charset=utf-8')
      .send(readFileSync(`${pasta}/index.html`, 'utf8').replaceAll('nonce-da-pagina', numero));
  });
  servidor.get('/index.html', (_, resposta) => resposta.redirect('/', 301));
  await servirArquivos(servidor, pasta, '/');
}
