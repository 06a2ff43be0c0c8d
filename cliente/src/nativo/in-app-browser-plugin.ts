import { Injectable } from '@angular/core';

/** Opens pages outside the app: in the shell "_system" is the phone's own browser. */
@Injectable({ providedIn: 'root' })
export class InAppBrowserPlugin {
  create(endereco: string, alvo: '_system' | '_blank'): void {
    window.open(endereco, alvo, 'noopener,noreferrer');
  }
}
