import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { Plataforma } from '@services/ambiente/plataforma';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { EnderecoPagina } from '@services/navegacao/endereco-pagina';
import { Navegador } from '@services/navegacao/navegador';

/** Such a box takes no press yet, which would go to the page behind it. */
const CAIXA_CHEGANDO = ':is(ion-alert, ion-modal).overlay-hidden';

/** So many presses in a row stay in the client: more than there are pages and questions one above the other. */
const RESERVA = 8;

/**
 * The back button, a phone's or the browser's: it goes back one page inside the client, and so asks before anything typed is lost.
 * Dialogs and menus take the press first. For the browser's, entries of the history stand in reserve above the client's own while
 * there is somewhere to go back to; each holds its number. Browsers pass over all that a page adds between two presses: the reserve
 * grows only after a click.
 */
@Injectable({ providedIn: 'root' })
export class BotaoVoltar {
  private readonly navegador = inject(Navegador);
  private readonly endereco = inject(EnderecoPagina);
  private readonly workflow = inject(AppWorkflowService);
  private readonly ionic = inject(Platform);
  private readonly nativo = inject(Plataforma).is('nativo');
  private entrada = 0;
  /** Entries from before the client was loaded don't count: in a tab that the browser has brought back they load it once more. */
  private piso = 0;
  private clicado = false;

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
    this.entrada = this.piso = history.state?.cliente ?? 0;
    history.replaceState({ cliente: this.entrada }, '');
    this.navegador.mudou.subscribe(() => void this.reservar());
    const aoClicar = () => {
      this.clicado = true;
      void this.reservar();
    };
    addEventListener('click', aoClicar, { capture: true });
    addEventListener('popstate', ({ state }) => this.aoMudarEntrada(state?.cliente));
  }

  private aoMudarEntrada(entrada?: number): void {
    const anterior = this.entrada;
    this.clicado = false;
    this.entrada = entrada ?? anterior + 1;
    if (entrada === undefined) {
      // Somebody has typed another address.
      history.replaceState({ cliente: this.entrada }, '');
    } else if (entrada < anterior) {
      void this.voltar();
    } else {
      void this.endereco.mostrar();
    }
  }

  private async voltar(): Promise<void> {
    if (await this.podeVoltar()) {
      document.dispatchEvent(new Event('backbutton'));
      await this.reservar();
      await this.endereco.mostrar();
    } else {
      // This press is meant for the page before the client: first to the lowest entry, which comes here again, then out.
      history.go(Math.min(0, this.piso - this.entrada) || -1);
    }
  }

  /** The last one is replaced in any case: not every browser passes over it. */
  private async reservar(): Promise<void> {
    const quantas = this.piso + (this.clicado ? RESERVA : 1);
    if (this.entrada < quantas && (await this.podeVoltar())) {
      while (this.entrada < quantas) {
        history.pushState({ cliente: ++this.entrada }, '');
      }
      await this.endereco.mostrar();
    }
  }

  /** Out of a declaration there is always a way, even where it is the first page. */
  private async podeVoltar(): Promise<boolean> {
    const { ativa, raiz } = this.navegador;
    return ativa !== raiz || raiz.podeVoltar();
  }
}
