import { Injectable } from '@angular/core';
import { Observable, ReplaySubject, Subject } from 'rxjs';

import { ErroValidacao } from './erro-validacao';

/** What the last validation of the declaration found. */
export interface SumarioErrosValidacao {
  pendencias: number;
}

/** Carries the results of a validation to the open forms, the counter and the delivery page. */
@Injectable({ providedIn: 'root' })
export class NotificadorErrosValidacaoService {
  private readonly fichas = new Map<string, Subject<ErroValidacao>>();
  private readonly sumario = new ReplaySubject<SumarioErrosValidacao>(1);

  sumarioErrosValidacao?: SumarioErrosValidacao;

  /** The errors of one record, by its name or its place in a list: `dependente`, `terceiros[3]`; `geral` for the rest. */
  escutar(nome: string): Observable<ErroValidacao> {
    let canal = this.fichas.get(nome);
    if (!canal) {
      this.fichas.set(nome, (canal = new Subject()));
    }
    return canal.asObservable();
  }

  /** Gives the last summary at once. */
  escutarSumario(): Observable<SumarioErrosValidacao> {
    return this.sumario.asObservable();
  }

  emitirErroValidacao(erro: ErroValidacao): void {
    this.fichas.get(erro.ficha ? erro.dataPath.split('.')[0] : 'geral')?.next(erro);
  }

  emitirSumario(sumario: SumarioErrosValidacao): void {
    this.sumarioErrosValidacao = sumario;
    this.sumario.next(sumario);
  }

  /** A declaration that nobody has checked is not free of pendências. */
  possuiPendencias(): boolean {
    return this.sumarioErrosValidacao?.pendencias !== 0;
  }
}
