import { Injectable } from '@angular/core';

/** What was copied last, for other apps to paste; in a browser the browser's own. */
@Injectable({ providedIn: 'root' })
export class ClipboardPlugin {
  async write(texto: string): Promise<void> {
    const { Clipboard } = await import('@capacitor/clipboard');
    await Clipboard.write({ string: texto });
  }
}
