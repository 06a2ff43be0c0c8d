/*
 * Checks how a declaration starts from last year's, on two levels: `aproveitarAnoAnterior` for
 * whole declarations and `bemSeguinte` for single assets. Two tests run for each pair of
 * neighbouring exercises, against the newer one's rules and its table of asset classes. The others
 * use small records to fix what is copied, dropped or renamed.
 */
import { expect, it } from 'vitest';

import { exemplo, exercicios } from '../../../validacao/exemplos';
import { validate } from '../../../validacao/validate';
import { classesDosBens } from '../../testes/classes-bens';
import { aproveitarAnoAnterior } from './ano-anterior';
import { bemSeguinte } from './bem-seguinte';
import type { Declaracao, Registro } from './declaracao';
import { concluir } from './edicao';

const dono = { cpf: '12345678909', tipo: 'O' } as const;
const anterior = (exercicio: number) => ({ configuracao: {}, ...exemplo(exercicio) }) as unknown as Declaracao;

/** What the taxpayer still has to fill in is fine; a member or value that the new exercise doesn't know could not be mended. */
const INSANAVEIS = ['additionalProperties', 'enum', 'const', 'switch', 'prohibited', 'pattern', 'format'];

// The first exercise has no example before it to start from, hence `slice(1)`.
it.each(exercicios.slice(1))('last year gives %i nothing that its rules refuse', (exercicio) => {
  const declaracao = concluir(aproveitarAnoAnterior(anterior(exercicio - 1), { ...dono, exercicio }));
  const erros = validate(`declaracao-${exercicio}`, declaracao) ?? [];
  expect(erros.filter(({ keyword }) => INSANAVEIS.includes(keyword))).toEqual([]);
});

it('takes persons, payers and what is left of the assets along, and no amount of the year', () => {
  // Three cases of value: one above zero is kept, "0,00" means that nothing is left and the asset
  // is dropped, and an empty one is kept and then counts as "0,00".
  const bens = [
    { id: 'a', tipo: 'BemDireito', codigo: '11', discriminacao: 'APTO', situacaoAnoCalendario: '90,00' },
    { id: 'b', tipo: 'BemDireito', codigo: '21', discriminacao: 'VENDIDO', situacaoAnoCalendario: '0,00' },
    { id: 'c', tipo: 'BemDireito', codigo: '47', discriminacao: 'OPÇÕES', situacaoAnoCalendario: '' },
  ];
  const rendimentos = [
    { id: 'r', tipo: 'RendimentoPJ', rendimentoDe: 'T', nomeFontePagadora: 'X', rendimentoRecebidoPJ: '1,00' },
  ];
  const declaracao = aproveitarAnoAnterior({ ...anterior(2021), bens, rendimentos }, { ...dono, exercicio: 2022 });
  expect(declaracao.terceiros).toHaveLength(anterior(2021).terceiros.length);
  expect(declaracao.rendimentos).toEqual([
    { id: expect.any(String), tipo: 'RendimentoPJ', rendimentoDe: 'T', nomeFontePagadora: 'X' },
  ]);
  // `toEqual` treats `undefined` as absent, so this cancels the value spread in from `bens` and
  // demands that it has moved to `situacaoAnoCalendarioAnterior`.
  const comuns = { situacaoAnoCalendario: undefined, chaveBem: expect.any(String), bemDireitoDe: 'T' };
  expect(declaracao.bens).toEqual([
    { ...bens[0], ...comuns, grupoBem: '01', codigo: '11', chaveGrupoCodigo: '0111', situacaoAnoCalendarioAnterior: '90,00' },
    { ...bens[2], ...comuns, grupoBem: '04', codigo: '04', chaveGrupoCodigo: '0404', situacaoAnoCalendarioAnterior: '0,00' },
  ]);
});

it.each(exercicios.slice(1))('%i knows every kind of asset that it begins with', (exercicio) => {
  const chave = ({ grupoBem = '', codigo }: Registro) => `${grupoBem}${codigo}`;
  const conhecidos = classesDosBens(exercicio).map(chave);
  // For 2022, the old code 11 becomes group 01 with code 11, compared as "0111"; where there are
  // no groups the key is the code alone.
  const seguintes = classesDosBens(exercicio - 1).map((classe) =>
    chave(bemSeguinte({ tipo: 'BemDireito', ...classe }, exercicio)),
  );
  expect(seguintes.filter((classe) => !conhecidos.includes(classe))).toEqual([]);
});

it('takes savings abroad along as an account abroad, and those in Brazil as savings', () => {
  // Only 249 differs from 105, the code of Brazil, and in 2020 an asset of code 41 abroad turns
  // into 62.
  const codigos = ['249', '105'].map(
    (paisLocalizacao) => bemSeguinte({ tipo: 'BemDireito', codigo: '41', paisLocalizacao }, 2020)['codigo'],
  );
  expect(codigos).toEqual(['62', '41']);
});

it('knows an account of the Caixa with an operation code for an old one', () => {
  const dadosComplementares = { banco: '104', operacao: '001', conta: '12345' };
  // The account has an operation code and no `tipoContaCaixa`, which from 2021 on adds "0"; the
  // operation code itself stays.
  expect(bemSeguinte({ tipo: 'BemDireito', codigo: '61', dadosComplementares }, 2021)['dadosComplementares']).toEqual({
    ...dadosComplementares,
    tipoContaCaixa: '0',
  });
});
