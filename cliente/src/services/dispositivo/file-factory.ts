import { inject, Injectable, Injector } from '@angular/core';

import { Plataforma } from '@services/ambiente/plataforma';

import { FileNative } from './file-native';
import { FileService } from './file-service';
import { FileWeb } from './file-web';

const CANDIDATOS = [
  { plataforma: 'nativo', classe: FileNative },
  { plataforma: 'core', classe: FileWeb },
] as const;

@Injectable({ providedIn: 'root' })
export class FileFactory {
  private readonly plataforma = inject(Plataforma);
  private readonly injector = inject(Injector);

  /** The file service of this platform; a phone's browser has none. */
  get(): FileService | undefined {
    const candidato = CANDIDATOS.find(({ plataforma }) => this.plataforma.is(plataforma));
    return candidato && this.injector.get<FileService>(candidato.classe);
  }
}
