/*
 * Shows a record page whose fields are derived from the form itself, so it follows the schema
 * without a list of names to maintain.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { ControleCampo } from '@services/validacao/controles';

/** A record page with a field for every member of its record. */
@Component({
  selector: 'teste-dependente',
  imports: [IonContent, CampoComponent],
  providers: [provideFicha('dependente', 'terceiros')],
  template: `
    <ion-content>
      <div class="fields column">
        @for (campo of campos; track campo) {
          <zefo-campo class="half" [nomeCampo]="campo" [label]="campo" />
        }
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class DependentePage extends FormItemBasePage {
  /**
   * Runs after the base class is constructed, which must have set `form` by then. Only plain
   * controls become fields; nested groups and arrays are filtered out.
   */
  protected readonly campos = Object.entries(this.form.controls)
    .filter(([, controle]) => controle instanceof ControleCampo)
    .map(([nome]) => nome);
}
