import { TestBed } from '@angular/core/testing';

import { of } from 'rxjs';

import { prepararCenario } from '../../../testes/declaracao';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

import { CargaDeclaracao } from './carga-declaracao.service';

describe('a declaration that is fetched again', () => {
  it.each([
    ['is checked once its page can be seen', false],
    ['is not checked again when the page has done so', true],
  ])('%s', async (_, pelaPagina) => {
    const { declaracao } = prepararCenario({}, [
      { provide: AutenticacaoService, useValue: {} },
      { provide: LoadingIndicator, useValue: { durante: () => (fonte: unknown) => fonte } },
    ]);
    Object.assign(declaracao, { recarregarDeclaracao: () => of(declaracao.declaracaoCorrente) });
    const validador = TestBed.inject(ValidadorDeclaracaoService);
    const validar = vi.spyOn(validador, 'validar');
    const abrir = vi.fn(async () => {
      expect(validar).not.toHaveBeenCalled();
      if (pelaPagina) {
        validador.validar({ ...declaracao.declaracaoCorrente });
      }
      return true;
    });
    await expect(TestBed.inject(CargaDeclaracao).recarregar(Promise.resolve(), abrir)).resolves.toBe(true);
    await new Promise((pintada) => setTimeout(pintada, 100));
    expect([abrir.mock.calls.length, validar.mock.calls.length]).toEqual([1, 1]);
    expect(validar.mock.lastCall![0] === declaracao.declaracaoCorrente).toBe(!pelaPagina);
  });
});
