import { inject, Injectable } from '@angular/core';

import { WindowOpennerService } from '@services/navegador/window-openner.service';

import { textoParaBytes } from './conteudo-arquivo';

/** Hands files to the browser's downloads. */
@Injectable({ providedIn: 'root' })
export class BrowserFileSaver {
  private readonly janelas = inject(WindowOpennerService);

  /** A PDF is opened at its address; anything else is a declaration or receipt file. */
  salvar({ nomeArquivo, conteudo = '', url = '' }: { nomeArquivo: string; conteudo?: string; url?: string }): void {
    if (nomeArquivo.toLowerCase().endsWith('.pdf')) {
      this.janelas.abrirJanelaNavegador(url);
    } else {
      this.baixar(nomeArquivo, textoParaBytes(conteudo), 'text/plain; charset=windows-1252;');
    }
  }

  baixar(nomeArquivo: string, bytes: Uint8Array<ArrayBuffer>, tipo: string): void {
    const endereco = URL.createObjectURL(new Blob([bytes], { type: tipo }));
    const link = Object.assign(document.createElement('a'), { href: endereco, download: nomeArquivo });
    link.click();
    // The browser reads the file after the click.
    setTimeout(() => URL.revokeObjectURL(endereco), 60_000);
  }
}
