import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { switchMap, take } from 'rxjs';

import { ConsultasEmAndamento } from '@services/formulario/consultas-em-andamento';
import { PaginaAberta } from '@services/navegacao/pagina';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

/** Saving the record on the screen: when it can be done, that it is on its way, and when something was last saved. */
@Injectable()
export class Salvamento {
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);

  /** None before the first save of this visit. */
  readonly hora = toSignal(this.notificacao.horaSalvamento$);
  private readonly consultas = inject(ConsultasEmAndamento);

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
    await this.consultas.terminadas();
    const { save } = (pagina?.instancia ?? {}) as { save?: () => void };
    if (save) {
      save.call(pagina!.instancia);
    } else {
      this.notificacao.eventoItemClicouConfirmacao.next();
    }
  }
}
