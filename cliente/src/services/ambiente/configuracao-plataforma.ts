import { inject, Injectable, signal } from '@angular/core';

import { Plataforma } from './plataforma';

export type OpcaoTextos = 'completo' | 'resumido';

/** Two choices of the user that every list and label follows. A reload forgets them. */
@Injectable({ providedIn: 'root' })
export class ConfiguracaoPlataforma {
  /** Full or short descriptions: short on phones until the declaration's own setting says otherwise. */
  readonly opcaoCompletoResumido = signal<OpcaoTextos>(inject(Plataforma).is('core') ? 'completo' : 'resumido');
  /** Which records a list shows; empty shows all. */
  readonly opcaoFiltro = signal<string | undefined>(undefined);
}
