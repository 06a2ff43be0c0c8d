import { Directive, DoCheck, ElementRef, inject, Input, OnInit } from '@angular/core';

import type { CampoComponent } from '../campo.component';

/**
 * Says on the input itself what the field is: to a screen reader its name, its keys, and what is wrong with it or why it is closed; to
 * Tab whether to stop there. At once, not when Ionic draws the next time: the key after a number's last digit may be Tab.
 */
@Directive({ selector: '[zefoEstado]' })
export class EstadoDaEntradaDirective implements OnInit, DoCheck {
  @Input({ required: true }) zefoEstado!: CampoComponent;
  private readonly elemento = inject<ElementRef<HTMLElement & Partial<HTMLIonInputElement>>>(ElementRef).nativeElement;
  private readonly ditos = new Map<string, string>();

  constructor() {
    this.elemento.addEventListener('click', (evento) => this.pressionar(evento), { capture: true });
  }

  /** The input comes with Ionic's first drawing, after which nothing else may change. */
  ngOnInit(): void {
    void this.elemento.getInputElement?.().then(() => this.ngDoCheck());
  }

  ngDoCheck(): void {
    const { exibirPendencia, fechado, motivo, idErro, idMotivo, idRotulo, soLeitura, teclas } = this.zefoEstado;
    const grupo = this.elemento.matches('ion-radio-group');
    const entrada = grupo ? this.elemento : this.elemento.querySelector('input, textarea');
    if (entrada) {
      this.dizer(entrada, 'aria-invalid', exibirPendencia && 'true');
      this.dizer(entrada, 'aria-describedby', [exibirPendencia && idErro, motivo && idMotivo].filter(Boolean).join(' '));
      this.dizer(entrada, 'aria-keyshortcuts', teclas);
      this.dizer(entrada, 'aria-disabled', fechado && 'true');
      // From where the cursor can't come by Tab it doesn't go on by Tab either, but begins anew at the page's first field.
      this.dizer(entrada, 'tabindex', fechado && !grupo && entrada !== document.activeElement && '-1');
      // What opens something when it is pressed has a role, and is never typed into.
      if (entrada.matches('input:not([role])')) {
        (entrada as HTMLInputElement).readOnly = soLeitura;
      }
      // Ionic names it after all that stands in its box, the buttons too.
      this.dizer(entrada, 'aria-labelledby', entrada.matches('textarea, .escolha input') && idRotulo);
    }
  }

  /**
   * Name, edge and arrow lie in a label, which would give the keyboard to the field: Safari does so once its list is there. It is the field
   * itself that has been pressed.
   */
  private pressionar(evento: Event): void {
    const alvo = evento.target as Element;
    const abre = this.elemento.querySelector('input[aria-haspopup], textarea[aria-haspopup]');
    if (abre && ![abre, this.elemento].includes(alvo) && !alvo.closest('ion-button, button')) {
      evento.preventDefault();
      evento.stopPropagation();
      this.elemento.click();
    }
  }

  private dizer(entrada: Element, atributo: string, valor: string | false): void {
    if ((this.ditos.get(atributo) ?? '') === (valor || '')) {
      return;
    }
    this.ditos.set(atributo, valor || '');
    if (valor) {
      entrada.setAttribute(atributo, valor);
    } else {
      entrada.removeAttribute(atributo);
    }
  }
}
