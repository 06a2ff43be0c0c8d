import { inject, Injectable } from '@angular/core';

import { ZefoStorageService } from '@services/dispositivo/zefo-storage.service';
import { lerDinheiro } from '@services/texto/dinheiro';

import { Registro } from './declaracao';
import { momentoDe } from './momento';
import { dinheiroDe, ehParcelaIsenta } from './parcela-isenta';

const CHAVE = 'excedentes';

const mesmoValor = (um: Registro, outro: Registro): boolean =>
  ['rendimentoRecebidoPJ', 'decimoTerceiroSalario'].every((nome) => dinheiroDe(um, nome).eq(dinheiroDe(outro, nome)));

/** An income's amounts, for a sentence. */
export const quantiaDe = ({ rendimentoRecebidoPJ, decimoTerceiroSalario }: Registro): string =>
  [
    [rendimentoRecebidoPJ, ''],
    [decimoTerceiroSalario, ' de 13º salário'],
  ]
    .filter(([valor]) => !lerDinheiro(valor as string).isZero())
    .map(([valor, deQue]) => `R$ ${valor}${deQue}`)
    .join(' e ') || 'R$ 0,00';

interface Ligacao {
  id?: string;
  /**
   * When it was last saved with the excess alone: since then somebody may have given it another amount. Earlier versions of the client
   * kept it as the record has it, as text.
   */
  salvoEm?: number | string;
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

  /** Under another code the record has nothing to pass on, whatever it was before. */
  async procurar(isento: Registro, rendimentos: Registro[]): Promise<Excedente | undefined> {
    return ehParcelaIsenta(isento) ? this.ligado(isento.id!, rendimentos) : undefined;
  }

  private async ligado(idIsento: string, rendimentos: Registro[]): Promise<Excedente | undefined> {
    const { id, salvoEm } = (await this.todas())[idIsento] ?? {};
    const registro = id && rendimentos.find((rendimento) => rendimento.id === id);
    return registro ? { registro, inteiro: new Date(salvoEm ?? NaN).getTime() === momentoDe(registro) } : undefined;
  }

  /** The income was saved with an excess in it, and maybe with more. */
  async lembrar(idIsento: string, registro: Registro, excedente: Registro): Promise<void> {
    const ligacao: Ligacao = {
      id: registro.id,
      ...(mesmoValor(registro, excedente) && { salvoEm: momentoDe(registro) }),
    };
    try {
      await this.storage.set(CHAVE, { ...(await this.todas()), [idIsento]: ligacao });
    } catch {
      // Full, or forbidden: the taxpayer will be asked.
    }
  }

  /** An income was saved again. Other fields than its amounts may change. */
  async acompanhar(antes: Registro, depois: Registro): Promise<void> {
    const [idIsento] = Object.entries(await this.todas()).find(([, ligacao]) => ligacao!.id === depois.id) ?? [];
    if (idIsento && (await this.ligado(idIsento, [antes]))?.inteiro) {
      await this.lembrar(idIsento, depois, antes);
    }
  }

  private async todas(): Promise<Record<string, Ligacao | undefined>> {
    return (await this.storage.get<Record<string, Ligacao>>(CHAVE)) ?? {};
  }
}
