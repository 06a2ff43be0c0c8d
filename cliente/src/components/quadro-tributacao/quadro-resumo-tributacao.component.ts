/*
 * Offers both results as radio buttons and tells below them how the choice stands. A change goes
 * straight to EscolhaTributacaoService, and nothing here waits for the outcome: the template reads
 * the state of the services instead. While the option is being saved a spinner takes the place of
 * the verdict; afterwards the message comes back, with an icon that depends on whether the chosen
 * option is the more favourable one.
 */
import { Component, inject } from '@angular/core';
import { IonIcon, IonRadio, IonRadioGroup, IonSpinner } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmarkCircle, informationCircle } from 'ionicons/icons';

import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { telaCelular } from '@services/ambiente/tela-celular';
import { EscolhaTributacaoService } from '@services/resumo/escolha-tributacao.service';
import { NOMES_OPCOES, QuadroResumoService } from '@services/resumo/quadro-resumo.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

/** Both results in the menu, and the choice between them. A phone's status bar has a panel of its own, but a portal has no such bar. */
@Component({
  selector: 'zefo-quadro-resumo-tributacao',
  imports: [IonIcon, IonRadio, IonRadioGroup, IonSpinner, ValorMonetarioPipe],
  template: `
    @if (isIVEX || !celular()) {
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
    ion-spinner {
      width: 1em;
      height: 1em;
    }
  `,
})
export class QuadroResumoTributacaoComponent {
  protected readonly resumo = inject(QuadroResumoService);
  protected readonly escolha = inject(EscolhaTributacaoService);
  /**
   * Called in the template, so the group can come and go with the answer, whereas `isIVEX` is a
   * plain value taken once when the component is created. If that one is true, the size of the
   * screen no longer matters.
   */
  protected readonly celular = telaCelular();
  protected readonly isIVEX = inject(AutenticacaoService).isIVEX();
  /**
   * The simplified discount stands first here. The letters are the values of the radios and have
   * to match those of `escolha.opcao`, or none would be marked.
   */
  protected readonly opcoes = [
    { letra: 'S', nome: NOMES_OPCOES.S },
    { letra: 'C', nome: NOMES_OPCOES.C },
  ];

  constructor() {
    // Both are registered up front, since the verdict may switch from one icon to the other with
    // each choice.
    addIcons({ checkmarkCircle, informationCircle });
  }
}
