import { inject, Injectable } from '@angular/core';

import { ClipboardPlugin } from '@nativo/clipboard-plugin';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { LoggerFactory } from '@services/registro/logger-factory';

/** Copies texts that the taxpayer pastes elsewhere. */
@Injectable({ providedIn: 'root' })
export class AreaTransferenciaService {
  private readonly clipboard = inject(ClipboardPlugin);
  private readonly notificacao = inject(NotificacaoService);
  private readonly log = LoggerFactory('AreaTransferenciaService');

  /** Answers whether the text was copied. */
  async copiar(texto: string): Promise<boolean> {
    // Some seconds after the last press a browser refuses, and lets another press do it.
    return (await this.tentar(texto)) || ((await this.perguntar()) && this.tentar(texto));
  }

  private async tentar(texto: string): Promise<boolean> {
    try {
      await this.clipboard.write(texto);
      return true;
    } catch (falha) {
      this.log(`O texto não foi copiado: ${(falha as Error).name}`, 'error');
      return false;
    }
  }

  private async perguntar(): Promise<boolean> {
    const copiar = await this.notificacao.perguntar((handler) => ({
      title: 'Informação',
      message: 'O código está pronto.',
      buttons: [{ text: 'Copiar', cssClass: 'primary', handler }],
    }));
    return copiar === true;
  }
}
