import { Component, computed, inject, signal } from '@angular/core';
import { IonSegment, IonSegmentButton } from '@ionic/angular';

import { MESES } from '@components/month-select/meses';
import { Declarante } from '@components/periodos/declarantes';
import { PeriodosComponent } from '@components/periodos/periodos.component';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ParametrosPagina } from '@services/navegacao/pagina';

import { registroDoMes, TipoOcorrencia } from './registro-do-mes';
import { tabelasDoMes } from './tabelas-resumo';

const TIPOS: Record<string, TipoOcorrencia> = { 'Ações à vista': 'ComumDayTrade', 'Fundos Imobiliários': 'Imobiliario' };

/** The year of one person as the back end computed it, a month at a time. */
@Component({
  selector: 'page-resumo-renda-variavel',
  imports: [IonSegment, IonSegmentButton, PeriodosComponent],
  template: `
    <zefo-periodos [pessoa]="declarante" [periodos]="meses()">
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
  private readonly declaracao = inject(DeclaracaoService).declaracaoCorrente;
  protected readonly declarante = inject(ParametrosPagina).get<Declarante>('declarante')!;
  protected readonly tipos = Object.keys(TIPOS);
  protected readonly tipoSelecionado = signal(this.tipos[0]);
  protected readonly meses = computed(() => {
    const ocorrencia = TIPOS[this.tipoSelecionado()];
    return MESES.map(({ value, label }) => ({
      nome: label,
      sigla: value,
      colunas: tabelasDoMes(ocorrencia, registroDoMes(this.declaracao, this.declarante, value, ocorrencia)),
    }));
  });
}
