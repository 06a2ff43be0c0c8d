import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular';

import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { NivelAcesso } from '@services/sessao/niveis';

import { MESES } from './meses';

/** The twelve months in four rows. Months with data stand out; all can be chosen. */
@Component({
  selector: 'zefo-grade-meses',
  imports: [IonButton],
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
        </button>
      }
    </div>
    @if (possuiCertificado) {
      <ion-button class="caps" fill="outline" expand="block" (click)="importar()">Importar dados do Carnê-Leão</ion-button>
    }
  `,
  host: { class: 'column stack' },
})
export class GradeMesesComponent {
  readonly destacado = input.required<(mes: string) => boolean>();
  readonly escolhido = output<string>();
  protected readonly meses = MESES;
  private readonly pilha = inject(Pilha);
  private readonly parametros = inject(ParametrosPagina);
  protected readonly possuiCertificado = inject(AutenticacaoStorage).getTokenSessao()?.nivelAcesso === NivelAcesso.CERTIFICADO;

  protected importar(): void {
    void this.pilha.push('SelecaoTitularDependentePFPage', { params: this.parametros.get('params') ?? this.parametros.data });
  }
}
