import { inject, Injectable, Injector } from '@angular/core';
import { defer, finalize, MonoTypeOperatorFunction } from 'rxjs';

import { conduzirFoco } from '@services/navegacao/foco-pagina';
import { escaparMarcacao } from '@services/texto/marcacao';

/**
 * The waiting box over the page ("Carregando..."). Whoever shows it holds the function that takes it away again, so work that
 * overlaps never closes the box of another. While several are open, the last one's text shows.
 */
@Injectable({ providedIn: 'root' })
export class LoadingIndicator {
  private readonly injetor = inject(Injector);
  private readonly abertos: { texto: string }[] = [];
  /** Nothing inside when its code could not be fetched. */
  private caixa?: Promise<HTMLIonLoadingElement | undefined>;

  /** Covers the page: nothing on it can be pressed. */
  get visivel(): boolean {
    return this.abertos.length > 0;
  }

  showLoadingIndicator(texto = 'Carregando...'): () => void {
    const aberto = { texto };
    this.abertos.push(aberto);
    void this.atualizar();
    return () => {
      const indice = this.abertos.indexOf(aberto);
      if (indice >= 0) {
        this.abertos.splice(indice, 1);
        void this.atualizar();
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

  private async atualizar(): Promise<void> {
    const texto = this.abertos.at(-1)?.texto;
    if (texto === undefined) {
      const caixa = this.caixa;
      this.caixa = undefined;
      await (await caixa)?.dismiss();
      setTimeout(manterFoco);
    } else if (this.caixa) {
      const caixa = await this.caixa;
      if (caixa) {
        caixa.message = escaparMarcacao(texto);
      }
    } else {
      this.caixa = this.apresentar(texto).catch(() => undefined);
    }
  }

  private async apresentar(texto: string): Promise<HTMLIonLoadingElement> {
    const { LoadingController } = await import('@ionic/angular/loading-controller');
    // It covers the page at once and uncovers it at once; the style sheet lets the box appear only where the wait is felt.
    const caixa = await this.injetor.get(LoadingController).create({ message: escaparMarcacao(texto), animated: false });
    await caixa.present();
    return caixa;
  }
}

/** What was pressed gets the focus back, unless it is closed or gone by now: then the keyboard goes on from the page. */
function manterFoco(): void {
  const pagina = [...document.querySelectorAll<HTMLElement>('.ion-page:not(.ion-page-hidden, .ion-page-hidden *)')].at(-1);
  if (pagina && document.activeElement === document.body) {
    conduzirFoco(pagina);
  }
}
