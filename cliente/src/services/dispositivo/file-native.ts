import { inject, Injectable } from '@angular/core';

import { EntradaArquivo, FilePlugin } from '@nativo/file-plugin';
import { LoggerFactory } from '@services/registro/logger-factory';

import { base64ParaBytes, bytesParaBase64, bytesParaTexto, textoParaBytes } from './conteudo-arquivo';
import { ArquivoOuNome, FileService } from './file-service';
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

  override copyExistingFile(
    pasta = this.defaultPath,
    nome: string,
    novaPasta = this.defaultPath,
    novoNome: string,
  ): Promise<EntradaArquivo> {
    return this.file.copyFile(pasta, nome, novaPasta, novoNome);
  }

  override async getFiles(padrao: RegExp, pasta = this.defaultPath): Promise<EntradaArquivo[]> {
    return (await this.listar(pasta)).filter(({ isFile, name }) => isFile && padrao.test(name));
  }

  override async getLatestFile(padrao: RegExp, pasta?: string): Promise<EntradaArquivo> {
    const arquivos = await this.getFiles(padrao, pasta);
    if (!arquivos.length) {
      throw new Error('Nenhum arquivo encontrado');
    }
    return arquivos.reduce((ultimo, arquivo) => (arquivo.modificationTime > ultimo.modificationTime ? arquivo : ultimo));
  }

  override async getFileContent(arquivo: ArquivoOuNome, pasta = this.defaultPath): Promise<string> {
    return `data:application/octet-stream;base64,${await this.file.readFile(pasta, nomeDe(arquivo))}`;
  }

  override async getFileContentAsText(arquivo: ArquivoOuNome): Promise<string> {
    return bytesParaTexto(base64ParaBytes(await this.file.readFile(this.defaultPath, nomeDe(arquivo))));
  }

  private async listar(pasta: string): Promise<EntradaArquivo[]> {
    try {
      return await this.file.listDir(pasta);
    } catch (falha) {
      this.log(`LIST FILES ERROR => FILE: ${pasta} => ERROR: ${falha}`, 'error');
      throw falha;
    }
  }
}

const nomeDe = (arquivo: ArquivoOuNome): string => (typeof arquivo === 'string' ? arquivo : arquivo.name);
