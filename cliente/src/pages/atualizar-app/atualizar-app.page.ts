/*
 * Shows a blocking message and keeps it current while the page is open. The lookup runs once at
 * construction and then every five minutes (300,000 ms), reading the texts that the service holds
 * and writing the result to the signal that the template renders.
 */
import { Component, inject, OnDestroy, signal } from '@angular/core';
import { IonContent, IonHeader, IonTitle, IonToolbar } from '@ionic/angular';

import { SafePipe } from '@pipes/safe.pipe';
import { Plataforma } from '@services/ambiente/plataforma';
import { Relogio } from '@services/ambiente/relogio';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { SaidaApp } from '@services/fluxo/saida-app';

const INTERVALO = 300_000;
const SEM_TEXTO = 'Existe uma nova <b>versão</b> deste aplicativo. É necessário atualizá-lo para continuar!';

/** The end of the way for a build that the agency no longer accepts. */
@Component({
  selector: 'page-atualizar-app',
  imports: [IonContent, IonHeader, IonTitle, IonToolbar, SafePipe],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-title>Nova versão</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="empty">
        <img src="mark.svg" alt="Logo do aplicativo Quadrante" width="72" height="72" />
        <h1>Atenção!</h1>
        @if (msgBloqueio()) {
          <h2 [innerHTML]="msgBloqueio() | safe"></h2>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .empty {
      min-height: 75%;
      align-content: center;
    }
    h2 {
      font-size: inherit;
      font-weight: inherit;
      line-height: inherit;
    }
  `,
})
export class AtualizarAppPage implements OnDestroy {
  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  private readonly plataforma = inject(Plataforma);
  private readonly saida = inject(SaidaApp);
  private readonly relogio = setInterval(() => this.consultaMensagem(), INTERVALO);

  /**
   * Stays on the screen only while the agency's text is empty, since the constructor's lookup
   * replaces it in every other case.
   */
  readonly msgBloqueio = signal(`QAB ${inject(Relogio).hoje().getFullYear()}`);

  constructor() {
    this.consultaMensagem();
  }

  ngOnDestroy(): void {
    // Without this the timer would go on calling the lookup after the page is gone.
    clearInterval(this.relogio);
  }

  /** Reads the agency's text for this system; an empty one changes nothing. */
  consultaMensagem(): void {
    const sistema = (['android', 'ios'] as const).find((nome) => this.plataforma.is(nome));
    const textos = this.textos.mensagens()?.['login'];
    // On Android the section is "bloqueio-android"; missing texts or a missing section give
    // undefined, not an empty text.
    const texto = textos?.find(({ secao }) => secao === `bloqueio-${sistema}`)?.texto;
    // Empty keeps what is shown, undefined falls back to the standard sentence, even over an
    // earlier agency text, and anything else is shown as it came.
    this.msgBloqueio.update((atual) => (texto === '' ? atual : (texto ?? SEM_TEXTO)));
  }

  voltar(): void {
    this.saida.avisar();
  }
}
