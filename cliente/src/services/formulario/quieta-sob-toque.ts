import { ChangeDetectorRef, DestroyRef, inject } from '@angular/core';

/** A press has ended, also where its release went unheard: in a menu, or outside the window. */
const FIM = ['click', 'pointercancel', 'contextmenu', 'keydown'];
/** Milliseconds until the click that follows the release of a finger. */
const CLIQUE = 60;

/**
 * Nothing in a page is drawn while something is pressed, be it "Salvar" in the bar around it. The field just left gets or loses its
 * message then: that would move what is pressed away from under the pointer, and the press would be lost, or met by something else.
 */
export function ficarQuietaSobToque(): void {
  const detector = inject(ChangeDetectorRef);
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
  addEventListener('pointerdown', segurar, { capture: true });
  inject(DestroyRef).onDestroy(() => {
    removeEventListener('pointerdown', segurar, { capture: true });
    toque.abort();
  });
}
