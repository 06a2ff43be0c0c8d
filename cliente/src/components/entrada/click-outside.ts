import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { filter, fromEvent, merge, Observable, Subscription } from 'rxjs';

const FORA = ['click', 'touchstart', 'keydown'];
const DENTRO = ['keydown', 'keypress', 'blur'];

/** Watches one element and tells when the user moves on from it: a press elsewhere, a key, the loss of focus, the back button. */
@Injectable({ providedIn: 'root' })
export class ClickOutside {
  private readonly plataforma = inject(Platform);
  private vigia?: Subscription;

  listen(elemento: HTMLElement, aviso: (evento?: Event) => void): void {
    if (!elemento) {
      throw new Error('ClickOutside: there is no element to watch');
    }
    this.clearEvents();
    const fora = merge(...FORA.map((nome) => fromEvent(document.body, nome))).pipe(
      filter((evento) => (evento as KeyboardEvent).key === 'Escape' || !elemento.contains(evento.target as Node)),
    );
    // The press still goes back: it only ends the watch on its way.
    const voltar = new Observable<undefined>((assinante) =>
      this.plataforma.backButton.subscribeWithPriority(0, (seguir) => {
        assinante.next(undefined);
        seguir();
      }),
    );
    this.vigia = merge(fora, ...DENTRO.map((nome) => fromEvent(elemento, nome)), voltar).subscribe(aviso);
  }

  clearEvents(): void {
    this.vigia?.unsubscribe();
    this.vigia = undefined;
  }
}
