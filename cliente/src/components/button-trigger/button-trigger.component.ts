import { NgComponentOutlet } from '@angular/common';
import { Component, forwardRef, inject, Input, Type } from '@angular/core';
import { IonIcon, IonSpinner } from '@ionic/angular';

import { ErroControle, erroDe } from '@services/formulario/form-errors-handler';
import { PaginaDestino } from '@services/navegacao/pagina';

import { CampoBaseComponent } from '../campo/campo-base.component';
import { CampoComponent } from '../campo/campo.component';
import { ParteCampo } from '../campo/partes/partes';
import { FieldErrorComponent } from '../field-error/field-error.component';
import { BotaoComponent } from './botao.component';
import { OpcoesTrigger, TriggerController } from './trigger-controller';

/** A field whose value comes from an editor of its own: the total of a list, for instance. */
@Component({
  selector: 'zefo-button-trigger',
  imports: [NgComponentOutlet, IonIcon, IonSpinner, FieldErrorComponent],
  providers: [
    { provide: CampoBaseComponent, useExisting: forwardRef(() => ButtonTriggerComponent) },
    { provide: CampoComponent, useExisting: forwardRef(() => ButtonTriggerComponent) },
  ],
  templateUrl: '../campo/campo.component.html',
})
export class ButtonTriggerComponent extends CampoComponent {
  private readonly triggerController = inject(TriggerController);

  @Input() component: PaginaDestino = 'ListEditPage';
  @Input() container: OpcoesTrigger['container'] = { type: 'page' };
  /** Stands in the field while there is no value. */
  @Input() text = 'Adicionar';
  /** The list inside the record that the editor changes. */
  @Input() itemName = 'pensaoAlimenticia';
  /** What the editor wants to know besides the form and the field. */
  @Input() data: Record<string, unknown> = {};

  protected override get parte(): Type<ParteCampo> {
    return BotaoComponent;
  }

  /** A row that is wrong can only be mended where this field leads. */
  protected override get erroAtual(): ErroControle | undefined {
    const linhas = this.grupo?.get(this.itemName);
    return super.erroAtual ?? (linhas ? erroDe(linhas) : undefined);
  }

  /** The editor writes into the field's control. */
  async open(): Promise<void> {
    const { component, container, label, formService, control, itemName } = this;
    const data = { title: label, formService, target: control, itemName, ...this.data };
    await this.triggerController.create({ component, container, data }).present();
  }
}
