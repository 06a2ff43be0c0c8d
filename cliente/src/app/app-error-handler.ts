import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';

import { faltaCodigo } from '@services/navegacao/falta-codigo';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { LoggerFactory } from '@services/registro/logger-factory';
import { AppError } from '@services/rest/app-error';
import { corpoFalha, ErroRest, statusDe } from '@services/rest/erro-rest';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { escaparMarcacao } from '@services/texto/marcacao';

const REINICIO = 'Ocorreu um erro inesperado. Será necessário reiniciar a aplicação.';

/** Harmless: a page that is already gone, a plugin of the phone shell in a browser, the bundle or the back end not there yet. */
const INOFENSIVOS = [
  /no views in the stack/,
  /invalid views to insert/,
  /removeView was not found/,
  /validation bundle has not loaded/,
  /not implemented on (web|android|ios)/,
  /ECONNREFUSED/,
];

type Reacao = 'nada' | 'avisar' | 'reiniciar' | 'mostrar texto';

/** The last stop of every failure that no caller handled: what a promise was rejected with arrives as it is. */
@Injectable()
export class AppErrorHandler implements ErrorHandler {
  private readonly injetor = inject(Injector);
  private readonly log = LoggerFactory('AppErrorHandler');
  /** A fault that every redraw repeats asks once. */
  private reiniciando = false;

  handleError(erro: unknown): void {
    let reacao: Reacao = 'reiniciar';
    try {
      reacao = classificar(erro);
      this.log(`${reacao}: ${descrever(erro)}`, 'error');
    } catch {
      // Whatever cannot be examined counts as unexpected.
    }
    if (reacao === 'reiniciar') {
      this.reiniciar();
    } else if (reacao !== 'nada') {
      const texto = reacao === 'avisar' ? REINICIO : escaparMarcacao(textoFalha(erro));
      if (texto) {
        this.injetor.get(NotificacaoService).exibirMensagem(texto);
      }
    }
  }

  private reiniciar(): void {
    if (this.reiniciando) {
      return;
    }
    this.reiniciando = true;
    const recarregar = () => {
      this.reiniciando = false;
      // Without a connection nothing would come back.
      if (navigator.onLine) {
        location.reload();
      }
    };
    this.injetor.get(NotificacaoService).exibirMensagem(REINICIO).onDescartado.then(recarregar, recarregar);
  }
}

function classificar(erro: unknown): Reacao {
  const { message = '' } = (erro ?? {}) as { message?: string };
  const corpo = corpoFalha(erro) ?? '';
  if (INOFENSIVOS.some((inofensivo) => inofensivo.test(message) || inofensivo.test(corpo))) {
    return 'nada';
  }
  // The lost connection has a page of its own.
  if (faltaCodigo(erro)) {
    return navigator.onLine ? 'mostrar texto' : 'nada';
  }
  // The root component tells about an expired session and an unavailable service.
  if (falhaAvisada(erro)) {
    return 'nada';
  }
  if (erro instanceof HttpErrorResponse) {
    return erro.status === 500 ? 'avisar' : 'mostrar texto';
  }
  if (erro instanceof AppError && erro.status === undefined) {
    return 'mostrar texto';
  }
  // A refusal was the caller's to tell.
  return erro instanceof ErroRest || statusDe(erro) === 403 ? 'nada' : 'reiniciar';
}

/** Addresses of requests hold the taxpayer's number: only the status is written. */
function descrever(erro: unknown): string {
  const status = statusDe(erro);
  return status === undefined ? ((erro as Error)?.stack ?? String(erro)) : `status ${status}`;
}
