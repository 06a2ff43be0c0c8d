import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { concat, filter, map, merge, of, switchMap, timer } from 'rxjs';

import { NotificacaoService } from '@services/notificacao/notificacao.service';

/** Milliseconds until a word has been said: who reads the page line by line would take it for what holds now. */
const DITO = 3000;

/** Tells a screen reader what others see: that something was saved, and what became of the figures that somebody typed. */
@Component({
  selector: 'dashboard-fala',
  template: `
    @for (fala of falas(); track fala) {
      <span>{{ fala.texto }}</span>
    }
  `,
  host: { class: 'spoken', role: 'status' },
})
export class FalaComponent {
  private readonly notificacao = inject(NotificacaoService);
  protected readonly falas = toSignal(
    merge(
      this.notificacao.falado,
      this.notificacao.horaSalvamento$.pipe(
        filter(Boolean),
        map(() => 'Salvo'),
      ),
    ).pipe(switchMap((texto) => concat(of([{ texto }]), timer(DITO).pipe(map(() => []))))),
  );
}
