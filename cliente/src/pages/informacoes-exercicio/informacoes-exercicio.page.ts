import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import {
  barcodeOutline,
  cashOutline,
  checkmarkCircle,
  chevronForwardOutline,
  createOutline,
  documentTextOutline,
  informationCircle,
  printOutline,
  readerOutline,
  receiptOutline,
  shareSocialOutline,
  trashOutline,
  warning,
} from 'ionicons/icons';

import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { RodapeComponent } from '@components/rodape/rodape.component';
import { isPortalIvex, isPortalWeb } from '@services/ambiente/portal';
import { telaCelular } from '@services/ambiente/tela-celular';
import { TipoResultadoImposto } from '@services/declaracao/declaracao';
import { AcaoExtrato, DeclaracaoExtrato, StatusPreenchimento } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { TipoAcao } from '@services/declaracao/tipo-acao';
import { MensagensProcessamento, textoDaSecao } from '@services/dominio/processamento';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { ExtratoHelper } from '@services/extrato/extrato-helper';
import { AppWorkflowService } from '@services/navegacao/app-workflow.service';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';

import { acoesDoExercicio, ICONES_ACOES } from './acoes-exercicio';
import { SECAO_SITUACAO } from './situacoes';

const { NAO_INICIADA, ORIGINAL_EM_PREENCHIMENTO, RETIFICADORA_EM_PREENCHIMENTO, TRANSMITIDA } = StatusPreenchimento;

const COR_IMPOSTO: Record<TipoResultadoImposto, string> = { IAP: 'is-danger', IAR: 'is-success', SSI: 'is-info' };

/** One declaration of the statement: its situation, and what can be done with it. */
@Component({
  selector: 'page-informacoes-exercicio',
  imports: [CabecalhoComponent, IonButton, IonContent, IonIcon, RodapeComponent],
  providers: [ExtratoHelper],
  templateUrl: './informacoes-exercicio.page.html',
  styleUrl: './informacoes-exercicio.page.css',
})
export class InformacoesExercicioPage implements CicloPagina {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly fluxo = inject(AppWorkflowService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly pilha = inject(Pilha);
  protected readonly extratoHelper = inject(ExtratoHelper);
  protected readonly celular = telaCelular();
  protected readonly icones = ICONES_ACOES;
  private primeiroAcesso = true;

  readonly declaracao = signal(inject(ParametrosPagina).get<DeclaracaoExtrato>('declaracao')!);
  private readonly mensagens = toSignal(inject(ProcessamentoSemExercicioRestService).obter<MensagensProcessamento>('mensagens'));

  readonly acoesExercicio = computed(() => acoesDoExercicio(this.declaracao()));
  readonly msgDeclaracao = computed(
    () =>
      textoDaSecao(this.mensagens()?.['declaracao'], SECAO_SITUACAO[this.declaracao().situacaoProcessamento.codigo] ?? '') ||
      'Mensagem não cadastrada para a situação da declacação',
  );
  readonly textoOpcaoTributacao = computed(() => {
    const { tipo, opcaoTributacao } = this.declaracao().declaracaoTransmitida ?? {};
    const especie = tipo === 'O' ? 'Original' : 'Retificadora';
    const regime = opcaoTributacao === 'S' ? 'Desconto Simplificado' : 'Deduções Legais';
    return `Declaração de Ajuste Anual, ${especie}, com regime de ${regime}.`;
  });
  readonly corImposto = computed(() => COR_IMPOSTO[this.declaracao().declaracaoTransmitida!.resultadoImposto.sigla] ?? '');

  private readonly status = computed(() => this.declaracao().statusPreenchimento.codigo);
  private readonly retificadora = computed(() => this.declaracao().tipo === 'R');
  readonly declaracaoTransmitida = computed(() => this.status() === TRANSMITIDA || this.retificadora());
  readonly emPreenchimento = computed(() =>
    this.retificadora()
      ? this.status() === RETIFICADORA_EM_PREENCHIMENTO
      : [NAO_INICIADA, ORIGINAL_EM_PREENCHIMENTO].includes(this.status()),
  );
  readonly exibirExcluir = computed(() => [ORIGINAL_EM_PREENCHIMENTO, RETIFICADORA_EM_PREENCHIMENTO].includes(this.status()));

  constructor() {
    addIcons({
      barcodeOutline,
      cashOutline,
      checkmarkCircle,
      chevronForwardOutline,
      createOutline,
      documentTextOutline,
      informationCircle,
      printOutline,
      readerOutline,
      receiptOutline,
      shareSocialOutline,
      trashOutline,
      warning,
    });
  }

  podeEntrar(): boolean {
    const permitida = this.autenticacao.tokenSessao?.permissions.includes(PermissaoSessao.LISTAR_DECLARACOES);
    return Boolean(permitida && this.declaracao()) && !isPortalIvex() && !isPortalWeb();
  }

  ionViewWillEnter(): void {
    void this.extratoHelper.atualizaBadges();
    if (this.primeiroAcesso) {
      this.primeiroAcesso = false;
    } else {
      this.recarregar();
    }
  }

  /** What was done on the pages above may have changed the declaration. */
  recarregar(): void {
    this.declaracaoService
      .obterDeclaracaoExtratoPorExercicio(this.autenticacao.tokenSessao!, this.declaracao().exercicio)
      .pipe(this.carregando.durante())
      .subscribe({ next: (declaracao) => this.declaracao.set(declaracao), error: () => this.voltar() });
  }

  executarAcao(acao: AcaoExtrato): void {
    const recusa = this.mensagens()?.['retificacao']?.find(({ secao }) => secao === 'texto-sem-permissao');
    void this.fluxo.executarAcaoDoExtratoMobile(acao, this.declaracao(), recusa);
  }

  limparDeclaracao(): void {
    this.executarAcao({ codigo: TipoAcao.LIMPAR, descricao: 'Limpar Declaração', habilitada: true });
  }

  voltar(): void {
    void this.pilha.pop();
  }
}
