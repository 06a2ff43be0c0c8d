import { inject, Injectable, Injector } from '@angular/core';
import { defer, finalize, MonoTypeOperatorFunction } from 'rxjs';

import { manterFoco } from '@services/navegacao/foco-pagina';
import { escaparMarcacao } from '@services/texto/marcacao';

/** What takes no longer needs no word of waiting. */
const PACIENCIA = 300;

/**
 * Covers the page while somebody waits, and says so in a box ("Carregando...") once the wait is felt. Whoever shows it holds the
 * function that takes it away again, so work that overlaps never uncovers the page of another. While several are open, the last
 * one's text shows.
 */
@Injectable({ providedIn: 'root' })
export class LoadingIndicator {
  private readonly injetor = inject(Injector);
  private readonly abertos: { texto: string }[] = [];
  private terminar?: () => void;
  /** Nothing inside when its code could not be fetched. */
  private caixa?: Promise<HTMLIonLoadingElement | undefined>;

  /** Covers the page: nothing on it can be pressed. */
  get visivel(): boolean {
    return this.abertos.length > 0;
  }

  showLoadingIndicator(texto = 'Carregando...'): () => void {
    const aberto = { texto };
    this.abertos.push(aberto);
    this.atualizar();
    return () => {
      const indice = this.abertos.indexOf(aberto);
      if (indice >= 0) {
        this.abertos.splice(indice, 1);
        this.atualizar();
      }
    };
  }

  /** Shows the box from the subscription to a stream until its end, its failure or the unsubscription. */
  durante<T>(texto?: string): MonoTypeOperatorFunction<T> {
    return (fonte) =>
      defer(() => {
        const fechar = this.showLoadingIndicator(texto);
        return fonte.pipe(finalize(fechar));
      });
  }

  private atualizar(): void {
    if (this.visivel) {
      this.terminar ??= this.esperar();
      void this.caixa?.then((caixa) => caixa && (caixa.message = this.mensagem));
    } else {
      this.terminar?.();
      this.terminar = undefined;
    }
  }

  private get mensagem(): string {
    return escaparMarcacao(this.abertos.at(-1)?.texto ?? '');
  }

  private esperar(): () => void {
    const descobrir = cobrirPagina();
    const paciencia = setTimeout(() => {
      this.caixa = this.apresentar().catch(() => undefined);
      // It covers the page by itself.
      void this.caixa.then((caixa) => caixa && descobrir());
    }, PACIENCIA);
    return async () => {
      clearTimeout(paciencia);
      descobrir();
      const caixa = this.caixa;
      this.caixa = undefined;
      await (await caixa)?.dismiss();
      setTimeout(manterFoco);
    };
  }

  private async apresentar(): Promise<HTMLIonLoadingElement> {
    const { LoadingController } = await import('@ionic/angular/loading-controller');
    const caixa = await this.injetor.get(LoadingController).create({ message: this.mensagem, animated: false });
    // Shift+Tab would lead back to the page, and what is typed there goes with it.
    caixa.addEventListener('keydown', (tecla) => tecla.key === 'Tab' && tecla.preventDefault());
    await caixa.present();
    return caixa;
  }
}

/** Takes presses and keys from the page at once, which neither shows nor moves the focus. Gives what uncovers it. */
function cobrirPagina(): () => void {
  const cobertura = document.createElement('div');
  cobertura.className = 'espera';
  document.body.append(cobertura);
  const teclas = new AbortController();
  const engolir = (evento: Event) => {
    evento.preventDefault();
    evento.stopImmediatePropagation();
  };
  addEventListener('keydown', engolir, { capture: true, signal: teclas.signal });
  return () => {
    teclas.abort();
    cobertura.remove();
  };
}
