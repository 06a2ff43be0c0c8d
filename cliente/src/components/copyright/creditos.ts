import { inject, Injectable } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';

/** Opens the credits above any page, one at a time. Their code is fetched on first use. */
@Injectable({ providedIn: 'root' })
export class Creditos {
  private readonly janelas = inject(ModalController);
  private abertos = false;

  async abrir(): Promise<void> {
    if (this.abertos) {
      return;
    }
    this.abertos = true;
    try {
      const { CopyrightComponent } = await import('./copyright.component');
      const janela = await this.janelas.create({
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
