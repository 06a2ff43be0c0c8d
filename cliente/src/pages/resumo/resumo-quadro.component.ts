import { Component, computed, input } from '@angular/core';

import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { LinhaResumo } from '@services/resumo/linhas-resumo';

/** A part of the computation: its figures one below the other, down to their total. */
@Component({
  selector: 'resumo-quadro',
  imports: [ValorMonetarioPipe],
  template: `
    <h2>{{ titulo() }}</h2>
    <ng-content />
    <dl>
      @for (passo of comLinhas(); track $index) {
        @for (linha of passo; track linha.nome) {
          <div class="row figure" [class.step]="$first && passo !== comLinhas()[0]" [class.linha-total]="linha.nome === total()">
            <dt class="grow">{{ linha.label }}</dt>
            <dd class="amount">{{ linha.valor | valorMonetario }}</dd>
          </div>
        }
      }
    </dl>
  `,
  styles: `
    dl,
    dd {
      margin: 0;
    }
  `,
  host: { class: 'card' },
})
export class ResumoQuadroComponent {
  readonly titulo = input.required<string>();
  /** The figures of each step; a heavier line stands between two steps. */
  readonly passos = input.required<LinhaResumo[][]>();
  /** Name of the figure that the others lead to. */
  readonly total = input.required<string>();
  protected readonly comLinhas = computed(() => this.passos().filter(({ length }) => length > 0));
}
