/*
 * Hosts the slider and tells it whether the simplified option is chosen. For as long as the page
 * lives, each event from the notification service reloads the declaration, and the getter reads
 * the option from the current one.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular';
import { catchError, EMPTY, switchMap } from 'rxjs';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

import { ResumoSliderComponent } from './resumo-slider.component';

/** What the declaration comes to, and why. */
@Component({
  selector: 'page-resumo',
  imports: [IonContent, ResumoSliderComponent],
  template: `
    <ion-content>
      <zefo-resumo-slider [simplificada]="declaracaoSimplificada" />
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class ResumoPage {
  readonly title = 'Resumo';
  private readonly declaracaoService = inject(DeclaracaoService);

  constructor() {
    const autenticacao = inject(AutenticacaoService);
    // A newer event drops the reload still under way, because of switchMap. The catchError has to
    // stay on the inner stream: on the outer one, the first failed reload would end the
    // subscription and later events would go unheard.
    inject(NotificacaoService)
      .eventoItemAlterouTributacao.pipe(
        switchMap(() =>
          this.declaracaoService.recarregarDeclaracao(autenticacao.tokenSessao).pipe(
            // The summary already holds the figures of both options, so what the page shows is right without the answer.
            catchError(() => EMPTY),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /**
   * Without a current declaration this is false, so the slider then shows the parts of the
   * complete option too.
   */
  protected get declaracaoSimplificada(): boolean {
    return this.declaracaoService.declaracaoCorrente?.opcaoTributacao === 'S';
  }
}
