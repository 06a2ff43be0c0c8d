/*
 * Shows a picture with one key per letter and gathers five presses into an answer. The only state
 * of its own is the list of pressed positions; the answer text and the closed keys are derived
 * from it. Clicks and typed letters both end in the same method, which emits the answer at the
 * fifth press. A new captcha from the parent empties the list.
 */
import { LowerCasePipe } from '@angular/common';
import { Component, computed, effect, ElementRef, inject, input, output, signal } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { refresh } from 'ionicons/icons';

import { Captcha } from '@services/sessao/autenticacao-rest.service';

const TAMANHO = 5;

/** The picture and the keys with which its five characters are copied. The fifth one completes the answer. */
@Component({
  selector: 'app-captcha',
  imports: [IonButton, IonIcon, LowerCasePipe],
  template: `
    <div class="imagem">
      <img [src]="'data:image/jpg;base64,' + captcha().imageBase64" alt="Imagem com cinco caracteres" />
      <ion-button fill="outline" aria-label="Trocar a imagem" [disabled]="captcha().desabilitado" (click)="atualizou.emit()">
        <ion-icon slot="icon-only" name="refresh" aria-hidden="true" />
      </ion-button>
    </div>
    <div class="teclas" role="group" aria-label="Caracteres">
      @for (letra of captcha().letras; track $index) {
        <ion-button
          fill="outline"
          [class.botao-clicado]="clicados().includes($index)"
          [disabled]="!disponivel($index)"
          (click)="incluirLetra($index)"
          >{{ letra | lowercase }}</ion-button
        >
      }
    </div>
    <div class="resposta">
      <output aria-label="Caracteres escolhidos">{{ resposta() | lowercase }}</output>
      <ion-button fill="clear" (click)="limpar()">Limpar</ion-button>
    </div>
  `,
  styleUrl: './captcha.component.css',
  host: { '(document:keydown)': 'teclar($event)' },
})
export class CaptchaComponent {
  private readonly elemento: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly captcha = input.required<Captcha>();
  readonly atualizou = output<void>();
  /** Carries the answer. */
  readonly completou = output<string>();

  /** Places of the keys, in the order in which they were pressed: a letter may stand on two of them. */
  protected readonly clicados = signal<number[]>([]);
  /**
   * Turns positions back into letters: with ABCADEFGHI, the presses 3, 0, 1, 2, 9 give AABCI.
   */
  protected readonly resposta = computed(() =>
    this.clicados()
      .map((posicao) => this.captcha().letras[posicao])
      .join(''),
  );

  constructor() {
    addIcons({ refresh });
    effect(() => {
      // Reading the input is what ties the effect to it. Every new captcha object clears the
      // presses, even one that differs only in desabilitado, because positions mean something for
      // one set of letters alone.
      this.captcha();
      this.limpar();
    });
  }

  /**
   * After the fifth press no key is open until the list is emptied.
   */
  protected disponivel(posicao: number): boolean {
    const clicados = this.clicados();
    return !this.captcha().desabilitado && clicados.length < TAMANHO && !clicados.includes(posicao);
  }

  /**
   * Does not check the position itself: the template and teclar ask disponivel first. Signals
   * update at once, so the answer emitted already holds the fifth letter.
   */
  protected incluirLetra(posicao: number): void {
    this.clicados.update((clicados) => [...clicados, posicao]);
    if (this.clicados().length === TAMANHO) {
      this.completou.emit(this.resposta());
    }
  }

  protected limpar(): void {
    this.clicados.set([]);
  }

  /** The letters can also be typed, as long as the page is the one on the screen. */
  protected teclar({ key, ctrlKey, altKey, metaKey }: KeyboardEvent): void {
    // Pressed keys are passed over, so typing "a" twice on ABCADEFGHI takes position 0, then 3.
    const posicao = this.captcha().letras.findIndex(
      (letra, indice) => letra.toLowerCase() === key.toLowerCase() && this.disponivel(indice),
    );
    // An element that is not rendered has no client rects; without this test a hidden captcha
    // would react to the document's keys. Shortcuts such as Ctrl+C are left alone.
    if (posicao >= 0 && !(ctrlKey || altKey || metaKey) && this.elemento.getClientRects().length) {
      this.incluirLetra(posicao);
    }
  }
}
