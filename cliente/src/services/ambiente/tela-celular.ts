import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map, startWith } from 'rxjs';

import { Plataforma } from './plataforma';

const LARGA = matchMedia('(min-width: 970px)');

/** From this width on things stand side by side. */
export const telaLarga = (): Signal<boolean> =>
  toSignal(
    fromEvent(LARGA, 'change').pipe(
      startWith(null),
      map(() => LARGA.matches),
    ),
    { requireSync: true },
  );

/** Whether a page shows itself as on a phone: on phones of any width, and in narrow windows. */
export function telaCelular(): () => boolean {
  const mobile = inject(Plataforma).is('mobile');
  const larga = telaLarga();
  return () => mobile || !larga();
}
