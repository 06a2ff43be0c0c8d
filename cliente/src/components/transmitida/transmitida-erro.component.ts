/*
 * Shows a failure message under a warning heading, with one button that closes the box. The
 * message is put in as markup through the `safe` pipe, and its line breaks show too, because the
 * paragraph is styled with `pre-line`.
 */
import { Component, inject, Input } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { closeCircle } from 'ionicons/icons';

import { Caixas } from '@components/button-trigger/caixas';
import { SafePipe } from '@pipes/safe.pipe';

/** Why a declaration was not delivered. */
@Component({
  selector: 'zefo-transmitida-erro',
  imports: [IonButton, IonIcon, SafePipe],
  template: `
    <div class="body">
      <ion-icon class="is-danger" name="close-circle" aria-hidden="true" />
      <h1 tabindex="-1" aria-describedby="transmitidaErro">ATENÇÃO</h1>
      <p id="transmitidaErro" [innerHTML]="mensagem | safe"></p>
    </div>
    <div class="save-bar"><ion-button (click)="close()">Ok</ion-button></div>
  `,
  styles: `
    p {
      margin-bottom: var(--q-3);
      white-space: pre-line;
    }
  `,
})
export class TransmitidaErroComponent {
  /** May hold simple markup. */
  @Input({ required: true }) mensagem!: string;
  private readonly janela = inject(Caixas).modal;

  constructor() {
    addIcons({ closeCircle });
  }

  close(): void {
    // Closing gives a promise that nothing here waits for, which `void` makes explicit.
    void this.janela.dismiss();
  }
}
