/*
 * Checks how the text choice, the wish for the full name and the wish for the code combine in a
 * label. The choice is shared state, so each expectation holds for the value set last before it.
 */
import { TestBed } from '@angular/core/testing';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';

import { TipoDominioPipe } from './tipo-dominio.pipe';

it('labels items by the text option, with their code where people know it', () => {
  const { opcaoCompletoResumido } = TestBed.inject(ConfiguracaoPlataforma);
  const pipe = TestBed.inject(TipoDominioPipe);
  const semCodigo = { codigo: '0246', descricao: 'Imposto complementar', descricaoResumida: 'Complementar' };
  opcaoCompletoResumido.set('resumido');
  expect(pipe.transform(semCodigo, { exibirCodigo: true })).toBe('Complementar');
  // Without a short description the full one is used, even with short texts chosen.
  expect(pipe.transform({ codigo: '01', descricao: 'Apartamento' }, { exibirCodigo: true })).toBe('01 - Apartamento');
  expect(pipe.transform(semCodigo, { nomeCompletoNaLista: true })).toBe('Imposto complementar');
  opcaoCompletoResumido.set('completo');
  expect(pipe.transform(semCodigo)).toBe('Imposto complementar');
});
