import { inject, Injectable } from '@angular/core';

import { EntradaArquivo, FilePlugin } from '@nativo/file-plugin';
import { Logger, LoggerFactory } from '@services/registro/logger-factory';

import { base64ParaBytes, bytesParaBase64, bytesParaTexto, textoParaBytes } from './conteudo-arquivo';
import { ArquivoOuNome, FileService } from './file-service';
import { MigracaoTokensService } from './migracao-tokens.service';

export interface OpcoesBusca {
  path?: string;
  dirName?: string;
  /** Folders whose address matches are left out. */
  excludes?: string[];
  /** By extension: which of its files are wanted. Anything but a function takes none. */
  extensions?: Record<string, ((arquivo: EntradaArquivo) => unknown) | true>;
  filter?: (arquivo: EntradaArquivo) => boolean;
}

/** Files in the phone shell. */
@Injectable({ providedIn: 'root' })
export class FileNative extends FileService {
  private readonly file = inject(FilePlugin);
  private readonly log = semNumeros(LoggerFactory('FileNative'));
  readonly defaultPath = `${this.file.dataDirectory}declaracoes/`;
  private readonly baseDir = this.file.externalRootDirectory;
  private readonly recursiveFiles: EntradaArquivo[] = [];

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

  override async exists(nome: string, pasta = this.defaultPath): Promise<boolean> {
    try {
      return !!(await this.file.obterEntrada(pasta, nome))?.isFile;
    } catch (falha) {
      this.log(`FILE READ ERROR => FILE: ${pasta}${nome} => ERROR: ${falha}`, 'error');
      throw falha;
    }
  }

  override async removeFile({ fullPath }: EntradaArquivo): Promise<void> {
    await this.file.removeFile(fullPath, '.');
  }

  override copyExistingFile(
    pasta = this.defaultPath,
    nome: string,
    novaPasta = this.defaultPath,
    novoNome: string,
  ): Promise<EntradaArquivo> {
    return this.file.copyFile(pasta, nome, novaPasta, novoNome);
  }

  override async getFiles(padrao: RegExp, pasta = this.defaultPath, subpasta = '.'): Promise<EntradaArquivo[]> {
    return (await this.listar(pasta, subpasta)).filter(({ isFile, name }) => isFile && padrao.test(name));
  }

  /** Depth first; the first match ends the search of its folder. */
  async getFilesInDirectory(
    padrao: RegExp,
    pasta = this.defaultPath,
    subpasta = '.',
    achados: EntradaArquivo[] = [],
  ): Promise<EntradaArquivo[]> {
    for (const entrada of await this.listar(pasta, subpasta)) {
      if (entrada.isDirectory) {
        if (achados.length) {
          break;
        }
        await this.getFilesInDirectory(padrao, entrada.fullPath, '.', achados);
      } else if (padrao.test(entrada.name)) {
        achados.push(entrada);
        break;
      }
    }
    return achados;
  }

  override async getLatestFile(padrao: RegExp, pasta?: string, subpasta?: string, comSubpastas = false): Promise<EntradaArquivo> {
    const arquivos = comSubpastas
      ? await this.getFilesInDirectory(padrao, pasta, subpasta)
      : await this.getFiles(padrao, pasta, subpasta);
    if (!arquivos.length) {
      throw new Error('Nenhum arquivo encontrado');
    }
    return arquivos.reduce((ultimo, arquivo) => (arquivo.modificationTime > ultimo.modificationTime ? arquivo : ultimo));
  }

  override async getFileByName(padrao: string, pasta?: string, subpasta?: string): Promise<EntradaArquivo> {
    const [arquivo] = await this.getFiles(new RegExp(padrao), pasta, subpasta);
    if (!arquivo) {
      throw new Error('Nenhum arquivo de declaração do exercício anterior encontrada');
    }
    return arquivo;
  }

  override async getFileContent(arquivo: ArquivoOuNome, pasta = this.defaultPath): Promise<string> {
    return `data:application/octet-stream;base64,${await this.file.readFile(pasta, nomeDe(arquivo))}`;
  }

  override async getFileContentAsText(arquivo: ArquivoOuNome): Promise<string> {
    return bytesParaTexto(base64ParaBytes(await this.file.readFile(this.defaultPath, nomeDe(arquivo))));
  }

  getDir(pasta = this.defaultPath): Promise<EntradaArquivo | undefined> {
    return this.file.obterEntrada(pasta);
  }

  getParentPromise({ fullPath }: EntradaArquivo): Promise<EntradaArquivo | undefined> {
    return this.file.obterEntrada(fullPath.slice(0, fullPath.lastIndexOf('/')));
  }

  async resolveLocalFileSystemURL(endereco: string): Promise<EntradaArquivo> {
    const entrada = await this.file.obterEntrada(endereco);
    if (!entrada?.isFile) {
      throw new Error('Item selecioando não é um arquivo.');
    }
    return entrada;
  }

  /** Adds what it finds to what earlier searches found, and answers all of it. */
  async getRecursiveFiles(opcoes: OpcoesBusca = {}): Promise<EntradaArquivo[]> {
    const { path = this.baseDir, dirName = '.', extensions = {}, filter } = opcoes;
    const { excludes = [this.defaultPath, 'Android/data'] } = opcoes;
    for (const entrada of await this.listar(path, dirName)) {
      if (entrada.isDirectory) {
        if (!excludes.some((excluida) => new RegExp(excluida).test(`${entrada.fullPath}/`))) {
          await this.getRecursiveFiles({ path: entrada.fullPath, extensions, filter });
        }
      } else if (!(entrada.name.startsWith('.') && entrada.fullPath.includes('cache'))) {
        const aceitos = Object.entries(extensions).filter(
          ([extensao, aceita]) =>
            entrada.name.toLowerCase().endsWith(`.${extensao.toLowerCase()}`) &&
            typeof aceita === 'function' &&
            (aceita(entrada) ?? true),
        );
        this.recursiveFiles.push(...aceitos.map(() => entrada), ...(filter?.(entrada) ? [entrada] : []));
      }
    }
    return this.recursiveFiles;
  }

  private async listar(pasta: string, subpasta: string): Promise<EntradaArquivo[]> {
    try {
      return await this.file.listDir(pasta, subpasta);
    } catch (falha) {
      this.log(`LIST FILES ERROR => FILE: ${pasta}${subpasta} => ERROR: ${falha}`, 'error');
      throw falha;
    }
  }
}

const nomeDe = (arquivo: ArquivoOuNome): string => (typeof arquivo === 'string' ? arquivo : arquivo.name);

/** File names hold the taxpayer's CPF. */
const semNumeros =
  (log: Logger): Logger =>
  (mensagem, nivel) =>
    log(mensagem.replace(/\d/g, '#'), nivel);
