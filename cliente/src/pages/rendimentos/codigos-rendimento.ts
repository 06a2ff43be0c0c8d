import { Documento, documentoDoCodigo } from '@services/formulario/mascaras';

/** What is asked about an income that a code describes. */
interface RendimentoPorCodigo {
  /** What served tables and texts call it. */
  topico: 'rendimento-isento' | 'rendimento-trib-exclusiva';
  /** Whose number the payer has. He is a company where a code stands in neither list. */
  pagador: Partial<Record<Documento, readonly string[]>>;
  /** Whatever has no code of its own is described. */
  descritos: readonly string[];
}

/** By the name of the record. */
export const RENDIMENTOS_POR_CODIGO: Record<string, RendimentoPorCodigo> = {
  rendimentoIsento: {
    topico: 'rendimento-isento',
    pagador: { cpf: ['28'], cpfCnpj: ['04', '11', '14', '16', '26', '99'] },
    descritos: ['26', '99'],
  },
  rendimentoTribExclusiva: { topico: 'rendimento-trib-exclusiva', pagador: { cpfCnpj: ['12'] }, descritos: ['12'] },
};

export const documentoDoPagador = (codigo: string, { pagador }: RendimentoPorCodigo): Documento =>
  documentoDoCodigo(codigo, pagador) ?? 'cnpj';
