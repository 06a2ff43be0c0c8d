/*
 * Shows the result of a delivery: the receipt, what to expect next and what is left to pay. At the
 * start the rows are filled first, then the explaining text, then the notes on payment, with waits
 * in between, so the box fills bit by bit. All of it rests on the answer to the delivery and on
 * the declaration held since the component was created. The same rows are drawn again when the
 * receipt is shared as a picture. Asking for a rating is independent of this and opens another
 * window.
 */
import { Component, inject, Input, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { alertCircle, barcodeOutline, checkmarkCircle, createOutline } from 'ionicons/icons';
import { catchError, EMPTY, filter, firstValueFrom } from 'rxjs';

import { Caixas } from '@components/button-trigger/caixas';
import { Plataforma } from '@services/ambiente/plataforma';
import { abertoPorPortal } from '@services/ambiente/portal';
import { Relogio } from '@services/ambiente/relogio';
import { emPreenchimento, momentoDaEntrega } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoRestService } from '@services/declaracao/declaracao-rest.service';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { diaDaEntrega, RetornoTransmissao } from '@services/declaracao/transmissao';
import { CompartilharArquivoService } from '@services/dispositivo/compartilhar-arquivo.service';
import { base64ParaBytes } from '@services/dispositivo/conteudo-arquivo';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { aPagar } from '@services/informacoes-bancarias/a-pagar';
import { APagar, DARF_SEM_PROVA } from '@services/informacoes-bancarias/circunstancias';
import { prazosConhecidos } from '@services/informacoes-bancarias/prazos';
import { BrowserUtils } from '@services/navegador/browser-utils';
import { WindowOpennerService } from '@services/navegador/window-openner.service';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { LoggerFactory } from '@services/registro/logger-factory';
import { textoFalha } from '@services/rest/texto-falha';
import { resultadoDaOpcao } from '@services/resumo/imposto-cobrado';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { NivelAcesso } from '@services/sessao/niveis';
import { lerDinheiro } from '@services/texto/dinheiro';
import { escaparMarcacao } from '@services/texto/marcacao';

import { desenharRecibo } from './desenhar-recibo';

/**
 * The texts from here to EM_OUTRO_SITE are for `explicar`, which returns one of them, save for the
 * two pieces of advice, NO_NAVEGADOR and NO_APLICATIVO, which go into `conselho`, and the two on
 * the DARF, which tell where to find it.
 */
const NORMAL = 'Após alguns minutos você poderá visualizar a declaração transmitida e seu recibo de entrega.';
/** Some browsers no longer tell that a window is private. */
const NO_NAVEGADOR =
  'Salve o que precisar guardar: em outro aparelho ou navegador, ou se esta janela for anônima, só uma conta Selon de nível prata ou ouro abre os documentos desta entrega.';
const NO_APLICATIVO = 'Em outro aparelho, só uma conta Selon de nível prata ou ouro abre os documentos desta entrega.';
const PRIVADA =
  'A transmissão foi realizada no modo de navegação anônima ou privada: imprima ou baixe agora a declaração, o recibo e o DARF. Depois que esta janela for fechada, só uma conta Selon de nível prata ou ouro abre os documentos desta entrega.';
const SEM_RECIBO =
  'O número do recibo não chegou a este aparelho. Para guardá-lo, abra "Imprimir recibo" nos serviços do exercício.';
const SEM_RECIBO_NO_PORTAL = 'O número do recibo não chegou a este aparelho. Para guardá-lo, abra o recibo pelo portal.';
const SEM_RECIBO_NEM_PROVA =
  'O número do recibo não chegou a este aparelho. Para vê-lo, entre com uma conta Selon de nível prata ou ouro.';
const SEM_DECLARACAO =
  'Após alguns minutos você poderá visualizar seu recibo de entrega. Para ver também a declaração transmitida, entre com uma conta Selon de nível prata ou ouro.';
const DARF = 'O DARF está em "Imprimir DARF", nos serviços do exercício.';
const DARF_NO_PORTAL = 'Abra o DARF pelo portal.';
const SEM_TOKEN =
  'Este aparelho não conseguiu guardar a prova da entrega. Anote o número do recibo: depois, só uma conta de nível prata ou ouro verá a declaração entregue.';
const EM_OUTRO_SITE =
  'Anote o número do recibo e imprima a declaração agora, pelo portal. Depois que o navegador for fechado, talvez só uma conta de nível prata ou ouro veja a declaração entregue.';

/**
 * Stands alone in place of the payment notes, which would be reckoned from a result that was not
 * delivered.
 */
const OUTRA =
  'A declaração entregue tem outro resultado que a desta tela. Outro dispositivo pode tê-la alterado: veja nela o que há a pagar ou a restituir.';

/**
 * Comes before the payment notes and does not replace them.
 */
