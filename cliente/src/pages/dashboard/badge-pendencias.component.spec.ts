/*
 * Tests the badge through its spoken label, with two subjects in place of the services: one
 * switches the counter, the other brings the number.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';

import { DashboardService } from '@services/fluxo/dashboard.service';
import { NotificadorErrosValidacaoService } from '@services/validacao/notificador-erros-validacao.service';

import { BadgePendenciasComponent } from './badge-pendencias.component';

it('counts the pendências of the declaration, and stands still while a record is being typed', () => {
  const contador = new BehaviorSubject(true);
  const sumario = new BehaviorSubject({ pendencias: 0 });
  TestBed.configureTestingModule({
    providers: [
      { provide: DashboardService, useValue: { statusContadorPendencias: () => contador } },
      { provide: NotificadorErrosValidacaoService, useValue: { escutarSumario: () => sumario } },
    ],
  });
  const fixture = TestBed.createComponent(BadgePendenciasComponent);
  const ver = (pendencias: number, ligado = true) => {
    // The switch goes first: the number that comes with `false` then finds the badge no longer
    // listening.
    contador.next(ligado);
    sumario.next({ pendencias });
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).querySelector('button')!.getAttribute('aria-label');
  };
  // The 5 arrives while the counter is off, so the label still says 1. Switching on again replays
  // that 5, but the 2 follows before the view is checked.
  expect([ver(0), ver(1), ver(5, false), ver(2)]).toEqual(['Nenhuma pendência', '1 pendência', '1 pendência', '2 pendências']);
});
