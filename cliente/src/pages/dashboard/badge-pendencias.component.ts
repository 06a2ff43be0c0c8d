import { Component, DestroyRef, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmarkCircleOutline, warning } from 'ionicons/icons';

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

  protected readonly pendencias = signal(0);
  private ligado = true;

  constructor() {
    addIcons({ checkmarkCircleOutline, warning });
    const destruicao = inject(DestroyRef);
    inject(DashboardService)
      .statusContadorPendencias()
      .pipe(takeUntilDestroyed(destruicao))
      .subscribe((ligado) => (this.ligado = ligado));
    inject(NotificadorErrosValidacaoService)
      .escutarSumario()
      .pipe(takeUntilDestroyed(destruicao))
      .subscribe(({ pendencias }) => this.ligado && this.pendencias.set(pendencias));
  }

  protected get descricao(): string {
    const quantas = this.pendencias();
    return quantas ? `${quantas} ${quantas === 1 ? 'pendência' : 'pendências'}` : 'Nenhuma pendência';
  }
}
