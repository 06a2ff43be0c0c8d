/*
 * Registers the device's push token for a taxpayer on the server, or offers to turn notifications
 * on when the system does not permit them. `ativarNotificacoes` is the entry: with permission it
 * registers at once, otherwise it opens a dialog unless the user chose not to be asked again. The
 * choice made in the dialog is handled later by the buttons, and turning notifications on there
 * does not register the token by itself; that takes another call.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { NativeSettingsPlugin } from '@nativo/native-settings-plugin';
import { PushPlugin } from '@nativo/push-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { CloudService } from '@services/dispositivo/cloud.service';
import { ZefoStorageService } from '@services/dispositivo/zefo-storage.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { LoggerFactory } from '@services/registro/logger-factory';
import { RestBaseService } from '@services/rest/rest-base.service';

/**
 * Storage key of the refusal; under another name, those who declined would be asked again.
 */
const NAO_PERGUNTAR = 'NAO_PERGUNTAR_NOTIFICACAO';

/** Signs the phone up for news of the processing of a taxpayer's declarations. */
@Injectable({ providedIn: 'root' })
export class ProcessamentoNotificacaoService extends RestBaseService {
  private readonly plataforma = inject(Plataforma);
  private readonly push = inject(PushPlugin);
  private readonly cloud = inject(CloudService);
  private readonly storage = inject(ZefoStorageService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly configuracoes = inject(NativeSettingsPlugin);
  private readonly log = LoggerFactory('ProcessamentoNotificacaoService');

  constructor() {
    super('sistema/');
  }

  /** Never fails and holds nobody up. */
  async ativarNotificacoes(cpf: string): Promise<void> {
    // Outside the native app there is neither a registration nor a question.
    if (!this.plataforma.is('nativo')) {
      return;
    }
    try {
      if (await this.push.permitido()) {
        // Awaited so that a failed registration ends in the catch below instead of rejecting
        // unhandled.
        await this.registrar(cpf);
      } else if (!(await this.storage.get(NAO_PERGUNTAR).catch(() => null))) {
        // Also reached when the stored choice cannot be read. The dialog is not awaited, so the
        // method ends before the user chooses.
        this.exibirMensagem();
      }
    } catch {
      this.log('Ocorreu um erro no processamento da notificação.', 'error');
    }
  }

  private async registrar(cpf: string): Promise<void> {
    const token = await this.cloud.getTokenPushFCM();
    // Without a token nothing is sent, and this does not count as an error.
    if (token) {
      const sistema = this.plataforma.is('ios') ? 'I' : 'A';
      // The token is one segment of the path and must be encoded: 'a/b' becomes 'a%2Fb' instead of
      // two segments.
      await firstValueFrom(this.post(`processamento/notificacao/${cpf}/${sistema}/${encodeURIComponent(token)}`, {}));
    }
  }

  private exibirMensagem(): void {
    // The buttons run after `ativarNotificacoes` has ended, out of reach of its catch, so their
    // promises need a handler of their own.
    const naoFeito = () => this.log('A escolha sobre notificações não foi guardada ou aberta.', 'error');
    this.notificacao.exibirCaixaMensagem({
      title: 'Atenção!',
      message: 'O aplicativo está sem permissão para receber notificações do ZEFO. O que deseja fazer?',
      buttons: [
        {
          text: 'Ativar notificações',
          cssClass: 'primary',
          handler: () => void this.configuracoes.abrir('notificacoes').catch(naoFeito),
        },
        { text: 'Cancelar', cssClass: 'secondary', role: 'cancel' },
        {
          text: 'Não perguntar novamente',
          cssClass: 'secondary',
          handler: () => void this.storage.set(NAO_PERGUNTAR, true).catch(naoFeito),
        },
      ],
    });
  }
}
