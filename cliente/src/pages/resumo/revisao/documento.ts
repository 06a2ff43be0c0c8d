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

function registro([nome, ...linhas]: string[], estilo: 'item' | 'itemItalic', negrito: boolean): Content[] {
  return [item(nome, estilo, negrito), ...linhas.map((linha) => item(linha)), item(' ')];
}

/** What stays on one page: each record, the first one with the heading above it, and a heading without records with what precedes it. */
function grupos({ blocos, comNomes }: ParteDocumento): Content[][] {
  return blocos.reduce<Content[][]>((anteriores, { titulo, registros, valores }) => {
    const cabeca = titulo ? [item(titulo, 'item', true), ...(valores ? [item(' ')] : [])] : [];
    const estilo = comNomes || valores ? 'item' : 'itemItalic';
    const [primeiro, ...outros] = registros.map((linhas) => registro(linhas, estilo, !!titulo && !valores));
    return primeiro
      ? [...anteriores, [...cabeca, ...primeiro], ...outros]
      : [...anteriores.slice(0, -1), [...(anteriores.at(-1) ?? []), ...cabeca]];
  }, []);
}

function parte(conteudo: ParteDocumento): Content[] {
  const [primeiro = [], ...outros] = grupos(conteudo);
  return [[{ text: conteudo.titulo, style: 'topico' }, linha(5, 5, 515, 5), ...primeiro], ...outros].map((stack) => ({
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
