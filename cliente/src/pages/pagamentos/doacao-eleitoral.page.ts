/*
 * Declares the form for an electoral donation: the payee's CNPJ, name and the amount paid. Loading
 * and saving are left to FormItemBasePage, and the form is provided per page under
 * 'doacaoEleitoral' and 'pagamentos'. The number field is told which other controls belong to it,
 * among them two that have no field of their own here.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';

/** Money given to a candidate or party, whose number is always that of a company. */
@Component({
  selector: 'page-doacao-eleitoral',
  imports: [IonContent, CampoComponent, CpfCnpjComponent],
  providers: [provideFicha('doacaoEleitoral', 'pagamentos')],
  template: `
    <ion-content>
      <div class="column fields">
        <cpf-cnpj
          nomeCampo="cnpjBeneficiario"
          label="CNPJ"
          class="third"
          [camposRelacionados]="['nomeBeneficiario', 'nomeRecuperadoBase', 'cnpjInexistente']"
        />
        <zefo-campo nomeCampo="nomeBeneficiario" label="Nome" class="two-thirds" />
        <zefo-campo tipo="tel" nomeCampo="valorPago" label="Valor pago" class="half" />
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class DoacaoEleitoralPage extends FormItemBasePage {
  readonly title = 'Doação Eleitoral';
}
