import { HttpErrorResponse } from '@angular/common/http';

import { isPortalIvex } from '@services/ambiente/portal';

import { AppError } from './app-error';
import { corpoJson, corpoTexto, ErroRest, statusDe } from './erro-rest';

/** What a refusal's body says to the taxpayer: its JSON `message`, or its text; nothing when it is a server's error page. */
export function textoRecusa(corpo: string): string {
  if (/<html|<!doctype/i.test(corpo)) {
    return '';
  }
  try {
    const { message, mensagem } = JSON.parse(corpo);
    return String(message ?? mensagem ?? '');
  } catch {
    return corpo;
  }
}

/** What any failure says to the taxpayer; empty when it has no words for him. */
export function textoFalha(falha: unknown): string {
  if (falha instanceof HttpErrorResponse) {
    // Its own message is English and names the address.
    return textoRecusa(corpoTexto(falha));
  }
  if (falha instanceof ErroRest) {
    return falha.mensagem ?? textoRecusa(falha.entidade);
  }
  return typeof falha === 'string' ? falha : ((falha as Error | null)?.message ?? '');
}

/** The app as a whole tells of an expired session and of a service that does not answer: whoever asked adds nothing. */
export function falhaAvisada(falha: unknown): boolean {
  const status = statusDe(falha);
  const resposta = falha instanceof AppError ? falha.response : falha;
  return status === 0 ? !isPortalIvex() : (status === 401 || status === 503) && !corpoJson(resposta);
}
