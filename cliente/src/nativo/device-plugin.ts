import { Injectable } from '@angular/core';

import { cascaSimulada, sistemaNativo } from './simulacao';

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
    const version = cascaSimulada() ? '15' : (await (await import('@capacitor/device')).Device.getInfo()).osVersion;
    return { platform: NOMES[sistema], version };
  }
}
