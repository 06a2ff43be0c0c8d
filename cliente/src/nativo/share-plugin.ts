import { inject, Injectable } from '@angular/core';

import { FilePlugin } from './file-plugin';

export interface Anexo {
  nome: string;
  base64: string;
}

/** The system's sheet that hands files to other apps. */
@Injectable({ providedIn: 'root' })
export class SharePlugin {
  private readonly file = inject(FilePlugin);

  /** Answers whether they were handed over: closing the sheet is the user's choice, and no error. */
  async compartilhar(assunto: string, anexos: Anexo[]): Promise<boolean> {
    const { Share } = await import('@capacitor/share');
    // Other apps may read the cache only.
    const arquivos = await Promise.all(
      anexos.map(({ nome, base64 }) => this.file.writeFile(this.file.cacheDirectory, nome, base64)),
    );
    try {
      await Share.share({ title: assunto, files: arquivos.map(({ nativeURL }) => nativeURL) });
      return true;
    } catch (falha) {
      if ((falha as Error).message === 'Share canceled') {
        return false;
      }
      throw falha;
    }
  }
}
