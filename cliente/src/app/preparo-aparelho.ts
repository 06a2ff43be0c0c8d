import { inject, Injectable } from '@angular/core';

import { AppPlugin } from '@nativo/app-plugin';
import { DevicePlugin } from '@nativo/device-plugin';
import { KeyboardPlugin } from '@nativo/keyboard-plugin';
import { PermissoesAndroid } from '@nativo/permissoes-android';
import { StatusBarPlugin } from '@nativo/status-bar-plugin';
import { DeviceConfig } from '@services/ambiente/device-config';
import { Plataforma } from '@services/ambiente/plataforma';
import { LoggerFactory } from '@services/registro/logger-factory';

/** Brings the phone around the client into shape. On a desktop there is nothing to do. */
@Injectable({ providedIn: 'root' })
export class PreparoAparelho {
  private readonly plataforma = inject(Plataforma);
  private readonly aparelho = inject(DevicePlugin);
  private readonly configuracao = inject(DeviceConfig);
  private readonly barra = inject(StatusBarPlugin);
  private readonly permissoes = inject(PermissoesAndroid);
  private readonly teclado = inject(KeyboardPlugin);
  private readonly app = inject(AppPlugin);
  private readonly log = LoggerFactory('PreparoAparelho');

  /** The back end reads from every request what phone it comes from. */
  async descrever(): Promise<void> {
    const { platform, version } = await this.aparelho.info();
    await this.configuracao.init(platform, version);
  }

  async preparar(): Promise<void> {
    await this.barra.preparar().catch(() => this.log('A barra de status não foi ajustada.', 'error'));
    if (this.plataforma.is('nativo') && this.plataforma.is('android')) {
      await this.permissoes.pedirArmazenamento();
      await this.app.ligarBotaoVoltar();
    }
    if (this.plataforma.is('nativo')) {
      // The keyboard takes its place from the page, and not every system then shows what it was opened for: a field with its message.
      addEventListener('resize', () => {
        const emFoco = document.activeElement;
        (emFoco?.closest('[nomecampo]') ?? emFoco)?.scrollIntoView({ block: 'nearest' });
      });
    }
    if (this.plataforma.is('ios')) {
      // Without it the page stays pushed up after the keyboard has gone.
      this.teclado.aberto$.subscribe((aberto) => (document.documentElement.style.height = aberto ? 'auto' : '101vh'));
    }
  }
}
