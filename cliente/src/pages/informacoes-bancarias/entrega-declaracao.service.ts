import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { concatMap, defer, firstValueFrom, from, last, of, Subscription, takeWhile, timer } from 'rxjs';

import { DeclaracaoExtrato, momentoDaEntrega } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { refazer } from '@services/declaracao/refazer';
import { OpcoesTransmissao, RetornoTransmissao } from '@services/declaracao/transmissao';
import { TransmissaoDeclaracaoService } from '@services/declaracao/transmissao-declaracao.service';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { EntregaSemResposta } from '@services/informacoes-bancarias/entrega-sem-resposta';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AppError } from '@services/rest/app-error';
import { corpoFalha, corpoJson, foiRecusado, semResposta, statusDe } from '@services/rest/erro-rest';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

import { EntregaNoExtrato } from './entrega-no-extrato.service';
import { FichaBancaria } from './ficha-bancaria.service';

const SEM_CERTEZA =
  'Não houve resposta, e sua declaração pode ter sido entregue. Deixe esta tela aberta: em alguns minutos diremos se foi. Se o prazo está terminando, pressione "Entregar Declaração" de novo: ela não será entregue duas vezes.';
const NAO_ENVIADA = 'Nada foi enviado agora. Pressione "Entregar Declaração" para tentar de novo.';
const SEM_SESSAO = 'Não houve resposta, e sua declaração pode ter sido entregue. Entre novamente para saber se foi.';
const NAO_ENTREGUE =
  'Sua declaração não consta como entregue. Pressione "Entregar Declaração" para tentar de novo: ela não será entregue duas vezes.';
const SEM_EXTRATO =
  'Não foi possível saber se sua declaração foi entregue. Verifique sua conexão e pressione "Entregar Declaração": se ela já tiver sido entregue, nada será enviado de novo.';

/** Seconds between one look at the statement and the next after a delivery without an answer: some five minutes in all. */
const CONSULTAS = [2, 3, 5, 10, 20, 30, 60, 60, 60, 60];

/** The status of a delivery that pendências stand against. */
const PENDENCIAS = 422;

/** The back end has said no, or nothing has come through to it. One that timed out on its way may have worked. */
const recusada = (status = 0) => status >= 400 && status < 500 && status !== 408;

/** There is nothing to deliver any more, or it takes no changes: another device has delivered or deleted it. */
const encerrada = (status = 0) => status === 404 || status === 409;

const semSessao = (falha: unknown) => statusDe(falha) === 401;

/** What the client itself objects to has no answer behind it. */
const respostaDe = (falha: unknown) => (falha instanceof AppError ? falha.response : falha);

/** A request has failed, and nobody has said why. */
function semMotivo(falha: unknown): boolean {
  const resposta = respostaDe(falha);
  return resposta !== undefined && !foiRecusado(resposta) && !corpoJson(resposta);
}

/** The statement can't tell: a declaration that has been delivered is refused, and one that hasn't must not miss its last day. */
function enviarSemSaber(falha: unknown): undefined {
  if (semSessao(falha)) {
    throw new AppError(SEM_SESSAO);
  }
}

/** Saves what the page shows. `reler`: only after loading the declaration anew, as others may have changed it. */
type Salvar = (reler: boolean) => Promise<void>;

/**
 * Delivers the declaration, once. A delivery without an answer may have worked, now or in a moment: the statement tells, right away, from
 * time to time while the page is open, and again before the next attempt.
 */
