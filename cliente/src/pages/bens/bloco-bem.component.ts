import { Directive } from '@angular/core';

import { Registro } from '@services/declaracao/declaracao';
import { BRASIL } from '@services/declaracao/pais';
import { FieldsetBaseComponent } from '@services/formulario/fieldset-base.component';

import { TipoBem, tipoDoBem } from './tipos-bens';

/** Base of the blocks of fields that follow what the asset is and where it lies. */
@Directive()
export abstract class BlocoBemComponent extends FieldsetBaseComponent {
  protected get bem(): Registro {
    return this.subFormService.formService.form.value;
  }

  protected get tipoBem(): TipoBem {
    return tipoDoBem(this.bem);
  }

  protected get noBrasil(): boolean {
    return this.bem['paisLocalizacao'] === BRASIL;
  }
}
