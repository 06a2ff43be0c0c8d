/*
 * Tests how `entradasDe` turns stored incomes into list entries: months grouped by person, family
 * amounts merged, derived records dropped. Small builders supply the records, and the expected
 * amounts are formatted strings.
 */
import { Registro } from '@services/declaracao/declaracao';

import { entradasDe, Ocorrencia } from './entradas-rendimentos';

const OCORRENCIAS = [
  { codigo: '01', tipo: 'Rendimento' },
  { codigo: '06', tipo: 'Deducao' },
  { codigo: '09', tipo: 'CarneLeao' },
] as Ocorrencia[];

/**
 * Given to a single record, one that counts in neither total, to show that the date is taken from
 * any month.
 */
const ONTEM = 'Wed Dec 23 2026 10:15:00 GMT-0300';

const doMes = (mes: string, codigoOcorrencia: string, valor: string, idTerceiro?: string): Registro => ({
  id: mes + codigoOcorrencia,
  tipo: 'RendimentoPF',
  mes,
  codigoOcorrencia,
  valor,
  ...(idTerceiro ? { rendimentoDe: 'D', idTerceiro } : { rendimentoDe: 'T' }),
});

it('folds the months of each person into one entry, dated by the latest known change, whose totals leave out tax paid and unknown occurrences', () => {
  const meses = [
    doMes('JAN', '01', '1.000,10', 'd'),
    doMes('FEV', '01', '2.000,00'),
    { ...doMes('FEV', '09', '90,00'), dataAtualizacao: ONTEM },
    doMes('MAR', '06', '189,59'),
    doMes('MAR', '77', '5,00'),
    // The table lacks its code.
    { ...doMes('ABR', '02', '10,00'), tipoOcorrencia: 'Rendimento' },
    doMes('MAR', '01', '500,05', 'e'),
  ];
  // Entries follow each person's first month: 'd', the taxpayer, 'e'. The taxpayer's 2.010,00 is
  // 2.000,00 plus the 10,00 that only its own `tipoOcorrencia` marks as income.
  expect(entradasDe(meses, OCORRENCIAS)).toMatchObject([
    { id: 'JAN01', idTerceiro: 'd', totalRendimentos: '1.000,10', totalDeducoes: '0,00' },
    { rendimentoDe: 'T', totalRendimentos: '2.010,00', totalDeducoes: '189,59', dataAtualizacao: ONTEM },
    { idTerceiro: 'e', totalRendimentos: '500,05' },
  ]);
});

it('adds the 13th salary to exempt pensions, for the eye only, and hides what is a share of other records', () => {
  const pensao = { tipo: 'RendimentoIsento', codigo: '10', valor: '1.000,00', decimoTerceiroSalario: '500,00' };
  const [daDoenca, ...outras] = ['11', '88', '89'].map((codigo) => ({ ...pensao, codigo }));
  const salario = { tipo: 'RendimentoPJ', decimoTerceiroSalario: '500,00' };
  const somadas = [pensao, daDoenca].map((registro) => ({ ...registro, valor: '1.500,00' }));
  // Codes 10 and 11 become 1.000,00 + 500,00, while 88 and 89 disappear. The salary keeps its 13th
  // apart.
  expect(entradasDe([pensao, daDoenca, ...outras, salario], [])).toEqual([...somadas, salario]);
  // Entries are copies, so the stored amount must not change.
  expect(pensao.valor).toBe('1.000,00');
});

it('adds up what the back end worked out for the family, whoever it came from', () => {
  const ganho = { tipo: 'RendimentoTribExclusiva', codigo: '05', rendimentoDe: 'T', valor: '1.700,00' };
  const outros = { ...ganho, codigo: '06' };
  const entradas = entradasDe([ganho, outros, { ...ganho, rendimentoDe: 'D', valor: '85,50' }, outros], []);
  // Code 05 merges across persons, 1.700,00 + 85,50; the repeated 06 stays as two entries.
  expect(entradas.map(({ codigo, valor }) => `${codigo} ${valor}`)).toEqual(['05 1.785,50', '06 1.700,00', '06 1.700,00']);
});
