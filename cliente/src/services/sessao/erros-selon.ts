import { HttpErrorResponse } from '@angular/common/http';

import { TimeoutError } from '@services/rest/timeout-error';

/** The back end refused and said why. */
export class AutenticacaoSelonError extends Error {
  override readonly name: string = 'AutenticacaoSelonError';
}

/** The account's CPF is unknown to the agency: the provider's session ends too. */
export class CPFNaoEncontradoError extends Error {
  override readonly name = 'CPFNaoEncontradoError';
}

/** The account is that of a company: the provider's session ends too. */
export class CNPJNaoPermitidoError extends Error {
  override readonly name = 'CNPJNaoPermitidoError';
}

/** The provider's user is already logged in; nothing is shown. */
export class UsuarioGovAutenticadoError extends Error {
  override readonly name = 'UsuarioGovAutenticadoError';
}

const DO_CODIGO: Record<number, new (mensagem: string) => Error> = {
  400: UsuarioGovAutenticadoError,
  401: CNPJNaoPermitidoError,
  404: CPFNaoEncontradoError,
};

/** What the back end answers when nobody has let this person act for the other one. */
export const PERFIL_NAO_AUTORIZADO = 'troca-perfil-nao-autorizada';

export const NAO_AUTORIZADO = 'Acesso ao Selon não autorizado';

/** The failure of an exchange, in words for the user. Refusals of the provider's code have classes of their own. */
export function traduzirFalhaSelon(falha: unknown, trocaDeCodigo = false): Error {
  if (falha instanceof TimeoutError || (falha instanceof Error && falha.message === NAO_AUTORIZADO)) {
    return falha;
  }
  if (falha instanceof HttpErrorResponse) {
    const { status, error: corpo } = falha;
    const mensagem = corpo?.mensagem ?? corpo?.message;
    const Classe = trocaDeCodigo ? DO_CODIGO[status] : undefined;
    if (Classe && typeof mensagem === 'string') {
      return new Classe(mensagem);
    }
    if (status === 0 || status === 503 || (typeof corpo === 'string' && corpo.includes('ECONNREFUSED'))) {
      return new Error('Serviço indisponível. Tente novamente mais tarde!');
    }
    if (typeof mensagem === 'string') {
      return new AutenticacaoSelonError(mensagem);
    }
  }
  return new Error('Ocorreu um erro inesperado ao tentar acessar o Selon. Tente novamente mais tarde!');
}
