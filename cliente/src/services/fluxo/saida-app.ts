import { inject, Injectable } from '@angular/core';

import { AppPlugin } from '@nativo/app-plugin';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

/** The way out of the app with the phone's back button. Where a phone ends no apps, nothing happens. */
@Injectable({ providedIn: 'root' })
export class SaidaApp {
  private readonly notificacao = inject(NotificacaoService);
  private readonly app = inject(AppPlugin);

  /** The first press says that another one leaves. */
  avisar(mensagem = 'Pressione mais uma vez para finalizar'): void {
    const acaoVoltar = () => void this.notificacao.dispensarAvisoSair().then(() => this.sair());
    void this.notificacao.exibirAvisoSair({ mensagem, acaoVoltar });
  }

  async sair(): Promise<void> {
    await this.app.exitApp().catch(() => undefined);
  }
}
