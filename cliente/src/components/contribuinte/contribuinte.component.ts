import { Component, inject, input } from '@angular/core';

import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { formatarCpf } from '@services/texto/cpf';

/** Says whose declaration a page outside of it is about, and of which exercise where nothing else does. */
@Component({
  selector: 'zefo-contribuinte',
  template: `
    <p>{{ sessao?.nome }}</p>
    <p class="quiet">CPF {{ cpf }}{{ exercicio() ? ', ZEFO ' + exercicio() : '' }}</p>
  `,
  host: { '[attr.data-exercicio]': 'exercicio()' },
  styles: `
    :host {
      display: block;
    }
  `,
})
export class ContribuinteComponent {
  protected readonly sessao = inject(AutenticacaoService).tokenSessao;
  protected readonly cpf = formatarCpf(this.sessao?.sub ?? '');
  readonly exercicio = input<number>();
}
