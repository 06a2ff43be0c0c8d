/*
 * Takes a declaration file from the taxpayer, checks its size and name, and hands its content to a
 * callback that came as a page parameter. The operation, also a parameter, settles the accepted
 * year and the texts once, at construction. Meanwhile the page asks the server whether it can go
 * on without a file and keeps the answer in semArquivo. That request and the choice of a file do
 * not wait for each other.
 */
import { Component, inject, OnInit, signal } from '@angular/core';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { alertCircle, closeOutline, documentTextOutline } from 'ionicons/icons';
import { firstValueFrom, from } from 'rxjs';

import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { abertoPorPortal } from '@services/ambiente/portal';
import { telaCelular } from '@services/ambiente/tela-celular';
import { DeclaracaoRestService } from '@services/declaracao/declaracao-rest.service';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { NivelAcesso } from '@services/sessao/niveis';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { lerArquivo, TAMANHO_MAXIMO, validarNomeArquivo } from './arquivo-declaracao';

const { RETIFICAR, INICIAR_CONTINUAR_DECLARACAO_ANO_ANTERIOR } = TipoAcao;

const ARQUIVO_GRANDE = `O arquivo tem mais de ${TAMANHO_MAXIMO} MB: é grande demais para ser uma declaração.`;

/** Whether the declaration can be amended without a file, and if so with which limits. */
type SemArquivo = 'entregue daqui' | 'em malha' | undefined;

/** The taxpayer chooses his declaration file; the action that opened the page goes on with it. */
@Component({
  selector: 'page-enviar-arquivo',
  imports: [CabecalhoComponent, IonButton, IonContent, IonIcon],
  templateUrl: './enviar-arquivo.page.html',
  styleUrl: './enviar-arquivo.page.css',
})
export class EnviarArquivoPage implements CicloPagina, OnInit {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly rest = inject(DeclaracaoRestService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly fluxo = inject(AppWorkflowService);
  private readonly pilha = inject(Pilha);
  private readonly parametros = inject(ParametrosPagina);
  private readonly cpf = this.parametros.get<string>('cpf')!;
  private readonly exercicio = this.parametros.get<number>('exercicio')!;
  private readonly operacao = this.parametros.get<TipoAcao>('operacao')!;
  private readonly callbackValidarAutorizacao = this.parametros.get<(arquivo?: string) => void>('callbackValidarAutorizacao')!;

  protected readonly noPortal = abertoPorPortal();
  protected readonly celular = telaCelular();
  /**
   * This field and the three below are computed in order from the parameters above, so they have
   * to stay after them.
   */
  readonly isRetificacao = this.operacao === RETIFICAR;
  readonly titulo = this.isRetificacao ? 'Retificar declaração' : 'Iniciar declaração';
  /**
   * An amendment takes a file of the same exercise, a start one of the year before: for 2023 that
   * is 2023 or 2022.
   */
  readonly exercicioPermitido = this.isRetificacao ? this.exercicio : this.exercicio - 1;
  readonly mensagemArquivoInvalido = `Arquivo não é uma declaração de ${this.exercicioPermitido} para o CPF ${this.cpf}.`;

  readonly arquivo = signal<{ nome: string; conteudo: string } | undefined>(undefined);
  readonly erroArquivo = signal('');
  readonly semArquivo = signal<SemArquivo>(undefined);

  constructor() {
    addIcons({ alertCircle, closeOutline, documentTextOutline });
  }

  podeEntrar(): boolean {
    return [RETIFICAR, INICIAR_CONTINUAR_DECLARACAO_ANO_ANTERIOR].includes(this.operacao);
  }

  /**
   * The answer comes later, so semArquivo stays undefined until then, and also when a request
   * fails.
   */
  ngOnInit(): void {
    from(this.oQueHaSemArquivo())
      .pipe(this.carregando.durante())
      .subscribe({
        next: (motivo) => this.semArquivo.set(motivo),
        // The way with a file stays open.
        error: () => undefined,
      });
  }

  async selecionouArquivo(campo: HTMLInputElement): Promise<void> {
    // The file is taken before the field is cleared, as clearing it also empties its list of
    // files.
    const arquivo = campo.files?.[0];
    // Otherwise choosing the same file again would be no change.
    campo.value = '';
    // A dialog closed without a choice leaves the earlier file and message as they were.
    if (!arquivo) {
      return;
    }
    // The earlier file goes first, so that a rejected or unreadable one does not leave it standing
    // as the choice.
    this.arquivo.set(undefined);
    // The limit is 10 × 1024 × 1024 = 10485760 bytes; a file of exactly that size still passes.
    const grande = arquivo.size > TAMANHO_MAXIMO * 1024 * 1024;
    // Size and name are enough to decide here, so a file that is too large or empty is never read
    // into memory.
    const valido = !grande && arquivo.size > 0 && validarNomeArquivo(arquivo.name, this.cpf, this.exercicioPermitido);
    this.erroArquivo.set(valido ? '' : grande ? ARQUIVO_GRANDE : this.mensagemArquivoInvalido);
    if (valido) {
      try {
        this.arquivo.set({ nome: arquivo.name, conteudo: await lerArquivo(arquivo) });
      } catch {
        // Moved, deleted or locked since it was chosen.
        this.erroArquivo.set('Não foi possível ler o arquivo. Selecione-o novamente.');
      }
    }
  }

  limparSelecao(): void {
    this.arquivo.set(undefined);
  }

  /** Without a file it goes on from the last delivery, whatever file has been chosen. */
  iniciarDeclaracao(conteudo?: string): void {
    this.callbackValidarAutorizacao(conteudo);
  }

  voltar(): void {
    void (this.noPortal ? this.fluxo.sairDoPortal() : this.pilha.pop());
  }

  /**
   * The delivery token is tried first and its answer wins: the second question is asked only where
   * there is no token or the server does not accept it.
   */
  private async oQueHaSemArquivo(): Promise<SemArquivo> {
    const { cpf, exercicio } = this;
    const token = await this.autenticacao.getTokenTransmissao(cpf, exercicio);
    if (token && (await firstValueFrom(this.rest.tokenTransmissaoEhValido(cpf, exercicio, token)))) {
      return 'entregue daqui';
    }
    const comCodigo = this.autenticacao.tokenSessao?.nivelAcesso === NivelAcesso.CODIGO_ACESSO;
    // The conditions run from left to right, so the server is asked only for an amendment in a
    // session opened with an access code. A start ends here as undefined.
    const emMalha = this.isRetificacao && comCodigo && (await firstValueFrom(this.rest.estaEmMalha(cpf, exercicio)));
    return emMalha ? 'em malha' : undefined;
  }
}
