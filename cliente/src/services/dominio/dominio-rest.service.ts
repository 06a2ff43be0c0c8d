import { Injectable } from '@angular/core';
import { forkJoin, map, Observable, ReplaySubject, tap } from 'rxjs';

import { RestGetBaseService } from '@services/rest/rest-get-base.service';

import { tabelasDominio } from './tabelas-dominio';

/** Loads the domain tables of an exercise and hands each to any number of readers. */
@Injectable({ providedIn: 'root' })
export class DominioRestService extends RestGetBaseService {
  protected tipos: string[] = [];
  private readonly subjects = new Map<string, ReplaySubject<unknown>>();

  constructor() {
    super('sistema/dominios/');
  }

  /** Loads every table and tells whether all have content. Readers of before keep their streams, so ask `obter` again afterwards. */
  inicializar(exercicio?: number, carregarDominios = false): Observable<boolean> {
    if (exercicio && carregarDominios) {
      this.tipos = tabelasDominio(exercicio);
    }
    const fluxos = this.tipos.map((tipo) => {
      const fluxo = new ReplaySubject<unknown>();
      this.subjects.set(tipo, fluxo);
      return fluxo;
    });
    return forkJoin(this.tipos.map((tipo) => this.get(exercicio ? `${tipo}/${exercicio}` : tipo))).pipe(
      tap((respostas) => respostas.forEach((resposta, indice) => fluxos[indice].next(resposta))),
      map((respostas) => respostas.every((resposta) => (resposta as { length?: number }).length !== 0)),
    );
  }

  /** A table's answer, given within the subscription when it is already there; the stream stays open. */
  obter<T>(tipo: string): Observable<T>;
  /** The streams of several tables by their names. */
  obter<T extends object>(tipos: (keyof T & string)[]): { [N in keyof T]: Observable<T[N]> };
  obter(tipos: string | string[]): unknown {
    return Array.isArray(tipos) ? Object.fromEntries(tipos.map((tipo) => [tipo, this.fluxo(tipo)])) : this.fluxo(tipos);
  }

  private fluxo(tipo: string): ReplaySubject<unknown> {
    const fluxo = this.subjects.get(tipo) ?? new ReplaySubject();
    this.subjects.set(tipo, fluxo);
    return fluxo;
  }
}
