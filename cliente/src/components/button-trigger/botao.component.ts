import { NgTemplateOutlet } from '@angular/common';
import { Component, Input } from '@angular/core';
import { IonIcon, IonInput } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronForwardOutline } from 'ionicons/icons';

import { DescritoPorErroDirective } from '../campo/partes/descrito-por-erro.directive';
import type { ButtonTriggerComponent } from './button-trigger.component';

/** Shows the value, or the word that invites to give one, and opens the editor. */
@Component({
  selector: 'zefo-botao-do-campo',
  imports: [NgTemplateOutlet, IonIcon, IonInput, DescritoPorErroDirective],
  template: `
    <ion-input
      labelPlacement="floating"
      readonly
      role="combobox"
      aria-haspopup="dialog"
      aria-expanded="false"
      [disabled]="campo.fechado"
      [value]="texto"
      [zefoDescritoPorErro]="campo"
      (click)="campo.fechado || campo.open()"
      (keydown.space)="campo.open()"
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

  protected get texto(): string {
    const valor: unknown = this.campo.control?.value;
    return !valor || valor === '0,00' ? this.campo.text : String(valor);
  }
}
