import { inject, Injectable } from '@angular/core';

import { AppWorkflowService } from '@services/navegacao/app-workflow.service';
import { EnderecoPagina } from '@services/navegacao/endereco-pagina';
import { Navegador } from '@services/navegacao/navegador';

/**
 * The browser's back button goes back one page inside the client, as a phone's does, and so asks before anything typed is lost.
 * For that one more entry of the history stands above the client's own while there is a page to go back to.
 */
@Injectable({ providedIn: 'root' })
export class VoltarNavegador {
  private readonly navegador = inject(Navegador);
  private readonly workflow = inject(AppWorkflowService);
  private readonly endereco = inject(EnderecoPagina);
  private armado = false;

  iniciar(): void {
    this.marcar();
    this.navegador.raiz.mudou.subscribe(() => void this.armar());
    addEventListener('popstate', ({ state }) => {
      if (this.armado && state?.cliente) {
        // At once: another press, while a page asks whether it may be left, must not leave the client.
        history.pushState(null, '');
        void this.voltar().finally(() => this.mostrarEndereco());
      }
    });
  }

  /** Whoever comes back to this entry of the history wants to go back inside the client. */
  marcar(): void {
    history.replaceState({ cliente: true }, '');
    this.armado = false;
  }

  private async voltar(): Promise<void> {
    if (await this.navegador.raiz.podeVoltar()) {
      await this.workflow.voltarPagina('InicioPage');
    } else {
      // Meanwhile the client has gone back by itself: this press is meant for the page before it.
      history.go(-2);
    }
  }

  /** The browser has gone back to an older address, whether or not the page did. */
  private async mostrarEndereco(): Promise<void> {
    const pagina = await this.navegador.raiz.ativa();
    if (pagina) {
      this.endereco.mostrar(pagina);
    }
  }

  private async armar(): Promise<void> {
    if ((await this.navegador.raiz.podeVoltar()) && !this.armado) {
      this.armado = true;
      history.pushState(null, '');
    }
  }
}
