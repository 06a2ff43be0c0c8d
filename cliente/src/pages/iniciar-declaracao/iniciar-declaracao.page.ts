/*
 * Leads from a choice of beginning to the action that creates the declaration. mostraTelaDetalhes
 * first checks what the choice requires: a delivered declaration for the year before, or a
 * sufficient access level for the pre-filled one. The pre-filled path then consults and stores its
 * data in resultado, and waits for iniciar; the other two act at once. When continuarPrePreenchida
 * is set, podeEntrar asks for consent and ngOnInit starts the consultation without any press. All
 * paths that begin a declaration end in executar.
 */
import { Component, computed, inject, OnInit, signal } from '@angular/core';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronForwardOutline } from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';

import { CabecalhoComponent } from '@components/cabecalho/cabecalho.component';
import { ThrottleClickDirective } from '@components/entrada/throttle-click.directive';
import { SafePipe } from '@pipes/safe.pipe';
import { telaCelular } from '@services/ambiente/tela-celular';
import { DeclaracaoExtrato, StatusPreenchimento } from '@services/declaracao/declaracao-extrato';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { ConsultaPrePreenchida, PrePreenchidaService } from '@services/declaracao/pre-preenchida.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { AcaoFactory } from '@services/fluxo/acao-factory';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { explicarFalha } from '@services/notificacao/explicar-falha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { NivelAcesso, NivelAcessoGov } from '@services/sessao/niveis';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';
import { escaparMarcacao } from '@services/texto/marcacao';

const PRE_PREENCHIDA = TipoAcao.INICIAR_CONTINUAR_PRE_PREENCHIDA;
const ANO_ANTERIOR = TipoAcao.INICIAR_CONTINUAR_DECLARACAO_ANO_ANTERIOR;

const SUBSTITUICAO =
  'Você possui uma declaração em preenchimento e essa declaração será substituída pela declaração pré-preenchida. Nenhuma informação de valor será restaurada. Deseja importar?';

/**
 * Offers all three beginnings of a declaration, and shows what the pre-filled one would bring before it is taken over. With
 * `continuarPrePreenchida` it goes straight to that, to replace what has been filled in.
 */
@Component({
  selector: 'iniciar-declaracao',
  imports: [CabecalhoComponent, IonButton, IonContent, IonIcon, SafePipe, ThrottleClickDirective],
  providers: [PrePreenchidaService],
  templateUrl: './iniciar-declaracao.page.html',
  styles: `
    .column {
      margin-inline: auto;
    }
    button.row .quiet {
      display: block;
    }
    .start-options {
      grid-template-columns: 1fr;
    }
    .botoes {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--q-3);
    }
  `,
})
export class IniciarDeclaracaoPage implements CicloPagina, OnInit {
  private readonly parametros = inject(ParametrosPagina);
  private readonly prePreenchida = inject(PrePreenchidaService);
  private readonly extrato = inject(ExtratoDeclaracoesService);
  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  private readonly acoes = inject(AcaoFactory);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly pilha = inject(Pilha);
  /**
   * The declaration and the session are taken as given: whoever opens this page must pass both.
   */
  protected readonly declaracao = this.parametros.get<DeclaracaoExtrato>('declaracao')!;
  private readonly tokenSessao = this.parametros.get<TokenSessao>('tokenSessao')!;
  private readonly continuarPrePreenchida = this.parametros.get<boolean>('continuarPrePreenchida');

  protected readonly celular = telaCelular();
  protected readonly nome = this.parametros.get<string>('nome');
  protected readonly cpfFormatado = this.parametros.get<string>('cpfFormatado');
  protected readonly isWeb = this.parametros.get<boolean>('isWeb');
  protected readonly nivelAcessoGov = this.parametros.get<NivelAcessoGov>('nivelAcessoGov');

  /**
   * The texts are read once, while the page is being built. texto() uses the field textos, which
   * must therefore stay declared above this one.
   */
  protected readonly opcoes = [
    { codigo: PRE_PREENCHIDA, titulo: 'Declaração pré-preenchida', texto: this.texto('pre-preenchida-inicial') },
    { codigo: ANO_ANTERIOR, titulo: 'Informações do ano-anterior', texto: this.texto('ano-anterior') },
    { codigo: TipoAcao.INICIAR_ZERADA, titulo: 'Declaração em branco', texto: this.texto('em-branco') },
  ];
  /** The choices are gone once the pre-filled declaration has been asked for from outside, or has come. */
  protected readonly ocultaTela = signal(!!this.continuarPrePreenchida);
  /**
   * Undefined until a consultation brings data; its presence also changes the title.
   */
  protected readonly resultado = signal<ConsultaPrePreenchida['dados']>(undefined);
  protected readonly tituloIniciar = computed(
    () => `DECLARAÇÃO ${this.declaracao.exercicio}${this.resultado() ? ' COM A PRÉ-PREENCHIDA' : ''}`,
  );

  readonly voltar = () => void this.pilha.popToRoot();

