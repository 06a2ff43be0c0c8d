import { inject, Injectable, signal } from '@angular/core';
import { map, Observable, tap } from 'rxjs';

import { Acervo } from '@services/rest/acervo.service';

import { MensagensProcessamento } from './processamento';

/** The texts of all screens, loaded before the first of them. */
@Injectable({ providedIn: 'root' })
export class ProcessamentoSemExercicioRestService {
  private readonly acervo = inject(Acervo);
  private readonly carregadas = signal<MensagensProcessamento | undefined>(undefined);
  /** Nothing until they have come. */
  readonly mensagens = this.carregadas.asReadonly();

  /** False when the back end serves none. */
  inicializar(): Observable<boolean> {
    return this.acervo.obter<MensagensProcessamento>('processamento/mensagens').pipe(
      tap((mensagens) => this.carregadas.set(semBarras(mensagens))),
      map((mensagens) => (mensagens as { length?: unknown }).length !== 0),
    );
  }

  /** The text of a section; nothing when the back end serves none, or an empty one. */
  texto(grupo: string, secao: string): string | undefined {
    return this.mensagens()?.[grupo]?.find((outro) => outro?.secao === secao)?.texto || undefined;
  }
}

/** Some texts come with backslashes that nobody should read. */
const semBarras = (mensagens: MensagensProcessamento): MensagensProcessamento =>
  JSON.parse(JSON.stringify(mensagens), (chave, valor) =>
    chave === 'texto' && typeof valor === 'string' ? valor.replaceAll('\\', '') : valor,
  );
