import { Injectable } from '@angular/core';

/** The data fields of a message from the agency. `tap`: the user opened the app by touching its notification. */
export interface MensagemPush {
  cpf?: string;
  exercicio?: string | number;
  cota?: string | null;
  operacao?: string;
  tap?: unknown;
}

export interface OuvintesPush {
  mensagem(mensagem: MensagemPush): void;
  token(token: string): void;
  permissao(resposta: string): void;
}

/** Push messages of the device. */
@Injectable({ providedIn: 'root' })
export class PushPlugin {
  /** Asks for permission to show notifications, and hands over messages and registration tokens from then on. */
  async iniciar(ouvintes: OuvintesPush): Promise<void> {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    await PushNotifications.addListener('registration', ({ value }) => ouvintes.token(value));
    await PushNotifications.addListener('pushNotificationReceived', ({ data }) => ouvintes.mensagem(data));
    await PushNotifications.addListener('pushNotificationActionPerformed', ({ notification, actionId }) =>
      ouvintes.mensagem({ ...notification.data, tap: actionId }),
    );
    const { receive } = await PushNotifications.requestPermissions();
    ouvintes.permissao(receive);
    await PushNotifications.register();
  }

  /** Whether the app may show notifications now. */
  async permitido(): Promise<boolean> {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    return (await PushNotifications.checkPermissions()).receive === 'granted';
  }

  /** Tells this installation apart from every other one. */
  async obterIdInstalacao(): Promise<string> {
    const { Device } = await import('@capacitor/device');
    return (await Device.getId()).identifier;
  }

  /** Takes the shown notifications away, and with them the number on the app's icon. */
  async limparBadge(): Promise<void> {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    await PushNotifications.removeAllDeliveredNotifications();
  }
}
