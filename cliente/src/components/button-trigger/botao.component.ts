/*
 * Draws the field as a read-only input and keeps no state of its own: text and closed state are
 * read from `campo`. Click and key both end in its `open()`, and what the editor then writes into
 * the control shows here at the next rendering.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, Input } from '@angular/core';
import { IonIcon, IonInput } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronForwardOutline } from 'ionicons/icons';

import { escreve } from '@services/navegacao/teclas';

import { EstadoDaEntradaDirective } from '../campo/partes/estado-da-entrada.directive';
import type { ButtonTriggerComponent } from './button-trigger.component';

/** Shows the value, or the word that invites to give one, and opens the editor. */
@Component({
  selector: 'zefo-botao-do-campo',
  imports: [NgTemplateOutlet, IonIcon, IonInput, EstadoDaEntradaDirective],
  template: `
    <ion-input
      labelPlacement="floating"
      readonly
      role="combobox"
      aria-haspopup="dialog"
      aria-expanded="false"
      [value]="texto"
      [zefoEstado]="campo"
      (click)="campo.fechado || campo.open()"
      (keydown)="teclar($event)"
    >
      <div slot="label"><ng-container [ngTemplateOutlet]="campo.rotulo" /></div>
      <div slot="end"><ion-icon name="chevron-forward-outline" aria-hidden="true" /></div>
    </ion-input>
  `,
  host: { '[style.display]': "'contents'" },
})
export class BotaoComponent {
  @Input({ required: true }) campo!: ButtonTriggerComponent;

  constructor() {
    addIcons({ chevronForwardOutline });
  }

  /** It shows an amount, which is typed where this leads. */
  protected teclar(evento: KeyboardEvent): void {
    // Keys that pass neither test keep their usual effect, so Enter still bubbles up to the field,
    // which moves on to the next one.
    if (!this.campo.fechado && (evento.key === ' ' || escreve(evento))) {
      evento.preventDefault();
      void this.campo.open();
    }
  }

  protected get texto(): string {
    const valor: unknown = this.campo.control?.value;
    // An amount of '0,00' counts as no value, like null or '': the field then shows 'Adicionar',
    // unless the page gave another text, while '150,00' is shown as it stands.
    return !valor || valor === '0,00' ? this.campo.text : String(valor);
  }
}
