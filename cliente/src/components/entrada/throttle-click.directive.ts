import { Directive, output } from '@angular/core';

const INTERVALO = 1500;

/** A button that acts once, however often it is pressed in a row: its action hangs on `throttleClick`. */
@Directive({ selector: '[appThrottleClick]', host: { '(click)': 'aoClicar($event)' } })
export class ThrottleClickDirective {
  readonly throttleClick = output<Event>();
  private ultimo = -Infinity;

  protected aoClicar(evento: Event): void {
    evento.preventDefault();
    evento.stopPropagation();
    if (evento.timeStamp - this.ultimo >= INTERVALO) {
      this.ultimo = evento.timeStamp;
      this.throttleClick.emit(evento);
    }
  }
}
