import { inject, Injectable } from '@angular/core';

import { ZefoStorageService } from '@services/dispositivo/zefo-storage.service';

import { Registro } from './declaracao';

const CHAVE = 'excedentes';

const VALORES = ['rendimentoRecebidoPJ', 'decimoTerceiroSalario'];

interface Ligacao {
  id?: string;
  /** When it was last saved with the excess alone: since then somebody may have given it another amount. */
  salvoEm?: unknown;
}

/** An income that already holds an excess. */
export interface Excedente {
  registro: Registro;
  /** And nothing else. */
  inteiro: boolean;
}

/** Which income a pension's exempt part has passed on to: the records themselves don't tell. */
@Injectable({ providedIn: 'root' })
export class ExcedentesService {
  private readonly storage = inject(ZefoStorageService);

  async procurar(idIsento: string, rendimentos: Registro[]): Promise<Excedente | undefined> {
    const { id, salvoEm } = (await this.todas())[idIsento] ?? {};
    const registro = id && rendimentos.find((rendimento) => rendimento.id === id);
    return registro ? { registro, inteiro: salvoEm !== undefined && salvoEm === registro['dataAtualizacao'] } : undefined;
  }

  async lembrar(idIsento: string, { registro, inteiro }: Excedente): Promise<void> {
    const ligacao: Ligacao = { id: registro.id, ...(inteiro && { salvoEm: registro['dataAtualizacao'] }) };
    try {
      await this.storage.set(CHAVE, { ...(await this.todas()), [idIsento]: ligacao });
    } catch {
      // Full, or forbidden: the taxpayer will be asked.
    }
  }

  /** An income was saved again. Other fields than its amounts may change. */
  async acompanhar(antes: Registro, depois: Registro): Promise<void> {
    const mesmoValor = VALORES.every((nome) => (antes[nome] || '') === (depois[nome] || ''));
    const [idIsento] = Object.entries(await this.todas()).find(([, ligacao]) => ligacao!.id === depois.id) ?? [];
    const anterior = idIsento && mesmoValor && (await this.procurar(idIsento, [antes]));
    if (anterior) {
      await this.lembrar(idIsento, { ...anterior, registro: depois });
    }
  }

  private async todas(): Promise<Record<string, Ligacao | undefined>> {
    return (await this.storage.get<Record<string, Ligacao>>(CHAVE)) ?? {};
  }
}
