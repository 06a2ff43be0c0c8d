/*
 * Searches the device for files with the configured extensions and copies those from elsewhere
 * into the app's default folder. The search is awaited, the copies are not, so a caller can't tell
 * when or whether they arrive.
 */
import { inject, Injectable, InjectionToken } from '@angular/core';

import { FilePlugin } from '@nativo/file-plugin';
import { LoggerFactory } from '@services/registro/logger-factory';

import { FileNative, OpcoesBusca } from './file-native';

export const CONFIGURACAO_COPIA = new InjectionToken<NonNullable<OpcoesBusca['extensions']>>('copy-files.config', {
  providedIn: 'root',
  factory: () => ({ dec: () => true, rec: true }),
});

/** Android: gathers the declaration files of the whole device in the app's folder. */
@Injectable({ providedIn: 'root' })
export class CopiaArquivosService {
  private readonly fileNative = inject(FileNative);
  private readonly file = inject(FilePlugin);
  private readonly extensions = inject(CONFIGURACAO_COPIA);
  private readonly log = LoggerFactory('AppComponent');

  /** Settles when the search is done; copying goes on. */
  async execute(): Promise<void> {
    const destino = this.fileNative.defaultPath;
    try {
      for (const { name, fullPath } of await this.fileNative.getRecursiveFiles({ extensions: this.extensions })) {
        // What already lies under the target folder turns up in the search too, and would be
        // copied onto itself.
        if (!fullPath.startsWith(destino)) {
          // Both outcomes are handled here, because the surrounding catch can't see the rejection
          // of a promise that isn't awaited.
          this.file.copyFile(fullPath, '.', destino, name).then(
            () => this.log('COPIED FILE WITH SUCCESS'),
            () => this.log('COPIED FILE ERROR', 'error'),
          );
        }
      }
    } catch {
      this.log('A busca de arquivos falhou.', 'error');
    }
  }
}
