import { Component, inject, input } from '@angular/core';
import { IonButton, IonButtons, IonHeader, IonIcon, IonTitle, IonToolbar } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronBackOutline } from 'ionicons/icons';

import { Pilha } from '@services/navegacao/pilha';

/** Title bar of a page that is opened above another one: the arrow goes back to it. More bars may stand below. */
@Component({
  selector: 'zefo-cabecalho',
  imports: [IonButton, IonButtons, IonHeader, IonIcon, IonTitle, IonToolbar],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button aria-label="Voltar" (click)="pilha.pop()">
            <ion-icon slot="icon-only" name="chevron-back-outline" aria-hidden="true" />
          </ion-button>
        </ion-buttons>
        <ion-title role="heading" aria-level="1">{{ titulo() }}</ion-title>
      </ion-toolbar>
      <ng-content />
    </ion-header>
  `,
})
export class CabecalhoComponent {
  readonly titulo = input('');
  protected readonly pilha = inject(Pilha);

  constructor() {
    addIcons({ chevronBackOutline });
  }
}
