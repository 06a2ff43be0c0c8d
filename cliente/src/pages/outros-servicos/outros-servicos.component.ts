/*
 * Shows the services that remain after the first two, each as a button that opens it through
 * ServicosSemSenhaService. The list comes from the page's parameters if the opener passed one, and
 * is otherwise built from the messages. With five services the last three appear; with two or
 * fewer the card has just its heading.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { IconeServicoComponent } from '@components/barra-servicos/icone-servico.component';
import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { ServicosSemSenhaService } from '@services/conversa/servicos-sem-senha.service';
import { ServicoSemSenha } from '@services/dominio/processamento';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { ParametrosPagina } from '@services/navegacao/pagina';

/** The services without login that the login page has no room for. */
@Component({
  selector: 'zefo-outros-servicos',
  imports: [CabecalhoComponent, IconeServicoComponent, IonContent],
  template: `
    <zefo-cabecalho titulo="Quadrante" />
    <ion-content>
      <div class="card column">
        <h2>Serviços sem Senha</h2>
        @for (servico of servicosSemSenha(); track servico) {
          <button type="button" class="row" (click)="servicosSemSenhaService.abrir(servico)">
            <zefo-icone-servico [icone]="servico.icone" />
            <span class="grow">
              {{ servico.titulo }}
              <span class="quiet">{{ servico.subtitulo }}</span>
            </span>
          </button>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .quiet {
      display: block;
    }
  `,
})
export class OutrosServicosComponent {
  protected readonly servicosSemSenhaService = inject(ServicosSemSenhaService);
  /**
   * Called inside the computed, and just when no list was passed in.
   */
  private readonly mensagens = inject(ProcessamentoSemExercicioRestService).mensagens;
  /**
   * Read once on creation. An empty array counts as a list, since `??` falls back for null or
   * undefined alone. The order matters, because the first two are cut off by position.
   */
  private readonly todos = inject(ParametrosPagina).get<ServicoSemSenha[]>('servicosSemSenha');
  /** The first two stand on the login page. */
  readonly servicosSemSenha = computed(() => (this.todos ?? this.servicosSemSenhaService.listar(this.mensagens())).slice(2));
}
