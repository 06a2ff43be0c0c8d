import { doExercicio } from '@services/ambiente/por-exercicio';

const DE_2018 = [
  'bancos',
  'tipos-bens-direitos',
  'ocupacoes-principais',
  'naturezas-ocupacao',
  'tipos-dependencia',
  'tipos-pagamento',
  'tipos-doacoes',
  'tipos-dividas-onus',
  'tipos-rendimento-trib-exclusiva',
  'tipos-rendimento-isento',
  'codigos-ocorrencia-rendimento-pf',
  'tipos-doacoes-eca',
  'uf-municipios-eca',
] as const;
const DE_2020 = [...DE_2018, 'bancos-bens-direitos', 'tipos-doacoes-idoso', 'uf-municipios-idoso'] as const;

/** From the exercise on in which they changed. */
const TABELAS = { 2018: DE_2018, 2020: DE_2020, 2022: [...DE_2020, 'grupo-bens'] as const };

/** What addresses need is served apart: the paths below "sistema/". */
export const DE_ENDERECOS = {
  paises: (exercicio: number) => `endereco/paises/${exercicio}`,
  representacoes: () => 'endereco/representacoes',
  'tipos-logradouro': () => 'endereco/tipos-logradouro',
};
export type TabelaEndereco = keyof typeof DE_ENDERECOS;

/** A table that some exercise has. */
export type TabelaDominio = (typeof TABELAS)[keyof typeof TABELAS][number] | TabelaEndereco;

/** The tables that the pages of an exercise don't open without: no others are fetched. */
export const tabelasDominio = (exercicio: number): readonly TabelaDominio[] =>
  doExercicio<readonly TabelaDominio[]>(TABELAS, exercicio) ?? DE_2018;
