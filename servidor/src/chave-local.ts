import { randomBytes } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';

/** A key of this machine, made once and never committed. A damaged one would sign what anybody can forge: it is made anew. */
export function chaveLocal(dados: string, nome: string): string {
  const arquivo = `${dados}/${nome}`;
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
