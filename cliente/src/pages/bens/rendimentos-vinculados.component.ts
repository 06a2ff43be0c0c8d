/*
 * Shows a button for each kind of income that the asset can yield and opens its page. That page
 * starts from the stored income, completed with the asset's holder and payer, and its callback
 * writes the result into the asset's record, which is saved later with the asset.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular';

import { Registro } from '@services/declaracao/declaracao';
import { ConsultasEmAndamento } from '@services/formulario/consultas-em-andamento';
import { Pilha } from '@services/navegacao/pilha';

import { RendimentosDoBem, TipoRendimentoDoBem } from './rendimentos-do-bem.service';

interface Botao {
  tipo: TipoRendimentoDoBem;
  nome: string;
  pagina: string;
}

/** Opens the pages of the incomes that the asset has yielded, which hand them back to it. */
@Component({
  selector: 'bem-rendimentos-vinculados',
  imports: [IonButton],
  template: `
    @for (botao of botoes; track botao.tipo) {
      @if (rendimentos.codigo(botao.tipo)) {
        <ion-button class="caps half" fill="outline" [disabled]="!rendimentos.podeAbrir" (click)="abrir(botao)">
          {{ rendimentos.doTipo(botao.tipo) ? 'Alterar' : 'Incluir' }} Rend. {{ botao.nome }}
        </ion-button>
      }
    }
  `,
  host: { class: 'fields', '[style.display]': "'contents'" },
})
export class RendimentosVinculadosComponent {
  protected readonly rendimentos = inject(RendimentosDoBem);
  private readonly consultas = inject(ConsultasEmAndamento);
  private readonly pilha = inject(Pilha);

  /**
   * An asset in Brazil of group 03 and code 01 has the income codes 09 and 10, so both buttons
   * appear; abroad it has neither.
   */
  protected readonly botoes: Botao[] = [
    { tipo: 'RendimentoIsento', nome: 'Isento', pagina: 'RendimentoIsentoPage' },
    { tipo: 'RendimentoTribExclusiva', nome: 'Exclusivo', pagina: 'RendimentoTribExclusivaPage' },
  ];

  /** What the asset tells of the income can't be changed there. */
  protected async abrir({ tipo, pagina }: Botao): Promise<void> {
    // The payer's name goes with his number.
    await this.consultas.terminadas();
    // The order counts: the asset's present code replaces the one stored with the income, and
    // comDadosDoBem then sets holder and payer. Without a stored income only the code goes in.
    await this.pilha.push(pagina, {
      tipo,
      valoresIniciais: this.rendimentos.comDadosDoBem({
        ...this.rendimentos.doTipo(tipo),
        codigo: this.rendimentos.codigo(tipo),
      }),
      rendimentoIncluidoCallback: (rendimento: Registro) => this.rendimentos.guardar(rendimento),
    });
  }
}
