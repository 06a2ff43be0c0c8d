/*
 * Lays the caller's fields over a set of empty defaults, so that a list passed in replaces the
 * empty one.
 */
import { regrasDo } from '../calculo/tabelas';
import type { Declaracao } from './declaracao';

/** A declaration with nothing in it but whose it is. */
export function declaracaoEmBranco(
  quem: Pick<Declaracao, 'cpf' | 'exercicio' | 'tipo'> & Partial<Declaracao> & { nome?: string },
): Declaracao {
  // `nome` goes only into `identificacao`; a `cpf` other than eleven bare digits stays as it is.
  const { nome, cpf, ...dados } = quem;
  return {
    cpf: cpf.replace(/^(\d{3})(\d{3})(\d{3})(\d{2})$/, '$1.$2.$3-$4'),
    configuracao: {},
    identificacao: nome ? { nome } : {},
    dadosAnteriores: {},
    terceiros: [],
    pagamentos: [],
    rendimentos: [],
    bens: [],
    ...(regrasDo(dados.exercicio).rendaVariavel && { rendaVariavel: [] }),
    ...dados,
  };
}
