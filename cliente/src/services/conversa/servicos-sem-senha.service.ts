import { inject, Injectable, Injector } from '@angular/core';

import { AppLauncherPlugin } from '@nativo/app-launcher-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { MensagensProcessamento, ServicoSemSenha } from '@services/dominio/processamento';
import { WindowOpennerService } from '@services/navegador/window-openner.service';

/** The agency's services that ask for no login: its other apps and pages. */
@Injectable({ providedIn: 'root' })
export class ServicosSemSenhaService {
  private readonly plataforma = inject(Plataforma);
  private readonly apps = inject(AppLauncherPlugin);
  private readonly janela = inject(WindowOpennerService);
  private readonly injetor = inject(Injector);

  /** In their order; those without a number come last. */
  listar(mensagens: MensagensProcessamento | undefined): ServicoSemSenha[] {
    const ordem = (servico: ServicoSemSenha) => {
      const numero = Number.parseInt(servico.ordem, 10);
      return Number.isNaN(numero) ? Infinity : numero;
    };
    return (mensagens?.['servicos-sem-senha'] ?? []).toSorted((um, outro) =>
      ordem(um) === ordem(outro) ? 0 : ordem(um) - ordem(outro),
    );
  }

  abrir(servico: ServicoSemSenha): void {
    if (servico.tipo === 'web' && servico.url) {
      this.janela.abrirJanelaNavegador(servico.url);
    } else if (servico.tipo === 'app' && servico.uri) {
      void this.abrirApp(servico.uri, servico);
    } else if (servico.tipo === 'chatbot') {
      void this.abrirChatbot();
    }
  }

  /** Few ask for it: its code stays out of the first page. */
  private async abrirChatbot(): Promise<void> {
    const { AbrirChatbotService } = await import('./abrir-chatbot.service');
    await this.injetor.get(AbrirChatbotService).abrir();
  }

  /** Opens the app, or its page in the store where it is not installed. */
  private async abrirApp(uri: string, { androidMarketId, iosMarketId }: ServicoSemSenha): Promise<void> {
    const loja = this.plataforma.is('android')
      ? `market://details?id=${androidMarketId}`
      : `itms-apps://itunes.apple.com/app/id${iosMarketId}`;
    if (!(await this.apps.abrir(uri).catch(() => false))) {
      await this.apps.abrir(loja).catch(() => false);
    }
  }
}
