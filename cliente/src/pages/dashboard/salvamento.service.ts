import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, filter, firstValueFrom, map, merge, switchMap, take } from 'rxjs';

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
  /** A field waits for an answer about what was typed: the record is not complete yet. */
  private readonly consultando = new BehaviorSubject(false);

  constructor() {
    const {
      consultandoDadosDiretiva,
      editandoConsultaDadosDiretiva,
      retornoDadosDiretiva,
      consultaCanceladaDiretiva,
      eventoItemIniciouSalvamento,
      eventoItemFinalizouSalvamento,
    } = this.notificacao;
    merge(
      merge(consultandoDadosDiretiva, editandoConsultaDadosDiretiva).pipe(map(() => true)),
      merge(retornoDadosDiretiva, consultaCanceladaDiretiva).pipe(map(() => false)),
    )
      .pipe(takeUntilDestroyed())
      .subscribe((consultando) => this.consultando.next(consultando));
    eventoItemIniciouSalvamento
      .pipe(
        switchMap(() => eventoItemFinalizouSalvamento.pipe(take(1), this.carregando.durante())),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /** Item pages ask something first, or save at once. Saving waits for what a look-up still brings. */
  async salvar(pagina?: PaginaAberta): Promise<void> {
    if (this.consultando.value) {
      const resposta = this.consultando.pipe(filter((consultando) => !consultando));
      await firstValueFrom(resposta.pipe(this.carregando.durante()));
    }
    const { save } = (pagina?.instancia ?? {}) as { save?: () => void };
    if (save) {
      save.call(pagina!.instancia);
    } else {
      this.notificacao.eventoItemClicouConfirmacao.next();
    }
  }
}
