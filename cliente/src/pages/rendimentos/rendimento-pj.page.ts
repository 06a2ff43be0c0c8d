import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { DA_FONTE_PAGADORA } from '@components/cpf-cnpj/fonte-pagadora';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';

/** What a company, or a person who pays in the way of one, paid in the year. */
@Component({
  selector: 'page-rendimento-pj',
  imports: [IonContent, CampoComponent, CpfCnpjComponent, RendimentoDeComponent],
  providers: [provideFicha('rendimentoPJ', 'rendimentos')],
  template: `
    <ion-content>
      <div class="column fields">
        <rendimento-de [formService]="formService" [bloqueado]="excedente" />
        <cpf-cnpj
          nomeCampo="cpfCnpjFontePagadora"
          label="CPF/CNPJ da fonte pagadora"
          class="third"
          proximo="rendimentoRecebidoPJ"
          [camposRelacionados]="daFonte"
        />
        <zefo-campo nomeCampo="nomeFontePagadora" label="Nome da fonte pagadora" class="two-thirds" />
        <zefo-campo tipo="tel" nomeCampo="rendimentoRecebidoPJ" label="Rendimento recebido" class="half" />
        <zefo-campo tipo="tel" nomeCampo="contribuicaoPrevidenciaria" label="Previdência oficial" class="half" />
        <zefo-campo tipo="tel" nomeCampo="impostoRetido" label="IR na fonte" class="half" />
        <zefo-campo tipo="tel" nomeCampo="decimoTerceiroSalario" label="13º salário" class="half" />
        <zefo-campo tipo="tel" nomeCampo="irrfSobreDecimoTerceiroSalario" label="IRRF sobre o 13º salário" class="half" />
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class RendimentoPJPage extends FormItemBasePage {
  readonly title = 'Recebidos de Pessoas Jurídicas';
  protected readonly daFonte = DA_FONTE_PAGADORA;
  /** Holds what passed the exempt part of a person's pension. */
  protected readonly excedente = this.parametros.get('vindoDeRendimentoIsento') === true;

  override inicializar(): void {
    super.inicializar();
    if (this.excedente) {
      // It stands nowhere else: nobody gives it up without a question.
      this.form.markAsDirty();
    }
  }
}
