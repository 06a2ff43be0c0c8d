import { Component, inject, signal } from '@angular/core';
import { IonButton, IonContent, IonHeader, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { powerOutline } from 'ionicons/icons';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { AppWorkflowService } from '@services/navegacao/app-workflow.service';
import { CicloPagina } from '@services/navegacao/pagina';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { LoginHelper } from '@services/sessao/login-helper';
import { formatarCpf } from '@services/texto/cpf';

/** The taxpayer's home after the login: his declarations of the last years with their situation. */
@Component({
  selector: 'page-extrato',
  imports: [IonButton, IonContent, IonHeader, IonIcon],
  templateUrl: './extrato.page.html',
  styles: `
    .who-bar ion-button {
      margin-inline-start: auto;
    }
  `,
})
export class ExtratoPage implements CicloPagina {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly fluxo = inject(AppWorkflowService);
  private readonly loginHelper = inject(LoginHelper);
  private readonly carregando = inject(LoadingIndicator);

  readonly tokenSessao = signal(this.autenticacao.tokenSessao);
  readonly declaracoesExtrato = signal<DeclaracaoExtrato[]>([]);
  readonly declaracoesError = signal(false);
  readonly formatarCpf = formatarCpf;

  constructor() {
    addIcons({ powerOutline });
  }

  ionViewWillEnter(): void {
    this.tokenSessao.set(this.autenticacao.tokenSessao);
    this.autenticacao.guardarRootPage('ExtratoPage').subscribe({ error: () => undefined });
    this.carregar();
  }

  carregar(): void {
    const sessao = this.tokenSessao();
    if (!sessao) {
      return;
    }
    this.declaracoesError.set(false);
    this.declaracaoService
      .obterDeclaracoesExtrato(sessao)
      .pipe(this.carregando.durante())
      .subscribe({
        next: (declaracoes) => this.declaracoesExtrato.set(declaracoes),
        error: () => this.declaracoesError.set(true),
      });
  }

  selecionarDeclaracao(declaracao: DeclaracaoExtrato): void {
    void this.fluxo.visualizarInformacoes(declaracao);
  }

  /** The phone's back button and the way out. */
  voltar(): void {
    this.loginHelper.voltarParaTelaLoginOuSairDoApp();
  }
}
