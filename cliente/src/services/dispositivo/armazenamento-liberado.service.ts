import { inject, Injectable } from '@angular/core';

import { NativeSettingsPlugin } from '@nativo/native-settings-plugin';
import { PermissoesAndroid } from '@nativo/permissoes-android';
import { Plataforma } from '@services/ambiente/plataforma';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { escaparMarcacao } from '@services/texto/marcacao';

const SEM_PERMISSAO =
  'O aplicativo está sem permissão para gravar os arquivos necessários à transmissão (armazenamento/memória). Você será direcionado ao gerenciador de permissões do aplicativo para habilitar.';

/** Without Android's storage a declaration could be filled in, but its files not be kept. */
@Injectable({ providedIn: 'root' })
export class ArmazenamentoLiberadoService {
  private readonly plataforma = inject(Plataforma);
  private readonly permissoes = inject(PermissoesAndroid);
  private readonly ajustes = inject(NativeSettingsPlugin);
  private readonly notificacao = inject(NotificacaoService);

  /** Whether the app may write its files. Where it may not, the user is told and led to where he can allow it. */
  async conferir(): Promise<boolean> {
    if (!this.plataforma.is('nativo') || !this.plataforma.is('android')) {
      return true;
    }
    try {
      if (await this.permissoes.temArmazenamento()) {
        return true;
      }
      await this.notificacao.exibirMensagem(SEM_PERMISSAO).onDescartado;
      await this.ajustes.abrir('aplicativo');
    } catch (falha) {
      const texto = escaparMarcacao((falha as Error).message);
      this.notificacao.exibirMensagem(`Falha ao requisitar permissões: ${texto}`, 'Erro');
    }
    return false;
  }
}
