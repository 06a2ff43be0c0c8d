import { Injectable } from '@angular/core';

/** Opens a file of the device with the system's viewer for its kind. */
@Injectable({ providedIn: 'root' })
export class FileOpenerPlugin {
  async open(endereco: string, tipo: string): Promise<void> {
    const { FileOpener } = await import('@capacitor-community/file-opener');
    await FileOpener.open({ filePath: endereco, contentType: tipo });
  }
}
