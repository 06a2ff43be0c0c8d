import { Injectable } from '@angular/core';
import { isPlatform } from '@ionic/core/components';

import { sistemaNativo } from '@nativo/simulacao';

/**
 * `nativo`: inside the phone shell. `mobile`: a phone or tablet, in the shell or in a browser. `mobileweb`: a phone's browser.
 * `core`: a desktop browser, also on a laptop with a touch screen.
 */
type NomePlataforma = 'android' | 'ios' | 'nativo' | 'mobile' | 'mobileweb' | 'core';

/** Tells where the client runs. */
@Injectable({ providedIn: 'root' })
export class Plataforma {
  private readonly sistema = sistemaNativo();
  private readonly mobile = !!this.sistema || isPlatform('android') || isPlatform('ios');

  is(nome: NomePlataforma): boolean {
    switch (nome) {
      case 'nativo':
        return !!this.sistema;
      case 'mobile':
        return this.mobile;
      case 'mobileweb':
        return this.mobile && !this.sistema;
      case 'core':
        return !this.mobile;
      default:
        return this.sistema ? this.sistema === nome : isPlatform(nome);
    }
  }
}
