/*
 * Prints a sample declaration to PDF, reads the text back with pdf.js and looks for whole table
 * rows in it. A row appears as its cells joined by single spaces, so each expectation checks the
 * order of the columns as well as the values.
 */
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { expect, it } from 'vitest';

import { exemplo } from '../../../validacao/exemplos';
import type { Declaracao } from '../declaracao/declaracao';
import { concluir } from '../declaracao/edicao';
import { imprimirDeclaracao } from './declaracao';

it('prints who received each payment, for whom, and whose each income is, with its 13th salary', async () => {
  const declaracao = concluir({ configuracao: {}, ...exemplo(2023) } as unknown as Declaracao);
  // Set after `concluir`, so the printed row shows this amount just as it stands here.
  declaracao.rendimentos.find(({ codigo }) => codigo === '10')!['decimoTerceiroSalario'] = '350,00';
  const entrega = { declaracao, recibo: '123456789091', dataHora: '2023-05-10T12:00:00Z', tokenTransmissao: '' };
  // pdf.js refuses a Node `Buffer`, hence the copy into a plain `Uint8Array`.
  const pdf = await getDocument({ data: new Uint8Array(await imprimirDeclaracao(entrega)), verbosity: 0 }).promise;
  // Pages count from 1, the array from 0.
  const paginas = Array.from({ length: pdf.numPages }, async (_, n) => (await (await pdf.getPage(n + 1)).getTextContent()).items);
  const texto = (await Promise.all(paginas))
    .flat()
    .map((item) => ('str' in item ? item.str : ''))
    .join(' ')
    .replace(/\s+/g, ' ');
  expect(texto).toContain('COLEGIO PEDRA DO SINO LTDA 70.809.010/0001-58 TOMAS DUARTE FALCAO 16.920,00');
  expect(texto).toContain('33 Pensão por escritura no Brasil LIVIA PRADO DUARTE 7.200,00');
  expect(texto).toContain('4.200,00 350,00');
  expect(texto).toContain('FEV Comuns / day trade -1.240,00 / 0,00 1.240,00 / 0,00 0,00');
  expect(texto).toContain('Tipo Original');
  // Taken from the computed summary, so this line holds whatever the sample's tax comes to.
  expect(texto).toContain(`Base de cálculo ${declaracao.resumo!.completa.calculoImposto.impostoDevido['baseCalculo']}`);
  expect(texto).toContain('FUNDACAO DE PREVIDENCIA DO SERVIDOR ANTONIO DUARTE 14.300,00');
});
