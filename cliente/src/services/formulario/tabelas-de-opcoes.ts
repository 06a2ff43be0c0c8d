import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, defer, filter, finalize, firstValueFrom, MonoTypeOperatorFunction, retry, Subject, take } from 'rxjs';

import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { falhaAvisada } from '@services/rest/texto-falha';

/** Tables of choices that a page fetches for its fields. One that does not come is asked for again when somebody wants to choose. */
@Injectable({ providedIn: 'root' })
export class TabelasDeOpcoes {
  private readonly carregando = inject(LoadingIndicator);
  private readonly notificacao = inject(NotificacaoService);
  private readonly novaTentativa = new Subject<void>();
  private readonly aCaminho = new BehaviorSubject(0);
  private readonly falhas = new Set<unknown>();
  private aviso?: Promise<unknown>;

  acompanhar<T>(): MonoTypeOperatorFunction<T> {
    return (tabela) =>
      defer(() => {
        this.aCaminho.next(this.aCaminho.value + 1);
        return tabela.pipe(finalize(() => this.aCaminho.next(this.aCaminho.value - 1)));
      }).pipe(retry({ delay: (falha) => this.esperar(falha) }));
  }

  /** A field without choices was pressed: the page has them when this ends, or the taxpayer knows why not. */
  async buscar(): Promise<void> {
    this.novaTentativa.next();
    if (this.aCaminho.value > 0) {
      await firstValueFrom(
        this.aCaminho.pipe(
          filter((total) => total === 0),
          this.carregando.durante(),
        ),
      );
      // Until the page has handed them to its fields.
      await new Promise((resolve) => setTimeout(resolve));
    }
    if (this.falhas.size > 0 && ![...this.falhas].some(falhaAvisada)) {
      const texto = 'Não foi possível carregar as opções. Tente novamente.';
      this.aviso ??= this.notificacao.exibirAlertaRapido(texto).onDescartado.finally(() => (this.aviso = undefined));
    }
  }

  private esperar(falha: unknown) {
    this.falhas.add(falha);
    return this.novaTentativa.pipe(
      take(1),
      finalize(() => this.falhas.delete(falha)),
    );
  }
}
