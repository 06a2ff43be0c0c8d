import { Component, inject, Input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton, IonCheckbox, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import {
  alertCircle,
  barcodeOutline,
  calendarOutline,
  chevronForwardOutline,
  personOutline,
  walletOutline,
} from 'ionicons/icons';
import { catchError, defer, firstValueFrom, Observable, of } from 'rxjs';

import { ContribuinteComponent } from '@components/contribuinte/contribuinte.component';
import { ambienteDesenvolvimento } from '@services/ambiente/ambiente';
import { SEM_VALOR_NO_ANO, semValorNoAno } from '@services/declaracao/bens';
import { DeclaracaoRestService } from '@services/declaracao/declaracao-rest.service';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ouAvisar } from '@services/declaracao/ou-avisar';
import { OpcoesTransmissao } from '@services/declaracao/transmissao';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { FichaUnicaBasePage } from '@services/formulario/ficha-unica-base.page';
import { BrowserUtils } from '@services/navegador/browser-utils';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AppError } from '@services/rest/app-error';
import { statusDe } from '@services/rest/erro-rest';
import { falhaAvisada } from '@services/rest/texto-falha';
import { EscolhaTributacaoService } from '@services/resumo/escolha-tributacao.service';
import { QuadroResumoService } from '@services/resumo/quadro-resumo.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { NivelAcesso } from '@services/sessao/niveis';
import { NotificadorErrosValidacaoService } from '@services/validacao/notificador-erros-validacao.service';

import { ContaEscolhida } from './conta-escolhida.service';
import { CONFERIR, DebitoAutomatico } from './debito-automatico.service';
import { EntregaDeclaracao } from './entrega-declaracao.service';
import { EntregaNoExtrato } from './entrega-no-extrato.service';
import { FichaBancaria } from './ficha-bancaria.service';
import { motivoDa } from './motivo-falha';

const ALTERADA = 'A declaração mudou desde que esta tela foi aberta. Confira os dados antes de entregar.';
const COM_PENDENCIAS = 'Declaração não pode ser transmitida pois possui pendências';
const JANELA_PRIVADA =
  'Cuidado ao entregar a declaração no modo de navegação anônima ou privada, porque esse modo também apaga o cookie da transmissão depois que a aba do navegador é fechada. Sem o cookie da transmissão será impossível imprimir ou baixar a declaração entregue!';

