import { createHmac, randomUUID } from 'node:crypto';
import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

import { type JWTPayload, SignJWT, jwtVerify } from 'jose';

import { chaveLocal } from '../chave-local';
import type { Configuracao } from '../configuracao';

/** What a token is good for; one made for one use is refused for any other. */
type UsoToken = 'sessao' | 'extrato' | 'codigo';

/** The claims of a token that holds, with its number. */
export type Verificado<T> = T & { jti: string };

const emissor = 'zefo-online';
const HORA = 60 * 60 * 1000;
/** No token lives longer. */
const VALIDADE = 8;

/** Signs and checks every token that the back end hands out. Their times are the machine's: moving the clock ends no session. */
export class Tokens {
  private readonly chave: Uint8Array;
  /** Numbers of tokens that have been used up or logged out, each with the time at which it can be forgotten. */
  private readonly encerrados: Map<string, number>;
  private readonly arquivo: string;

  constructor({ dados, chaveSessao }: Pick<Configuracao, 'dados' | 'chaveSessao'>) {
    this.chave = new TextEncoder().encode(chaveSessao ?? chaveLocal(dados, 'chave-sessao'));
    this.arquivo = `${dados}/tokens-encerrados`;
    this.encerrados = lerEncerrados(this.arquivo);
  }

  /** A token that is made from the claims of another keeps its number: a session has the same in all of its tokens. */
  assinar(uso: UsoToken, conteudo: JWTPayload, validade = `${VALIDADE}h`): Promise<string> {
    return new SignJWT({ jti: randomUUID(), ...conteudo })
      .setProtectedHeader({ alg: 'HS256', typ: 'JWT' })
      .setIssuer(emissor)
      .setAudience(uso)
      .setIssuedAt()
      .setExpirationTime(validade)
      .sign(this.chave);
  }

  /** The claims, or nothing when signature, use or time don't hold. */
  async verificar<T>(uso: UsoToken, token: string): Promise<Verificado<T> | undefined> {
    try {
      const { payload } = await jwtVerify(token, this.chave, { issuer: emissor, audience: uso, algorithms: ['HS256'] });
      return this.encerrados.has(payload.jti!) ? undefined : (payload as Verificado<T>);
    } catch {
      return undefined;
    }
  }

  /** From now on every token with this number is refused, also after a restart. False when it was so already. */
  encerrar({ jti }: Verificado<unknown>): boolean {
    if (this.encerrados.has(jti)) {
      return false;
    }
    const agora = Date.now();
    this.encerrados.forEach((ate, numero) => ate < agora && this.encerrados.delete(numero));
    this.encerrados.set(jti, agora + VALIDADE * HORA);
    mkdirSync(dirname(this.arquivo), { recursive: true });
    // A kill while it is written must not make them all valid again.
    const novo = `${this.arquivo}.novo`;
    writeFileSync(novo, JSON.stringify([...this.encerrados]), { flush: true });
    renameSync(novo, this.arquivo);
    return true;
  }

  /** A digest that only this back end can make. */
  resumir(texto: string): string {
    return createHmac('sha256', this.chave).update(texto).digest('hex');
  }
}

function lerEncerrados(arquivo: string): Map<string, number> {
  try {
    return new Map(JSON.parse(readFileSync(arquivo, 'utf8')));
  } catch {
    return new Map();
  }
}
