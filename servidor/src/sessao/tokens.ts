import { createHmac, randomBytes } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';

import { type JWTPayload, SignJWT, jwtVerify } from 'jose';

import type { Configuracao } from '../configuracao';

/** What a token is good for; one made for one use is refused for any other. */
type UsoToken = 'sessao' | 'extrato' | 'codigo';

const emissor = 'zefo-online';

/** Signs and checks every token that the back end hands out. Their times are the machine's: moving the clock ends no session. */
export class Tokens {
  private readonly chave: Uint8Array;

  constructor({ dados, chaveSessao }: Pick<Configuracao, 'dados' | 'chaveSessao'>) {
    this.chave = new TextEncoder().encode(chaveSessao ?? chaveLocal(dados));
  }

  assinar(uso: UsoToken, conteudo: JWTPayload, validade = '8h'): Promise<string> {
    return new SignJWT(conteudo)
      .setProtectedHeader({ alg: 'HS256', typ: 'JWT' })
      .setIssuer(emissor)
      .setAudience(uso)
      .setIssuedAt()
      .setExpirationTime(validade)
      .sign(this.chave);
  }

  /** The claims, or nothing when signature, use or time don't hold. */
  async verificar<T>(uso: UsoToken, token: string): Promise<T | undefined> {
    try {
      const { payload } = await jwtVerify(token, this.chave, { issuer: emissor, audience: uso, algorithms: ['HS256'] });
      return payload as T;
    } catch {
      return undefined;
    }
  }

  /** A digest that only this back end can make. */
  resumir(texto: string): string {
    return createHmac('sha256', this.chave).update(texto).digest('hex');
  }
}

/** A key of this machine, made once and never committed. A damaged one would sign what anybody can forge: it is made anew. */
function chaveLocal(dados: string): string {
  const arquivo = `${dados}/chave-sessao`;
  mkdirSync(dados, { recursive: true });
  const criar = (flag: 'wx' | 'w') => writeFileSync(arquivo, randomBytes(32).toString('hex'), { mode: 0o600, flag, flush: true });
  try {
    criar('wx');
  } catch (erro) {
    if ((erro as NodeJS.ErrnoException).code !== 'EEXIST') {
      throw erro;
    }
    if (!/^[0-9a-f]{64}$/.test(readFileSync(arquivo, 'utf8'))) {
      criar('w');
    }
  }
  return readFileSync(arquivo, 'utf8');
}
