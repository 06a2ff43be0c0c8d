import { TestBed } from '@angular/core/testing';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';

import { TipoDominioPipe } from './tipo-dominio.pipe';

it('labels items by the text option, with their code where people know it', () => {
  const { opcaoCompletoResumido } = TestBed.inject(ConfiguracaoPlataforma);
  const pipe = TestBed.inject(TipoDominioPipe);
  const itens = [
    { codigo: '0246', descricao: 'Imposto complementar', descricaoResumida: 'Complementar' },
    { codigo: '01', descricao: 'Apartamento' },
  ];
  opcaoCompletoResumido.set('resumido');
  expect(pipe.transform(itens)).toEqual([
    { value: '0246', label: 'Complementar' },
    { value: '01', label: '01 - Apartamento' },
  ]);
  opcaoCompletoResumido.set('completo');
  expect(pipe.transform(itens, { codigo: '0246' })).toBe('Imposto complementar');
  expect(pipe.transform(itens, { tipo: '01' }, { nomeCampoCodigo: 'tipo' })).toBe('Apartamento');
  expect(pipe.transform(itens, { codigo: '99' })).toEqual([]);
});
