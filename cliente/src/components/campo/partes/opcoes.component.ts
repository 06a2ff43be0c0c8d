/*
 * Draws a question with its answers as radio buttons and hands each choice to the field, which
 * decides whether it stands. The value lives in the field's control; the group mirrors it. No more
 * than one answer is in the Tab order, and the group is built anew when the field closes or opens.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, ElementRef, Input, QueryList, ViewChildren } from '@angular/core';
import { IonRadio, IonRadioGroup } from '@ionic/angular';

import { OpcaoLista } from '@services/formulario/opcao-lista';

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
        (ionChange)="escolher(grupo, $event.detail.value)"
        (focusout)="campo.marcarComoAcessado()"
      >
        @for (opcao of campo.respostas; track opcao.value) {
          <ion-radio
            justify="start"
            labelPlacement="end"
            [value]="opcao.value"
            [disabled]="fechado"
            [attr.tabindex]="fechado || opcao !== daVez ? -1 : 0"
            >{{ opcao.label }}</ion-radio
          >
        }
      </ion-radio-group>
    }
  `,
  host: { '[style.display]': "'contents'" },
})
export class OpcoesComponent {
  @Input({ required: true }) campo!: CampoComponent;

  /** Ionic lets Tab reach an answer, and leave it, some frames after it has come or was chosen: the key may be there before. */
  @ViewChildren(IonRadio, { read: ElementRef })
  protected set respostas(radios: QueryList<ElementRef<HTMLIonRadioElement>>) {
    // Reads back the tabindex that the template has just put on the radio and hands it straight to
    // Ionic's inner button.
    radios.forEach(({ nativeElement }) => void nativeElement.setButtonTabindex(nativeElement.tabIndex));
  }

  /** The answer that Tab leads to. */
  protected get daVez(): OpcaoLista | undefined {
    const { respostas, control } = this.campo;
    // With nothing chosen yet, or a value that is none of the answers, the first one stands in, so
    // that Tab can still enter the group.
    return respostas.find(({ value }) => value === control?.value) ?? respostas[0];
  }

  protected async escolher(grupo: IonRadioGroup, valor: unknown): Promise<void> {
    // The group already marks the new answer by now. When the field refuses it, the mark goes back
    // to what the control holds.
    if (!(await this.campo.escolher(valor))) {
      grupo.value = this.campo.control?.value;
    }
  }

  protected get emLinha(): boolean {
    // "Sim" and "Não", three letters each, share a line. A third answer, or a single label of 15
    // characters, gives the group the class `longas`.
    return this.campo.respostas.length === 2 && this.campo.respostas.every(({ label }) => label.length <= CURTA);
  }
}
