import { afterRenderEffect, Component, ElementRef, inject, model } from '@angular/core';

import { Plataforma } from '@services/ambiente/plataforma';

/**
 * Parts of a page side by side, of which one shows. The buttons above move them, the cursor that goes on to the next one, and on
 * phones a swipe.
 */
@Component({
  selector: 'zefo-slides',
  template: '<ng-content />',
  host: {
    '[class.fixos]': 'fixos',
    '(scroll)': 'aoRolar()',
    '(focusin)': 'aoFocar($event.target)',
    '(keydown.tab)': 'abrirTodos()',
    '(keydown.shift.tab)': 'abrirTodos()',
  },
})
export class SlidesComponent {
  /** Place of the one that shows. */
  readonly ativo = model(0);
  /** Only the buttons move them. */
  readonly fixos = inject(Plataforma).is('core');
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    // Before that the page has no width yet, and the slide that shows first would stay the first one.
    afterRenderEffect(() => this.mostrar(this.ativo()));
  }

  protected aoRolar(): void {
    this.ativo.set(this.naTela);
  }

  /** The browser brings the focused field up, but its slide snaps back: it has to show before the browser tells that it scrolled. */
  protected aoFocar(alvo: EventTarget | null): void {
    const slide = [...this.elemento.children].findIndex((outro) => outro.contains(alvo as Node));
    if (slide >= 0 && slide !== this.ativo()) {
      this.ativo.set(slide);
      this.mostrar(slide);
    }
  }

  /** What is out of sight is not read out, but Tab leads on into it: browsers move the focus sooner or later, before the key is up. */
  protected abrirTodos(): void {
    [...this.elemento.children].forEach((slide) => slide.removeAttribute('inert'));
    addEventListener('keyup', this.fecharOutros, { once: true });
  }

  private readonly fecharOutros = () => this.mostrar(this.ativo());

  private get naTela(): number {
    return Math.round(this.elemento.scrollLeft / this.elemento.clientWidth) || 0;
  }

  private mostrar(ativo: number): void {
    const { elemento } = this;
    [...elemento.children].forEach((slide, indice) => {
      slide.classList.toggle('ativo', indice === ativo);
      slide.toggleAttribute('inert', indice !== ativo);
    });
    if (this.naTela !== ativo) {
      elemento.scrollTo({ left: ativo * elemento.clientWidth });
    }
    if (elemento.children[ativo]?.contains(document.activeElement)) {
      // The slide has just taken its full height, and the field under the cursor its place.
      document.activeElement!.scrollIntoView({ block: 'nearest' });
    }
  }
}
