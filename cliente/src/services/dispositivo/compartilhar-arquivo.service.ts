import { inject, Injectable } from '@angular/core';

import { SharePlugin } from '@nativo/share-plugin';
import { Plataforma } from '@services/ambiente/plataforma';

import { BrowserFileSaver } from './browser-file-saver';
import { bytesParaBase64 } from './conteudo-arquivo';

/** Hands a file to other apps; a browser saves it. */
@Injectable({ providedIn: 'root' })
export class CompartilharArquivoService {
  private readonly nativo = inject(Plataforma).is('nativo');
  private readonly share = inject(SharePlugin);
  private readonly fileSaver = inject(BrowserFileSaver);

  /** Answers whether the file was handed over. */
  async compartilhar(nome: string, bytes: Uint8Array<ArrayBuffer>, tipo: string, assunto = nome): Promise<boolean> {
    if (this.nativo) {
      return this.share.compartilhar(assunto, [{ nome, base64: bytesParaBase64(bytes) }]);
    }
    this.fileSaver.baixar(nome, bytes, tipo);
    return true;
  }
}
