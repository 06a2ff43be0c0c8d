/*
 * Shows the parts of the summary as slides with a segment above them, and keeps both in step
 * through one signal, ativo of the slides: the segment takes its value from it and writes a tap
 * back to it. The simplificada input decides which parts are in the list, and NgComponentOutlet
 * creates the component of each from its type. When the list changes, the first slide comes up
 * again.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, computed, effect, input, Type, viewChild } from '@angular/core';
import { IonSegment, IonSegmentButton } from '@ionic/angular';

import { SlidesComponent } from '@components/slides/slides.component';
import { telaLarga } from '@services/ambiente/tela-celular';

import { ChartComponent } from './chart.component';
import { ResumoCalculoImpostoComponent } from './resumo-calculo-imposto.component';
import { ResumoRendimentosTributaveisDeducoesComponent } from './resumo-rendimentos-tributaveis-deducoes.component';
import { ResumoOutrasInformacoesComponent } from './revisao/resumo-outras-informacoes.component';

interface Aba {
  /**
   * Names the part in three places: the tab on a wide screen, the aria-label of the button, and
   * the heading of the slide.
   */
  titulo: string;
  painel: Type<unknown>;
  /** Says nothing to who takes the standard discount. */
  soCompleta?: boolean;
}

/**
 * The order here is the order of tabs and slides. ativo holds a position in the filtered list, not
 * in this one: with simplificada the second entry goes, and 'Cálculo do imposto' moves from 2 to
 * 1.
 */
const ABAS: readonly Aba[] = [
  { titulo: 'Alíquota efetiva', painel: ChartComponent },
  {
    titulo: 'Rendimentos tributáveis e deduções legais',
    painel: ResumoRendimentosTributaveisDeducoesComponent,
    soCompleta: true,
  },
  { titulo: 'Cálculo do imposto', painel: ResumoCalculoImpostoComponent },
  { titulo: 'Outras informações', painel: ResumoOutrasInformacoesComponent },
];

/** The parts of the summary side by side. */
@Component({
  selector: 'zefo-resumo-slider',
  imports: [IonSegment, IonSegmentButton, NgComponentOutlet, SlidesComponent],
  template: `
    <ion-segment
      #segmento
      aria-label="Partes do resumo"
      [class]="larga() ? 'tabs' : 'dots'"
      [value]="slides.ativo()"
      (ionChange)="slides.ativo.set(+segmento.value!)"
    >
      @for (aba of abas(); track aba) {
        <ion-segment-button [value]="$index" [attr.aria-label]="aba.titulo">{{ larga() ? aba.titulo : '' }}</ion-segment-button>
      }
    </ion-segment>
    <!-- Some parts hold nothing to press. -->
    <zefo-slides #slides [attr.tabindex]="slides.fixos ? null : 0">
      @for (aba of abas(); track aba) {
        <section class="stack">
          <h2 class="caps">{{ aba.titulo }}</h2>
          <ng-container [ngComponentOutlet]="aba.painel" />
        </section>
      }
    </zefo-slides>
  `,
  styles: `
    ion-segment {
      max-width: 900px;
    }
    h2 {
      text-align: center;
    }
    /* There its tab names the part. */
    @media (min-width: 970px) {
      h2 {
        position: absolute;
        clip-path: inset(50%);
      }
    }
  `,
})
export class ResumoSliderComponent {
  readonly simplificada = input(false);
  protected readonly larga = telaLarga();
  protected readonly abas = computed(() => ABAS.filter(({ soCompleta }) => !(soCompleta && this.simplificada())));
  /**
   * Inside the template the name slides means the #slides reference instead of this query, which
   * is why only the class calls it as a function.
   */
  private readonly slides = viewChild.required(SlidesComponent);

  constructor() {
    // Another option changes every part, and how many there are.
    effect(() => {
      // Read for the dependency alone: without it the effect would not run again when simplificada
      // changes, and ativo could point past the end of the shorter list.
      this.abas();
      this.slides().ativo.set(0);
    });
  }
}
