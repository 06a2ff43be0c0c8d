/*
 * Pairs labels with the figures of the chosen option and passes the resulting rows to
 * resumo-quadro, one inner array for each step. The complete option gives a single step, the
 * simplified one three. Rows are worked out anew whenever the template reads them, so they follow
 * a change of option or figures. The block of tax paid depends on possuiImpostoPago, while the
 * button to deliver is there in either case.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular';

import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { LinhaResumo, linhasResumo } from '@services/resumo/linhas-resumo';
import { ResumoService } from '@services/resumo/resumo.service';

import { ResumoQuadroComponent } from './resumo-quadro.component';

/**
 * Keyed by the names of the amounts in figuras.impostoPago. The template also names
 * totalImpostoPago as the total of its block, so that key must stay the same in both places.
 */
const LABELS_IMPOSTO_PAGO = {
  impostoRetidoFonteTitular: 'Imposto retido na fonte do titular',
  impostoRetidoFonteDependentes: 'Imposto retido na fonte dos dependentes',
  carneLeaoTitular: 'Carnê-Leão pago do titular',
  carneLeaoDependentes: 'Carnê-Leão pago dos dependentes',
  impostoComplementar: 'Imposto complementar pago',
  impostoRetidoRRA: 'Imposto retido RRA',
  totalImpostoPago: 'Total do imposto pago',
};

/** How the tax of the chosen option is reached, and what of it has been paid. */
@Component({
  selector: 'zefo-resumo-calculo-imposto',
  imports: [IonButton, ResumoQuadroComponent],
  template: `
    <resumo-quadro
      total="totalImpostoDevido"
      [titulo]="impostoDevido.flat().length > 0 ? 'Imposto devido' : 'Não existem informações a serem exibidas.'"
      [passos]="impostoDevido"
    />
    @if (resumo.possuiImpostoPago()) {
      <resumo-quadro titulo="Imposto pago" total="totalImpostoPago" [passos]="[impostoPago]" />
    }
    <div class="save-bar">
      <ion-button (click)="entregarDeclaracao()">Entregar Declaração</ion-button>
    </div>
  `,
  host: { class: 'column stack' },
})
export class ResumoCalculoImpostoComponent {
  protected readonly resumo = inject(ResumoService);
  private readonly notificacao = inject(NotificacaoService);

  /**
   * The template flattens the steps and counts their rows, so one empty step changes nothing; the
   * title turns into the message about missing information only when all of them are empty.
   */
  protected get impostoDevido(): LinhaResumo[][] {
    const { completa, simplificada, rendimentosTributaveis } = this.resumo.obterLabels();
    const { figuras, opcao } = this.resumo;
    if (opcao === 'completa') {
      return [linhasResumo(completa.calculoImposto.impostoDevido, figuras.completa?.calculoImposto?.impostoDevido)];
    }
    // Divides one set of labels in two, so that discount and base stand as a step before the tax.
    // Both parts read the same valores, and a label added to the set later lands in the tax step
    // by itself.
    const { descontoSimplificado, baseCalculo, ...imposto } = simplificada.calculoImposto.impostoDevido;
    const valores = figuras.simplificada?.calculoImposto?.impostoDevido;
    return [
      // With this option the incomes have no part of their own.
      linhasResumo(rendimentosTributaveis, figuras.rendimentosTributaveis),
      linhasResumo({ descontoSimplificado, baseCalculo }, valores),
      linhasResumo(imposto, valores),
    ];
  }

  protected get impostoPago(): LinhaResumo[] {
    return linhasResumo(LABELS_IMPOSTO_PAGO, this.resumo.figuras.impostoPago);
  }

  protected entregarDeclaracao(): void {
    // Only announces the page by name; opening it is up to whoever listens to abrirPagina.
    this.notificacao.abrirPagina.next('informacoesBancarias');
  }
}
