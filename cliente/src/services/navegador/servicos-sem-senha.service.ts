import { inject, Injectable } from '@angular/core';

import { AppLauncherPlugin } from '@nativo/app-launcher-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { MensagensProcessamento, ServicoSemSenha } from '@services/dominio/processamento';

import { WindowOpennerService } from './window-openner.service';

/** The agency's services that ask for no login: its other apps and pages. */
@Injectable({ providedIn: 'root' })
export class ServicosSemSenhaService {
  private readonly plataforma = inject(Plataforma);
  private readonly apps = inject(AppLauncherPlugin);
  private readonly janela = inject(WindowOpennerService);

  /** In their order; the assistant is left out, as long as it has no page. */
  listar(mensagens: MensagensProcessamento | undefined): ServicoSemSenha[] {
    const ordem = ({ ordem }: ServicoSemSenha) => Number.parseInt(ordem, 10) || Infinity;
    return (mensagens?.['servicos-sem-senha'] ?? [])
      .filter(({ tipo }) => tipo !== 'chatbot')
      .sort((um, outro) => (ordem(um) === ordem(outro) ? 0 : ordem(um) - ordem(outro)));
  }

  abrir(servico: ServicoSemSenha): void {
    if (servico.tipo === 'web' && servico.url) {
      this.janela.abrirJanelaNavegador(servico.url);
    } else if (servico.tipo === 'app' && servico.uri) {
      void this.abrirApp(servico.uri, servico);
    }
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
