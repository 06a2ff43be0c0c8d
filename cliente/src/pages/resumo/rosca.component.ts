/*
 * Turns two amounts of money, given as text, into a ring of two arcs. One computed list holds
 * name, colour, start and length of each arc, and the circles, the legend and the spoken
 * description all read from it, so they can't disagree. A `pathLength` of 100 lets percentages
 * serve directly as dash lengths. The legend is hidden from screen readers because the drawing's
 * label already tells the same amounts.
 */
import { Component, computed, input } from '@angular/core';

import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { lerDinheiro } from '@services/texto/dinheiro';

/** What stays free between the two arcs, in hundredths of the ring. */
const VAO = 0.3;
/** Circles begin at the right: a quarter back is the top. */
const TOPO = 25;

/** Income and tax as two arcs of a ring, around what the page says about them. The tax is hatched, so that it shows in grey too. */
@Component({
  selector: 'resumo-rosca',
  imports: [ValorMonetarioPipe],
  template: `
    <div class="donut">
      <svg viewBox="0 0 314 314" role="img" [attr.aria-label]="descricao()">
        <pattern id="hachura" width="7" height="7" patternUnits="userSpaceOnUse" patternTransform="rotate(45)">
          <rect width="7" height="7" fill="var(--q-chart-tax)" />
          <rect width="2" height="7" fill="var(--q-surface)" />
        </pattern>
        @for (arco of arcos(); track arco.nome) {
          <circle
            cx="157"
            cy="157"
            r="142"
            pathLength="100"
            [attr.stroke]="arco.cor"
            [attr.stroke-dasharray]="arco.extensao + ' ' + (100 - arco.extensao)"
            [attr.stroke-dashoffset]="topo - arco.inicio"
          >
            <title>{{ arco.nome }}: {{ arco.valor | valorMonetario }}</title>
          </circle>
        }
      </svg>
      <ng-content />
    </div>
    <div class="legend" aria-hidden="true">
      @for (arco of arcos(); track arco.nome) {
        <span>
          <svg width="18" height="18"><rect width="18" height="18" [attr.fill]="arco.cor" /></svg>
          {{ arco.nome }}
          <span class="amount">{{ arco.valor | valorMonetario }}</span>
        </span>
      }
    </div>
  `,
  styles: `
    .donut > svg {
      width: 100%;
      max-width: 314px;
    }
    @media (max-width: 969px) {
      .donut > svg {
        max-width: 274px;
      }
    }
    circle {
      fill: none;
      stroke-width: 30px;
    }
    .legend {
      margin-block-start: var(--q-4);
    }
  `,
})
export class RoscaComponent {
  readonly rendimento = input<string>();
  readonly imposto = input<string>();

  /**
   * A template reaches only members of the class, hence this copy of the constant.
   */
  protected readonly topo = TOPO;
  protected readonly arcos = computed(() => {
    const [rendimento, imposto] = [this.rendimento(), this.imposto()];
    const devido = lerDinheiro(imposto);
    // The tax's share of both amounts together, not of the income: 250 of tax beside 750 of income
    // gives 25.
    const parte = devido
      .div(devido.plus(lerDinheiro(rendimento)))
      .times(100)
      .toNumber();
    // With a share of 0 or 100 there is only one arc, which must close into a full ring without a
    // gap.
    const vao = parte > 0 && parte < 100 ? VAO : 0;
    // The tax starts at the top and the income where the tax's share ends. A share of 25 gives the
    // tax 24.7 from 0 and the income 74.7 from 25, which leaves 0.3 free after each. A share below
    // the gap, such as 0.1, would make a negative length, so it stops at 0.
    return [
      {
        nome: 'Rendimento',
        valor: rendimento,
        cor: 'var(--q-chart-income)',
        inicio: parte,
        extensao: Math.max(100 - parte - vao, 0),
      },
      { nome: 'Imposto', valor: imposto, cor: 'url(#hachura)', inicio: 0, extensao: Math.max(parte - vao, 0) },
    ];
  });

  protected readonly descricao = computed(() =>
    this.arcos()
      .map(({ nome, valor }) => `${nome}: R$ ${valor}`)
      .join(', '),
  );
}
