import { EntradaArquivo } from '@nativo/file-plugin';

/** The app's own folder of declaration files. This class is the one of a device without files: it holds none. */
export class FileService {
  /** Creates or replaces a file. */
  async add(_nome: string, _texto: string): Promise<EntradaArquivo | undefined> {
    return undefined;
  }

  /** The file changed last among those whose name matches. */
  async getLatestFile(_padrao: RegExp): Promise<EntradaArquivo | undefined> {
    return undefined;
  }

  async getFileContentAsText(_arquivo: EntradaArquivo): Promise<string | undefined> {
    return undefined;
  }
}
