import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, distinctUntilChanged, EMPTY, startWith, switchMap } from 'rxjs';

import { Relogio } from '@services/ambiente/relogio';
import { InformacoesBancarias } from '@services/declaracao/declaracao';
import { ForaDaTela } from '@services/dispositivo/fora-da-tela.service';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { OpcaoLista, SIM_NAO } from '@services/formulario/opcao-lista';
import { aPagar, entregueAte } from '@services/informacoes-bancarias/a-pagar';
import { APagar } from '@services/informacoes-bancarias/circunstancias';
import {
  isForaDoPrazo,
  opcoesDebito,
  Prazos,
  prazosConhecidos,
  prazosDo,
  SEM_PRAZOS,
} from '@services/informacoes-bancarias/prazos';
import { RespostasBancarias } from '@services/informacoes-bancarias/respostas-bancarias';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

import { EntregaNoExtrato } from './entrega-no-extrato.service';
import { FichaBancaria } from './ficha-bancaria.service';
import { quotasDe } from './quotas';

const INICIO = 'debitoAutomaticoQuotaUnicaOuPrimeiraQuota';
type Pergunta = 'debitoAutomatico' | typeof INICIO;
const PERGUNTAS: Pergunta[] = ['debitoAutomatico', INICIO];

/** All answers, and those that no deadline takes away. */
const comRestante = (opcoes: readonly OpcaoLista[]) => [opcoes, opcoes.filter(({ value }) => value === false)];
const DEBITAR = comRestante(SIM_NAO);

/** Said where a deadline has changed what the taxpayer answered. */
export const CONFERIR = 'Confira o pagamento antes de entregar.';

/** The answers about quotas and automatic debit that are still open, by result and deadlines. */
@Injectable()
export class DebitoAutomatico {
  private readonly ficha = inject(FichaBancaria);
  private readonly relogio = inject(Relogio);
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly extrato = inject(EntregaNoExtrato);
  private readonly textos = inject(ProcessamentoComExercicioRestService);
  private readonly prazos = signal<Prazos | undefined>(undefined);
  /** The day by which the answers stand: midnight changes none of them behind the taxpayer's back. */
  hoje = this.relogio.hoje();

  readonly quotas = computed(() => quotasDe(this.ficha.resultado().valor, this.ficha.limites));
  private readonly inicios = computed(() => comRestante(opcoesDebito(this.ficha.exercicio, this.prazos())));
  private readonly reabertas = inject(RespostasBancarias).reabertas;

  constructor() {
    const notificacao = inject(NotificacaoService);
    const semPrazos = () => {
      notificacao.exibirAlertaRapido('Erro ao processar. Favor tente novamente');
      return EMPTY;
    };
    // Whoever comes back to the page hours later may have been given more time.
    inject(ForaDaTela)
      .volta.pipe(
        startWith(undefined),
        switchMap(() => prazosDo(this.ficha.exercicio, this.textos).pipe(catchError(semPrazos))),
        distinctUntilChanged((uns, outros) => JSON.stringify(uns) === JSON.stringify(outros)),
        // Last: newer deadlines may come when the page has gone.
        takeUntilDestroyed(),
      )
      .subscribe((prazos) => this.usarPrazos(prazos));
  }

  /** Why there is no debit any more: a single quota has an earlier last day. Until the deadlines are known nothing is decided. */
  get encerrado(): string | undefined {
    const unica = this.ficha.dados.quotas === '1';
    const prazo = unica ? 'primeiraQuota' : 'entrega';
    if (!this.passou(prazo)) {
      return undefined;
    }
    const dia = this.prazos()![prazo];
    if (!dia) {
      return 'Não foi possível conferir o prazo do débito automático.';
    }
    const emMaisQuotas = unica && this.quotas().length > 1 && !this.passou('entrega');
    return [
      `O prazo para o débito automático${unica ? ' da quota única' : ''} terminou em ${dia}${this.ficha.exercicio}.`,
      ...(emMaisQuotas ? ['Em mais quotas, ele ainda pode começar na 2ª.'] : []),
    ].join(' ');
  }

  /** Which deadline leaves no choice any more. */
  get prazoTerminado(): string {
    const dia = this.prazos()?.primeiraQuota;
    const daPrimeira = dia
      ? `O prazo para o débito da 1ª quota terminou em ${dia}${this.ficha.exercicio}.`
      : 'Não foi possível conferir o prazo do débito da 1ª quota.';
    return this.encerrado ?? daPrimeira;
  }

  /** Why there is nothing to choose. */
  semEscolha(pergunta: Pergunta): string | false {
    const fixa = pergunta === INICIO ? this.inicioFixo !== undefined : this.encerrado !== undefined;
    return fixa && !this.reabertas.has(pergunta) && this.prazoTerminado;
  }

