/*
 * Drives the real delivery service and its statement lookup against stubs, to pin down what the
 * taxpayer hears when an attempt fails, gets no answer or was overtaken by another device. Each
 * test steers the stubs through shared variables: what the statement shows, how sending ends and
 * whether a session exists. Results come back as the promise of the attempt or, later, through the
 * two notification subjects. Fake timers stand in for the waits between looks at the statement, so
 * time moves just where a test advances it.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { defer, Observable, of, Subject, throwError } from 'rxjs';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { RetornoTransmissao } from '@services/declaracao/transmissao';
import { TransmissaoDeclaracaoService } from '@services/declaracao/transmissao-declaracao.service';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { EntregaSemResposta } from '@services/informacoes-bancarias/entrega-sem-resposta';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AppError } from '@services/rest/app-error';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

import { EntregaDeclaracao } from './entrega-declaracao.service';
import { EntregaNoExtrato } from './entrega-no-extrato.service';
import { FichaBancaria } from './ficha-bancaria.service';

const falha = (status: number) => throwError(() => new HttpErrorResponse({ status }));
/**
 * What is expected when a delivery is known from the statement alone: its moment is the new one
 * there, the declaration it amends keeps the old one, and tokenGravado is false because the
 * receipt got lost with the answer.
 */
const SEM_RECIBO = {
  dataHoraTransmissao: 'hoje',
  tokenGravado: false,
  mudouDepois: false,
  entregue: expect.anything(),
  retificada: { declaracaoTransmitida: { dataHoraTransmissao: 'ontem' } },
};

