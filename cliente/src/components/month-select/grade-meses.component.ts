/*
 * Draws a button for each entry of `MESES` and emits the value of the one pressed; what the choice
 * leads to is left to the parent. The parent also decides, through the function in `destacado`,
 * which buttons get the mark and the spoken hint. Keys work on the same buttons, found in the DOM
 * by their `mes` class: arrows move by a step, and other typing goes to `iniciais`, which matches
 * it against `NOMES`. Both depend on the buttons standing in the order of `MESES`.
 */
import { Component, ElementRef, inject, input, output } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';

import { MESES } from '@services/declaracao/meses';
import { Pilha } from '@services/navegacao/pilha';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { NivelAcesso } from '@services/sessao/niveis';

import { Iniciais, percorrer } from '../list-select/percorrer';

/** Papers have a month as "3", "03" or "março". */
const NOMES = MESES.map(({ label }, indice) => `${indice + 1} 0${indice + 1} ${label}`);

/** The twelve months in four rows. Months with data stand out; all can be chosen. */
@Component({
  selector: 'zefo-grade-meses',
  imports: [IonButton, IonIcon],
  template: `
    <div class="lista-meses">
      @for (mes of meses; track mes.value) {
        <button
          type="button"
          class="mes"
          [class.mes-selecionavel]="destacado()(mes.value)"
          [attr.aria-label]="mes.value + ' ' + mes.label + (destacado()(mes.value) ? ', com dados' : '')"
          (click)="escolhido.emit(mes.value)"
        >
          {{ mes.value }}
          @if (destacado()(mes.value)) {
            <ion-icon name="checkmark-circle" aria-hidden="true" />
          }
        </button>
      }
    </div>
    @if (importavel() && possuiCertificado) {
      <ion-button class="caps" fill="outline" expand="block" (click)="importar()">Importar dados do Carnê-Leão</ion-button>
    }
  `,
  host: {
    class: 'column stack',
    '(keydown.arrowleft)': 'andar($event, -1)',
    '(keydown.arrowright)': 'andar($event, 1)',
    '(keydown.arrowup)': 'andar($event, -3)',
    '(keydown.arrowdown)': 'andar($event, 3)',
    '(keydown)': 'iniciais.teclar($event)',
  },
})
export class GradeMesesComponent {
  readonly destacado = input.required<(mes: string) => boolean>();
  /** Offers to import the months of the year. */
  readonly importavel = input(true);
  /** Whose months these are, where that is known. */
  readonly pessoa = input<object>();
  readonly escolhido = output<string>();
  protected readonly meses = MESES;
  /**
   * Takes functions because the buttons don't exist yet when this field is set; they are looked up
   * when needed.
   */
  readonly iniciais = new Iniciais(
    () => this.botoes(),
    () => NOMES,
  );
  private readonly pilha = inject(Pilha);
  private readonly elemento: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Read once, when the grid is made. Without a session token it is false, and the import button
   * stays away.
   */
  protected readonly possuiCertificado = inject(AutenticacaoStorage).getTokenSessao()?.nivelAcesso === NivelAcesso.CERTIFICADO;

  constructor() {
    addIcons({ checkmarkCircle });
  }

  /** Puts the keyboard on a month, the first one when there is none yet. */
  focar(mes: unknown): void {
    // An unknown or absent month gives -1, which `Math.max` turns into 0, the first button; a
    // month found at place 4 gets the fifth.
    const lugar = MESES.findIndex(({ value }) => value === mes);
    this.botoes()[Math.max(0, lugar)]?.focus({ preventScroll: true });
  }

  /**
   * With three months to a row, a step of 1 goes to the neighbour and a step of 3 to the same
   * column of the next row: from place 1 down to place 4.
   */
  protected andar(evento: Event, passo: number): void {
    percorrer(evento, this.botoes(), passo);
  }

  /**
   * The import button lacks the `mes` class, so it takes no part in the arrows and shifts no
   * places.
   */
  private botoes(): NodeListOf<HTMLElement> {
    return this.elemento.querySelectorAll('.mes');
  }

  protected importar(): void {
    void this.pilha.push('SelecaoTitularDependentePFPage', { valoresIniciais: this.pessoa() });
  }
}
