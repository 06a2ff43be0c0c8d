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

/** What addresses need is served apart. */
const DE_ENDERECOS = ['paises', 'representacoes', 'tipos-logradouro'] as const;

/** A table that some exercise has. */
export type TabelaDominio = (typeof TABELAS)[keyof typeof TABELAS][number] | (typeof DE_ENDERECOS)[number];

/** The tables of an exercise, each with its path below "sistema/": no others are fetched. */
export function tabelasDominio(exercicio: number): [TabelaDominio, string][] {
  const doAno = doExercicio<readonly TabelaDominio[]>(TABELAS, exercicio) ?? DE_2018;
  return [
    ...doAno.map((tabela): [TabelaDominio, string] => [tabela, `dominios/${tabela}/${exercicio}`]),
    ...DE_ENDERECOS.map((tabela): [TabelaDominio, string] => [
      tabela,
      `endereco/${tabela}${tabela === 'paises' ? `/${exercicio}` : ''}`,
    ]),
  ];
}
