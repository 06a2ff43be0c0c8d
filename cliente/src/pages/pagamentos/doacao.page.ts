/*
 * Records a donation whose whole form hangs on its code. documentoDaDoacao turns the code into the
 * kind of number to ask for, and until it yields one the payee and the amount stay hidden. Another
 * code empties everything but tipo, id and the code itself, so nothing typed for one kind of
 * donation is carried to another. The codes in FUNDOS_PUBLICOS also bring up a note on what does
 * not belong there.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { opcoesDominio } from '@pipes/opcoes-dominio';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { Documento, NOMES_DOCUMENTO } from '@services/formulario/mascaras';

import { documentoDaDoacao } from './codigos-pagamento';

/** Of children and of the elderly: many give to those who care for them, which is no deduction, or gave with last year's declaration. */
const FUNDOS_PUBLICOS = ['40', '44'];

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
        @if (fundoPublico) {
          <p class="note is-info">
            Informe aqui só doações ao próprio fundo público. O que você doou na própria declaração de
            {{ declaracaoCorrente!.exercicio - 1 }} não entra: já reduziu aquele imposto. O que você deu a uma entidade, igreja ou
            ONG vai no código 99.
          </p>
        }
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
  /**
   * Looked up with the kind that documento returns, to label the number field.
   */
  protected readonly nomes = NOMES_DOCUMENTO;

  protected get codigo(): string {
    // Read from the control itself: form.value leaves out controls that are disabled.
    return this.form.controls['codigo'].value;
  }

  protected get fundoPublico(): boolean {
    // The note that this switches on names the year before the exercise, so a declaration of 2023
    // speaks of donations made in the one of 2022.
    return FUNDOS_PUBLICOS.includes(this.codigo);
  }

  protected get documento(): Documento | undefined {
    // undefined hides the number, the name and the amounts together, since they all stand in the
    // same block of the template.
    return documentoDaDoacao(this.codigo);
  }
}
