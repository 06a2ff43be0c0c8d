import { inject, Injectable } from '@angular/core';

import { EntradaArquivo } from '@nativo/file-plugin';
import { FileFactory } from '@services/dispositivo/file-factory';

import { padraoArquivo } from './nome-arquivo';

/** Declaration and receipt files that the taxpayer keeps on this device. Nothing here fails: a file that can't be read isn't there. */
@Injectable({ providedIn: 'root' })
export class ArquivosLocaisService {
  private readonly fileService = inject(FileFactory).get();

  async obterUltimo(cpf: string, exercicio: number, extensao: 'DEC' | 'REC'): Promise<EntradaArquivo | undefined> {
    return this.fileService?.getLatestFile(padraoArquivo(cpf, exercicio, extensao)).catch(() => undefined);
  }

  /**
   * `text`: the text. `name`: the file is copied into the app's own folder, and its content comes as a data address. Any other mode
   * reads the copy there.
   */
  async obterConteudo(arquivo: EntradaArquivo, modo?: string): Promise<string | undefined> {
    const { fileService } = this;
    try {
      if (modo === 'text') {
        return await fileService?.getFileContentAsText(arquivo);
      }
      if (modo === 'name') {
        const pasta = arquivo.fullPath.slice(0, -arquivo.name.length);
        await fileService?.copyExistingFile(pasta, arquivo.name, undefined, arquivo.name);
        return await fileService?.getFileContent(arquivo, pasta);
      }
      return await fileService?.getFileContent(arquivo);
    } catch {
      return undefined;
    }
  }

  async obterNumeroRecibo(cpf: string, exercicio: number): Promise<string> {
    const arquivo = await this.obterUltimo(cpf, exercicio, 'DEC');
    const texto = arquivo && (await this.obterConteudo(arquivo, 'text'));
    // Fields stand at fixed positions, counted in characters from the start of the file.
    return texto?.slice(101, 111) ?? '';
  }
}
