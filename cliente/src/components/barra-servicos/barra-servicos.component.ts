import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

import { ServicosSemSenhaService } from '@services/conversa/servicos-sem-senha.service';
import { ServicoSemSenha } from '@services/dominio/processamento';
import { Navegador } from '@services/navegacao/navegador';

import { iconeServico } from './icone-servico';

/** The first services that ask for no login, and the way to the others. */
@Component({
  selector: 'zefo-barra-servicos',
  imports: [IonIcon],
  template: `
    @if (servicosTelaLogin(); as servicos) {
      <nav class="quick-services" aria-label="Serviços sem senha">
        @for (servico of servicos; track servico) {
          <button type="button" (click)="servicosSemSenhaService.abrir(servico)">
            <ion-icon [icon]="iconeServico(servico.icone)" aria-hidden="true" />
            {{ servico.titulo }}
          </button>
        }
        <button type="button" (click)="showBarraServicos()">
          <ion-icon [icon]="iconeServico('outroservicos')" aria-hidden="true" />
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
  readonly servicosSemSenha = input<ServicoSemSenha[]>();

  protected readonly iconeServico = iconeServico;

  showBarraServicos(): void {
    void this.navegador.raiz.push('OutrosServicosComponent', { servicosSemSenha: this.servicosSemSenha() });
  }
}
