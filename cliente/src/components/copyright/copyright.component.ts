/*
 * Fills the credits window with the maker, a link to its site, the version and the build, and
 * closes it on request. In the native app a further button asks the session service for the
 * identifier of the installation and passes it on to be shown as a message. `Creditos` loads this
 * component on demand and opens it as a modal.
 */
import { Component, inject } from '@angular/core';
import { IonButton, IonContent } from '@ionic/angular';

import { Caixas } from '@components/button-trigger/caixas';
import { ThrottleClickDirective } from '@components/entrada/throttle-click.directive';
import { numeroCompilacao, versaoApp } from '@services/ambiente/ambiente';
import { SITE_AGENCIA } from '@services/ambiente/enderecos';
import { Plataforma } from '@services/ambiente/plataforma';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

/** Who makes the client, and which build this is. */
@Component({
  selector: 'zefo-copyright',
  imports: [IonButton, IonContent, ThrottleClickDirective],
  template: `
    <ion-content>
      <div class="empty">
        <img src="mark.svg" alt="logo" width="72" height="72" />
        <h1>ZEFO</h1>
        <p>
          MINISTÉRIO DA ORVALHO<br />
          <a [href]="site" target="_blank" rel="noopener noreferrer">Carvela do Brasil</a>
        </p>
        <p>{{ versao }} · {{ compilacao }}</p>
        <div class="botoes">
          @if (nativo) {
            <ion-button fill="outline" appThrottleClick (throttleClick)="exibirFirebaseInstanceID()">ID do Aplicativo</ion-button>
          }
          <ion-button appThrottleClick (throttleClick)="close()">Ok</ion-button>
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    .botoes {
      display: flex;
      gap: var(--q-3);
    }
  `,
})
export class CopyrightComponent {
  /**
   * The same controller that `Creditos` creates the window with, so the component can dismiss it
   * without being given a reference to it.
   */
  private readonly janelas = inject(Caixas).modal;
  private readonly notificacao = inject(NotificacaoService);
  private readonly autenticacao = inject(AutenticacaoService);

  /**
   * Read once, when the component is created; elsewhere the button for the identifier is not
   * drawn.
   */
  protected readonly nativo = inject(Plataforma).is('nativo');
  protected readonly site = SITE_AGENCIA;
  protected readonly versao = `Versão: ${versaoApp}`;
  protected readonly compilacao = `Compilação: ${numeroCompilacao}`;

  /** Shows the identifier under which this installation receives messages. */
  async exibirFirebaseInstanceID(): Promise<void> {
    // When no identifier comes back, the press ends without a message.
    const id = await this.autenticacao.getFirebaseInstanceID();
    if (id) {
      this.notificacao.exibirMensagem(id, 'Identificador do Aplicativo');
    }
  }

  close(): void {
    // `Creditos` waits for this dismissal before it lets the credits be opened again.
    void this.janelas.dismiss();
  }
}
