import { inject, Injectable } from '@angular/core';

import { SharePlugin } from '@nativo/share-plugin';
import { Plataforma } from '@services/ambiente/plataforma';

import { BrowserFileSaver } from './browser-file-saver';
import { base64ParaBytes } from './conteudo-arquivo';

/** Hands a picture to other apps; a browser saves it. */
@Injectable({ providedIn: 'root' })
export class CompartilharImagemService {
  private readonly nativo = inject(Plataforma).is('nativo');
  private readonly share = inject(SharePlugin);
  private readonly fileSaver = inject(BrowserFileSaver);

  async compartilhar(assunto: string, nome: string, base64: string): Promise<void> {
    if (this.nativo) {
      await this.share.compartilhar(assunto, [{ nome, base64 }]);
    } else {
      this.fileSaver.baixar(nome, base64ParaBytes(base64), 'image/jpeg');
    }
  }
}
