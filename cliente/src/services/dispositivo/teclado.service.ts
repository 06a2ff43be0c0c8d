import { inject, Injectable } from '@angular/core';

import { KeyboardPlugin } from '@nativo/keyboard-plugin';

/** The keyboard on a phone's screen. */
@Injectable({ providedIn: 'root' })
export class TecladoService {
  private readonly plugin = inject(KeyboardPlugin);
  readonly aberto$ = this.plugin.aberto$;

  /** Best effort: the user can always press the field. */
  abrir(): void {
    void this.plugin.abrir().catch(() => undefined);
  }
}
