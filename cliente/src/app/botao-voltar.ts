import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { Plataforma } from '@services/ambiente/plataforma';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { EnderecoPagina } from '@services/navegacao/endereco-pagina';
import { Navegador } from '@services/navegacao/navegador';

/** Such a box takes no press yet, which would go to the page behind it. */
const CAIXA_CHEGANDO = ':is(ion-alert, ion-modal).overlay-hidden';

/**
 * The back button, a phone's or the browser's: it goes back one page inside the client, and so asks before anything typed is lost.
 * Dialogs and menus take the press first. For the browser's one more entry of the history stands above the client's own while
 * there is somewhere to go back to.
 */
@Injectable({ providedIn: 'root' })
export class BotaoVoltar {
  private readonly navegador = inject(Navegador);
  private readonly endereco = inject(EnderecoPagina);
  private readonly workflow = inject(AppWorkflowService);
  private readonly ionic = inject(Platform);
  private readonly nativo = inject(Plataforma).is('nativo');
  private armado = false;

  iniciar(): void {
    this.ionic.backButton.subscribeWithPriority(0, () => {
      if (document.querySelector(CAIXA_CHEGANDO)) {
        return;
      }
      // Nobody waits for the end: the next press may be for the question that this one raises.
      void this.workflow.voltarPagina('InicioPage');
    });
    if (this.nativo) {
      return;
    }
    this.marcar();
    this.navegador.mudou.subscribe(() => void this.armar());
    addEventListener('popstate', ({ state }) => {
      if (this.armado && state?.cliente) {
        this.armado = false;
        void this.voltar();
      }
    });
  }

  /** Whoever comes back to this entry of the history wants to go back inside the client. */
  marcar(): void {
    history.replaceState({ cliente: true }, '');
    this.armado = false;
  }

  private async voltar(): Promise<void> {
    if (await this.podeVoltar()) {
      document.dispatchEvent(new Event('backbutton'));
      await this.armar();
    } else {
      // Meanwhile the client has gone back by itself: this press is meant for the page before it.
      history.back();
    }
  }

  private async armar(): Promise<void> {
    if ((await this.podeVoltar()) && !this.armado) {
      this.armado = true;
      history.pushState(null, '');
      await this.endereco.mostrar();
    }
  }

  /** Out of a declaration there is always a way, even where it is the first page. */
  private async podeVoltar(): Promise<boolean> {
    const { ativa, raiz } = this.navegador;
    return ativa !== raiz || raiz.podeVoltar();
  }
}
