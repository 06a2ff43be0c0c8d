import { EntradaArquivo } from '@nativo/file-plugin';

/** A file given by its entry or by its name alone. */
export type ArquivoOuNome = EntradaArquivo | string;

/**
 * The declaration and receipt files on the device. An omitted folder means the app's own. This class is the one of a device without
 * files: it holds none and answers every question with nothing.
 */
export class FileService {
  /** Creates or replaces a file. */
  async add(_nome: string, _texto: string): Promise<EntradaArquivo | undefined> {
    return undefined;
  }

  async exists(_nome: string, _pasta?: string): Promise<boolean> {
    return false;
  }

  async removeFile(_arquivo: EntradaArquivo): Promise<void> {
    return undefined;
  }

  /** Replaces a file of that name. */
  async copyExistingFile(
    _pasta: string | undefined,
    _nome: string,
    _novaPasta: string | undefined,
    _novoNome: string,
  ): Promise<EntradaArquivo | undefined> {
    return undefined;
  }

  async getFiles(_padrao: RegExp, _pasta?: string, _subpasta?: string): Promise<EntradaArquivo[]> {
    return [];
  }

  /** The file changed last among those whose name matches. */
  async getLatestFile(
    _padrao: RegExp,
    _pasta?: string,
    _subpasta?: string,
    _comSubpastas?: boolean,
  ): Promise<EntradaArquivo | undefined> {
    return undefined;
  }

  async getFileByName(_padrao: string, _pasta?: string, _subpasta?: string): Promise<EntradaArquivo | undefined> {
    return undefined;
  }

  /** As a data address. */
  async getFileContent(_arquivo: ArquivoOuNome, _pasta?: string): Promise<string | undefined> {
    return undefined;
  }

  async getFileContentAsText(_arquivo: ArquivoOuNome): Promise<string | undefined> {
    return undefined;
  }

  async getFileContentByName(padrao: string): Promise<string | undefined> {
    const arquivo = await this.getFileByName(padrao);
    return arquivo && this.getFileContent(arquivo);
  }

  async getFileContentByNameAsText(padrao: string): Promise<string | undefined> {
    const arquivo = await this.getFileByName(padrao);
    return arquivo && this.getFileContentAsText(arquivo);
  }
}
