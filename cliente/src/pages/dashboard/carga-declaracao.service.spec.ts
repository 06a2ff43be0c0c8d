/*
 * Tests when a fetched declaration is checked, and what becomes of a failure that nobody is left
 * to hear. The real loading service runs against a declaration service whose fetch is replaced.
 */
import { DestroyRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of, Subject } from 'rxjs';

import { aposPintura } from '@services/navegador/pintura';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

import { prepararCenario } from '../../../testes/declaracao';
import { CargaDeclaracao } from './carga-declaracao.service';

describe('a declaration that is fetched again', () => {
  it.each([
    ['is checked once its page can be seen', false],
    ['is not checked again when the page has done so', true],
  ])('%s', async (_, pelaPagina) => {
    const { declaracao } = prepararCenario({}, [{ provide: AutenticacaoService, useValue: {} }]);
    // The same object comes back, so the declaration does not count as changed and no second check
    // is asked for.
    Object.assign(declaracao, { recarregarDeclaracao: () => of(declaracao.declaracaoCorrente) });
    const validador = TestBed.inject(ValidadorDeclaracaoService);
    const validar = vi.spyOn(validador, 'validar');
    const fim = TestBed.inject(CargaDeclaracao).atualizar(TestBed.inject(DestroyRef));
    // The check waits for the page to be painted.
    expect(validar).not.toHaveBeenCalled();
    if (pelaPagina) {
      // A copy, so that the last line can tell the page's own check from the delayed one.
      validador.validar({ ...declaracao.declaracaoCorrente });
    }
    await expect(fim).resolves.toBe(false);
    // It was asked for after the check's own one.
    await aposPintura();
    // One check in both cases: a new result that appears before the paint makes the delayed one
    // stand down.
    expect(validar).toHaveBeenCalledTimes(1);
    expect(validar.mock.lastCall![0] === declaracao.declaracaoCorrente).toBe(!pelaPagina);
  });

  it('says nothing of a failure that comes after its page has gone', async () => {
    const { declaracao } = prepararCenario({}, [{ provide: AutenticacaoService, useValue: {} }]);
    const resposta = new Subject<never>();
    Object.assign(declaracao, { recarregarDeclaracao: () => resposta });
    const avisar = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirAlertaRapido');
    let sair!: () => void;
    // A hand-made owner: it keeps the callback, so the test can choose the moment of leaving.
    const fim = TestBed.inject(CargaDeclaracao).atualizar({
      destroyed: false,
      onDestroy: (aoSair) => {
        sair = aoSair;
        return () => undefined;
      },
    });
    // Leaving ends the stream first, and the default value makes the answer false; the error then
    // finds no listener.
    sair();
    resposta.error(new Error('504'));
    await expect(fim).resolves.toBe(false);
    expect(avisar).not.toHaveBeenCalled();
  });
});
