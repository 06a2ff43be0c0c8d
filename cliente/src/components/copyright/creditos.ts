import { inject, Injectable, Injector } from '@angular/core';

/** Opens the credits above any page, one at a time. Their code is fetched on first use. */
@Injectable({ providedIn: 'root' })
export class Creditos {
  private readonly injetor = inject(Injector);
  private abertos = false;

  async abrir(): Promise<void> {
    if (this.abertos) {
      return;
    }
    this.abertos = true;
    try {
      const [{ CopyrightComponent }, { Caixas }] = await Promise.all([
        import('./copyright.component'),
        import('@components/button-trigger/caixas'),
      ]);
      const janela = await this.injetor.get(Caixas).modal.create({
        component: CopyrightComponent,
        cssClass: 'copyright-modal',
        htmlAttributes: { 'aria-label': 'Sobre o aplicativo' },
      });
      await janela.present();
      await janela.onDidDismiss();
    } finally {
      this.abertos = false;
    }
  }
}
