import { Component, inject, signal } from '@angular/core';
import { IonContent, IonSegment, IonSegmentButton } from '@ionic/angular';

import { MESES } from '@components/month-select/meses';
import { SlidesComponent } from '@components/slides/slides.component';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ParametrosPagina } from '@services/navegacao/pagina';

import { DeclaranteComponent } from './declarante.component';
import { Declarante, registroDoMes, TipoOcorrencia } from './declarantes';
import { tabelasDoMes } from './tabelas-resumo';

const TIPOS: Record<string, TipoOcorrencia> = { 'Ações à vista': 'ComumDayTrade', 'Fundos Imobiliários': 'Imobiliario' };

/** The year of one person as the back end computed it, a month at a time. */
@Component({
  selector: 'page-resumo-renda-variavel',
  imports: [IonContent, IonSegment, IonSegmentButton, DeclaranteComponent, SlidesComponent],
  templateUrl: './resumo-renda-variavel.page.html',
  styles: `
    .ano {
      max-width: 900px;
    }
  `,
  host: { class: 'ion-page' },
})
export class ResumoRendaVariavelPage {
  private readonly declaracao = inject(DeclaracaoService).declaracaoCorrente;
  protected readonly declarante = inject(ParametrosPagina).get<Declarante>('declarante')!;
  protected readonly tipos = Object.keys(TIPOS);
  /** The kind of operation that shows, in every month. */
  protected readonly tipoSelecionado = signal(0);
  protected readonly meses = MESES.map(({ value, label }) => ({
    value,
    label,
    tipos: Object.values(TIPOS).map((ocorrencia) =>
      tabelasDoMes(ocorrencia, registroDoMes(this.declaracao, this.declarante, value, ocorrencia)),
    ),
  }));
}
