import { Component, inject, input } from '@angular/core';
import { IonButton, IonButtons, IonHeader, IonIcon, IonTitle, IonToolbar } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronBackOutline } from 'ionicons/icons';

import { Pilha } from '@services/navegacao/pilha';

/** Title bar of a page that is opened above another one: the arrow goes back to it, or does as the page says. More bars may stand below. */
@Component({
  selector: 'zefo-cabecalho',
  imports: [IonButton, IonButtons, IonHeader, IonIcon, IonTitle, IonToolbar],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button aria-label="Voltar" (click)="voltar()()">
            <ion-icon slot="icon-only" name="chevron-back-outline" aria-hidden="true" />
          </ion-button>
        </ion-buttons>
        <ion-title role="heading" aria-level="1">{{ titulo() }}</ion-title>
        <ng-content select="[slot=end]" />
      </ion-toolbar>
      <ng-content />
    </ion-header>
  `,
})
export class CabecalhoComponent {
  private readonly pilha = inject(Pilha);

  readonly titulo = input('');
  readonly voltar = input<() => void>(() => void this.pilha.pop());

  constructor() {
    addIcons({ chevronBackOutline });
  }
}
