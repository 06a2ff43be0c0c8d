import { inject, Injectable } from '@angular/core';

import { EntradaArquivo, FilePlugin } from '@nativo/file-plugin';
import { LoggerFactory } from '@services/registro/logger-factory';

import { base64ParaBytes, bytesParaBase64, bytesParaTexto, textoParaBytes } from './conteudo-arquivo';
import { FileService } from './file-service';
import { MigracaoTokensService } from './migracao-tokens.service';

/** Files in the phone shell. */
@Injectable({ providedIn: 'root' })
export class FileNative extends FileService {
  private readonly file = inject(FilePlugin);
  private readonly log = LoggerFactory('FileNative');
  readonly defaultPath = `${this.file.dataDirectory}declaracoes/`;

  constructor() {
    super();
    inject(MigracaoTokensService).migrar();
  }

  override async add(nome: string, texto: string): Promise<EntradaArquivo> {
    try {
      const arquivo = await this.file.writeFile(this.defaultPath, nome, bytesParaBase64(textoParaBytes(texto)));
      this.log(`FILE EXISTS CREATED => ${this.defaultPath}`);
      return arquivo;
    } catch (falha) {
      this.log(`FILE CREATE ERROR: ${(falha as Error).message}`, 'error');
      throw falha;
    }
  }

  override async getLatestFile(padrao: RegExp): Promise<EntradaArquivo> {
    const arquivos = (await this.listar()).filter(({ isFile, name }) => isFile && padrao.test(name));
    if (!arquivos.length) {
      throw new Error('Nenhum arquivo encontrado');
    }
    return arquivos.reduce((ultimo, arquivo) => (arquivo.modificationTime > ultimo.modificationTime ? arquivo : ultimo));
  }

  override async getFileContentAsText({ name }: EntradaArquivo): Promise<string> {
    return bytesParaTexto(base64ParaBytes(await this.file.readFile(this.defaultPath, name)));
  }

  private async listar(): Promise<EntradaArquivo[]> {
    try {
      return await this.file.listDir(this.defaultPath);
    } catch (falha) {
      this.log(`LIST FILES ERROR => FILE: ${this.defaultPath} => ERROR: ${falha}`, 'error');
      throw falha;
    }
  }
}
