import { Component, Input } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { warningOutline } from 'ionicons/icons';

import type { CampoComponent } from '../campo.component';

/** Opens the notice of a field, as F1 does there. Tab leads past it. */
@Component({
  selector: 'zefo-aviso-do-campo',
  imports: [IonButton, IonIcon],
  template: `
    @if (campo.aviso) {
      <!-- The press leaves the cursor in an empty field: its pendência would take this button away before the click. -->
      <ion-button
        fill="clear"
        tabindex="-1"
        [attr.aria-label]="'Aviso sobre ' + campo.label"
        (mousedown)="$event.preventDefault()"
        (click)="campo.lerAviso($event)"
      >
        <ion-icon name="warning-outline" class="is-warning" aria-hidden="true" />
        <span class="tecla" aria-hidden="true"></span>
      </ion-button>
    }
  `,
})
export class AvisoDoCampoComponent {
  @Input({ required: true }) campo!: CampoComponent;

  constructor() {
    addIcons({ warningOutline });
  }
}
