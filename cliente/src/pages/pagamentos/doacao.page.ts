import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { opcoesDominio } from '@pipes/opcoes-dominio';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { Documento, NOMES_DOCUMENTO } from '@services/formulario/mascaras';

import { documentoDaDoacao } from './codigos-pagamento';

/** A gift, or a donation to a fund or project. Its code decides whose number is asked for. */
@Component({
  selector: 'page-doacao',
  imports: [IonContent, CampoComponent, CpfCnpjComponent],
  providers: [provideFicha('doacao', 'pagamentos')],
  template: `
    <ion-content>
      <div class="column fields">
        <zefo-campo
          tipo="list-select"
          nomeCampo="codigo"
          label="Código"
          [lista]="codigos()"
          [limparSelecao]="false"
          (alterado)="limparCampos(form, ['tipo', 'id', 'codigo'])"
        />
        @if (documento; as documento) {
          <cpf-cnpj
            nomeCampo="cpfCnpjBeneficiario"
            class="third"
            [label]="nomes[documento]"
            [documento]="documento"
            [camposRelacionados]="['nomeBeneficiario', 'nomeRecuperadoBase', 'isMia', 'cnpjInexistente']"
          />
          <zefo-campo nomeCampo="nomeBeneficiario" label="Nome" class="two-thirds" />
          <zefo-campo tipo="tel" nomeCampo="valorPago" label="Valor pago" class="half" />
          @if (codigo === '41') {
            <zefo-campo tipo="tel" nomeCampo="parcelaNaoDedutivel" label="Parcela não dedutível" class="half" />
          }
        }
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class DoacaoPage extends FormItemBasePage {
  readonly title = 'Doações';
  protected readonly codigos = opcoesDominio('tipos-doacoes');
  protected readonly nomes = NOMES_DOCUMENTO;

  protected get codigo(): string {
    return this.form.controls['codigo'].value;
  }

  protected get documento(): Documento | undefined {
    return documentoDaDoacao(this.codigo);
  }
}
