import { Injectable, Provider, Type } from '@angular/core';
import { fromEvent, map, merge, Observable, startWith } from 'rxjs';

import { AppLauncherPlugin } from './app-launcher-plugin';
import { AppPlugin } from './app-plugin';
import { BrowserTabPlugin } from './browser-tab-plugin';
import { DeepLinksPlugin } from './deep-links-plugin';
import { DevicePlugin } from './device-plugin';
import { FileOpenerPlugin } from './file-opener-plugin';
import { NativeSettingsPlugin } from './native-settings-plugin';
import { NetworkPlugin } from './network-plugin';
import { MensagemPush, OuvintesPush, PushPlugin } from './push-plugin';
import { Anexo, SharePlugin } from './share-plugin';

// What a browser does in the place of the plugins that it lacks, when a development build makes it behave as the phone shell.

@Injectable()
class AppLauncherSimulado extends AppLauncherPlugin {
  override async abrir(): Promise<boolean> {
    return false;
  }
}

@Injectable()
class AppSimulado extends AppPlugin {
  override async exitApp(): Promise<void> {
    location.replace('about:blank');
  }
}

@Injectable()
class BrowserTabSimulado extends BrowserTabPlugin {
  private janela: Window | null = null;

  override async openUrl(endereco: string): Promise<void> {
    this.janela = window.open(endereco);
    if (!this.janela) {
      throw new Error('the browser refused to open a tab');
    }
  }

  override async close(): Promise<void> {
    this.janela?.close();
  }

  /** What the tab said before it closed may still be on its way: it counts as closed at the second look. */
  override fechada(): Observable<void> {
    return new Observable((assinante) => {
      let fechadaAntes = false;
      const espera = setInterval(() => {
        if (this.janela?.closed && fechadaAntes) {
          assinante.next();
        }
        fechadaAntes = !!this.janela?.closed;
      }, 200);
      return () => clearInterval(espera);
    });
  }
}

/** The page at the end of a link that would open the app hands its address to the window that opened it. */
@Injectable()
class DeepLinksSimulados extends DeepLinksPlugin {
  protected override recebidos(): Observable<string> {
    return new Observable((assinante) => {
      const ouvir = ({ origin, data }: MessageEvent) => {
        if (origin === location.origin && typeof data?.deepLink === 'string') {
          assinante.next(data.deepLink);
        }
      };
      window.addEventListener('message', ouvir);
      return () => window.removeEventListener('message', ouvir);
    });
  }
}

@Injectable()
class DeviceSimulado extends DevicePlugin {
  protected override async versao(): Promise<string> {
    return '15';
  }
}

@Injectable()
class FileOpenerSimulado extends FileOpenerPlugin {
  override async open(endereco: string, tipo: string): Promise<void> {
    const { Filesystem } = await import('@capacitor/filesystem');
    const { data } = await Filesystem.readFile({ path: endereco });
    const bytes = Uint8Array.from(atob(data as string), (caractere) => caractere.charCodeAt(0));
    window.open(URL.createObjectURL(new Blob([bytes], { type: tipo })), '_blank');
  }
}

@Injectable()
class NativeSettingsSimulados extends NativeSettingsPlugin {
  override async abrir(): Promise<void> {
    // A browser has no page for them.
  }
}

@Injectable()
class NetworkSimulada extends NetworkPlugin {
  override conectado(): Observable<boolean> {
    return merge(fromEvent(window, 'online'), fromEvent(window, 'offline')).pipe(
      startWith(null),
      map(() => navigator.onLine),
    );
  }
}

/** No cloud behind it: the page itself plays the agency, and its session storage says whether notifications are "denied". */
@Injectable()
class PushSimulado extends PushPlugin {
  override async iniciar(ouvintes: OuvintesPush): Promise<void> {
    window.addEventListener('zefo-push', (evento) => ouvintes.mensagem((evento as CustomEvent<MensagemPush>).detail));
    window.addEventListener('zefo-push-token', (evento) => ouvintes.token((evento as CustomEvent<string>).detail));
    ouvintes.permissao('granted');
  }

  override async permitido(): Promise<boolean> {
    return sessionStorage.getItem('notificacoes') !== 'denied';
  }

  override async limparBadge(): Promise<void> {
    // There is no icon.
  }
}

@Injectable()
class ShareSimulado extends SharePlugin {
  override async compartilhar(assunto: string, anexos: Anexo[]): Promise<boolean> {
    return window.dispatchEvent(new CustomEvent('zefo-compartilhar', { detail: { assunto, anexos }, cancelable: true }));
  }
}

const SIMULADOS: [plugin: Type<unknown>, simulado: Type<unknown>][] = [
  [AppLauncherPlugin, AppLauncherSimulado],
  [AppPlugin, AppSimulado],
  [BrowserTabPlugin, BrowserTabSimulado],
  [DeepLinksPlugin, DeepLinksSimulados],
  [DevicePlugin, DeviceSimulado],
  [FileOpenerPlugin, FileOpenerSimulado],
  [NativeSettingsPlugin, NativeSettingsSimulados],
  [NetworkPlugin, NetworkSimulada],
  [PushPlugin, PushSimulado],
  [SharePlugin, ShareSimulado],
];

export const provideCascaSimulada = (): Provider[] => SIMULADOS.map(([provide, useClass]) => ({ provide, useClass }));
