import { Injectable } from '@angular/core';

import { cascaSimulada } from './simulacao';

/** Opens a file of the device with the system's viewer for its kind. */
@Injectable({ providedIn: 'root' })
export class FileOpenerPlugin {
  async open(endereco: string, tipo: string): Promise<void> {
    if (cascaSimulada()) {
      const { Filesystem } = await import('@capacitor/filesystem');
      const { data } = await Filesystem.readFile({ path: endereco });
      const arquivo = await (await fetch(`data:${tipo};base64,${data}`)).blob();
      window.open(URL.createObjectURL(arquivo), '_blank');
      return;
    }
    const { FileOpener } = await import('@capacitor-community/file-opener');
    await FileOpener.open({ filePath: endereco, contentType: tipo });
  }
}
