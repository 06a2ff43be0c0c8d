/*
 * Shows one button per service given and a last one that leads to the full list. A service is
 * opened by `ServicosSemSenhaService`, the list by pushing a page onto the root stack. An empty
 * array still draws the bar with its last button, since only a missing one hides it.
 */
import { Component, inject, input } from '@angular/core';

import { ServicosSemSenhaService } from '@services/conversa/servicos-sem-senha.service';
import { ServicoSemSenha } from '@services/dominio/processamento';
import { Navegador } from '@services/navegacao/navegador';

import { IconeServicoComponent } from './icone-servico.component';

/** The first services that ask for no login, and the way to the others. */
@Component({
  selector: 'zefo-barra-servicos',
  imports: [IconeServicoComponent],
  template: `
    @if (servicosTelaLogin(); as servicos) {
      <nav class="quick-services" aria-label="Serviços sem senha">
        @for (servico of servicos; track servico) {
          <button type="button" (click)="servicosSemSenhaService.abrir(servico)">
            <zefo-icone-servico [icone]="servico.icone" />
            {{ servico.titulo }}
          </button>
        }
        <button type="button" (click)="showBarraServicos()">
          <zefo-icone-servico icone="outroservicos" />
          Serviços
        </button>
      </nav>
    }
  `,
})
export class BarraServicosComponent {
  protected readonly servicosSemSenhaService = inject(ServicosSemSenhaService);
  private readonly navegador = inject(Navegador);

  /** What the bar itself shows; nothing while it is not given. */
  readonly servicosTelaLogin = input<ServicoSemSenha[]>();
  /**
   * Not drawn here, only handed on to the page with the full list.
   */
  readonly servicosSemSenha = input<ServicoSemSenha[]>();

  showBarraServicos(): void {
    // The input is read at the click, so the page gets the list as it stands then.
    void this.navegador.raiz.push('OutrosServicosComponent', { servicosSemSenha: this.servicosSemSenha() });
  }
}
