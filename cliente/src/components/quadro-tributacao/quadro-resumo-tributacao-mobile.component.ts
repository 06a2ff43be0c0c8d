/*
 * Shows both taxation results as a segmented control and hands the pressed one over to be chosen.
 * Labels, amounts and the verdict come from QuadroResumoService, while EscolhaTributacaoService
 * holds the current option and tells whether it is being saved, so the component keeps no state of
 * its own that changes. A press runs through the handler, which waits for the choice to settle
 * before it shows a short notice.
 */
import { Component, inject } from '@angular/core';
import { IonIcon, IonSegment, IonSegmentButton, IonSpinner } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';

import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { OpcaoTributacao } from '@services/declaracao/declaracao';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { EscolhaTributacaoService } from '@services/resumo/escolha-tributacao.service';
import { QuadroResumoService } from '@services/resumo/quadro-resumo.service';

const DURACAO_AVISO = 4000;

/**
 * The choice between both results on a phone, above the status bar for as long as it is open. It lies where a thumb begins to scroll:
 * only a press chooses.
 */
@Component({
  selector: 'zefo-quadro-resumo-tributacao-mobile',
  imports: [IonIcon, IonSegment, IonSegmentButton, IonSpinner, ValorMonetarioPipe],
  template: `
    <ion-segment
      class="taxation-phone"
      aria-label="Opção de tributação"
      [swipeGesture]="false"
      [value]="escolha.opcao"
      (ionChange)="segmentedTributacaoChange($any($event.detail.value))"
    >
      @for (opcao of opcoes; track opcao.letra) {
        @let simplificada = opcao.letra === 'S';
        <ion-segment-button [value]="opcao.letra">
          <span class="body">
            <strong>{{ opcao.nome }}</strong>
            <span>{{ resumo.obterLabelResumo(simplificada) }}</span>
            <span class="amount">{{ resumo.obterValorResumo(simplificada) | valorMonetario }}</span>
            @if (resumo.exibirTextosMaisMenosBenefica) {
              <span>{{ resumo.isMaisBenefica(opcao.letra) ? 'Mais' : 'Menos' }} benéfica</span>
            }
            @if (opcao.letra === escolha.opcao) {
              @if (escolha.salvando) {
                <ion-spinner class="check" aria-label="Salvando" />
              } @else {
                <ion-icon class="check" name="checkmark-circle" aria-hidden="true" />
              }
            }
          </span>
        </ion-segment-button>
      }
    </ion-segment>
  `,
  styles: `
    ion-spinner {
      width: 1em;
      height: 1em;
    }
    @media (max-width: 359px) {
      .body .check {
        inset-inline-end: -6px;
      }
    }
  `,
})
export class QuadroResumoTributacaoMobileComponent {
  protected readonly resumo = inject(QuadroResumoService);
  protected readonly escolha = inject(EscolhaTributacaoService);
  private readonly notificacao = inject(NotificacaoService);
  /**
   * The order is the order on the screen, with the legal deductions first. The letter is the value
   * of the button and what is compared with the current option; "S" also makes `simplificada`
   * true, which picks the label and the amount.
   */
  protected readonly opcoes: { letra: OpcaoTributacao; nome: string }[] = [
    { letra: 'C', nome: 'Deduções legais' },
    { letra: 'S', nome: 'Desconto simplificado' },
  ];

  constructor() {
    // The template asks for the icon by its name "checkmark-circle", which ionicons finds only
    // once it has been registered.
    addIcons({ checkmarkCircle });
  }

  protected async segmentedTributacaoChange(opcao: OpcaoTributacao): Promise<void> {
    // The message is read after the wait, so that it tells of the option as it stands once the
    // choice has settled, not of the former one.
    const alterada = await this.escolha.escolher(opcao);
    const mensagem = this.resumo.mensagemOpcaoTributacaoSelecionado;
    // Without a change, or without a text for it, no notice appears.
    if (alterada && mensagem) {
      this.notificacao.exibirAlertaRapido(mensagem, { fecharAoMudarPagina: true, duracao: DURACAO_AVISO, posicao: 'middle' });
    }
  }
}
