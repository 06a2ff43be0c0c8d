import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { switchMap, take } from 'rxjs';

import { ConsultasEmAndamento } from '@services/formulario/consultas-em-andamento';
import { PaginaAberta } from '@services/navegacao/pagina';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

/** Milliseconds after a press in which nobody can have seen that it has led back to another record. */
const REFLEXO = 1000;

/** Saving the record on the screen: when it can be done, that it is on its way, and when something was last saved. */
@Injectable()
export class Salvamento {
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);

  /** None before the first save of this visit. */
  readonly hora = toSignal(this.notificacao.horaSalvamento$);
  private readonly consultas = inject(ConsultasEmAndamento);

  private ultimo = { instancia: undefined as unknown, quando: -Infinity };

  constructor() {
    const { eventoItemIniciouSalvamento, eventoItemFinalizouSalvamento } = this.notificacao;
    eventoItemIniciouSalvamento
      .pipe(
        switchMap(() => eventoItemFinalizouSalvamento.pipe(take(1), this.carregando.durante())),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /** Item pages ask something first, or save at once. Saving waits for what a look-up still brings. */
  async salvar(pagina?: PaginaAberta): Promise<void> {
    const { instancia } = pagina ?? {};
    const quando = performance.now();
    if (instancia !== this.ultimo.instancia && quando - this.ultimo.quando < REFLEXO) {
      // The button stays where it is: slow hands would save the record below, too, half typed as it is.
      return;
    }
    this.ultimo = { instancia, quando };
    await this.consultas.terminadas();
    const { save } = (instancia ?? {}) as { save?: () => void };
    if (save) {
      save.call(instancia);
    } else {
      this.notificacao.eventoItemClicouConfirmacao.next();
    }
  }
}
