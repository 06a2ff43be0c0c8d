import { TipoAcao } from '@services/sessao/tipo-acao';

/** The documents of a delivered declaration: two to print, two files to keep. */
export type DocumentoImpressao = 'declaracao' | 'recibo';
export type DocumentoArquivo = 'dec' | 'rec';

/** A document of the back end: a link to it, or its name and text. */
export interface ArquivoDeclaracao {
  url?: string;
  nomeArquivo?: string;
  conteudo?: string;
}

/** The agency's own pages about a delivered declaration, and the action code under which each is authorised. */
export const SERVICOS_ZEFO = {
  'extrato-zefo': TipoAcao.EXTRATO_ZEFO,
  'debitos-zefo': TipoAcao.DEBITOS_ZEFO,
} as const;
export type ServicoZefo = keyof typeof SERVICOS_ZEFO;
