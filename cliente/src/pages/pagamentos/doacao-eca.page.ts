/*
 * Supplies the form and the texts for donations to the children's fund, while DoacaoFundoBasePage
 * does the work. The base refuses entry under the taxation option that excludes these donations,
 * keeps the available amount current and says whether the deadline has passed. Once it has, the
 * template replaces the promise of a DARF with that warning, but the fields stay on the page.
 */
import { Component } from '@angular/core';
import { IonContent, IonIcon } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { provideFicha } from '@services/formulario/ficha.providers';

import { DoacaoFundoBasePage } from './doacao-fundo-base.page';
import { FundoDoacaoComponent } from './fundo-doacao.component';

/** A donation made in a declaration before 2020, when only children's funds took them. */
@Component({
  selector: 'page-doacao-eca',
  imports: [IonContent, IonIcon, CampoComponent, FundoDoacaoComponent],
  providers: [provideFicha('doacaoECA', 'pagamentos')],
  template: `
    <ion-content>
      <div class="column fields">
        <p>
          Informe aqui o valor em espécie que deseja doar ao fundo controlado pelo Conselho dos Direitos da Criança e do
          Adolescente.
          @if (!prazoTerminado) {
            O DARF de pagamento da doação será gerado junto com o Recibo de Entrega desta declaração.
          }
        </p>
        @if (prazoTerminado; as aviso) {
          <p class="note is-warning"><ion-icon name="alert-circle" aria-hidden="true" /> {{ aviso }}</p>
        }
        <fundo-doacao estatuto="eca" />
        <zefo-campo tipo="tel" nomeCampo="valorPago" label="Valor a pagar" class="half" />
        <zefo-campo tipo="label" nomeCampo="valorDisponivel" label="Valor disponível para doação" class="half" />
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class DoacaoEcaPage extends DoacaoFundoBasePage {
  readonly title = 'Doação a Pagar ao Estatuto da Criança e Adolescente - ECA';
  override readonly tipo = 'DoacaoECA';
  /**
   * Goes into the refusal message of `podeEntrar`, after "não permite doações ao".
   */
  protected readonly fundos = 'ECA';
  /**
   * Joined without a space to "a forma de tributação", hence the leading colon: the sentence ends
   * in "a forma de tributação: Deduções Legais."
   */
  protected readonly opcaoPermitida = ': Deduções Legais';
}
