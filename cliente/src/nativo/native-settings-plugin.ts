import { Injectable } from '@angular/core';

import { cascaSimulada } from './simulacao';

/** The system's own settings of this app. */
@Injectable({ providedIn: 'root' })
export class NativeSettingsPlugin {
  async abrir(pagina: 'aplicativo' | 'notificacoes'): Promise<void> {
    if (cascaSimulada()) {
      return;
    }
    const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
    const notificacoes = pagina === 'notificacoes';
    await NativeSettings.open({
      optionAndroid: notificacoes ? AndroidSettings.AppNotification : AndroidSettings.ApplicationDetails,
      optionIOS: notificacoes ? IOSSettings.AppNotification : IOSSettings.App,
    });
  }
}
