/*
 * Lays out the form on which one such income is entered, naming for each input the record field
 * that it edits. The fields show no logic of their own: the form service comes from the base class
 * and is handed to the owner selector, while the ficha provider names the kind of record and the
 * list "rendimentos".
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { DA_FONTE_PAGADORA } from '@components/cpf-cnpj/fonte-pagadora';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';

/** Income whose taxation a court has suspended. */
@Component({
  selector: 'page-rendimento-exigibilidade-suspensa',
  imports: [IonContent, CampoComponent, CpfCnpjComponent, RendimentoDeComponent],
  providers: [provideFicha('rendimentoPJExigibilidadeSuspensa', 'rendimentos')],
  template: `
    <ion-content>
      <div class="column fields">
        <rendimento-de alteravel [formService]="formService" />
        <cpf-cnpj
          nomeCampo="cpfCnpjFontePagadora"
          label="CPF/CNPJ da fonte pagadora"
          class="third"
          [camposRelacionados]="daFonte"
        />
        <zefo-campo nomeCampo="nomeFontePagadora" label="Nome da fonte pagadora" class="two-thirds" />
        <zefo-campo
          tipo="tel"
          nomeCampo="rendimentoTributavelExigibilidadeSuspensa"
          label="Rendimentos tributáveis com exigibilidade suspensa"
          class="half"
        />
        <zefo-campo tipo="tel" nomeCampo="depositosJudiciais" label="Depósitos judiciais" class="half" />
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class RendimentoPJExigibilidadeSuspensaPage extends FormItemBasePage {
  readonly title = 'Exigibilidade Suspensa';
  /**
   * Protected rather than private because the template reads it: it goes to the CPF/CNPJ input as
   * the list of related fields. The page of exempt income spreads the same constant into the field
   * names it copies to a taxed income.
   */
  protected readonly daFonte = DA_FONTE_PAGADORA;
}
