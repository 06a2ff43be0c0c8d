import { TimeoutError } from 'rxjs';

import { isPortalIvex } from '@services/ambiente/portal';

import { AppError } from './app-error';
import { corpoFalha, deIntermediario, servicoFora, statusDe } from './erro-rest';

/** An answer that can't be read, or did not come in time: their messages are English. */
const PARA_DESENVOLVEDORES = [SyntaxError, TypeError, TimeoutError];

/** What the body of a refusal says to the taxpayer: its JSON `message`, or its text; nothing when it is a server's error page. */
export function textoRecusa(falha: unknown): string {
  if (deIntermediario(falha)) {
    return '';
  }
  const corpo = corpoFalha(falha) ?? '';
  try {
    const { message, mensagem } = JSON.parse(corpo);
    return String(message ?? mensagem ?? '');
  } catch {
    return corpo;
  }
}

/** What any failure says to the taxpayer; empty when it has no words for him. */
export function textoFalha(falha: unknown): string {
  const { mensagem, message = '' } = (falha ?? {}) as { mensagem?: string; message?: string };
  if (mensagem !== undefined || corpoFalha(falha) !== undefined) {
    return mensagem ?? textoRecusa(falha);
  }
  return typeof falha === 'string' ? falha : PARA_DESENVOLVEDORES.some((tipo) => falha instanceof tipo) ? '' : message;
}

/** A refusal in words is the caller's to pass on. Any other 401 means that the session has ended, whatever form it has. */
export function recusaExplicada(corpo = ''): boolean {
  try {
    const { errorKey, mensagem } = JSON.parse(corpo);
    return Boolean(errorKey || mensagem);
  } catch {
    return false;
  }
}

/** The app as a whole tells of an expired session and of a service that does not answer: whoever asked adds nothing. */
export function falhaAvisada(falha: unknown): boolean {
  const status = statusDe(falha);
  const resposta = falha instanceof AppError ? falha.response : falha;
  if (status === 401) {
    return !recusaExplicada(corpoFalha(resposta));
  }
  return status === 0 ? !isPortalIvex() : servicoFora(resposta);
}