const MUDOU_DEPOIS =
  'O que você mudou em "Entregar" depois do primeiro envio não foi entregue. Se ainda quiser a mudança, retifique a declaração.';

const CANAL_AVALIACAO = 1;
const CANAL_PRESTACAO = { aplicativo: 1, navegador: 8 };

const log = LoggerFactory('TransmitidaSucessoComponent');

/** The receipt of a declaration that has just been delivered. */
@Component({
  selector: 'zefo-transmitida-sucesso',
  imports: [IonButton, IonIcon],
  templateUrl: './transmitida-sucesso.component.html',
})
export class TransmitidaSucessoComponent implements OnInit {
  /**
   * Not set yet while the constructor runs, so everything that depends on it waits for ngOnInit.
   */
  @Input({ required: true }) retorno!: RetornoTransmissao;
  private readonly janela = inject(Caixas).modal;
  private readonly rest = inject(DeclaracaoRestService);
  private readonly plataforma = inject(Plataforma);
  private readonly janelas = inject(WindowOpennerService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly extrato = inject(ExtratoDeclaracoesService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly textos = inject(ProcessamentoComExercicioRestService);
  private readonly relogio = inject(Relogio);
  private readonly share = inject(CompartilharArquivoService);

  /** The declaration closes below this box; another one may be opened while it is read. */
  private readonly declaracao = inject(DeclaracaoService).declaracaoCorrente!;
  private readonly cpf = this.declaracao.cpf;
  protected readonly exercicio = this.declaracao.exercicio;
  private readonly restrita = inject(DashboardService).ocultaFichaBens();
  protected readonly celular = this.plataforma.is('mobile');
  protected textoEntrega = '';
  protected aPagar: APagar[] = [];
  protected ondePagar = '';
  /**
   * Stays false until the session has answered, and also when another result was delivered,
   * because ngOnInit then stops before asking.
   */
  protected comPapeis = false;
  /** Comes after what costs money. */
  protected conselho = '';
  /**
   * Shown in the box and drawn into the shared picture, so a row added here appears in both.
   */
  protected linhas: { nome: string; valor: string }[] = [];
  /** Next year's declaration: it was begun, or even delivered, with what was known of this year then. */
  protected readonly seguinte = toSignal(
    (this.exercicio < this.relogio.hoje().getFullYear()
      ? this.extrato.obterPorExercicio(this.autenticacao.tokenSessao!, this.exercicio + 1, { conferida: true })
      : EMPTY
    ).pipe(
      filter((outra) => emPreenchimento(outra) || momentoDaEntrega(outra) !== undefined),
      catchError(() => EMPTY),
    ),
  );
  /**
   * Puts the imported function within reach of the template, which sees only members of the class.
   */
  protected readonly emPreenchimento = emPreenchimento;
  /**
   * Goes up when a rating is asked for and comes down only if that fails; after a success it stays
   * up as long as this box exists.
   */
  bloqueiaAvaliar = false;

  constructor() {
    addIcons({ alertCircle, barcodeOutline, checkmarkCircle, createOutline });
  }

  async ngOnInit(): Promise<void> {
    const { recibo, dataHoraTransmissao } = this.retorno;
    // Set before the first wait, so the receipt need not wait for the texts and deadlines. Without
    // a receipt number its row is left out and not shown empty.
    this.linhas = [
      { nome: 'CPF:', valor: this.cpf },
      ...(recibo ? [{ nome: 'Recibo:', valor: recibo }] : []),
      { nome: 'Entrega:', valor: dataHoraTransmissao },
    ];
    // Comes before the comparison below, so that the text is there even when ngOnInit stops early.
    this.textoEntrega = await this.explicar();
    // The notes would be worked out from the declaration in memory, whose result is not the
    // delivered one. `ondePagar` and `comPapeis` keep their initial values in this case.
    if (this.entregueOutra) {
      this.aPagar = [{ texto: OUTRA, atrasado: true, comDarf: false }];
      return;
    }
    const prazos = await prazosConhecidos(this.exercicio, this.textos);
    const onde = abertoPorPortal() ? DARF_NO_PORTAL : DARF;
    this.comPapeis = await this.autenticacao.abrePapeis(this.exercicio);
    // Whether the papers can be opened at all weighs more than the place: without that, the
    // portal's text is not used even inside a portal.
    this.ondePagar = this.comPapeis ? onde : DARF_SEM_PROVA;
    const notas = aPagar(this.declaracao, this.declaracao.informacoesBancarias ?? {}, {
      prazos,
      // On the last evening the answer may come after midnight.
      hoje: diaDaEntrega(this.retorno) ?? this.relogio.hoje(),
      // Without the proof a weak account opens no more than an access code does.
      nivelAcesso: this.comPapeis ? this.autenticacao.tokenSessao?.nivelAcesso : NivelAcesso.CODIGO_ACESSO,
      retificada: this.retorno.retificada,
      entregue: true,
    });
    const mudanca = { texto: MUDOU_DEPOIS, atrasado: true, comDarf: false };
    // The warning leads the list: with two notes on payment and a later change, three entries
    // show, the change first.
    this.aPagar = this.retorno.mudouDepois ? [mudanca, ...notas] : notas;
  }

  /**
   * True when the amount delivered differs from the one on this screen. With `quotas` set the tax
   * to pay is compared, otherwise the refund. If the answer brings no delivered declaration there
   * is nothing to compare, and the result counts as the same.
   */
  private get entregueOutra(): boolean {
    const resultado = resultadoDaOpcao(this.declaracao);
    const valor = this.declaracao.informacoesBancarias?.quotas ? resultado?.impostoPagar : resultado?.impostoRestituir;
    const entregue = this.retorno.entregue?.declaracaoTransmitida;
    // Both are read as money first, so that amounts are compared and not the way they are written.
    return entregue !== undefined && !lerDinheiro(entregue.valor).eq(lerDinheiro(valor));
  }

  /**
   * The first case that fits wins, so the order matters. A missing receipt number comes first,
   * because SEM_TOKEN and EM_OUTRO_SITE ask the user to write that number down. Only the last case
   * also sets `conselho`; in the others it stays empty, as their text already says what to do or
   * no advice is needed.
   */
  private async explicar(): Promise<string> {
    if (!this.retorno.recibo) {
      const onde = abertoPorPortal() ? SEM_RECIBO_NO_PORTAL : SEM_RECIBO;
      // Being sent to open the receipt helps only those who can open the papers; the others are
      // told which account they need.
      return (await this.autenticacao.abrePapeis(this.exercicio)) ? onde : SEM_RECIBO_NEM_PROVA;
    }
    if (this.autenticacao.tokenSessao?.nivelAcesso === NivelAcesso.CERTIFICADO) {
      // Needs no proof of this device.
      return NORMAL;
    }
    // Only an explicit false counts as a failure. If the answer says nothing about the proof, the
    // checks go on.
    if (this.retorno.tokenGravado === false) {
      return SEM_TOKEN;
    }
    // Asked before the check for another site, so a private window gets its own text even when
    // both are true.
    if (await BrowserUtils.isPrivateMode()) {
      return PRIVADA;
    }
    if (BrowserUtils.emOutroSite()) {
      return EM_OUTRO_SITE;
    }
    // Some browsers forget by themselves, after a week without a visit.
    this.conselho = this.plataforma.is('nativo') ? NO_APLICATIVO : NO_NAVEGADOR;
    // Where the assets form is hidden, the text promises the receipt alone and names the account
    // that also shows the declaration.
    return this.restrita ? SEM_DECLARACAO : NORMAL;
  }

  async avaliar(): Promise<void> {
    // Raised before the request goes out, so that it already holds while the answer is awaited.
    this.bloqueiaAvaliar = true;
    // The service gets an empty text when no receipt number arrived.
    const { recibo = '' } = this.retorno;
    const canal = this.plataforma.is('nativo') ? CANAL_PRESTACAO.aplicativo : CANAL_PRESTACAO.navegador;
    const pedido = this.rest
      .avaliarAplicacao(this.cpf.replace(/\D/g, ''), this.exercicio, recibo, CANAL_AVALIACAO, canal)
      .pipe(this.carregando.durante());
    try {
      // If the request ends without a value, firstValueFrom rejects, so that case lands in the
      // catch below like any other failure.
      this.janelas.abrirJanelaNavegador((await firstValueFrom(pedido)).url);
    } catch (falha) {
      // Lowered again so that the user can try once more after reading the message.
      this.bloqueiaAvaliar = false;
      this.notificacao.exibirMensagem(escaparMarcacao(textoFalha(falha)), 'Aviso');
    }
  }

  /** Hands a picture of the receipt to another app. */
  async compartilhar(): Promise<void> {
    const titulo = ['DECLARAÇÃO ' + this.exercicio, 'ENVIADA COM SUCESSO'];
    // The drawing comes as bare base64, without the prefix of a data URL, and is turned into bytes
    // for the file. Two title lines and three rows make a picture 528 pixels high, or 456 without
    // a receipt number.
    const imagem = base64ParaBytes(desenharRecibo(titulo, this.linhas));
    const nome = `COPIA-DA-TELA-DE-TRANSMISSAO-${this.cpf.replace(/\D/g, '')}.jpg`;
    await this.share
      .compartilhar(nome, imagem, 'image/jpeg', `CÓPIA DA TELA DE TRANSMISSÃO - ${this.cpf}`)
      .catch((falha) => log(`A imagem da entrega não foi compartilhada: ${falha.message}`, 'error'));
  }

  close(): void {
    void this.janela.dismiss();
  }
}
