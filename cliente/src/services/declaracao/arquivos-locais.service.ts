import { inject, Injectable } from '@angular/core';

import { EntradaArquivo } from '@nativo/file-plugin';
import { FileFactory } from '@services/dispositivo/file-factory';

import { padraoArquivo } from './nome-arquivo';

/** Fields at fixed positions of the files, counted in characters from their start. */
const NUMERO_RECIBO = { inicio: 101, tamanho: 10 };
const DATA_TRANSMISSAO = { inicio: 44, tamanho: 14 };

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
    return (await this.lerCampo(cpf, exercicio, 'DEC', NUMERO_RECIBO)) ?? '';
  }

  async obterDataTransmissao(cpf: string, exercicio: number): Promise<Date | undefined> {
    const texto = await this.lerCampo(cpf, exercicio, 'REC', DATA_TRANSMISSAO);
    if (texto === undefined) {
      return undefined;
    }
    const [, dia, mes, ano, ...hora] = /^(..)(..)(....)(..)(..)(..)/.exec(texto)?.map(Number) ?? [];
    return new Date(ano, mes - 1, dia, ...hora);
  }

  private async lerCampo(
    cpf: string,
    exercicio: number,
    extensao: 'DEC' | 'REC',
    { inicio, tamanho }: typeof NUMERO_RECIBO,
  ): Promise<string | undefined> {
    const arquivo = await this.obterUltimo(cpf, exercicio, extensao);
    const texto = arquivo && (await this.obterConteudo(arquivo, 'text'));
    return texto?.slice(inicio, inicio + tamanho);
  }
}
