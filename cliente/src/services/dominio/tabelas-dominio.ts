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
];
const DE_2020 = ['bancos', 'bancos-bens-direitos', ...DE_2018.slice(1), 'tipos-doacoes-idoso', 'uf-municipios-idoso'];

/** The tables that exist from an exercise on, newest first. */
const TABELAS: [desde: number, tabelas: string[]][] = [
  [2022, [...DE_2020, 'grupo-bens']],
  [2020, DE_2020],
  [2018, DE_2018],
];

/** The domain tables of an exercise; a year without a list of its own has that of the nearest earlier one. */
export const tabelasDominio = (exercicio: number): string[] => TABELAS.find(([desde]) => exercicio >= desde)?.[1] ?? DE_2018;
