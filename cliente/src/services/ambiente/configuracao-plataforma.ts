import { inject, Injectable, signal } from '@angular/core';

import { Plataforma } from './plataforma';

export type OpcaoTextos = 'completo' | 'resumido';

/** Two choices of the user that every list and label follows. A reload forgets them. */
@Injectable({ providedIn: 'root' })
export class ConfiguracaoPlataforma {
  /** Full or short descriptions, where the declaration has no setting of its own. */
  readonly textosPadrao: OpcaoTextos = inject(Plataforma).is('core') ? 'completo' : 'resumido';
  /** The ones that show now: a list may have others for the moment. */
  readonly opcaoCompletoResumido = signal(this.textosPadrao);
  /** Which records a list shows; empty shows all. */
  readonly opcaoFiltro = signal<string | undefined>(undefined);
}
