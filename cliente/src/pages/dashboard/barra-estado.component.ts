import { Component, effect, ElementRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton, IonFooter, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronDownOutline, chevronUpOutline } from 'ionicons/icons';
import { EMPTY, merge, switchMap, timer } from 'rxjs';

import { LabelVersionComponent } from '@components/label-version/label-version.component';
import { QuadroResumoTributacaoMobileComponent } from '@components/quadro-tributacao/quadro-resumo-tributacao-mobile.component';
import { TempoRelativoPipe } from '@pipes/tempo-relativo.pipe';
import { telaCelular } from '@services/ambiente/tela-celular';
import { Navegador } from '@services/navegacao/navegador';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { Salvamento } from './salvamento.service';

/** The choice of taxation closes by itself after this time, and with every change of page. */
const TEMPO_TRIBUTACAO = 10_000;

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
          <ion-button #botao fill="clear" [attr.aria-expanded]="showTributacao()" (click)="toggleTributacao()">
            <ion-icon slot="start" [name]="showTributacao() ? 'chevron-down-outline' : 'chevron-up-outline'" aria-hidden="true" />
            Tributação
          </ion-button>
        }
        <span>
          @if (hora(); as momento) {
            Salvo {{ momento | tempoRelativo }}
          }
        </span>
        <zefo-label-version label="Versão" />
      </div>
    </ion-footer>
  `,
})
export class BarraEstadoComponent {
  protected readonly hora = inject(Salvamento).hora;
  protected readonly celular = telaCelular();
  protected readonly showTributacao = signal(false);
  private readonly botao = viewChild<string, ElementRef<HTMLElement>>('botao', { read: ElementRef });
  private readonly quadro = viewChild<unknown, ElementRef<HTMLElement>>(QuadroResumoTributacaoMobileComponent, {
    read: ElementRef,
  });

  constructor() {
    addIcons({ chevronDownOutline, chevronUpOutline });
    const tempo = inject(NotificacaoService).eventoAbrirTributacaoMobile.pipe(
      switchMap((aberta) => (aberta ? timer(TEMPO_TRIBUTACAO) : EMPTY)),
    );
    merge(tempo, inject(Navegador).mudou)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.showTributacao.set(false));
    effect(() => !this.showTributacao() && this.devolverFoco());
  }

  protected toggleTributacao(): void {
    this.showTributacao.update((aberta) => !aberta);
  }

  /** The choice closes by itself: keyboard and screen reader that were in it go on from its button. */
  private devolverFoco(): void {
    if (this.quadro()?.nativeElement.contains(document.activeElement)) {
      this.botao()?.nativeElement.shadowRoot?.querySelector('button')?.focus();
    }
  }
}
