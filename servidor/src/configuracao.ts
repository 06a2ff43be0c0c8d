import { resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

/** What a start of the back end can be told from outside. */
export interface Configuracao {
  /** 0 takes any free port. */
  porta: number;
  /** Folder of everything that survives a restart. */
  dados: string;
  /** Date, as "2023-05-10", at which the back end's clock starts; the machine's own date when absent. */
  relogio?: string;
  /** Folder of the build, with `cliente` and `validacao` in it. */
  construcao: string;
  /** Signs session tokens; made and kept in `dados` when absent. */
  chaveSessao?: string;
}

export function lerConfiguracao(ambiente: NodeJS.ProcessEnv = process.env): Configuracao {
  return {
    porta: Number(ambiente.PORT ?? 8100),
    dados: resolve(ambiente.DADOS ?? 'dados'),
    relogio: ambiente.RELOGIO || undefined,
    construcao: fileURLToPath(new URL('..', import.meta.url)),
    chaveSessao: ambiente.CHAVE_SESSAO || undefined,
  };
}