describe('the delivery of an amending declaration', () => {
  let entregueEm: string;
  let resposta: Observable<RetornoTransmissao>;
  let entregas: number;
  const salvar = vi.fn(async () => undefined);
  const avisarEntrega = vi.fn();
  const recarregarDeclaracao = vi.fn(() => of({}));
  const eventoFecharDeclaracaoTransmitida = new Subject<unknown>();
  const eventoErroTransmissao = new Subject<string>();
  // The service writes entregando and conferirEntrega here, and the tests read them back or call
  // them as the application would after a new login.
  const notificacao = {
    eventoFecharDeclaracaoTransmitida,
    eventoErroTransmissao,
    entregando: false,
    conferirEntrega: undefined as (() => void) | undefined,
  };
  // The service remembers this value when it sends and compares it later: a different one then
  // makes mudouDepois true. The object is shared by the tests, so a change has to be undone.
  const ficha = { mostrada: 'Pix' };
  const autenticacao = { tokenSessao: {} as object | null };

  // Opens the page afresh: the statement shows the earlier delivery and nothing has been sent. Set
  // entregueEm after this call, as it is overwritten here. Passing the same semResposta twice
  // carries an unanswered delivery over to the next page.
  function abrir(semResposta = new EntregaSemResposta()): EntregaDeclaracao {
    [entregueEm, entregas] = ['ontem', 0];
    const declaracaoCorrente = { exercicio: 2023, tipo: 'R' };
    // Read at the time of each look, so a test can let the delivery arrive between two of them; a
    // falsy entregueEm makes the statement fail with 503.
    const obterPorExercicio = () =>
      entregueEm ? of({ declaracaoTransmitida: { dataHoraTransmissao: entregueEm } }) : falha(503);
    const transmitir = () => {
      entregas++;
      return resposta;
    };
    TestBed.configureTestingModule({
      providers: [
        EntregaDeclaracao,
        EntregaNoExtrato,
        { provide: EntregaSemResposta, useValue: semResposta },
        { provide: DeclaracaoService, useValue: { declaracaoCorrente, recarregarDeclaracao } },
        { provide: ExtratoDeclaracoesService, useValue: { obterPorExercicio } },
        { provide: TransmissaoDeclaracaoService, useValue: { transmitir } },
        { provide: AutenticacaoService, useValue: autenticacao },
        { provide: AppWorkflowService, useValue: { avisarEntrega } },
        { provide: NotificacaoService, useValue: notificacao },
        { provide: FichaBancaria, useValue: ficha },
      ],
    });
    return TestBed.inject(EntregaDeclaracao);
  }

  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it('without an answer goes on asking the statement, and asks before another attempt', async () => {
    const entrega = abrir();
    const ouvidas: unknown[] = [];
    eventoFecharDeclaracaoTransmitida.subscribe((retorno) => ouvidas.push(retorno));
    resposta = throwError(() => new Error('Essa operação excedeu o tempo esperado.'));
    await expect(entrega.entregar(salvar)).rejects.toThrow('pode ter sido entregue');
    // Looks come 2, 5, 10 and 20 seconds after the failure, and none finds anything new. The next,
    // at 40 seconds, falls into the minute advanced below.
    await vi.advanceTimersByTimeAsync(20_000);
    expect(ouvidas).toEqual([]);
    entregueEm = 'hoje';
    await vi.advanceTimersByTimeAsync(60_000);
    expect(ouvidas).toEqual([SEM_RECIBO]);
    ficha.mostrada = 'conta';
    // The count stays at 1: the statement is asked first and already has the delivery, so nothing
    // is sent again.
    expect([await entrega.entregar(salvar), entregas]).toEqual([{ ...SEM_RECIBO, mudouDepois: true }, 1]);
    ficha.mostrada = 'Pix';
  });

  it.each([
    ['the statement knows of none', 'ontem', 'não consta como entregue'],
    ['the statement cannot be read', '', 'Não foi possível saber'],
  ])('without an answer is given up in the end, where %s', async (_, extrato, dito) => {
    const entrega = abrir();
    const ditos: string[] = [];
    eventoErroTransmissao.subscribe((mensagem) => ditos.push(mensagem));
    resposta = throwError(() => new Error('x'));
    await expect(entrega.entregar(salvar)).rejects.toThrow();
    entregueEm = extrato;
    // The waits add up to 310 seconds, so the looking is over by then. Only its last result is
    // told, hence a single message.
    await vi.advanceTimersByTimeAsync(600_000);
    expect(ditos).toEqual([expect.stringContaining(dito)]);
    // The next press sends it all the same: the back end takes none twice.
    await expect(entrega.entregar(salvar)).rejects.toThrow();
    expect(entregas).toBe(2);
  });

  it.each([true, false])(
    'without an answer asks for a new login once the session is over (at once: %s), and then looks',
    async (ja) => {
      const entrega = abrir();
      const [ouvidas, ditos]: unknown[][] = [[], []];
      eventoFecharDeclaracaoTransmitida.subscribe((retorno) => ouvidas.push(retorno));
      eventoErroTransmissao.subscribe((mensagem) => ditos.push(mensagem));
      resposta = defer(() => {
        autenticacao.tokenSessao = ja ? null : {};
        return throwError(() => new Error('x'));
      });
      ditos.push(await entrega.entregar(salvar).catch(({ message }) => message));
      autenticacao.tokenSessao = null;
      await vi.advanceTimersByTimeAsync(600_000);
      // With the session gone at once, the rejected attempt itself asks for the login. Otherwise
      // its message is the one about uncertainty, which is cut off here, and a later look asks.
      expect(ditos.slice(ja ? 0 : 1)).toEqual([expect.stringContaining('Entre novamente')]);
      [autenticacao.tokenSessao, entregueEm] = [{}, 'hoje'];
      // The callback outlives the end of the looks when a missing session stopped them; advancing
      // by 0 lets its promises settle.
      notificacao.conferirEntrega!();
      await vi.advanceTimersByTimeAsync(0);
      expect(ouvidas).toEqual([SEM_RECIBO]);
    },
  );

  it('without an answer has most likely worked where there is nothing to deliver any more, and is waited for', async () => {
    const entrega = abrir();
    const ouvidas: unknown[] = [];
    eventoFecharDeclaracaoTransmitida.subscribe((retorno) => ouvidas.push(retorno));
    resposta = falha(504);
    await expect(entrega.entregar(salvar)).rejects.toThrow();
    // A 404 alone would be a refusal, but the unanswered attempt before it still counts, so the
    // outcome stays open.
    resposta = falha(404);
    await expect(entrega.entregar(salvar)).rejects.toThrow('pode ter sido entregue');
    entregueEm = 'hoje';
    await vi.advanceTimersByTimeAsync(60_000);
    // One event despite two attempts: the second cancels the looks that the first had started.
    expect(ouvidas).toEqual([SEM_RECIBO]);
  });

  it('is asked about while its page is open, and when that opens again', async () => {
    const semResposta = new EntregaSemResposta();
    const entrega = abrir(semResposta);
    const ouvidas: unknown[] = [];
    eventoFecharDeclaracaoTransmitida.subscribe((retorno) => ouvidas.push(retorno));
    resposta = throwError(() => new Error('x'));
    await expect(entrega.entregar(salvar)).rejects.toThrow();
    // Destroying the injector closes the page and ends the looks, so the minute below brings no
    // event.
    TestBed.resetTestingModule();
    entregueEm = 'hoje';
    await vi.advanceTimersByTimeAsync(60_000);
    expect(ouvidas).toEqual([]);
    const reaberta = abrir(semResposta);
    entregueEm = 'hoje';
    expect([await reaberta.entregar(salvar), entregas]).toEqual([SEM_RECIBO, 0]);
  });

  it('that never left says so, unless an earlier one may have worked', async () => {
    const entrega = abrir();
    const tentar = () => {
      salvar.mockRejectedValueOnce(new AppError('Tente mais tarde!', '', new HttpErrorResponse({ status: 503 })));
      return entrega.entregar(salvar).catch(({ message }: Error) => message);
    };
    expect(await tentar()).toContain('Nada foi enviado');
    resposta = falha(504);
    await expect(entrega.entregar(salvar)).rejects.toThrow();
    const ditos: string[] = [];
    eventoErroTransmissao.subscribe((mensagem) => ditos.push(mensagem));
    // Nothing left this time either, yet the 504 before it keeps the outcome uncertain.
    expect(await tentar()).toContain('em alguns minutos diremos');
    await vi.advanceTimersByTimeAsync(600_000);
    expect(ditos).toEqual([expect.stringContaining('não consta como entregue')]);
    // The client's own word, which has the status of a conflict.
    salvar.mockRejectedValueOnce(new AppError('A declaração mudou.', '', { status: 409 }));
    await expect(entrega.entregar(salvar)).rejects.toThrow('A declaração mudou.');
  });

  it('is told from one that another device has made since the page opened', async () => {
    const entrega = abrir();
    salvar.mockImplementationOnce(async () => {
      entregueEm = 'hoje';
      throw new HttpErrorResponse({ status: 409 });
    });
    // The failed save never reached sending, so the new entry must be another device's: the
    // workflow is told and the caller gets undefined.
    expect([await entrega.entregar(salvar), entregas, avisarEntrega.mock.calls.length]).toEqual([undefined, 0, 1]);
  });

  it('counts as not made while the session ends, unless an earlier one may have worked', async () => {
    const entrega = abrir();
    const durante: boolean[] = [];
    const entregar = (status: number) => {
      resposta = defer(() => {
        durante.push(notificacao.entregando);
        return falha(status);
      });
      return entrega.entregar(salvar).catch(() => undefined);
    };
    await entregar(401);
    await entregar(500);
    await entregar(401);
    // The 401 leaves no doubt behind, so the second attempt still starts with true. The 500 may
    // have worked, which makes the third start with false.
    expect([...durante, notificacao.entregando]).toEqual([true, true, false, false]);
  });

  it('that is refused stays a failure, and shows what only the back end knew', async () => {
    const entrega = abrir();
    // The 500 has to come last, since it leaves a delivery in doubt and would turn a following 404
    // into an uncertain outcome.
    for (const status of [404, 409, 422, 500]) {
      resposta = falha(status);
      await expect(entrega.entregar(salvar)).rejects.toMatchObject({ status });
      // Calls add up over the loop: 422 causes the one reload, and 500 adds none.
      expect(recarregarDeclaracao).toHaveBeenCalledTimes(status < 422 ? 0 : 1);
    }
  });
});
