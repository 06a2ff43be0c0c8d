/*
 * Form page for a single debt: its code, a description, the balances at two year ends and what was
 * paid. Each field names its control through nomeCampo, while the base class supplies the
 * declaration and the stored item behind the year labels and the list of codes.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { opcoesDominio } from '@pipes/opcoes-dominio';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';

/** One debt of the taxpayer. */
@Component({
  selector: 'page-dividas-onus',
  imports: [IonContent, CampoComponent],
  providers: [provideFicha('dividaOnus', 'bens')],
  template: `
    <ion-content>
      <div class="column fields">
        <zefo-campo tipo="list-select" nomeCampo="codigo" label="Código" [lista]="codigos()" [showSearch]="false" />
        <zefo-campo nomeCampo="discriminacao" label="Discriminação" multiLinhas max="512" />
        <p class="note is-info">
          Financiamento da compra de um imóvel ou veículo, garantido por ele, não é declarado aqui: informe no bem o que já pagou.
        </p>
        <zefo-campo
          tipo="tel"
          nomeCampo="situacaoAnoCalendarioAnterior"
          label="Saldo em"
          class="half"
          destaque="31/12/{{ anoCalendario - 1 }} (R$)"
        />
        <zefo-campo
          tipo="tel"
          nomeCampo="situacaoAnoCalendario"
          label="Saldo em"
          class="half"
          destaque="31/12/{{ anoCalendario }} (R$)"
        />
        <zefo-campo tipo="tel" nomeCampo="valorPago" label="Pago em" class="half" destaque="{{ anoCalendario }} (R$)" />
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class DividasOnusPage extends FormItemBasePage {
  readonly title = 'Dívidas e Ônus';
  /**
   * The year before the exercise: 2024 gives 2023, so the balances are labelled 31/12/2022 and
   * 31/12/2023. A current declaration has to exist when the page is created.
   */
  protected readonly anoCalendario = this.declaracaoCorrente!.exercicio - 1;
  /**
   * The stored code goes along so that it stays on offer where it would otherwise be dropped: a
   * debt stored with 15 keeps 15.
   */
  protected readonly codigos = opcoesDominio('tipos-dividas-onus', () => ({
    codigo: this.getDadoItem()?.codigo,
  }));
}
