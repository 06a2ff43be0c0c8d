import { Component, input, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

import {
  businessOutline,
  calculatorOutline,
  calendarOutline,
  cashOutline,
  chatbubbleEllipsesOutline,
  globeOutline,
  gridOutline,
  documentTextOutline,
  helpCircleOutline,
  idCardOutline,
  pawOutline,
  searchOutline,
} from '@components/icones/icones-inicio';

/** The back end's name of an icon → the drawing that stands for it. */
const ICONES: Record<string, string> = {
  calculo: calculatorOutline,
  carneleao: pawOutline,
  chat: chatbubbleEllipsesOutline,
  consulta: searchOutline,
  cpf: idCardOutline,
  cronograma: calendarOutline,
  kvl_deitado: businessOutline,
  outroservicos: gridOutline,
  paginakvl: businessOutline,
  paginazefo: documentTextOutline,
  perguntao: helpCircleOutline,
  quiz: helpCircleOutline,
  restituicao: cashOutline,
};

/** An image of the back end's choice, or one of ours. The service's name stands beside it. */
@Component({
  selector: 'zefo-icone-servico',
  imports: [IonIcon],
  template: `
    @if (icone()?.includes('assets') && !semImagem()) {
      <img [src]="icone()" alt="" (error)="semImagem.set(true)" />
    } @else {
      <ion-icon [icon]="desenho(icone())" aria-hidden="true" />
    }
  `,
  styles: `
    :host {
      display: grid;
    }
    img {
      width: 1em;
      height: 1em;
      object-fit: contain;
    }
  `,
})
export class IconeServicoComponent {
  readonly icone = input<string>();
  protected readonly semImagem = signal(false);

  protected readonly desenho = (icone = '') => (Object.hasOwn(ICONES, icone) ? ICONES[icone] : globeOutline);
}
