import { Component, inject, input, output } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';

import { Pilha } from '@services/navegacao/pilha';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { NivelAcesso } from '@services/sessao/niveis';

import { MESES } from './meses';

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
      <ion-button class="caps" fill="outline" color="primary" expand="block" (click)="importar()"
        >Importar dados do Carnê-Leão</ion-button
      >
    }
  `,
  host: { class: 'column stack' },
})
export class GradeMesesComponent {
  readonly destacado = input.required<(mes: string) => boolean>();
  /** Offers to import the months of the year. */
  readonly importavel = input(true);
  /** Whose months these are, where that is known. */
  readonly pessoa = input<object>();
  readonly escolhido = output<string>();
  protected readonly meses = MESES;
  private readonly pilha = inject(Pilha);
  protected readonly possuiCertificado = inject(AutenticacaoStorage).getTokenSessao()?.nivelAcesso === NivelAcesso.CERTIFICADO;

  constructor() {
    addIcons({ checkmarkCircle });
  }

  protected importar(): void {
    void this.pilha.push('SelecaoTitularDependentePFPage', { valoresIniciais: this.pessoa() });
  }
}
