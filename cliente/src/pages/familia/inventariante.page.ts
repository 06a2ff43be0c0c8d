/*
 * Shows the estate administrator's record as one form: the shared person fields and, where the
 * form has a control for it, the address. The refusal of a second such record, the steps around
 * saving and the way back come from the base class; this page adds only a title and a layout.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { provideFicha } from '@services/formulario/ficha.providers';

import { FamiliarBasePage } from './familiar-base.page';
import { PessoaComponent } from './pessoa.component';

/** Who administers the estate of a taxpayer who has died. Until 2020 the record holds his address. */
@Component({
  selector: 'page-inventariante',
  imports: [IonContent, CampoComponent, PessoaComponent],
  providers: [provideFicha('inventariante', 'terceiros')],
  template: `
    <ion-content>
      <div class="fields column">
        <familiar-pessoa />
        @if (form.controls['endereco']) {
          <zefo-campo nomeCampo="endereco" label="Endereço" />
        }
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class InventariantePage extends FamiliarBasePage {
  readonly title = 'Inventariante';
}
