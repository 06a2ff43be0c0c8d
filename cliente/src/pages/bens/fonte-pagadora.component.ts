import { AfterViewInit, DestroyRef, Directive, inject } from '@angular/core';

import { BlocoBemComponent } from './bloco-bem.component';
import { RendimentosDoBem } from './rendimentos-do-bem.service';

/** Base of the blocks that name the company or person behind an asset, which pays what the asset yields. */
@Directive()
export abstract class FontePagadoraComponent extends BlocoBemComponent implements AfterViewInit {
  private readonly rendimentos = inject(RendimentosDoBem);
  private readonly destruicao = inject(DestroyRef);
  protected abstract readonly nomeNumero: 'cnpj' | 'cpfCnpj';

  /** A number whose name was never found is looked up once more. */
  ngAfterViewInit(): void {
    const { [this.nomeNumero]: numero, nome } = this.form.value;
    if (numero && nome === '') {
      this.campoComponent(this.nomeNumero).consultar();
    }
  }

  /** What the asset has yielded was paid by the number that was confirmed last. */
  protected async conferirFonte(): Promise<void> {
    const fonte = await this.rendimentos.confirmarFonte();
    // The page may have been left behind the question.
    if (fonte && !this.destruicao.destroyed) {
      this.preencherFormulario({ [this.nomeNumero]: fonte.numero, nome: fonte.nome });
      this.campoComponent(this.nomeNumero).aposPreenchimento();
      this.validar();
    }
  }
}
