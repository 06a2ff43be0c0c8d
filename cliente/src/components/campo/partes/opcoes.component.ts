import { NgTemplateOutlet } from '@angular/common';
import { Component, Input } from '@angular/core';
import { IonRadio, IonRadioGroup, RadioGroupCustomEvent } from '@ionic/angular';

import type { CampoComponent } from '../campo.component';
import { AvisoDoCampoComponent } from './aviso-do-campo.component';
import { EstadoDaEntradaDirective } from './estado-da-entrada.directive';

/** Longest answer that still fits beside another one on a phone. */
const CURTA = 14;

/** A question whose answers all stand on the page. */
@Component({
  selector: 'zefo-opcoes',
  imports: [NgTemplateOutlet, IonRadio, IonRadioGroup, AvisoDoCampoComponent, EstadoDaEntradaDirective],
  template: `
    <div class="question">
      <ng-container [ngTemplateOutlet]="campo.rotulo" />
      <zefo-aviso-do-campo [campo]="campo" />
    </div>
    <!-- Ionic finds out only once which answer Tab leads to: a question that opens later is a new one to it. -->
    @for (fechado of [campo.fechado]; track fechado) {
      <ion-radio-group
        #grupo
        class="options"
        [class.longas]="!emLinha"
        [attr.aria-label]="campo.label"
        [value]="campo.control?.value"
        [zefoEstado]="campo"
        (ionChange)="escolher(grupo, $event)"
        (focusout)="campo.marcarComoAcessado()"
      >
        @for (opcao of campo.respostas; track opcao.value) {
          <ion-radio justify="start" labelPlacement="end" [value]="opcao.value" [disabled]="fechado">{{ opcao.label }}</ion-radio>
        }
      </ion-radio-group>
    }
  `,
  host: { '[style.display]': "'contents'" },
})
export class OpcoesComponent {
  @Input({ required: true }) campo!: CampoComponent;

  protected async escolher(grupo: IonRadioGroup, { target, detail: { value: valor } }: RadioGroupCustomEvent): Promise<void> {
    // Tab leads to the chosen answer, and from there to the next field. Ionic sees to it with its next drawing: the key may come before.
    target.querySelectorAll('ion-radio').forEach((radio) => (radio.tabIndex = radio.value === valor ? 0 : -1));
    if (!(await this.campo.escolher(valor))) {
      grupo.value = this.campo.control?.value;
    }
  }

  protected get emLinha(): boolean {
    return this.campo.respostas.length === 2 && this.campo.respostas.every(({ label }) => label.length <= CURTA);
  }
}
