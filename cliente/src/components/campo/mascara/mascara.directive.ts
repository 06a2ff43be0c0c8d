import { booleanAttribute, Directive, EventEmitter, Input, OnDestroy, Output } from '@angular/core';
import { Maskito } from '@maskito/core';

import { aoDeixarCampo } from '@services/navegacao/foco-pagina';
import { PropriedadeEsquema } from '@services/validacao/esquema';

import { Digitacao } from './digitacao';
import { regraDe } from './mascara';

/** Shapes what is typed into an `ion-input`. The mask is read when the cursor arrives: until then pages may change it. */
@Directive({
  selector: 'ion-input[zefoMascara]',
  host: {
    '(ionFocus)': 'iniciar($event)',
    '(ionBlur)': 'deixar($event)',
    '(ionInput)': 'entregarSobra()',
    // The browser would take the part between two separators for a word.
    '(dblclick)': 'selecionarTudo($event)',
  },
})
export class MascaraDirective implements OnDestroy {
  @Input() zefoMascara?: PropriedadeEsquema;
  /** The value ends at a dash. */
  @Input({ transform: booleanAttribute }) semDigito = false;
  /** What stands behind that dash, as far as it came with it. */
  @Output() readonly sobrou = new EventEmitter<string>();
  private maskito?: Maskito;
  private digitacao?: Digitacao;

  protected iniciar({ detail }: CustomEvent<FocusEvent>): void {
    if (this.maskito) {
      return;
    }
    const regra = this.zefoMascara && regraDe(this.zefoMascara, { semDigito: this.semDigito });
    this.digitacao = regra && new Digitacao(regra);
    this.maskito = this.digitacao && new Maskito(detail.target as HTMLInputElement, this.digitacao.opcoes);
  }

  /** What the last keys meant still holds after a look at another window: a comma may come next. */
  protected deixar({ detail }: CustomEvent<FocusEvent>): void {
    aoDeixarCampo(detail, () => this.ngOnDestroy());
  }

  ngOnDestroy(): void {
    this.maskito?.destroy();
    this.maskito = undefined;
  }

  protected selecionarTudo({ target }: Event): void {
    if (this.maskito) {
      (target as Element).closest('.input-wrapper')?.querySelector('input')?.select();
    }
  }

  protected entregarSobra(): void {
    const sobra = this.digitacao?.tirarSobra();
    if (sobra !== undefined) {
      this.sobrou.emit(sobra);
    }
  }
}
