/*
 * Opens the system page with this app's details or the one with its notification settings, naming
 * the Android and the iOS page in one call so that callers needn't know the system.
 */
import { Injectable } from '@angular/core';

/** The system's own settings of this app. */
@Injectable({ providedIn: 'root' })
export class NativeSettingsPlugin {
  async abrir(pagina: 'aplicativo' | 'notificacoes'): Promise<void> {
    const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
    const notificacoes = pagina === 'notificacoes';
    await NativeSettings.open({
      optionAndroid: notificacoes ? AndroidSettings.AppNotification : AndroidSettings.ApplicationDetails,
      optionIOS: notificacoes ? IOSSettings.AppNotification : IOSSettings.App,
    });
  }
}
