import { inject, Injectable } from '@angular/core';
import { debounceTime, filter, fromEvent, map, merge, Observable } from 'rxjs';

import { AppPlugin } from '@nativo/app-plugin';
import { Plataforma } from '@services/ambiente/plataforma';

/** Some phones tell it twice, some in one way only. On a desktop the next window may stand beside this one. */
@Injectable({ providedIn: 'root' })
export class ForaDaTela {
  private readonly naTela = merge(
    fromEvent(document, 'visibilitychange').pipe(map(() => !document.hidden)),
    inject(Plataforma).is('nativo')
      ? inject(AppPlugin).ativo()
      : merge(fromEvent(window, 'focus').pipe(map(() => true)), fromEvent(window, 'blur').pipe(map(() => false))),
  );

  /** The taxpayer leaves the client: from then on a phone may end it without a word. */
  readonly saida: Observable<void> = this.naTela.pipe(
    filter((naTela) => !naTela),
    map(() => undefined),
  );
  /** Told once: whoever hears it asks the back end. */
  readonly volta: Observable<void> = this.naTela.pipe(
    filter(Boolean),
    debounceTime(50),
    map(() => undefined),
  );
}
