import { Component, inject } from '@angular/core';
import { IonContent, IonSegment, IonSegmentButton } from '@ionic/angular';

import { SlidesComponent } from '@components/slides/slides.component';
import { Terceiro } from '@services/declaracao/declaracao';
import { FichaUnicaBasePage } from '@services/formulario/ficha-unica-base.page';
import { provideFicha } from '@services/formulario/ficha.providers';
import { Pilha } from '@services/navegacao/pilha';

import { ContatoComponent } from './contato.component';
import { DadosPessoaisComponent } from './dados-pessoais.component';

/** Who the taxpayer is, what he does and where he lives. The schema of the exercise says what one year asks and another doesn't. */
@Component({
  selector: 'page-identificacao',
  imports: [IonContent, IonSegment, IonSegmentButton, SlidesComponent, DadosPessoaisComponent, ContatoComponent],
  providers: [provideFicha('identificacao')],
  template: `
    <ion-content class="page-identificacao">
      <ion-segment
        #abas
        class="tabs column"
        aria-label="Partes da identificação"
        [value]="slides.ativo()"
        (ionChange)="slides.ativo.set(+abas.value!)"
      >
        <ion-segment-button [value]="0">Dados pessoais</ion-segment-button>
        <ion-segment-button [value]="1">Contato</ion-segment-button>
      </ion-segment>
      <zefo-slides #slides>
        <identificacao-dados-pessoais (abrirConjuge)="abrirConjuge($event)" />
        <identificacao-contato />
      </zefo-slides>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class IdentificacaoPage extends FichaUnicaBasePage {
  readonly title = 'Identificação';
  private readonly pilha = inject(Pilha);

  /** The spouse's page returns to this one, which keeps what was typed. */
  protected async abrirConjuge(item?: Terceiro): Promise<void> {
    await this.pilha.push('ConjugePage', { tipo: 'Conjuge', inclusaoPelaIdentificacao: true, item });
  }
}
