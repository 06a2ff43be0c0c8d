import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** What was copied last, for other apps to paste. */
@Injectable({ providedIn: 'root' })
export class ClipboardPlugin {
  async write(texto: string): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      const { Clipboard } = await import('@capacitor/clipboard');
      return Clipboard.write({ string: texto });
    }
    // Safari allows it right after a press only: there is no time to fetch the plugin.
    return navigator.clipboard.writeText(texto).catch((falha) => {
      if (!copiarPorComando(texto)) {
        throw falha;
      }
    });
  }
}

/** The older way: browsers forbid the newer one in the frames of portals that don't allow it by name. */
function copiarPorComando(texto: string): boolean {
  const preencher = (evento: ClipboardEvent) => {
    evento.clipboardData?.setData('text/plain', texto);
    evento.preventDefault();
  };
  document.addEventListener('copy', preencher);
  const copiado = document.execCommand('copy');
  document.removeEventListener('copy', preencher);
  return copiado;
}
