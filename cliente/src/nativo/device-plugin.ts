import { Injectable } from '@angular/core';

import { sistemaNativo } from './simulacao';

const NOMES = { android: 'Android', ios: 'iOS' } as const;

/** What the phone says of itself. */
@Injectable({ providedIn: 'root' })
export class DevicePlugin {
  /** Both are absent outside the shell. */
  async info(): Promise<{ platform?: string; version?: string }> {
    const sistema = sistemaNativo();
    if (!sistema) {
      return {};
    }
    return { platform: NOMES[sistema], version: await this.versao() };
  }

  protected async versao(): Promise<string> {
    return (await (await import('@capacitor/device')).Device.getInfo()).osVersion;
  }
}
