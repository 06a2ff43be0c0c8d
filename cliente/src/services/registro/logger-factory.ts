import { isDesenvolvimento } from '@services/ambiente/ambiente';

type NivelLog = 'info' | 'error' | 'debug';
type Logger = (mensagem: string, nivel?: NivelLog, ...valores: unknown[]) => void;

/** Texts of others, such as the name of a file, may hold one. */
const CPF = /\d{3}\.?\d{3}\.?\d{3}-?\d{2}/g;

/**
 * A log function under the name of a class, silent outside development builds. Never hand it tokens, authorisation codes,
 * addresses with a query, or anything that tells who the taxpayer is.
 */
export function LoggerFactory(nome: string): Logger {
  return (mensagem, nivel = 'info', ...valores) => {
    if (isDesenvolvimento()) {
      // eslint-disable-next-line no-console -- the one place that writes to the console
      console[nivel](`[${nome}] => ${mensagem.replace(CPF, '***')}`, ...valores);
    }
  };
}
