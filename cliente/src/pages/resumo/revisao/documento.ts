import type { Content, ContentText, TDocumentDefinitions } from 'pdfmake/interfaces';

import { BlocoRevisao } from './secao';

export interface ParteDocumento {
  titulo: string;
  blocos: BlocoRevisao[];
  /** The first line of a record names it, and stands out. */
  comNomes: boolean;
}

const linha = (x1: number, y1: number, x2: number, y2: number): Content => ({
  canvas: [{ type: 'line', x1, y1, x2, y2, lineWidth: 1 }],
});

const item = (text: string, style: 'item' | 'itemItalic' = 'itemItalic', bold = false): ContentText => ({ text, style, bold });

function registro(linhas: string[], comNome: boolean): Content[] {
  return [...linhas.map((texto, indice) => item(texto, comNome && indice === 0 ? 'item' : 'itemItalic')), item(' ')];
}

/** The blocks of a part. What belongs together stays on one page, and a heading with the first record under it. */
function parte({ titulo, blocos, comNomes }: ParteDocumento): Content[] {
  const grupos = blocos.flatMap((bloco) => {
    const registros = bloco.registros.map((linhas) => registro(linhas, comNomes || !!bloco.valores));
    const [primeiro = [], ...outros] = registros;
    return [bloco.titulo ? [item(bloco.titulo, 'item', true), ...primeiro] : primeiro, ...outros];
  });
  const [primeiro = [], ...outros] = grupos;
  return [[{ text: titulo, style: 'topico' }, linha(5, 5, 515, 5), ...primeiro], ...outros].map((stack) => ({
    stack,
    unbreakable: true,
  }));
}

/** The copy of the declaration that the taxpayer keeps or hands on, as the generator of PDF files reads it. */
export const documento = (partes: ParteDocumento[]): TDocumentDefinitions => ({
  content: [
    {
      table: {
        headerRows: 1,
        widths: ['100%'],
        body: [[{ text: 'Cópia para Simples Conferência', style: 'header', alignment: 'center' }]],
      },
      layout: 'lightHorizontalLines',
    },
    ...partes.flatMap(parte),
  ],
  footer: { columns: [linha(0, 5, 1000, 5)] },
  styles: {
    header: { fontSize: 15, bold: true, color: '#fff', fillColor: '#1d4a98' },
    topico: { fontSize: 12, bold: true, margin: [5, 20, 20, 0] },
    item: { fontSize: 10, color: '#57585a', margin: [20, 10, 0, 0] },
    itemItalic: { fontSize: 10, italics: true, color: '#57585a', margin: [20, 10, 0, 0] },
  },
});
