import { Directive, output } from '@angular/core';

const INTERVALO = 1500;

/**
 * A button that acts once, however often it is pressed in a row: its action hangs on `throttleClick`. Whoever has pressed something
 * else meanwhile, as a message that the action failed, means his next press.
 */
@Directive({
  selector: '[appThrottleClick]',
  host: { '(click)': 'aoClicar($event)', '(document:click)': 'esquecer()' },
})
export class ThrottleClickDirective {
  readonly throttleClick = output<Event>();
  private ultimo = -Infinity;

  protected esquecer(): void {
    this.ultimo = -Infinity;
  }

  protected aoClicar(evento: Event): void {
    evento.preventDefault();
    evento.stopPropagation();
    if (evento.timeStamp - this.ultimo >= INTERVALO) {
      this.ultimo = evento.timeStamp;
      this.throttleClick.emit(evento);
    }
  }
}
