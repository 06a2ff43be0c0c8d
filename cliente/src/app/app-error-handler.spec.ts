/*
 * Runs failures through a real `AppErrorHandler` and checks which texts reach the user. `tratar`
 * builds the handler anew, hands it the failures in order and returns what the stubbed
 * notification service was asked to show, so an empty list means silence. One test leaves the
 * handler out and watches a zone of its own, to see what a rejected promise delivers.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { NgZone } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AppError } from '@services/rest/app-error';
import { ErroRest } from '@services/rest/erro-rest';

import './falhas-ate-o-fim';

import { AppErrorHandler } from './app-error-handler';

const resposta = (status: number, error = '') => new HttpErrorResponse({ status, error });

describe('AppErrorHandler', () => {
  // The promise stays pending, as if the user never closed the message. So the page is not
  // reloaded, and a handler that has asked for a restart stays in that state.
  const exibirMensagem = vi.fn((_texto: string) => ({ onDescartado: new Promise<void>(() => undefined) }));

  // The stub is shared by all tests, so its calls are cleared first. The failures of one call meet
  // the same handler; the next call gets a new one that has not asked yet.
  function tratar(...erros: unknown[]): string[] {
    exibirMensagem.mockClear();
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [AppErrorHandler, { provide: NotificacaoService, useValue: { exibirMensagem } }],
    });
    const tratador = TestBed.inject(AppErrorHandler);
    erros.forEach((erro) => tratador.handleError(erro));
    return exibirMensagem.mock.calls.map(([texto]) => texto);
  }

  it.each([
    ['an unavailable service', resposta(503)],
    ['no answer', resposta(0)],
    ['an answer without text', resposta(404)],
    ['a failure that a stream raised', new ErroRest(404, '', '')],
    ['an expired session', resposta(401, 'Sessão expirada')],
    ['an expired session, in words for the user', new AppError('x', '', resposta(401))],
    ['a refusal', new AppError('x', '', resposta(403))],
    ['a page already gone', new Error('Uncaught (in promise): no views in the stack to be removed')],
  ])('says nothing about %s', (_caso, erro) => expect(tratar(erro)).toEqual([]));

  // A plain `Error` would ask for a restart; the name `FaltaCodigo` gets the last one's own text
  // shown.
  it('shows the text of other answers, and what is meant for the user, as text', () => {
    expect(tratar(new AppError('Sem página para "X"'))).toEqual(['Sem página para &quot;X&quot;']);
    expect(tratar(resposta(400, '<b>x</b>'))).toEqual(['&lt;b&gt;x&lt;/b&gt;']);
    expect(tratar(resposta(409, '{"mensagem":"Ocupado"}'))).toEqual(['Ocupado']);
    const semCodigo = Object.assign(new Error('Verifique sua conexão'), { name: 'FaltaCodigo' });
    expect(tratar(semCodigo)).toEqual(['Verifique sua conexão']);
  });

  it.each<[string, (falha: Promise<never>) => Promise<unknown>]>([
    ['as it is', (falha) => falha],
    ['also at the end of what was done after it', (falha) => falha.finally(() => undefined)],
  ])('gets what a promise was rejected with, %s', async (_caso, seguir) => {
    const zona = new NgZone({});
    const recebido = firstValueFrom(zona.onError);
    const falha = resposta(401);
    // Rejected inside `run`, the promise belongs to this zone, whose `onError` then reports it.
    // `toBe` demands the very same object, not an error wrapped around it.
    zona.run(() => void seguir(Promise.reject(falha)));
    expect(await recebido).toBe(falha);
  });

  // Each fault goes twice to one handler, and a single text comes out.
  it('asks once to restart, however often the fault repeats', () => {
    const fatais = [new Error('x'), null, 'texto'];
    fatais.forEach((erro) => expect(tratar(erro, erro)).toEqual([expect.stringContaining('reiniciar a aplicação')]));
  });
});