@Injectable()
export class EntregaDeclaracao {
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly extrato = inject(EntregaNoExtrato);
  private readonly transmissao = inject(TransmissaoDeclaracaoService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly fluxo = inject(AppWorkflowService);
  private readonly ficha = inject(FichaBancaria);
  private readonly semResposta = inject(EntregaSemResposta);
  private readonly destruicao = inject(DestroyRef);
  /** Stays true after a delivery: the page closes. */
  emTransmissao = false;
  private consultas?: Subscription;

  /** Sent without an answer, and nothing has been changed since: a save would make the back end refuse it. */
  get aguardada(): boolean {
    const { existe, enviada, guardada } = this.semResposta;
    return existe && this.ficha.mostrada === enviada && this.ficha.guardada === guardada;
  }

  constructor() {
    this.destruicao.onDestroy(() => (this.notificacao.conferirEntrega = undefined));
  }

  /** Nothing when another device was faster: the taxpayer reads so, and the declaration closes. */
  async entregar(salvar: Salvar, opcoes?: OpcoesTransmissao): Promise<RetornoTransmissao | undefined> {
    this.notificacao.entregando = !this.semResposta.existe;
    try {
      const retorno = await this.tentar(salvar, opcoes);
      return retorno && this.comRetificada(retorno);
    } finally {
      this.notificacao.entregando = false;
    }
  }

  /** Only saves the file of the declaration, which stays as it is. */
  async baixarArquivo(salvar: Salvar, opcoes: OpcoesTransmissao): Promise<void> {
    await salvar(true);
    await firstValueFrom(this.transmissao.transmitir(this.declaracaoService.declaracaoCorrente!.exercicio, opcoes));
  }

  private async tentar(salvar: Salvar, opcoes?: OpcoesTransmissao): Promise<RetornoTransmissao | undefined> {
    const { exercicio } = this.declaracaoService.declaracaoCorrente!;
    this.consultas?.unsubscribe();
    await this.extrato.conhecerAnterior().catch((falha) => {
      throw semMotivo(falha) ? new AppError(NAO_ENVIADA) : falha;
    });
    const feita = this.semResposta.existe && (await this.extrato.procurar().catch(enviarSemSaber));
    if (feita) {
      return this.resultadoDe(feita);
    }
    let enviada = false;
    let reler = false;
    const enviar = async () => {
      enviada = false;
      await salvar(reler);
      Object.assign(this.semResposta, { enviada: this.ficha.mostrada, guardada: this.ficha.guardada });
      enviada = true;
      return firstValueFrom(this.transmissao.transmitir(exercicio, opcoes));
    };
    try {
      // What others have changed while it was on its way is compared with what the taxpayer saw, as before the first attempt.
      return await firstValueFrom(defer(enviar).pipe(refazer(() => of((reler = true)))));
    } catch (falha) {
      return this.acudir(falha, enviada);
    }
  }

  /** What has become of an attempt that failed, before or after it was sent: fails with what the taxpayer is to read. */
  private async acudir(falha: unknown, enviada: boolean): Promise<RetornoTransmissao | undefined> {
    const status = statusDe(falha);
    this.semResposta.existe ||= enviada && !recusada(status);
    this.notificacao.entregando = !this.semResposta.existe;
    this.notificacao.conferirEntrega = this.semResposta.existe ? () => void this.retomar() : undefined;
    const minha = this.semResposta.existe && status !== 401 && (await this.conferir());
    if (minha) {
      return this.resultadoDe(minha);
    }
    const deOutro = encerrada(status) && (await this.extrato.procurar().catch(() => undefined));
    if (deOutro) {
      void this.fluxo.avisarEntrega(deOutro);
      return undefined;
    }
    if (enviada && status === PENDENCIAS) {
      // The back end may know of a fault that nobody here could see: it keeps the declaration with what it knows now.
      const atual = this.declaracaoService.recarregarDeclaracao(this.autenticacao.tokenSessao, true);
      await firstValueFrom(atual).catch(() => undefined);
    }
    const antesDoEnvio = !enviada && semMotivo(falha);
    if (!this.semResposta.existe) {
      throw antesDoEnvio ? new AppError(NAO_ENVIADA) : falha;
    }
    if (semSessao(falha)) {
      throw falha;
    }
    // This delivery may have worked, or one before it: a gateway may have spoken while the back end was still at it, and where nothing
    // is left to deliver it most likely has. After an error that is told only if the declaration arrives.
    const nadaAEntregar = encerrada(status) && corpoFalha(respostaDe(falha)) !== undefined;
    const incerta = antesDoEnvio || nadaAEntregar || (enviada && semResposta(falha));
    const incerteza = this.semCerteza(incerta);
    throw incerta ? incerteza : falha;
  }

  /** The receipt number has got lost with the answer. */
  private resultadoDe(entregue: DeclaracaoExtrato): RetornoTransmissao {
    return {
      dataHoraTransmissao: momentoDaEntrega(entregue)!,
      entregue,
      mudouDepois: this.ficha.mostrada !== this.semResposta.enviada,
      tokenGravado: false,
    };
  }

  private conferir(): Promise<DeclaracaoExtrato | undefined> {
    return this.extrato.procurar().catch((falha) => {
      throw semSessao(falha) ? new AppError(SEM_SESSAO) : this.semCerteza();
    });
  }

  /** Whoever had to log in again hears at once what is known by now. */
  private async retomar(): Promise<void> {
    this.consultas?.unsubscribe();
    const visto = await this.conferir().catch(({ message }: AppError) => message);
    this.contar(visto ?? this.semCerteza().message);
  }

  private contar(visto: DeclaracaoExtrato | string): void {
    if (typeof visto === 'object') {
      this.notificacao.eventoFecharDeclaracaoTransmitida.next(this.comRetificada(this.resultadoDe(visto)));
    } else {
      this.notificacao.eventoErroTransmissao.next(visto);
    }
  }

  /** What the taxpayer reads of it; the page goes on asking, as long as there is a session. */
  private semCerteza(contarTudo = true): AppError {
    this.consultas = from(CONSULTAS)
      .pipe(
        concatMap((segundos) => timer(segundos * 1000)),
        concatMap(() => this.extrato.procurar().catch((falha) => (semSessao(falha) ? SEM_SESSAO : SEM_EXTRATO))),
        takeWhile((visto) => visto === undefined || visto === SEM_EXTRATO, true),
        last(),
        takeUntilDestroyed(this.destruicao),
      )
      .subscribe((visto) => {
        if (!visto) {
          this.notificacao.conferirEntrega = undefined;
        }
        if (contarTudo || typeof visto === 'object') {
          this.contar(visto ?? NAO_ENTREGUE);
        }
      });
    return new AppError(SEM_CERTEZA);
  }

  private comRetificada(retorno: RetornoTransmissao): RetornoTransmissao {
    return { ...retorno, retificada: this.extrato.retificada() };
  }
}
