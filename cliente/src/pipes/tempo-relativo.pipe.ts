/*
 * Turns a moment into a phrase and refreshes it by one timer. Each call of `transform` replaces
 * the timer with one whose delay grows with the age; when it fires, it marks the view, and the
 * next check calls `transform` again. Destroying the pipe ends the cycle.
 */
import { ChangeDetectorRef, inject, NgZone, OnDestroy, Pipe, PipeTransform } from '@angular/core';

const SEGUNDOS = { minuto: 60, hora: 3600, dia: 86_400 };

/** "há 5 minutos", kept up to date while it is on the screen. */
@Pipe({ name: 'tempoRelativo', pure: false })
export class TempoRelativoPipe implements PipeTransform, OnDestroy {
  private readonly vista = inject(ChangeDetectorRef);
  private readonly zona = inject(NgZone);
  private relogio?: ReturnType<typeof setTimeout>;

  transform(quando: Date | string | number): string {
    const segundos = Math.round(Math.abs(Date.now() - new Date(quando).getTime()) / 1000);
    // Not being pure, the pipe runs at every check of its view; without this, timers would pile
    // up.
    this.ngOnDestroy();
    // Inside the zone, a timer always pending would keep the application from becoming stable.
    this.zona.runOutsideAngular(() => {
      this.relogio = setTimeout(() => this.vista.markForCheck(), espera(segundos) * 1000);
    });
    return descrever(segundos);
  }

  ngOnDestroy(): void {
    clearTimeout(this.relogio);
  }
}

/** Time until the text may change. */
function espera(segundos: number): number {
  if (segundos < SEGUNDOS.minuto) {
    return 2;
  }
  if (segundos < SEGUNDOS.hora) {
    return 30;
  }
  return segundos < SEGUNDOS.dia ? 300 : 3600;
}

function descrever(segundos: number): string {
  const minutos = Math.round(segundos / 60);
  if (segundos <= 45) {
    return 'há poucos segundos';
  }
  if (segundos <= 90) {
    return 'há 1 minuto';
  }
  if (minutos <= 45) {
    return `há ${minutos} minutos`;
  }
  return minutos <= 90 ? 'há 1 hora' : 'há mais de 1 hora';
}
