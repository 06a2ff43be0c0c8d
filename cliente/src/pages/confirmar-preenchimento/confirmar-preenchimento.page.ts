/*
 * Offers three ways on from a declaration that was already begun: continue it, restart it or
 * leave. The page decides nothing itself. It takes the declaration's extract from its parameters,
 * shows the taxpayer and a text from the processing data, and passes the same extract to the
 * workflow service, which carries the choice out.
 */
import { Component, inject } from '@angular/core';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { powerOutline } from 'ionicons/icons';

import { ContribuinteComponent } from '@components/contribuinte/contribuinte.component';
import { ThrottleClickDirective } from '@components/entrada/throttle-click.directive';
import { SafePipe } from '@pipes/safe.pipe';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { ParametrosPagina } from '@services/navegacao/pagina';

/** Asks a taxpayer who comes from a portal whether to go on with the declaration he has begun. */
@Component({
  selector: 'page-confirmar-preenchimento',
  imports: [ContribuinteComponent, IonButton, IonContent, IonIcon, SafePipe, ThrottleClickDirective],
  template: `
    <ion-content>
      <section class="card">
        <div class="topo">
          <h1>Identificamos uma declaração já iniciada.</h1>
          <ion-button fill="clear" (click)="fechar()">
            <ion-icon slot="start" name="power-outline" aria-hidden="true" />
            Fechar
          </ion-button>
        </div>
        <div class="card-body stack">
          <zefo-contribuinte [exercicio]="declaracao.exercicio" />
          <div [innerHTML]="textoinfo | safe"></div>
          <div class="botoes">
            <ion-button fill="outline" appThrottleClick (throttleClick)="reiniciar()">Reiniciar</ion-button>
            <ion-button appThrottleClick (throttleClick)="continuar()">Continuar</ion-button>
          </div>
        </div>
      </section>
    </ion-content>
  `,
  styles: `
    .card {
      max-width: 640px;
      margin: auto;
    }
    .topo {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--q-2);
      padding: var(--q-4) var(--q-2) 0 var(--q-5);
    }
    h1 {
      font-size: var(--q-text-lg);
    }
    .topo ion-button {
      flex: none;
    }
    .botoes {
      display: flex;
      justify-content: end;
      gap: var(--q-3);
    }
    .botoes ion-button {
      flex: 0 1 160px;
    }
  `,
})
export class ConfirmarPreenchimentoPage {
  private readonly fluxo = inject(AppWorkflowService);
  /**
   * Must be given by whoever opens the page: the template reads its exercicio at once, and both
   * continuar and reiniciar pass it on.
   */
  protected readonly declaracao = inject(ParametrosPagina).get<DeclaracaoExtrato>('declaracao')!;

  /**
   * Read once, while the page is being created, since inject is not available later. A text that
   * is null or undefined gives way to the fixed message, but an empty one would be shown as it is.
   */
  readonly textoinfo =
    inject(ProcessamentoSemExercicioRestService).texto('continuar-preenchimento', 'continuar-ou-reiniciar') ??
    'Mensagem não encontrada';

  constructor() {
    // Needed before the template is drawn, which asks for the icon as power-outline.
    addIcons({ powerOutline });
  }

  continuar(): void {
    this.fluxo.continuarDeclaracao(this.declaracao);
  }

  /**
   * Gets the same extract as continuar; the two differ just in the workflow method they call. No
   * further question is asked here before the restart.
   */
  reiniciar(): void {
    this.fluxo.reiniciarDeclaracao(this.declaracao);
  }

  /**
   * Goes through the workflow service and not the page stack, because the taxpayer came from a
   * portal and leaving means going back out of it. The result is not waited for.
   */
  fechar(): void {
    void this.fluxo.sairDoPortal();
  }
}
