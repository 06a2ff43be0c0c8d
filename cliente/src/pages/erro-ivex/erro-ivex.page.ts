/*
 * Shows a fixed error message with a button that calls RecomecoService to try again. The button is
 * disabled while that service reports an attempt under way, so a second press cannot start
 * another.
 */
import { Component, inject } from '@angular/core';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';

import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { Plataforma } from '@services/ambiente/plataforma';
import { RecomecoService } from '@services/fluxo/recomeco.service';

/** Tells that the agency's portal could not log the taxpayer in. */
@Component({
  selector: 'page-erro-ivex',
  imports: [CabecalhoComponent, IonButton, IonContent, IonIcon],
  template: `
    @if (mobile) {
      <zefo-cabecalho titulo="Quadrante" />
    }
    <ion-content>
      <div class="empty">
        <ion-icon class="is-danger" name="alert-circle" aria-hidden="true" />
        <h1>ERRO!</h1>
        <p>Erro ao autenticar com o IVEX</p>
        <ion-button shape="round" [disabled]="recomeco.tentando()" (click)="recomeco.tentar()">Tentar novamente</ion-button>
      </div>
    </ion-content>
  `,
  styles: `
    .empty {
      min-height: 75%;
      align-content: center;
    }
  `,
})
export class ErroIvexPage {
  /**
   * Read once when the page is created; the title bar is part of the page only if this is true.
   */
  protected readonly mobile = inject(Plataforma).is('mobile');
  protected readonly recomeco = inject(RecomecoService);

  constructor() {
    // The template asks for the icon by its name, "alert-circle", which Ionicons can resolve only
    // after it has been registered.
    addIcons({ alertCircle });
  }
}
