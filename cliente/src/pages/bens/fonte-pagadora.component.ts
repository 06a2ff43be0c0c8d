import { AfterViewInit, Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { BlocoBemComponent } from './bloco-bem.component';
import { FontePagadora, RendimentosDoBem } from './rendimentos-do-bem.service';

/** Base of the blocks that name the company or person behind an asset, which pays what the asset yields. */
@Directive()
export abstract class FontePagadoraComponent extends BlocoBemComponent implements AfterViewInit {
  protected abstract readonly nomeNumero: 'cnpj' | 'cpfCnpj';

  constructor() {
    super();
    inject(RendimentosDoBem)
      .fonteMantida.pipe(takeUntilDestroyed())
      .subscribe((fonte) => this.manterFonte(fonte));
  }

  /** A number whose name was never found is looked up once more. */
  ngAfterViewInit(): void {
    const { [this.nomeNumero]: numero, nome } = this.form.value;
    if (numero && nome === '') {
      this.campoComponent(this.nomeNumero).consultar();
    }
  }

  private manterFonte({ numero, nome }: FontePagadora): void {
    this.preencherFormulario({ [this.nomeNumero]: numero, nome });
    this.campoComponent(this.nomeNumero).aposPreenchimento();
    this.validar();
  }
}
