import { ChangeDetectorRef, DestroyRef, ElementRef, inject } from '@angular/core';

/** A press has ended, also where its release went unheard: in a menu, or outside the window. */
const FIM = ['click', 'pointercancel', 'contextmenu', 'keydown'];
/** Milliseconds until the click that follows the release of a finger. */
const CLIQUE = 60;

/**
 * Nothing in a page is drawn while something in it is pressed. The field just left gets its message then, or an answer: that would move
 * what is pressed away from under the pointer, and the press would be lost, or met by something else.
 */
export function ficarQuietaSobToque(): void {
  const detector = inject(ChangeDetectorRef);
  const pagina = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let toque = new AbortController();

  const soltar = () => {
    toque.abort();
    detector.reattach();
    detector.markForCheck();
  };
  const segurar = () => {
    toque.abort();
    toque = new AbortController();
    const opcoes = { capture: true, signal: toque.signal };
    detector.detach();
    FIM.forEach((evento) => addEventListener(evento, soltar, opcoes));
    addEventListener('pointermove', ({ buttons }) => buttons || soltar(), opcoes);
    addEventListener('pointerup', () => setTimeout(() => toque.signal.aborted || soltar(), CLIQUE), opcoes);
  };
  pagina.addEventListener('pointerdown', segurar, { capture: true });
  inject(DestroyRef).onDestroy(() => toque.abort());
}
