/*
 * Turns titles, tables and pairs of names and values into PDF files with pdfmake. The fonts and
 * access rules are set once, when the module loads, and hold for every document made afterwards.
 * Callers build their content with `tabela` and `dados` and hand it to `gerarPdf`, which adds the
 * title, the page numbers and the default font.
 */
import pdfmake from 'pdfmake';
import fontes from 'pdfmake/fonts/Roboto.js';
import type { Content, TableCell } from 'pdfmake/interfaces';

/**
 * The paths of all styles of the fonts, the only local files that a document needs.
 */
const arquivosDeFontes = new Set(Object.values(fontes).flatMap((fonte) => Object.values(fonte)));
pdfmake.setFonts(fontes);
// Documents hold text that users typed; no address is ever fetched for them.
pdfmake.setUrlAccessPolicy(() => false);
// The fonts are read from disk under this rule too, so it must let exactly these paths through.
pdfmake.setLocalAccessPolicy((caminho) => arquivosDeFontes.has(caminho));

export const gerarPdf = (titulo: string, conteudo: Content[]): Promise<Buffer> =>
  pdfmake
    .createPdf({
      info: { title: titulo },
      pageMargins: [40, 40, 40, 50],
      content: [{ text: titulo, fontSize: 16, bold: true, margin: [0, 0, 0, 12] }, ...conteudo],
      // A function, since the number of pages is known only after the layout.
      footer: (pagina, paginas) => ({ text: `${pagina} de ${paginas}`, alignment: 'center', fontSize: 8, margin: [0, 16] }),
      defaultStyle: { font: 'Roboto', fontSize: 9 },
    })
    .getBuffer();

/**
 * Amounts as they are printed, alone or several in one cell: `16.920,00` and `-1.240,00 / 0,00`
 * fit, a year or an empty cell doesn't. Without the `g` flag `test` keeps no position between
 * calls, so the pattern can be shared.
 */
const VALOR = /^-?[\d.]+,\d\d( \/ -?[\d.]+,\d\d)*$/;

/** A column is never narrower than its longest word: a line of signs would push the amounts off the paper. */
const comQuebras = (texto: string): string => texto.replace(/\u00a0/g, ' ').replace(/\S{30}(?=\S)/g, '$&\u200b');

/** A titled table; amounts stand on the right, under their heading. */
export const tabela = (titulo: string, colunas: string[], linhas: string[][]): Content[] => [
  { text: titulo, fontSize: 11, bold: true, margin: [0, 12, 0, 4] },
  {
    layout: 'lightHorizontalLines',
    table: {
      headerRows: 1,
      dontBreakRows: true,
      widths: colunas.map((_, indice) => (indice === 0 ? '*' : 'auto')),
      body: [
        colunas.map((text, indice): TableCell => {
          // One amount is enough to put the heading on the right; empty cells beside it don't
          // matter.
          const valores = linhas.some((linha) => VALOR.test(linha[indice]));
          return { text, bold: true, alignment: valores ? 'right' : 'left' };
        }),
        ...linhas.map((linha) =>
          linha.map((texto): TableCell => ({ text: comQuebras(texto), alignment: VALOR.test(texto) ? 'right' : 'left' })),
        ),
      ],
    },
  },
];

/** Names and values, one pair a line. */
export const dados = (pares: [nome: string, valor: unknown][]): Content => ({
  layout: 'noBorders',
  table: { body: pares.map(([nome, valor]) => [{ text: nome, bold: true }, String(valor ?? '')]) },
});
