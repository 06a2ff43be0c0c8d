/*
 * Builds the schema of the whole declaration from a list of admitted names, then points three of
 * them at property schemas that sibling files define under those names.
 */
import { somente } from '../../../common/schemas/campos';
import type { Esquemas } from '../../../common/tipos';

const propriedades = somente(
  'cpf',
  'exercicio',
  'tipo',
  'manterPagamentos',
  'manterRendimentos',
  'dataNascimento',
  'configuracao',
  'identificacao',
  'terceiros',
  'pagamentos',
  'dadosAnteriores',
  'dependente',
  'pagamento',
);

/**
 * The references come after the spread, so they replace whatever the list gave for the same three
 * names.
 */
export const declaracao: Esquemas = {
  'declaracao.properties-2018': {
    ...propriedades,
    properties: {
      ...propriedades.properties,
      identificacao: { $ref: 'identificacao.properties-2018' },
      dependente: { $ref: 'dependente.properties-2018' },
      pagamento: { $ref: 'pagamento.properties-2018' },
    },
  },
};
