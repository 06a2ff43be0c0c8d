import { Directive, DoCheck, ElementRef, inject, Input } from '@angular/core';

import type { CampoComponent } from '../campo.component';

/** Tells a screen reader, on the input itself, that a value is wrong and where it says why. */
@Directive({ selector: '[zefoDescritoPorErro]' })
export class DescritoPorErroDirective implements DoCheck {
  @Input({ required: true }) zefoDescritoPorErro!: CampoComponent;
  private readonly elemento: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private errado = false;

  ngDoCheck(): void {
    const { exibirPendencia, idErro } = this.zefoDescritoPorErro;
    const entrada = this.elemento.matches('ion-radio-group') ? this.elemento : this.elemento.querySelector('input, textarea');
    if (!entrada || exibirPendencia === this.errado) {
      return;
    }
    this.errado = exibirPendencia;
    if (exibirPendencia) {
      entrada.setAttribute('aria-invalid', 'true');
      entrada.setAttribute('aria-describedby', idErro);
    } else {
      entrada.removeAttribute('aria-invalid');
      entrada.removeAttribute('aria-describedby');
    }
  }
}
