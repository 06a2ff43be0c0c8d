/*
 * Shows one person's variable-income results month by month, with a segment that picks the kind of
 * operation. The current declaration, the person, a month and the chosen kind form one tuple,
 * which goes both to the check for values and to the builder of the tables. The opening month and
 * kind are worked out once, at construction, while the periods are computed again whenever the
 * declaration or the choice changes.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonSegment, IonSegmentButton } from '@ionic/angular';

import { Declarante } from '@components/periodos/declarantes';
import { Periodo, PeriodosComponent } from '@components/periodos/periodos.component';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { MESES, mesDoAno } from '@services/declaracao/meses';
import { ParametrosPagina } from '@services/navegacao/pagina';

import { MesDaPessoa, registroDoMes, temValores, TipoOcorrencia } from './registro-do-mes';
import { tabelasDoMes } from './tabelas-resumo';

/**
 * The keys serve as button labels, segment values and lookup keys at once, and their order sets
 * both the button order and the fallback choice.
 */
const TIPOS: Record<string, TipoOcorrencia> = { 'Ações à vista': 'ComumDayTrade', 'Fundos Imobiliários': 'Imobiliario' };

/** The year of one person as the back end computed it, a month at a time. */
@Component({
  selector: 'page-resumo-renda-variavel',
  imports: [IonSegment, IonSegmentButton, PeriodosComponent],
  template: `
    <zefo-periodos [pessoa]="declarante" [periodos]="meses()" [inicial]="inicial">
      <div class="fields">
        <ion-segment
          #escolha
          class="choice half"
          aria-label="Operações"
          [value]="tipoSelecionado()"
          (ionChange)="tipoSelecionado.set('' + escolha.value)"
        >
          @for (tipo of tipos; track tipo) {
            <ion-segment-button [value]="tipo">{{ tipo }}</ion-segment-button>
          }
        </ion-segment>
      </div>
    </zefo-periodos>
  `,
  host: { class: 'ion-page' },
})
export class ResumoRendaVariavelPage {
  /** The tax on what was saved just now may come only while the page is open. */
  private readonly declaracao = inject(DeclaracaoService).acompanhar();
  /**
   * Must stay above the initializers below: they call `comDados`, which already reads
   * `declaracao`, `declarante` and `tipos`.
   */
  protected readonly declarante = inject(ParametrosPagina).get<Declarante>('declarante')!;
  protected readonly tipos = Object.keys(TIPOS);
  /** The year opens where something is to be seen. */
  protected readonly inicial = Math.max(
    0,
    MESES.findIndex(({ value }) => this.comDados(value)),
  );
  /**
   * Takes the first kind with values in the opening month; in a year without values, the first
   * month and first kind.
   */
  protected readonly tipoSelecionado = signal(
    this.tipos.find((tipo) => this.comDados(MESES[this.inicial].value, [tipo])) ?? this.tipos[0],
  );
  /**
   * `comDados` is asked here for every kind, not just the chosen one, so switching the segment
   * changes the tables but not which months count as filled.
   */
  protected readonly meses = computed<Periodo[]>(() => {
    const tipo = this.tipoSelecionado();
    return MESES.map(({ value, label }) => ({
      nome: label,
      titulo: mesDoAno(value, this.declaracao().exercicio),
      sigla: value,
      comDados: this.comDados(value),
      colunas: tabelasDoMes(...this.mes(value, tipo)),
    }));
  });

  private mes(mes: string, tipo: string): MesDaPessoa {
    // The order matters: `tabelasDoMes` picks its layout by the fourth element.
    return [this.declaracao(), this.declarante, mes, TIPOS[tipo]];
  }

  private comDados(mes: string, tipos = this.tipos): boolean {
    return tipos.some((tipo) => temValores(registroDoMes(...this.mes(mes, tipo))));
  }
}
