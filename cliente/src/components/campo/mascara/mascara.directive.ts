import { Directive, Input, OnDestroy } from '@angular/core';
import { Maskito } from '@maskito/core';

import { PropriedadeEsquema } from '@services/validacao/esquema';

import { opcoesMascara } from './mascara';

/** Shapes what is typed into an `ion-input`. The mask is read when the cursor arrives: until then pages may change it. */
@Directive({
  selector: 'ion-input[zefoMascara]',
  host: { '(ionFocus)': 'iniciar($event)', '(ionBlur)': 'ngOnDestroy()' },
})
export class MascaraDirective implements OnDestroy {
  @Input() zefoMascara?: PropriedadeEsquema;
  private maskito?: Maskito;

  iniciar({ detail }: CustomEvent<FocusEvent>): void {
    const opcoes = this.zefoMascara && opcoesMascara(this.zefoMascara);
    this.maskito = opcoes && new Maskito(detail.target as HTMLInputElement, opcoes);
  }

  ngOnDestroy(): void {
    this.maskito?.destroy();
    this.maskito = undefined;
  }
}