  constructor() {
    addIcons({ chevronForwardOutline });
  }

  /**
   * Without the flag the page opens unasked. With it, an answer that isn't a yes keeps the page
   * closed, so nothing is replaced without consent.
   */
  async podeEntrar(): Promise<boolean> {
    return (
      !this.continuarPrePreenchida ||
      !!(await this.notificacao.perguntar((sim, nao) => AlertFactory.confirmacao('Atenção!', SUBSTITUICAO, sim, nao)))
    );
  }

  ngOnInit(): void {
    // ocultaTela has been true since construction in this case, so the choices don't appear while
    // the consultation runs.
    if (this.continuarPrePreenchida) {
      void this.consultarPrePreenchida();
    }
  }

  protected texto(secao: string): string {
    // Uses || after trimming, so a text of nothing but spaces also gets the fallback, which ??
    // would let through.
    return this.textos.texto('iniciar-declaracao', secao)?.trim() || 'Mensagem não cadastrada';
  }

  protected mostraTextoNivelAcessoGov(): void {
    // The section name joins level and screen: 'ouro' on a phone gives "selo-ouro-mobile",
    // elsewhere "selo-ouro".
    const secao = `selo-${this.nivelAcessoGov}${this.celular() ? '-mobile' : ''}`;
    this.notificacao.exibirMensagem(this.textos.texto('selos', secao) ?? 'Mensagem não cadastrada', 'AJUDA');
  }

  protected async mostraTelaDetalhes(codigo: TipoAcao): Promise<void> {
    if (codigo !== PRE_PREENCHIDA) {
      // The year before is looked up only for the choice that copies it; a blank declaration goes
      // on without a request. When entregouAnoAnterior says no, it has already told the user why.
      if (codigo !== ANO_ANTERIOR || (await this.entregouAnoAnterior())) {
        this.executar(codigo);
      }
    } else if (
      this.tokenSessao.nivelAcessoGov === NivelAcessoGov.BRONZE ||
      this.tokenSessao.nivelAcesso === NivelAcesso.CODIGO_ACESSO
    ) {
      // Either a bronze level or a session opened by access code stops here, before any
      // consultation, with an explanation instead.
      const texto = this.textos.texto('pre-preenchida', 'texto-informativo-pre-preenchida');
      this.notificacao.exibirMensagem(texto ?? 'Mensagem não cadastrada', 'ATENÇÃO');
    } else {
      await this.consultarPrePreenchida();
    }
  }

  /** Takes over what the summary shows. */
  protected iniciar(): void {
    // Needs no further check, because the summary is there only after a successful consultation.
    this.executar(PRE_PREENCHIDA);
  }

  /**
   * Tells three outcomes apart: data, which replaces the choices with the summary; a reason
   * without data, which ends at the statement; and no result at all, which leaves the page as it
   * was or goes back.
   */
  private async consultarPrePreenchida(): Promise<void> {
    const consulta = await this.prePreenchida.consultar(this.declaracao);
    if (consulta?.dados) {
      this.resultado.set(consulta.dados);
      this.ocultaTela.set(true);
    } else if (consulta) {
      // Waits until the message is dismissed, so the page doesn't change under a reason still
      // being read. The reason is escaped because it is not one of this page's own texts.
      await this.notificacao.exibirMensagem(escaparMarcacao(consulta.motivo), 'ATENÇÃO').onDescartado;
      await this.pilha.setRoot('ExtratoPage');
    } else if (this.ocultaTela()) {
      // With the choices hidden there would be nothing left to press, so the page is left. If they
      // are still on screen, the user stays and can choose again.
      this.voltar();
    }
  }

  /**
   * True only if the year before can serve as a source. Both ways to false have shown a message
   * first, so the caller stays silent.
   */
  private async entregouAnoAnterior(): Promise<boolean> {
    const anterior = this.extrato.obterPorExercicio(this.tokenSessao, this.declaracao.exercicio - 1);
    try {
      // Takes the first answer and ends the subscription. A failed request, or a stream that
      // closes without an answer, rejects and lands in the catch below.
      const { tipo, statusPreenchimento } = await firstValueFrom(anterior.pipe(this.carregando.durante()));
      // Any type other than 'O' passes whatever its status. An original must be past the filling
      // stage, and as this compares by size it relies on the numeric order of StatusPreenchimento.
      if (tipo !== 'O' || statusPreenchimento.codigo > StatusPreenchimento.ORIGINAL_EM_PREENCHIMENTO) {
        return true;
      }
      this.notificacao.exibirMensagem('Não existe declaração transmitida para o ano anterior.', 'ATENÇÃO');
    } catch (falha) {
      // A failed request counts as a no: without knowing of a delivery, the copy isn't started.
      explicarFalha(this.notificacao, falha, 'ATENÇÃO');
    }
    return false;
  }

  /**
   * Not awaited, so callers go on at once and get no result from it.
   */
  private executar(codigo: TipoAcao): void {
    void this.acoes.executar(codigo, this.tokenSessao, this.declaracao);
  }
}
