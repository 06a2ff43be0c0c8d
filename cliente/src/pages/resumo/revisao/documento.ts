import type { Content, ContentText, TDocumentDefinitions } from 'pdfmake/interfaces';

import type { BlocoRevisao } from './secao';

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

interface Trecho {
  conteudo: Content[];
  /** A heading, not a record. */
  cabeca?: boolean;
}

function trechos({ titulo, blocos, comNomes }: ParteDocumento): Trecho[] {
  return [
    { cabeca: true, conteudo: [{ text: titulo, style: 'topico' }, linha(5, 5, 515, 5)] },
    ...blocos.flatMap(({ titulo, registros, valores }) => [
      ...(titulo ? [{ cabeca: true, conteudo: [item(titulo, 'item', true), ...(valores ? [item(' ')] : [])] }] : []),
      ...registros.map(([nome, ...linhas]) => ({
        conteudo: [
          // The months below a person's heading are bold as well.
          item(nome, comNomes || valores ? 'item' : 'itemItalic', !!titulo && !valores),
          ...linhas.map((texto) => item(texto)),
          item(' '),
        ],
      })),
    ]),
  ];
}

/** Each record stays on one page, and a heading on the page of what follows it. */
function paginar(todos: Trecho[]): Content[] {
  const grupos: Content[][] = [[]];
  for (const { conteudo, cabeca } of todos) {
    grupos.at(-1)!.push(...conteudo);
    if (!cabeca) {
      grupos.push([]);
    }
  }
  return grupos.map((stack) => ({ stack, unbreakable: true }));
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
    ...paginar(partes.flatMap(trechos)),
  ],
  footer: { columns: [linha(0, 5, 1000, 5)] },
  styles: {
    header: { fontSize: 15, bold: true, color: '#fff', fillColor: '#1d4a98' },
    topico: { fontSize: 12, bold: true, margin: [5, 20, 20, 0] },
    item: { fontSize: 10, color: '#57585a', margin: [20, 10, 0, 0] },
    itemItalic: { fontSize: 10, italics: true, color: '#57585a', margin: [20, 10, 0, 0] },
  },
});
