import { inject, Injectable } from '@angular/core';
import { finalize, MonoTypeOperatorFunction, retry, Subject, take } from 'rxjs';

import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { falhaAvisada } from '@services/rest/texto-falha';

import { PedidosEmAndamento } from './pedidos-em-andamento';

/** Tables of choices that a page fetches for its fields. One that does not come is asked for again when somebody wants to choose. */
@Injectable({ providedIn: 'root' })
export class TabelasDeOpcoes {
  private readonly notificacao = inject(NotificacaoService);
  private readonly novaTentativa = new Subject<void>();
  private readonly pedidos = new PedidosEmAndamento();
  private readonly falhas = new Set<unknown>();
  private aviso?: Promise<unknown>;

  acompanhar<T>(): MonoTypeOperatorFunction<T> {
    return (tabela) => tabela.pipe(this.pedidos.durante(), retry({ delay: (falha) => this.esperar(falha) }));
  }

  /** A field without choices was pressed: the page has them when this ends, or the taxpayer knows why not. */
  async buscar(): Promise<void> {
    this.novaTentativa.next();
    await this.pedidos.aguardar();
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
