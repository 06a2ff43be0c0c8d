/*
 * Shows one card for each main part of the declaration, with a short note on its progress. The
 * cards come from QUADROS, and indicador works out each note from the current declaration when the
 * page is built. A press or the back button changes nothing here: it is sent as an event through
 * NotificacaoService, for others to act on.
 */
import { Component, inject } from '@angular/core';
import { IonContent, IonIcon } from '@ionic/angular';
import { businessOutline, cashOutline, peopleOutline, personOutline, pieChartOutline, receiptOutline } from 'ionicons/icons';

import { NomeLista } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

/**
 * The order here is the order on screen. Each nome is sent as the page to open, and except for
 * identificacao and resumo it is also the key of a list in the declaration.
 */
const QUADROS = [
  { nome: 'identificacao', titulo: 'Identificação', icone: personOutline },
  { nome: 'terceiros', titulo: 'Familiares', icone: peopleOutline },
  { nome: 'rendimentos', titulo: 'Rendimentos', icone: cashOutline },
  { nome: 'pagamentos', titulo: 'Pagamentos', icone: receiptOutline },
  { nome: 'bens', titulo: 'Bens e Dívidas', icone: businessOutline },
  { nome: 'resumo', titulo: 'Resumo', icone: pieChartOutline },
];

/** The main parts of the declaration, and how far each has come. */
@Component({
  selector: 'page-inicio',
  imports: [IonContent, IonIcon],
  template: `
    <ion-content>
      <div class="column quadros">
        @for (quadro of quadros; track quadro.nome) {
          <button class="card" type="button" (click)="mostrarTela(quadro.nome)">
            <ion-icon [icon]="quadro.icone" aria-hidden="true" />
            <span class="caps">{{ quadro.titulo }}</span>
            <span class="quiet">{{ quadro.indicador }}</span>
          </button>
        }
      </div>
    </ion-content>
  `,
  styleUrl: './inicio.page.css',
  host: { class: 'ion-page' },
})
export class InicioPage {
  readonly ficha = 'inicio';
  private readonly notificacao = inject(NotificacaoService);
  private readonly declaracaoService = inject(DeclaracaoService);

  /**
   * Worked out once per page instance, so later changes to the declaration don't alter these
   * notes. It must stay below declaracaoService, which indicador reads during construction.
   */
  protected readonly quadros = QUADROS.map((quadro) => ({ ...quadro, indicador: this.indicador(quadro.nome) }));

  protected mostrarTela(nome: string): void {
    this.notificacao.abrirPagina.next(nome);
  }

  /** A phone's back button leads from here out of the declaration. */
  voltar(): void {
    this.notificacao.eventoFecharDeclaracao.next();
  }

  private indicador(nome: string): string {
    const declaracao = this.declaracaoService.declaracaoCorrente;
    // The summary has nothing to count, and without an open declaration nothing can be counted;
    // both leave the note empty.
    if (!declaracao || nome === 'resumo') {
      return '';
    }
    // Identification is described by the service, the others by the length of their list. The cast
    // keeps the compiler from checking the name, and a name without a list would read as 0
    // entries.
    return nome === 'identificacao'
      ? (this.declaracaoService.descreverIdentificacao(declaracao) ?? '')
      : quantosIncluidos(declaracao[nome as NomeLista]?.length ?? 0);
  }
}

/**
 * Gives "nenhum incluído" for 0, "1 incluído" for 1 and "3 incluídos" for 3. It may stand below
 * the class because it is first called when a page is built, after the module has loaded.
 */
const quantosIncluidos = (quantos: number): string =>
  quantos === 0 ? 'nenhum incluído' : `${quantos} ${quantos === 1 ? 'incluído' : 'incluídos'}`;
