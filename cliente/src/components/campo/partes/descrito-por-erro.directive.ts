import { Directive, DoCheck, ElementRef, inject, Input } from '@angular/core';

import type { CampoComponent } from '../campo.component';

/** Tells a screen reader, on the input itself, its name, that a value is wrong, and where it says why it is wrong or locked. */
@Directive({ selector: '[zefoDescritoPorErro]' })
export class DescritoPorErroDirective implements DoCheck {
  @Input({ required: true }) zefoDescritoPorErro!: CampoComponent;
  private readonly elemento: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private descricao = '';

  ngDoCheck(): void {
    const { exibirPendencia, motivo, idErro, idMotivo, idRotulo } = this.zefoDescritoPorErro;
    const descricao = [exibirPendencia && idErro, motivo && idMotivo].filter(Boolean).join(' ');
    const entrada = this.elemento.matches('ion-radio-group') ? this.elemento : this.elemento.querySelector('input, textarea');
    if (!entrada) {
      return;
    }
    if (entrada.matches('textarea:not([aria-labelledby])')) {
      // Ionic names it after all that stands in its box, the buttons too.
      entrada.setAttribute('aria-labelledby', idRotulo);
    }
    if (descricao !== this.descricao) {
      this.descricao = descricao;
      mudar(entrada, 'aria-invalid', exibirPendencia && 'true');
      mudar(entrada, 'aria-describedby', descricao);
    }
  }
}

function mudar(elemento: Element, atributo: string, valor: string | false): void {
  if (valor) {
    elemento.setAttribute(atributo, valor);
  } else {
    elemento.removeAttribute(atributo);
  }
}
