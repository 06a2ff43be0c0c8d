import { Injectable } from '@angular/core';

/** Opens pages in the phone's own browser. */
@Injectable({ providedIn: 'root' })
export class InAppBrowserPlugin {
  create(endereco: string): void {
    window.open(endereco, '_system', 'noopener,noreferrer');
  }
}
