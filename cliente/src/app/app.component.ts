/*
 * Draws the root stack with a waiting text over it, and starts the client once that view exists.
 * The text goes when the start-up sequence has ended, well or badly.
 */
import { AfterViewInit, Component, inject, signal } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';

import { PilhaComponent } from '@components/pilha/pilha.component';

import { SequenciaInicio } from './sequencia-inicio';

/** The root component: holds the root stack, whose first page the start-up sequence chooses. */
@Component({
  selector: 'zefo-app',
  imports: [IonApp, PilhaComponent],
  template: `
    <ion-app>
      <!-- Ionic hides what has this id from screen readers while a question is open. -->
      <zefo-pilha id="ion-view-container-root" />
      @if (comecando()) {
        <p class="comecando" role="status">Carregando...</p>
      }
    </ion-app>
  `,
  styles: `
    .comecando {
      position: absolute;
      inset: 0;
      display: grid;
      place-content: center;
      text-align: center;
      /* A start that takes no longer needs no word of waiting. */
      animation: surgir var(--q-fast) var(--q-ease) 1s backwards;
    }
  `,
})
export class AppComponent implements AfterViewInit {
  private readonly inicio = inject(SequenciaInicio);

  /**
   * True from the beginning, so that the first drawing already holds the text.
   */
  protected readonly comecando = signal(true);

  ngAfterViewInit(): void {
    // `finally` passes a failure on after taking the text away, so a start that fails still ends
    // in the error handler.
    void this.inicio.iniciar().finally(() => this.comecando.set(false));
  }
}
