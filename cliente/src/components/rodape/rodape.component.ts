/*
 * Draws the footer line and a round button above it. A press on the button has
 * WindowOpennerService open the assistant's address, which is kept with the other addresses and
 * not here.
 */
import { Component, inject } from '@angular/core';
import { IonFabButton, IonFooter, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chatbubbleEllipsesOutline } from 'ionicons/icons';

import { ASSISTENTE } from '@services/ambiente/enderecos';
import { WindowOpennerService } from '@services/navegador/window-openner.service';

/** The foot of the pages outside a declaration, with the way to the agency's assistant above it. */
@Component({
  selector: 'zefo-rodape',
  imports: [IonFabButton, IonFooter, IonIcon],
  template: `
    <ion-fab-button class="assistant" aria-label="Pergunte ao Tuvo" (click)="abrirTuvo()">
      <ion-icon name="chatbubble-ellipses-outline" aria-hidden="true" />
    </ion-fab-button>
    <ion-footer>
      <p class="rights">Todos os direitos reservados – <b>Carvela</b></p>
    </ion-footer>
  `,
})
export class RodapeComponent {
  private readonly janelas = inject(WindowOpennerService);

  constructor() {
    // Registers the icon that the template names "chatbubble-ellipses-outline"; without this
    // ionicons would not find it by that name.
    addIcons({ chatbubbleEllipsesOutline });
  }

  abrirTuvo(): void {
    this.janelas.abrirJanelaNavegador(ASSISTENTE);
  }
}
