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
];
const DE_2020 = ['bancos', 'bancos-bens-direitos', ...DE_2018.slice(1), 'tipos-doacoes-idoso', 'uf-municipios-idoso'];

/** From the exercise on in which they changed. */
const TABELAS: Record<number, string[]> = { 2018: DE_2018, 2020: DE_2020, 2022: [...DE_2020, 'grupo-bens'] };

/** The domain tables of an exercise. */
export const tabelasDominio = (exercicio: number): string[] => doExercicio(TABELAS, exercicio) ?? DE_2018;
