import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { Acervo } from '@services/rest/acervo.service';

import { DominioRestService } from './dominio-rest.service';
import { DE_ENDERECOS, TabelaEndereco } from './tabelas-dominio';

/** Milliseconds that somebody waits in front of choices. Those that come later are there at the next press. */
const PACIENCIA = 10_000;

/** Only choices of addresses need these tables: a declaration opens without them, and each comes when it comes. */
@Injectable({ providedIn: 'root' })
export class TabelasEnderecos {
  private readonly acervo = inject(Acervo);
  private readonly dominios = inject(DominioRestService);
  private exercicio = 0;

  /** For the exercise whose other tables have just taken their place. */
  acompanhar(exercicio: number): void {
    this.exercicio = exercicio;
    (Object.keys(DE_ENDERECOS) as TabelaEndereco[]).forEach((tabela) => void this.pedir(tabela));
  }

  /** Somebody wants to choose from a table that has not come. Gives whether it is there now. */
  async buscar(tabela: TabelaEndereco): Promise<boolean> {
    await Promise.race([this.pedir(tabela), new Promise((resolve) => setTimeout(resolve, PACIENCIA))]);
    return this.dominios.obter(tabela) !== undefined;
  }

  private async pedir(tabela: TabelaEndereco): Promise<void> {
    const { exercicio } = this;
    try {
      const conteudo = await firstValueFrom(this.acervo.obter(DE_ENDERECOS[tabela](exercicio), true));
      if (exercicio === this.exercicio) {
        this.dominios.acrescentar(tabela, conteudo);
      }
    } catch {
      // Whoever wants to choose asks again.
    }
  }
}