/** What is about to be sent, in words, and the button that sends it. */
@Component({
  selector: 'section[bancarias-envio]',
  imports: [IonButton, IonCheckbox, IonIcon, ContribuinteComponent],
  templateUrl: './envio.component.html',
  // What has to be paid, and until when, changes with answers given beside it.
  host: { 'aria-live': 'polite' },
})
export class EnvioComponent {
  @Input({ required: true }) pagina!: FichaUnicaBasePage;
  protected readonly ficha = inject(FichaBancaria);
  protected readonly debito = inject(DebitoAutomatico);
  protected readonly conta = inject(ContaEscolhida);
  private readonly entrega = inject(EntregaDeclaracao);
  private readonly extrato = inject(EntregaNoExtrato);
  private readonly escolha = inject(EscolhaTributacaoService);
  private readonly notificador = inject(NotificadorErrosValidacaoService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly dashboard = inject(DashboardService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly resumo = inject(QuadroResumoService);

  /** Whoever began the amending declaration was told what it leaves out. Somebody else may deliver it, or he another day. */
  protected readonly deixaRegistros = toSignal(this.ficha.declaracao.tipo === 'R' ? this.perguntarRegistros() : of(false));
  protected readonly fimDoAno = `31/12/${this.ficha.exercicio - 1}`;
  protected readonly desenvolvimento = ambienteDesenvolvimento();
  protected readonly opcoes: OpcoesTransmissao = {};
  private aceito = false;

  constructor() {
    addIcons({ alertCircle, barcodeOutline, calendarOutline, chevronForwardOutline, personOutline, walletOutline });
  }

  private perguntarRegistros(): Observable<boolean> {
    const rest = inject(DeclaracaoRestService);
    const pergunta = () => rest.possuiRegistrosNaoPermitidos(this.autenticacao.tokenSessao!.sub, this.ficha.exercicio);
    return defer(pergunta).pipe(catchError(() => of(false)));
  }

  protected get quota(): string | undefined {
    const { quotas } = this.ficha.pedida;
    return quotas && this.debito.quotas().find(({ value }) => value === quotas)?.label;
  }

  /** Once the delivery period has ended, an amending declaration keeps the option of the one that it amends. */
  protected get melhorOpcao(): QuadroResumoService['resultadoMelhor'] {
    const anterior = this.extrato.retificada()?.declaracaoTransmitida?.opcaoTributacao;
    const mantida = anterior === this.ficha.declaracao.opcaoTributacao && this.debito.passou('entrega');
    return mantida ? undefined : this.resumo.resultadoMelhor;
  }

  /** Last year's assets come without this year's value. Nobody is asked about it, and the declaration says that all are gone. */
  protected get bensSemValor(): number {
    const { bens = [] } = this.ficha.declaracao;
    return this.dashboard.ocultaFichaBens() ? 0 : bens.filter(semValorNoAno).length;
  }

  protected abrirBensSemValor(): void {
    this.notificacao.abrirPagina.next({ nome: 'bens', filtro: SEM_VALOR_NO_ANO });
  }

  protected get possuiPendencias(): boolean {
    return this.notificador.possuiPendencias();
  }

  /** Not while another taxation option is on its way: the result on the screen would not be the one delivered. */
  protected get podeEntregar(): boolean {
    return this.aceito && !this.possuiPendencias && !this.escolha.salvando && this.ficha.resultado().calculado;
  }

  /** The back end works the tax out whenever the declaration is fetched. */
  protected calcular(): void {
    this.declaracaoService
      .recarregarDeclaracao(this.autenticacao.tokenSessao, true)
      .pipe(this.carregando.durante(), ouAvisar(this.notificacao))
      .subscribe();
  }

  protected aceitar(aceito: boolean): void {
    this.aceito = aceito;
    this.pagina.marcarTodosOsCamposComoAcessados();
    this.pagina.validar();
  }

  protected abrir(pagina: string): void {
    this.notificacao.abrirPagina.next(pagina);
  }

  protected async entregar(): Promise<void> {
    if (this.entrega.emTransmissao) {
      return;
    }
    const vista = this.retrato(this.ficha.mostrada);
    const { hoje: dia } = this.debito;
    this.debito.aplicarPrazos();
    this.pagina.validar();
    if (this.possuiPendencias) {
      this.notificacao.exibirMensagem(this.debito.confirmar ?? COM_PENDENCIAS);
      return;
    }
    this.entrega.emTransmissao = true;
    this.entrega.emTransmissao = (await this.aceitaJanela()) && (await this.transmitir(vista, dia));
  }

  /** Answers whether the declaration has been delivered. */
  private async transmitir(vista: string, dia: Date): Promise<boolean> {
    const fechar = this.carregando.showLoadingIndicator();
    const salvar = (reler: boolean) => this.salvar(vista, dia, reler);
    try {
      if (this.opcoes.baixarDEC) {
        await this.entrega.baixarArquivo(salvar, this.opcoes);
        this.notificacao.exibirAlertaRapido('Arquivo da declaração salvo. Nada foi entregue.');
        return false;
      }
      const retorno = await this.entrega.entregar(salvar, this.opcoes);
      if (retorno) {
        this.notificacao.eventoFecharDeclaracaoTransmitida.next(retorno);
      }
      return Boolean(retorno);
    } catch (falha) {
      // An expired session has its own dialog.
      if (statusDe(falha) !== 401 || !falhaAvisada(falha)) {
        this.recusar(motivoDa(falha, this.ficha.exercicio));
      }
      return false;
    } finally {
      fechar();
    }
  }

  /** The box about a failure leads to the pendências; what a deadline has left to be confirmed stands on this page. */
  private recusar(motivo: string): void {
    if (motivo.endsWith(CONFERIR)) {
      this.notificacao.exibirMensagem(motivo);
    } else {
      this.notificacao.eventoErroTransmissao.next(motivo);
    }
  }

  /** Which declaration is amended, with which result and bank record. */
  private retrato(registro: string): string {
    const { tipo, valor, calculado } = this.ficha.resultado();
    return [this.ficha.declaracao.identificacao?.['numeroReciboAnterior'], tipo, valor, calculado, registro].join();
  }

  /** Sees to it that the declaration is still the one that the taxpayer agreed to deliver, and saves what was changed here. */
  private async salvar(vista: string, dia: Date, reler: boolean): Promise<void> {
    const { ficha } = this;
    const antes = this.retrato(ficha.guardada);
    // In the last minute of the last day each request counts.
    if (reler || !this.declaracaoService.emDia) {
      await firstValueFrom(this.declaracaoService.recarregarDeclaracao(this.autenticacao.tokenSessao, true));
    }
    await this.debito.conferirPrazos();
    const alterada = this.retrato(ficha.guardada) !== antes;
    const porSalvar = ficha.guardada !== ficha.mostrada;
    if (this.retrato(ficha.mostrada) !== vista || (alterada && porSalvar)) {
      // Whoever has changed it may have delivered it, too: by the status the statement is asked.
      throw alterada ? new AppError(ALTERADA, '', { status: 409 }) : new AppError(`${this.debito.prazoTerminado} ${CONFERIR}`);
    }
    if (this.possuiPendencias) {
      throw new AppError(COM_PENDENCIAS);
    }
    if (this.debito.venceuDesde(dia)) {
      throw new AppError(`Um prazo terminou enquanto esta tela estava aberta. ${CONFERIR}`);
    }
    if (porSalvar || ficha.prazoMudou) {
      await this.pagina.salvar();
    }
  }

  /** Who came with an access code has no other proof of the delivery than what this window keeps. */
  private async aceitaJanela(): Promise<boolean> {
    const soComProva = this.autenticacao.tokenSessao?.nivelAcesso === NivelAcesso.CODIGO_ACESSO;
    if (!soComProva || !(await BrowserUtils.isPrivateMode())) {
      return true;
    }
    const continua = await this.notificacao.perguntar((sim, nao) =>
      AlertFactory.confirmacao('Atenção!', JANELA_PRIVADA, sim, nao, 'Continuar', 'Cancelar'),
    );
    return continua === true;
  }
}
