import { DestroyRef, Directive, inject } from '@angular/core';
import { AbstractControl } from '@angular/forms';

import { Mascara } from '@services/validacao/esquema';

import { Campo } from './campo';
import { consultarNome } from './consultar-nome';
import type { FormItemBasePage } from './form-item-base.page';
import { alterarEsquema } from './mascaras';
import { SubFormBaseComponent } from './sub-form-base.component';

/** Base of a block that an item page swaps for another as the user chooses, such as the data of a vehicle or of a house. */
@Directive()
export abstract class FieldsetBaseComponent extends SubFormBaseComponent {
  /** The page that shows the block. */
  formItemPage!: FormItemBasePage;

  constructor() {
    super();
    this.subFormService.escutarErros(inject(DestroyRef));
  }

  fieldsetFormControl(nome: string): AbstractControl | null {
    return this.form.get(nome);
  }

  setValueAndEmit(nome: string, valor: unknown): void {
    this.formControl(nome).setValue(valor);
  }

  marcarTodosOsCamposComoAcessados(): void {
    this.getItemsChild().forEach((campo) => campo.marcarComoAcessado());
  }

  aplicarMask(controle: AbstractControl, mask: Mascara): void {
    alterarEsquema(controle, { ui: { mask } });
  }

  aplicarMaxLength(controle: AbstractControl, maxLength: number): void {
    alterarEsquema(controle, { maxLength });
  }

  consultaCnpj(campo: Campo, campoNome: Campo): void {
    consultarNome(this.form, campo, campoNome);
  }
}
