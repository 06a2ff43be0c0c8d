import { Component, Input } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { warningOutline } from 'ionicons/icons';

import { focar } from '@services/navegacao/foco-pagina';

import type { CampoComponent } from '../campo.component';
import { alvoDoFoco } from '../proximo-campo';

/** Opens the notice of a field, as F1 does there. Tab leads past it. */
@Component({
  selector: 'zefo-aviso-do-campo',
  imports: [IonButton, IonIcon],
  template: `
    @if (campo.aviso || apertado) {
      <ion-button
        fill="clear"
        tabindex="-1"
        [attr.aria-label]="'Aviso sobre ' + campo.label"
        (pointerdown)="apertado = campo.aviso || apertado"
        (pointercancel)="apertado = undefined"
        (click)="abrir($event)"
      >
        <ion-icon name="warning-outline" class="is-warning" aria-hidden="true" />
        <span class="tecla" aria-hidden="true"></span>
      </ion-button>
    }
  `,
})
export class AvisoDoCampoComponent {
  @Input({ required: true }) campo!: CampoComponent;

  /** The press leaves an empty field, whose pendência would take the button away before the click. */
  protected apertado?: string;

  constructor() {
    addIcons({ warningOutline });
  }

  protected abrir(evento: Event): void {
    if (!this.campo.aviso) {
      // Its notice read, this button is gone.
      focar(alvoDoFoco(this.campo.elemento));
    }
    this.campo.lerAviso(evento, this.apertado);
    this.apertado = undefined;
  }
}
