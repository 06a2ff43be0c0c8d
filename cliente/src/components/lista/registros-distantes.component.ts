import { ChangeDetectionStrategy, Component, computed, DestroyRef, ElementRef, inject, input, output } from '@angular/core';

import { Registro } from '@services/declaracao/declaracao';
import { LinhaRegistro } from '@services/formulario/linha-registro';

/**
 * Keeps the place of records that are not drawn yet: a line of plain text for each, which the browser's search and screen readers
 * find. It reaches beyond its place, to be near the screen before it shows.
 */
@Component({
  selector: 'zefo-registros-distantes',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '{{ texto() }}',
  styles: `
    :host {
      /* A box, so that its text is laid out only near the screen; not a block, whose margins would become one with the next. */
      display: inline-block;
      vertical-align: top;
      box-sizing: content-box;
      width: calc(100% - 2 * var(--q-5));
      margin-block: -50vh;
      padding: 50vh var(--q-5);
      overflow: hidden;
      white-space: pre;
      line-height: 96px;
      pointer-events: none;
      content-visibility: auto;
    }
  `,
  host: { '[style.height.px]': 'itens().length * 96' },
})
export class RegistrosDistantesComponent {
  readonly itens = input.required<Registro[]>();
  readonly descrever = input.required<(item: Registro) => LinhaRegistro>();
  readonly comTexto = input.required<boolean>();
  readonly aproximar = output<void>();

  protected readonly texto = computed(() => (this.comTexto() ? this.itens().map(this.emUmaLinha).join('\n') : ''));

  constructor() {
    const observador = new IntersectionObserver((vistas) => {
      if (vistas.some(({ isIntersecting }) => isIntersecting)) {
        this.aproximar.emit();
      }
    });
    observador.observe(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => observador.disconnect());
  }

  private readonly emUmaLinha = (item: Registro): string => {
    const { titulo, linhas, valores } = this.descrever()(item);
    return [titulo, ...linhas, ...valores.map(({ valor }) => valor)].filter(Boolean).join(' ');
  };
}
