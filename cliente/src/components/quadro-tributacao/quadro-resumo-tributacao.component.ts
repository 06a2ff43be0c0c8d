import { Component, inject } from '@angular/core';
import { IonIcon, IonRadio, IonRadioGroup, IonSpinner } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmarkCircle, informationCircle } from 'ionicons/icons';

import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { telaCelular } from '@services/ambiente/tela-celular';
import { EscolhaTributacaoService } from '@services/resumo/escolha-tributacao.service';
import { QuadroResumoService } from '@services/resumo/quadro-resumo.service';

/** Both results side by side in the side menu, and the choice between them. On a phone the status bar has its own panel. */
@Component({
  selector: 'zefo-quadro-resumo-tributacao',
  imports: [IonIcon, IonRadio, IonRadioGroup, IonSpinner, ValorMonetarioPipe],
  template: `
    @if (!celular()) {
      <ion-radio-group
        class="taxation"
        aria-label="Opção de tributação"
        [value]="escolha.opcao"
        (ionChange)="escolha.escolher($event.detail.value)"
      >
        @for (opcao of opcoes; track opcao.letra) {
          @let simplificada = opcao.letra === 'S';
          <ion-radio justify="start" labelPlacement="end" [value]="opcao.letra">
            <span class="taxation-option">
              <span class="name">{{ opcao.nome }}</span>
              {{ resumo.obterLabelResumo(simplificada) }}
              <span class="amount">{{ resumo.obterValorResumo(simplificada) | valorMonetario }}</span>
            </span>
          </ion-radio>
        }
        <span class="verdict" role="status">
          @if (escolha.salvando) {
            <ion-spinner aria-hidden="true" />
            Salvando a opção...
          } @else if (resumo.mensagemOpcaoTributacaoSelecionado; as mensagem) {
            @if (resumo.isMaisBenefica(escolha.opcao)) {
              <ion-icon class="is-success" name="checkmark-circle" aria-hidden="true" />
            } @else {
              <ion-icon class="is-info" name="information-circle" aria-hidden="true" />
            }
            {{ mensagem }}
          }
        </span>
      </ion-radio-group>
    }
  `,
  styles: `
    :host {
      margin-block-start: auto;
    }
    ion-spinner {
      width: 1em;
      height: 1em;
    }
  `,
})
export class QuadroResumoTributacaoComponent {
  protected readonly resumo = inject(QuadroResumoService);
  protected readonly escolha = inject(EscolhaTributacaoService);
  protected readonly celular = telaCelular();
  protected readonly opcoes = [
    { letra: 'S', nome: 'Desconto Simplificado' },
    { letra: 'C', nome: 'Deduções Legais' },
  ];

  constructor() {
    addIcons({ checkmarkCircle, informationCircle });
  }
}
