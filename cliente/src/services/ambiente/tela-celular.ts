import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map, startWith } from 'rxjs';

import { Plataforma } from './plataforma';

/** From this width on things stand side by side. */
export function telaLarga(): Signal<boolean> {
  const largura = matchMedia('(min-width: 970px)');
  const mudancas = fromEvent(largura, 'change').pipe(
    startWith(null),
    map(() => largura.matches),
  );
  return toSignal(mudancas, { requireSync: true });
}

/** Whether a page shows itself as on a phone: on phones of any width, and in narrow windows. */
export function telaCelular(): () => boolean {
  const mobile = inject(Plataforma).is('mobile');
  const larga = telaLarga();
  return () => mobile || !larga();
}
