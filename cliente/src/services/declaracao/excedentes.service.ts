import { inject, Injectable } from '@angular/core';

import { ZefoStorageService } from '@services/dispositivo/zefo-storage.service';

const CHAVE = 'excedentes';

/** Which income a pension's exempt part has passed on to, by their ids: the records themselves don't tell. */
@Injectable({ providedIn: 'root' })
export class ExcedentesService {
  private readonly storage = inject(ZefoStorageService);

  /** Nothing where it was entered on another device, "" where nothing has passed the limits. */
  async obter(idIsento: string): Promise<string | undefined> {
    return (await this.todos())[idIsento];
  }

  async lembrar(idIsento: string, idExcedente: string): Promise<void> {
    try {
      await this.storage.set(CHAVE, { ...(await this.todos()), [idIsento]: idExcedente });
    } catch {
      // Full, or forbidden: the taxpayer will be asked.
    }
  }

  private async todos(): Promise<Record<string, string | undefined>> {
    return (await this.storage.get<Record<string, string>>(CHAVE)) ?? {};
  }
}
