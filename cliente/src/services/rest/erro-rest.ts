import { HttpErrorResponse } from '@angular/common/http';

import type { AppError } from './app-error';

/** The failure of a GET that the back end answered with an error status. */
export class ErroRest {
  /** The text for the user; callers add it before they pass the failure on. */
  mensagem?: string;

  constructor(
    readonly codigoHTTP: number,
    readonly mensagemHTTP: string,
    /** The answer's body as text. */
    readonly entidade: string,
  ) {}
}

/** The body of a failed answer as text, whatever the request made of it; nothing when the failure is no answer. */
export function corpoFalha(falha: unknown): string | undefined {
  if (!(falha instanceof HttpErrorResponse)) {
    return falha instanceof ErroRest ? falha.entidade : undefined;
  }
  const { error: corpo } = falha;
  if (corpo == null || corpo instanceof ProgressEvent) {
    return '';
  }
  return typeof corpo === 'string' ? corpo : JSON.stringify(corpo);
}

/** The JSON record in the body of a failed answer; nothing when the failure has none. */
export function corpoJson<T extends object = Record<string, unknown>>(falha: unknown): T | undefined {
  try {
    const corpo = JSON.parse(corpoFalha(falha) ?? '');
    return corpo !== null && typeof corpo === 'object' ? corpo : undefined;
  } catch {
    return undefined;
  }
}

/** The HTTP status of a failure in whatever form it travels; 0 when no answer came, nothing when it is no failed request. */
export function statusDe(falha: unknown): number | undefined {
  const { codigoHTTP, status } = (falha ?? {}) as { codigoHTTP?: number; status?: number };
  return codigoHTTP ?? status;
}

/** Nobody is there behind the gateway. A notice of maintenance is JSON, and for the taxpayer. */
export const servicoFora = (falha: unknown): boolean => statusDe(falha) === 503 && !corpoJson(falha);

/** Whoever asked has logged out since. To its caller that is an expired session, of which nobody hears: the next one may be open. */
export class FalhaSessaoAnterior extends HttpErrorResponse {
  constructor(readonly motivo: unknown) {
    super({ status: 401 });
  }
}

/** "Too late" and "too many requests" say nothing of what was asked: the next try may do it. */
const OUTRA_VEZ = [408, 429];

/** The back end has read the request and turned it down; after any other failure it may have done what was asked. */
export function foiRecusado(falha: unknown): boolean {
  const status = statusDe(falha instanceof FalhaSessaoAnterior ? falha.motivo : falha) ?? 0;
  return Math.trunc(status / 100) === 4 && !OUTRA_VEZ.includes(status);
}

const SEM_RESPOSTA = [undefined, 0, 502, 504];

/** What was asked for may have been done: nothing came back, or only a gateway's word for it. */
export const semResposta = (falha: unknown): boolean => SEM_RESPOSTA.includes(statusDe(falha));

const DO_INTERMEDIARIO =
  /<html|<!doctype|\b(not found|default backend|upstream|internal server error|bad gateway|service unavailable|too many requests|time-?out|forbidden|not acceptable|request blocked|rate limit)\b/i;

/** A gateway speaks for itself: with a page, or with a few English words such as "no healthy upstream". */
export function deIntermediario(falha: unknown): boolean {
  const { message, mensagem } = corpoJson(falha) ?? { message: corpoFalha(falha) };
  return semResposta(falha) || DO_INTERMEDIARIO.test(String(message ?? mensagem ?? ''));
}

/** The back end itself has no such thing. A gateway that doesn't find the back end says much the same. */
export const naoExiste = (falha: unknown): boolean =>
  statusDe(falha) === 404 && !deIntermediario((falha as AppError | undefined)?.response ?? falha);
