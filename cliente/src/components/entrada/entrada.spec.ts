/*
 * Checks two helpers for presses with real DOM events: the watch that reports when the user moves
 * on from an element, and the button that swallows quick repeats.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ClickOutside } from './click-outside';
import { ThrottleClickDirective } from './throttle-click.directive';

describe('ClickOutside', () => {
  it('tells of a press elsewhere and of Escape, not of a press inside, and falls silent when cleared', () => {
    document.body.innerHTML = '<div id="campo"><input></div><button></button>';
    const [campo, dentro, fora] = ['#campo', 'input', 'button'].map((s) => document.querySelector<HTMLElement>(s)!);
    const vigia = TestBed.inject(ClickOutside);
    const avisos: string[] = [];
    // The back button passes no event, so it would be noted as 'voltar'.
    vigia.listen(campo, (evento) => avisos.push(evento?.type ?? 'voltar'));
    dentro.click();
    expect(avisos).toEqual([]);
    fora.click();
    // Escape counts twice although pressed inside: once on the element itself, and once on the
    // body, which it reaches by bubbling.
    dentro.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    expect(avisos).toEqual(['click', 'keydown', 'keydown']);
    vigia.clearEvents();
    fora.click();
    expect(avisos.length).toBe(3);
  });
});

describe('appThrottleClick', () => {
  @Component({
    imports: [ThrottleClickDirective],
    template: `<button appThrottleClick (throttleClick)="vezes = vezes + 1">Entrar</button>`,
  })
  class Tela {
    vezes = 0;
  }

  it('lets a double press through once, and a press after another elsewhere', () => {
    const fixture = TestBed.createComponent(Tela);
    fixture.detectChanges();
    const pressionar = (timeStamp: number) => {
      const clique = new MouseEvent('click');
      // timeStamp is read-only on an event, so an own property covers it.
      Object.defineProperty(clique, 'timeStamp', { value: timeStamp });
      fixture.nativeElement.querySelector('button').dispatchEvent(clique);
    };
    // The press at 100 passes. Those at 400 and 1500 come less than 1500 after it, 1700 passes,
    // and 1900 is too close to that one.
    [100, 400, 1500, 1700, 1900].forEach(pressionar);
    expect(fixture.componentInstance.vezes).toBe(2);
    // This press reaches the document and resets the interval, so 2000 passes only 300 after 1700.
    document.body.click();
    pressionar(2000);
    expect(fixture.componentInstance.vezes).toBe(3);
  });
});
