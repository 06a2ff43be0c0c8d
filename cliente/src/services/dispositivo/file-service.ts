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

  /** Replaces a file of that name. */
  async copyExistingFile(
    _pasta: string | undefined,
    _nome: string,
    _novaPasta: string | undefined,
    _novoNome: string,
  ): Promise<EntradaArquivo | undefined> {
    return undefined;
  }

  async getFiles(_padrao: RegExp, _pasta?: string): Promise<EntradaArquivo[]> {
    return [];
  }

  /** The file changed last among those whose name matches. */
  async getLatestFile(_padrao: RegExp, _pasta?: string): Promise<EntradaArquivo | undefined> {
    return undefined;
  }

  /** As a data address. */
  async getFileContent(_arquivo: ArquivoOuNome, _pasta?: string): Promise<string | undefined> {
    return undefined;
  }

  async getFileContentAsText(_arquivo: ArquivoOuNome): Promise<string | undefined> {
    return undefined;
  }
}
