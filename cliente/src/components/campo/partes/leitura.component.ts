/*
 * Draws a field as plain text: its label, the value its control holds now, and a warning icon
 * while the field has an issue to show. The host makes no box of its own, so both spans are laid
 * out by the element around it.
 */
import { Component, Input } from '@angular/core';
import { IonIcon } from '@ionic/angular';

import type { CampoComponent } from '../campo.component';

/** A value that is shown and not edited. */
@Component({
  selector: 'zefo-leitura',
  imports: [IonIcon],
  template: `
    <span class="label">{{ campo.label }}:</span>
    <span class="value">
      {{ campo.control?.value }}
      @if (campo.exibirPendencia) {
        <ion-icon name="alert-circle" class="is-danger" aria-label="Pendência" />
      }
    </span>
  `,
  host: { '[style.display]': "'contents'" },
})
export class LeituraComponent {
  @Input({ required: true }) campo!: CampoComponent;
}
