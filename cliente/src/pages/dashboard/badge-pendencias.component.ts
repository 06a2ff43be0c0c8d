/*
 * Shows the number of pendências on a button that only reports being pressed; the parent decides
 * what opens. The number passes from the validation summary through a switch held by the dashboard
 * service into a signal, which the template and the spoken label both read.
 */
import { Component, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmarkCircleOutline, warning } from 'ionicons/icons';
import { map, NEVER, switchMap } from 'rxjs';

import { DashboardService } from '@services/fluxo/dashboard.service';
import { NotificadorErrosValidacaoService } from '@services/validacao/notificador-erros-validacao.service';

/** How many pendências the declaration has, or a tick when it has none. It keeps its count while a record is being typed. */
@Component({
  selector: 'zefo-badge-pendencias',
  imports: [IonIcon],
  template: `
    <button class="pendencias" type="button" [class.none]="!pendencias()" [attr.aria-label]="descricao" (click)="abrir.emit()">
      <ion-icon [name]="pendencias() ? 'warning' : 'checkmark-circle-outline'" aria-hidden="true" />
      @if (pendencias()) {
        {{ pendencias() }}
      }
    </button>
  `,
})
export class BadgePendenciasComponent {
  readonly abrir = output();

  /**
   * Nothing is subscribed here yet: that happens each time the counter is switched on.
   */
  private readonly contagem = inject(NotificadorErrosValidacaoService)
    .escutarSumario()
    .pipe(map(({ pendencias }) => pendencias));
  /**
   * `NEVER` emits nothing, so the signal holds its last number while the counter is off; an empty
   * stream or a 0 would not do the same.
   */
  protected readonly pendencias = toSignal(
    inject(DashboardService)
      .statusContadorPendencias()
      .pipe(switchMap((ligado) => (ligado ? this.contagem : NEVER))),
    { initialValue: 0 },
  );

  constructor() {
    addIcons({ checkmarkCircleOutline, warning });
  }

  protected get descricao(): string {
    const quantas = this.pendencias();
    return quantas ? `${quantas} ${quantas === 1 ? 'pendência' : 'pendências'}` : 'Nenhuma pendência';
  }
}
