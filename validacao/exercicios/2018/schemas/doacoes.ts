/*
 * Builds the schemas of three kinds of donation: those with a payment code, electoral ones, and
 * those made to a fund within the declaration. They share fragments for the beneficiary's name,
 * company number and amount. For coded donations the code, and sometimes the format of the number
 * typed, selects the check on the beneficiary. Only the fund donation depends on the exercise's
 * values, so it is a function while the others are ready on load.
 */
import type { LimitesDoacao } from '../../../common/keywords/doacoes/limites';
import {
  booleano,
  cnpj,
  cnpjValido,
  cpfOuCnpj,
  cpfValido,
  diferenteDoTitular,
  moeda,
  parcelaNaoDedutivel,
  oculto,
  registro,
  texto,
} from '../../../common/schemas/campos';
import { com, quando, todas } from '../../../common/schemas/condicoes';
import { propriedades } from '../../../common/schemas/variante';
import { acimaDeZero } from '../../../common/schemas/dinheiro';
import type { Caso, Esquema } from '../../../common/tipos';
import type { EsquemasPorValores } from '../../exercicio';
import type { ValoresExercicio } from '../valores';
import { siglasUF } from './enderecos';

/**
 * Serves both as a condition and as a consequence in the cases below. JSON Schema's `properties`
 * ignores an absent key, so a record without the number meets it either way; the required list is
 * what demands the number.
 */
const beneficiario = (regra: Esquema): Esquema => ({ properties: { cpfCnpjBeneficiario: regra } });
/**
 * Besides being a valid CPF, the number must differ from the taxpayer's, so nobody can be the
 * beneficiary of his own donation under the codes that use this.
 */
const pessoa = { maxLength: 14, format: 'cpf', ...cpfValido, ...diferenteDoTitular };

/**
 * For coded and electoral donations, where any amount above zero will do; the fund donation takes
 * its minimum from the exercise instead.
 */
const positivo: Esquema = { ...moeda, ...acimaDeZero };

const nome: Record<string, Esquema> = {
  nomeBeneficiario: texto(60),
  nomeRecuperadoBase: booleano,
  campoEscondido: texto(60),
};

const cnpjBeneficiario: Esquema = { ...cnpj, title: 'CNPJ', ...cnpjValido };

/**
 * Each code in the enumeration belongs to one group of `regrasDoacao`. A new code has to be added
 * there too, or its number gets no more than the general `cpfOuCnpj` check. The non-deductible
 * part is compared with the `valorPago` of the same record.
 */
const camposDoacao: Record<string, Esquema> = {
  id: texto(),
  tipo: { type: 'string', const: 'Doacao' },
  codigo: { type: 'string', enum: ['40', '41', '42', '43', '44', '45', '46', '80', '81', '99'] },
  cpfCnpjBeneficiario: cpfOuCnpj,
  ...nome,
  valorPago: positivo,
  parcelaNaoDedutivel: { ...parcelaNaoDedutivel, valorMonetarioMenorQue: { valorReferencia: { $data: './valorPago' } } },
  cnpjInexistente: booleano,
  isMia: booleano,
  dataAtualizacao: oculto(texto()),
};

/** Funds and institutions; persons; either. */
const regrasDoacao: Caso[] = [
  quando(com({ codigo: ['40', '43', '44', '45', '46'] }), beneficiario({ format: 'cnpj', ...cnpjValido })),
  quando(com({ codigo: ['80', '81'] }), beneficiario(pessoa)),
  quando(todas(com({ codigo: ['41', '42', '99'] }), beneficiario({ format: 'cpf' })), beneficiario(pessoa)),
  quando(todas(com({ codigo: ['41', '42', '99'] }), beneficiario({ format: 'cnpj' })), beneficiario(cnpjValido)),
];

const camposEleitoral: Record<string, Esquema> = {
  id: texto(),
  tipo: { type: 'string', const: 'DoacaoEleitoral' },
  cnpjBeneficiario,
  ...nome,
  valorPago: positivo,
  cnpjInexistente: booleano,
  dataAtualizacao: oculto(texto()),
};

/**
 * Used by both electoral schemas, so the full record and the properties variant demand the same
 * four fields.
 */
const obrigatoriosEleitoral = ['tipo', 'nomeBeneficiario', 'cnpjBeneficiario', 'valorPago'];

/** The fund that a donation made in the declaration goes to, and what the page showed of the amounts. */
export const camposFundo: Record<string, Esquema> = {
  tipoFundo: { type: 'string', enum: ['NACIONAL', 'ESTADUAL', 'MUNICIPAL'] },
  siglaUF: { type: 'string', enum: siglasUF },
  nomeMunicipio: texto(),
  cnpjBeneficiario,
  cnpjInexistente: booleano,
  ...nome,
  valorDisponivel: { ...moeda, title: 'Valor Disponível para doação' },
};

/**
 * 'NACIONAL' has no case and so asks for neither state nor municipality; 'MUNICIPAL' asks for
 * both, since a municipality's name alone does not tell its state.
 */
export const regrasFundo: Caso[] = [
  quando(com({ tipoFundo: 'ESTADUAL' }), { required: ['siglaUF'] }),
  quando(com({ tipoFundo: 'MUNICIPAL' }), { required: ['siglaUF', 'nomeMunicipio'] }),
];

export const valorDoado: Esquema = { ...moeda, title: 'Valor' };
export const acimaDoMinimo = ({ doacaoAcimaDe }: ValoresExercicio): Esquema => ({
  valorMonetarioMaiorQue: { valor: doacaoAcimaDe },
});
/**
 * The ceiling is a figure in the declaration's summary, not a constant, so the summary must be up
 * to date when the donation is validated.
 */
export const limite = { $data: '/resumo/completa/deducoes/valorTotalDisponivelECA' };

/**
 * The amount is bounded from two sides: below by the exercise's minimum, above by the limit in the
 * summary. `satisfies` checks the shape of the limit's options at compile time without changing
 * their type.
 */
const doacaoECA = (valores: ValoresExercicio): Esquema =>
  registro(
    {
      id: texto(),
      tipo: { type: 'string', const: 'DoacaoECA' },
      ...camposFundo,
      valorPago: {
        ...valorDoado,
        ...acimaDoMinimo(valores),
        valorDoacaoEcaMaiorQueLimite: { limite, tipoDoacao: 'DoacaoECA' } satisfies LimitesDoacao,
        validarDoacaoEcaDescontoSimplificado: true,
      },
      dataAtualizacao: oculto(texto()),
    },
    { required: ['tipo', 'tipoFundo', 'cnpjBeneficiario', 'valorPago'], switch: regrasFundo },
  );

export const doacoes: EsquemasPorValores = {
  'doacao-2018': registro(camposDoacao, {
    required: ['tipo', 'codigo', 'nomeBeneficiario', 'cpfCnpjBeneficiario', 'valorPago'],
    switch: regrasDoacao,
  }),
  'doacao.properties-2018': propriedades(camposDoacao),
  'doacaoEleitoral-2018': registro(camposEleitoral, { required: obrigatoriosEleitoral }),
  'doacaoEleitoral.properties-2018': {
    ...propriedades(camposEleitoral),
    required: obrigatoriosEleitoral,
  },
  'doacaoECA-2018': doacaoECA,
};
