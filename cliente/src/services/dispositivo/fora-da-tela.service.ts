import { inject, Injectable } from '@angular/core';
import { EMPTY, filter, fromEvent, map, merge, Observable } from 'rxjs';

import { AppPlugin } from '@nativo/app-plugin';
import { Plataforma } from '@services/ambiente/plataforma';

/** The client leaves the screen: from then on a phone may end it without a word. Some phones tell it twice, some in one way only. */
@Injectable({ providedIn: 'root' })
export class ForaDaTela {
  readonly saida: Observable<void> = merge(
    fromEvent(document, 'visibilitychange').pipe(filter(() => document.hidden)),
    inject(Plataforma).is('nativo') ? inject(AppPlugin).emPausa() : EMPTY,
  ).pipe(map(() => undefined));
}
