/*
 * Tells the taxpayer whether the open record is saved, and on a phone opens and closes the summary
 * of taxation. The page comes in as an input and the time of the last saving from the shared
 * `Salvamento`. A form that has changed goes before that time, so the two messages never stand
 * together.
 */
import { Component, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl } from '@angular/forms';
import { IonButton, IonFooter, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronDownOutline, chevronUpOutline } from 'ionicons/icons';
import { map, of, startWith, switchMap } from 'rxjs';

import { LabelVersionComponent } from '@components/label-version/label-version.component';
import { QuadroResumoTributacaoMobileComponent } from '@components/quadro-tributacao/quadro-resumo-tributacao-mobile.component';
import { TempoRelativoPipe } from '@pipes/tempo-relativo.pipe';
import { telaCelular } from '@services/ambiente/tela-celular';
import { Navegador } from '@services/navegacao/navegador';
import { PaginaAberta } from '@services/navegacao/pagina';

import { Salvamento } from './salvamento.service';

/** The foot of the record pages: when something was last saved and, on a phone, the choice of taxation. */
@Component({
  selector: 'dashboard-barra-estado',
  imports: [IonButton, IonFooter, IonIcon, LabelVersionComponent, QuadroResumoTributacaoMobileComponent, TempoRelativoPipe],
  template: `
    <ion-footer>
      @if (celular() && showTributacao()) {
        <zefo-quadro-resumo-tributacao-mobile />
      }
      <div class="status-bar">
        @if (celular()) {
          <ion-button fill="clear" [attr.aria-expanded]="showTributacao()" (click)="toggleTributacao()">
            <ion-icon slot="start" [name]="showTributacao() ? 'chevron-down-outline' : 'chevron-up-outline'" aria-hidden="true" />
            Tributação
          </ion-button>
        }
        <span>
          @if (alterada()) {
            Será salvo ao abrir outra ficha
          } @else if (hora(); as momento) {
            Salvo {{ momento | tempoRelativo }}
          }
        </span>
        <zefo-label-version label="Versão" />
      </div>
    </ion-footer>
  `,
})
export class BarraEstadoComponent {
  /**
   * Undefined until a page is open; the bar then reports no change.
   */
  readonly pagina = input<PaginaAberta>();
  protected readonly hora = inject(Salvamento).hora;
  /** A single record is saved as its page is left: until then nothing may say that it was. */
  protected readonly alterada = toSignal(
    toObservable(this.pagina).pipe(
      switchMap((pagina) => {
        // Not each page has a form, hence the look-up by name; without one the answer is a plain
        // false.
        const form = pagina?.instancia['form'] as AbstractControl | undefined;
        // The events do not replay, so `startWith` gives the state at the moment the page opens.
        // `form.dirty` is read anew at each event, and a page with `isFormAlterado` has the last
        // word on a dirty form. `switchMap` lets go of the former page's form.
        return (
          form?.events.pipe(
            startWith(null),
            // Some have a form, and nothing to save.
            map(() => form.dirty && (pagina?.instancia.isFormAlterado?.() ?? true)),
          ) ?? of(false)
        );
      }),
    ),
  );
  protected readonly celular = telaCelular();
  /**
   * Kept apart from the screen's width: the template shows the summary only when both agree.
   */
  protected readonly showTributacao = signal(false);

  constructor() {
    addIcons({ chevronDownOutline, chevronUpOutline });
    // Whoever compares both results takes his time: only another page closes them.
    inject(Navegador)
      .mudou.pipe(takeUntilDestroyed())
      .subscribe(() => this.showTributacao.set(false));
  }

  protected toggleTributacao(): void {
    this.showTributacao.update((aberta) => !aberta);
  }
}
