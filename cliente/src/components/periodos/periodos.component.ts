import { Component, input } from '@angular/core';
import { IonContent, IonLabel, IonSegment, IonSegmentButton } from '@ionic/angular';

import { telaCelular } from '@services/ambiente/tela-celular';

import { SlidesComponent } from '../slides/slides.component';
import { DeclaranteComponent } from './declarante.component';
import { Declarante } from './declarantes';

export interface Tabela {
  titulo: string;
  linhas: { rotulo: string; valor: string; total?: boolean }[];
}

/** A month, or the whole year. */
export interface Periodo {
  nome: string;
  /** As it stands beside the person. */
  titulo: string;
  /** As it stands below its dot; narrow screens have room for its first letter. */
  sigla: string;
  /** Holds something to see; its dot tells, which can't change its name later. */
  comDados?: boolean;
  /** The tables in the columns in which they stand on a wide screen. */
  colunas: Tabela[][];
}

/** One person's figures, a period at a time. A choice that counts for all periods stands inside. */
@Component({
  selector: 'zefo-periodos',
  imports: [IonContent, IonLabel, IonSegment, IonSegmentButton, DeclaranteComponent, SlidesComponent],
  templateUrl: './periodos.component.html',
  styles: `
    :host {
      display: contents;
    }
    .ano {
      max-width: 900px;
    }
  `,
})
export class PeriodosComponent {
  readonly pessoa = input.required<Declarante>();
  readonly periodos = input.required<readonly Periodo[]>();
  /** Place of the one that shows first. */
  readonly inicial = input(0);
  protected readonly celular = telaCelular();
}
