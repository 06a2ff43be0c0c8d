/*
 * Puts the figures of the tax calculation on the screen as a ring and as a set of small tables.
 * The getters take them from ResumoService whenever the template asks, so no copy is kept that
 * could go stale. The chosen option matters throughout, because the two calculations hold
 * comparable amounts under different names. Ring and tables appear when there is income or tax to
 * draw; failing that, a record in the declaration still brings up the tables, and without one a
 * message replaces them.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { informationCircleOutline } from 'ionicons/icons';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { QuadroResumoService, SituacaoResumo } from '@services/resumo/quadro-resumo.service';
import { ResumoService } from '@services/resumo/resumo.service';
import { lerDinheiro } from '@services/texto/dinheiro';

import { RoscaComponent } from './rosca.component';

const EXPLICACAO =
  'A alíquota efetiva mostra, de forma mais transparente, a parcela de Imposto de Renda que realmente incide sobre os seus rendimentos.';

/**
 * A situation without an entry gets no balance row in demonstrativo.
 */
const SALDOS: Partial<Record<SituacaoResumo, string>> = {
  [SituacaoResumo.Pagar]: 'Saldo a pagar',
  [SituacaoResumo.Restituir]: 'Saldo a restituir',
};

/** How much of the taxable income goes into tax, drawn and told in figures. */
@Component({
  selector: 'zefo-chart',
  imports: [IonIcon, RoscaComponent],
  template: `
    @if (mostraGrafico) {
      <resumo-rosca [rendimento]="rendimentos" [imposto]="impostoDoGrafico">
        <button class="rate" type="button" (click)="explicar()">
          <span class="quiet">Alíquota efetiva <ion-icon name="information-circle-outline" aria-hidden="true" /></span>
          <b>{{ aliquota }}</b>
        </button>
      </resumo-rosca>
    }
    @if (mostraGrafico || comRegistros) {
      <div class="stack">
        @for (cartao of demonstrativo; track $index) {
          <div class="card">
            <table class="figures">
              @if ($first) {
                <thead>
                  <tr>
                    <th scope="col">Demonstrativo</th>
                    <th scope="col">R$</th>
                  </tr>
                </thead>
              }
              <tbody>
                @for (linha of cartao; track linha.label) {
                  <tr [class.total]="linha.total">
                    <th scope="row">{{ linha.label }}</th>
                    <td>{{ linha.valor }}</td>
                  </tr>
                }
              </tbody>
            </table>
          </div>
        }
      </div>
    } @else {
      <p class="card card-body">Nenhum valor foi informado na declaração.</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      /* Side by side where both have room. */
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 400px), 1fr));
      gap: var(--q-4) var(--q-8);
      max-width: 900px;
    }
  `,
})
export class ChartComponent {
  private readonly resumo = inject(ResumoService);
  private readonly quadro = inject(QuadroResumoService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly declaracaoService = inject(DeclaracaoService);

  constructor() {
    // The template refers to the icon by name, which ion-icon can resolve only once it is
    // registered.
    addIcons({ informationCircleOutline });
  }

  protected get mostraGrafico(): boolean {
    // One amount above zero is enough. The texts have to be read as money first, since '0,00' is a
    // non-empty string and would count as true.
    return [this.rendimentos, this.impostoDoGrafico].some((valor) => lerDinheiro(valor).gt(0));
  }

  /** Income that is taxed by itself leaves nothing to draw, and may still leave tax to pay. */
  protected get comRegistros(): boolean {
    // A current declaration is required here, as taking the lists from undefined would throw. The
    // lists themselves may be absent or empty, and neither counts as a record.
    const { rendimentos, rendaVariavel, pagamentos, bens } = this.declaracaoService.declaracaoCorrente!;
    return [rendimentos, rendaVariavel, pagamentos, bens].some((lista) => lista?.length);
  }

  protected get rendimentos(): string | undefined {
    return this.resumo.figuras.rendimentosTributaveis?.totalRendimentosTributaveis;
  }

  /** The tax that the rate is made of: without what was taxed by itself. */
  protected get impostoDoGrafico(): string | undefined {
    const { completa, simplificada } = this.resumo.figuras;
    // The simplified calculation has this amount in impostoDevido, the complete one in
    // impostoDevidoII. It can be 0,00 while totalImpostoDevido, which the table shows, is
    // 1.347,63: then the whole tax comes from income taxed by itself.
    return this.simplificada
      ? simplificada?.calculoImposto?.impostoDevido?.impostoDevido
      : completa?.calculoImposto?.impostoDevido?.impostoDevidoII;
  }

  protected get calculo() {
    // The option doubles as the key of its figures, so a renamed option would leave this
    // undefined, and with it the rate, the base and the total.
    return this.resumo.figuras[this.resumo.opcao]?.calculoImposto?.impostoDevido;
  }

  protected get aliquota(): string | undefined {
    const { aliquotaEfetiva } = this.calculo ?? {};
    // A missing rate is passed on as it is, so that the page doesn't show 'undefined%'.
    return aliquotaEfetiva && `${aliquotaEfetiva}%`;
  }

  protected get demonstrativo() {
    const { completa, simplificada, impostoPago } = this.resumo.figuras;
    // One row serves both options: the standard discount in the simplified one, the sum of the
    // deductions in the complete one.
    const deducoes = this.simplificada
      ? simplificada?.calculoImposto?.impostoDevido?.descontoSimplificado
      : completa?.deducoes?.totalDeducoes;
    const saldo = SALDOS[this.quadro.situacaoAtualResumo(this.simplificada)];
    // Each inner array becomes a card, and the first card carries the column headings. The
    // template tracks rows by their label, so a label must not occur twice within a card.
    return [
      [
        { label: 'Rendimentos', valor: this.rendimentos },
        { label: 'Deduções', valor: deducoes },
        { label: 'Base de cálculo', valor: this.calculo?.baseCalculo, total: true },
      ],
      [
        { label: 'Imposto Devido', valor: this.calculo?.totalImpostoDevido },
        { label: 'Alíquota efetiva', valor: this.aliquota },
      ],
      [
        { label: 'Imposto pago', valor: impostoPago?.totalImpostoPago },
        ...(saldo ? [{ label: saldo, valor: this.quadro.obterValorResumo(this.simplificada), total: true }] : []),
      ],
    ];
  }

  protected explicar(): void {
    this.notificacao.exibirMensagem(EXPLICACAO, 'Alíquota Efetiva');
  }

  /**
   * An option other than 'simplificada' is read as the complete one by the getters that ask here.
   */
  private get simplificada(): boolean {
    return this.resumo.opcao === 'simplificada';
  }
}
