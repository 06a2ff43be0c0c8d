import { DestroyRef, Directive, ElementRef, inject, NgZone, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, map, merge, Observable, switchMap, takeUntil, timer } from 'rxjs';

const DURACAO = 500;
/** A finger is never quite still. */
const TOLERANCIA = 10;

/** Tells on which element a finger rests, anywhere inside this one. The press then opens nothing. */
@Directive({ selector: '[zefoPressaoLonga]' })
export class PressaoLongaDirective {
  readonly zefoPressaoLonga = output<Element>();

  constructor() {
    const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const zona = inject(NgZone);
    const destruicao = inject(DestroyRef);
    // Outside the zone: the screen need not be checked at every movement of a finger.
    zona.runOutsideAngular(() =>
      pressoesLongas(elemento)
        .pipe(takeUntilDestroyed(destruicao))
        .subscribe((alvo) => {
          ignorarProximoToque(elemento);
          zona.run(() => this.zefoPressaoLonga.emit(alvo));
        }),
    );
  }
}

function pressoesLongas(elemento: HTMLElement): Observable<Element> {
  const evento = (nome: string) => fromEvent<PointerEvent>(elemento, nome);
  return evento('pointerdown').pipe(
    filter(({ isPrimary, button }) => isPrimary && button === 0),
    switchMap((inicio) => {
      const longe = ({ x, y }: PointerEvent) => Math.hypot(x - inicio.x, y - inicio.y) > TOLERANCIA;
      const fim = merge(evento('pointerup'), evento('pointercancel'), evento('pointermove').pipe(filter(longe)));
      return timer(DURACAO).pipe(
        takeUntil(fim),
        map(() => inicio.target as Element),
      );
    }),
  );
}

/** The finger still has to leave the screen, which would count as a tap. */
function ignorarProximoToque(elemento: HTMLElement): void {
  const ignorar = (evento: Event) => evento.stopPropagation();
  elemento.addEventListener('click', ignorar, { capture: true, once: true });
  elemento.addEventListener('pointerdown', () => elemento.removeEventListener('click', ignorar, true), { once: true });
}
