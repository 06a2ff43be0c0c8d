import { DestroyRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { aposPintura } from '@services/navegador/pintura';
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
    Object.assign(declaracao, { recarregarDeclaracao: () => of(declaracao.declaracaoCorrente) });
    const validador = TestBed.inject(ValidadorDeclaracaoService);
    const validar = vi.spyOn(validador, 'validar');
    const fim = TestBed.inject(CargaDeclaracao).atualizar(TestBed.inject(DestroyRef));
    expect(validar).not.toHaveBeenCalled();
    if (pelaPagina) {
      validador.validar({ ...declaracao.declaracaoCorrente });
    }
    await expect(fim).resolves.toBe(false);
    // It was asked for after the check's own one.
    await aposPintura();
    expect(validar).toHaveBeenCalledTimes(1);
    expect(validar.mock.lastCall![0] === declaracao.declaracaoCorrente).toBe(!pelaPagina);
  });
});