  /** The taxpayer has to agree to what a deadline has left of his answers. */
  get confirmar(): string | undefined {
    const aberta = PERGUNTAS.some(
      (pergunta) => this.reabertas.has(pergunta) && this.ficha.pede(pergunta) && this.ficha.dados[pergunta] !== false,
    );
    return aberta ? `${this.prazoTerminado} ${CONFERIR}` : undefined;
  }

  opcoes(pergunta: Pergunta): readonly OpcaoLista[] {
    const [todas, restante] = pergunta === INICIO ? this.inicios() : DEBITAR;
    return this.reabertas.has(pergunta) ? restante : todas;
  }

  /** What the bank won't pay, as the answers stand. */
  get aPagar(): APagar[] {
    return this.aPagarEm(this.hoje);
  }

  /** Nothing of an amending declaration, which is never late. */
  get entregueAte(): string | undefined {
    const { tipo, exercicio } = this.ficha.declaracao;
    return tipo === 'O' ? entregueAte(exercicio, this.prazos() ?? SEM_PRAZOS, this.hoje)?.texto : undefined;
  }

  /** Since that day something has become overdue, or counts no more: the taxpayer has read something else. */
  venceuDesde(dia: Date): boolean {
    const [antes, agora] = [dia, this.relogio.hoje()].map((hoje) => JSON.stringify(this.aPagarEm(hoje)));
    return antes !== agora;
  }

  private aPagarEm(hoje: Date): APagar[] {
    const prazos = this.prazos();
    const nivelAcesso = this.sessao.getTokenSessao()?.nivelAcesso;
    const retificada = this.extrato.retificada();
    return prazos ? aPagar(this.ficha.declaracao, this.respondida, { prazos, hoje, nivelAcesso, retificada }) : [];
  }

  /** What the bank debits, in words. */
  get descricao(): string | undefined {
    const { quotas, debitoAutomatico, [INICIO]: naPrimeira } = this.ficha.pedida;
    if (!quotas || typeof debitoAutomatico !== 'boolean' || typeof naPrimeira !== 'boolean') {
      return undefined;
    }
    const inicio = quotas === '1' ? 'da quota única' : `a partir da ${naPrimeira ? 1 : 2}ª quota`;
    return debitoAutomatico ? `Débito automático ${inicio}` : 'Sem débito automático';
  }

  /** Nothing while a question is open, unless a deadline has answered it. */
  private get respondida(): InformacoesBancarias {
    const { pedida } = this.ficha;
    const aberta = PERGUNTAS.some((pergunta) => typeof pedida[pergunta] !== 'boolean' && !this.reabertas.has(pergunta));
    return aberta ? {} : pedida;
  }

  /** The start that deadline or number of quotas leave no choice about: true is the first quota, false the second. */
  get inicioFixo(): boolean | undefined {
    return this.passou('primeiraQuota') ? false : this.ficha.dados.quotas === '1' ? true : undefined;
  }

  /** Another tax may allow fewer quotas. Those that were chosen come back with a tax that allows them. */
  acompanharResultado(): void {
    if (this.ficha.pede('quotas')) {
      this.ficha.memoria.admitir(
        this.ficha.controle('quotas'),
        (dadas) => this.quotas().some(({ value }) => value === dadas),
        '',
      );
    }
    this.aplicarPrazos();
  }

  /** Before the delivery: a deadline that nobody knows by then counts as passed. */
  async conferirPrazos(): Promise<void> {
    if (!this.prazos()?.entrega) {
      this.usarPrazos(await prazosConhecidos(this.ficha.exercicio, this.textos));
    }
  }

  /** To be called after every answer, and when the taxpayer delivers. */
  aplicarPrazos(): void {
    this.hoje = this.relogio.hoje();
    this.impor('debitoAutomatico', this.encerrado ? false : undefined);
    this.impor(INICIO, this.inicioFixo);
  }

  /** Where deadline or number of quotas leave no choice. */
  private impor(pergunta: Pergunta, resposta: boolean | undefined): void {
    if (!this.ficha.pede(pergunta)) {
      return;
    }
    const controle = this.ficha.controle(pergunta);
    if (resposta === undefined) {
      this.reabertas.delete(pergunta);
    } else if (!resposta && this.ficha.memoria.dada(controle) === true) {
      this.reabertas.add(pergunta);
    }
    const perguntar = this.reabertas.has(pergunta);
    this.ficha.memoria.admitir(controle, (dada) => (resposta ?? dada) === dada, perguntar ? '' : resposta);
  }

  private usarPrazos(prazos: Prazos): void {
    this.prazos.set(prazos);
    if (this.ficha.existe('dataInicioCota')) {
      // The rules compare it with the day; nobody needs to save it for that, unless an earlier one is stored (`prazoMudou`).
      this.ficha.controle('dataInicioCota').setValue(prazos.primeiraQuota, { emitEvent: false });
    }
    this.aplicarPrazos();
    this.ficha.validar();
  }

  passou(prazo: keyof Prazos): boolean {
    const prazos = this.prazos();
    return prazos !== undefined && isForaDoPrazo(this.ficha.exercicio, prazos[prazo], this.hoje);
  }
}
