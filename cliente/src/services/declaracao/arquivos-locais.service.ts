import { inject, Injectable } from '@angular/core';

import { FileFactory } from '@services/dispositivo/file-factory';

import { padraoArquivoDeclaracao } from './nome-arquivo';

/** Declaration files that the taxpayer keeps on this device. */
@Injectable({ providedIn: 'root' })
export class ArquivosLocaisService {
  private readonly fileService = inject(FileFactory).get();

  /** Of the newest one; an empty text when there is none that can be read. */
  async obterNumeroRecibo(cpf: string, exercicio: number): Promise<string> {
    try {
      const arquivo = await this.fileService?.getLatestFile(padraoArquivoDeclaracao(cpf, exercicio));
      const texto = arquivo && (await this.fileService?.getFileContentAsText(arquivo));
      // Fields stand at fixed positions, counted in characters from the start of the file.
      return texto?.slice(101, 111) ?? '';
    } catch {
      return '';
    }
  }
}
