/*
 * Shows the taxable figures in one box and, when the service reports deductions, a second box for
 * those. Labels and values both come from the summary service, and linhasResumo builds the lines
 * from them anew at each read of a getter.
 */
import { Component, inject } from '@angular/core';

import { LinhaResumo, linhasResumo } from '@services/resumo/linhas-resumo';
import { ResumoService } from '@services/resumo/resumo.service';

import { ResumoQuadroComponent } from './resumo-quadro.component';

/** Taxable income, and what the law lets the taxpayer deduct from it. */
@Component({
  selector: 'zefo-resumo-rendimentos-tributaveis-deducoes',
  imports: [ResumoQuadroComponent],
  template: `
    <resumo-quadro titulo="Rendimentos Tributáveis" total="totalRendimentosTributaveis" [passos]="[rendimentos]">
      @if (!resumo.possuiRendimentosTributaveis()) {
        <p class="row">{{ resumo.possuiValores() ? SO_OUTROS : NENHUM }}</p>
      }
    </resumo-quadro>
    @if (resumo.possuiDeducoes()) {
      <resumo-quadro titulo="Deduções" total="totalDeducoes" [passos]="[deducoes]" />
    }
  `,
  host: { class: 'column stack' },
})
export class ResumoRendimentosTributaveisDeducoesComponent {
  protected readonly resumo = inject(ResumoService);
  /**
   * Stands in the box when the declaration has no values at all; SO_OUTROS takes its place when
   * there are values but no taxable income.
   */
  protected readonly NENHUM = 'Não foram informados valores na sua declaração.';
  protected readonly SO_OUTROS = 'Não foram informados rendimentos tributáveis.';

  protected get rendimentos(): LinhaResumo[] {
    return linhasResumo(this.resumo.obterLabels().rendimentosTributaveis, this.resumo.figuras.rendimentosTributaveis);
  }

  /**
   * The figures of the deductions hang below completa, so while that part is absent linhasResumo
   * gets the labels with undefined for the figures.
   */
  protected get deducoes(): LinhaResumo[] {
    return linhasResumo(this.resumo.obterLabels().completa.deducoes, this.resumo.figuras.completa?.deducoes);
  }
}
