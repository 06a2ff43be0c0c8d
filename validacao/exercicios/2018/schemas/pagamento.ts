/*
 * Builds the payment record from a table of codes, so another exercise can reuse the fields and
 * rules with its own lists. The codes feed the enumeration of `codigo` and the cases that decide
 * whether a person, a name or a certain kind of number is needed. The cases for the beneficiary's
 * number form a chain with a fallback at its end, so their order matters. Rules that involve
 * several fields sit on the record itself.
 */
import {
  booleano,
  cnpjValido,
  consultaCpf,
  cpfOuCnpj,
  cpfValido,
  digitos,
  moeda,
  parcelaNaoDedutivel,
  nitPisPasep,
  oculto,
  pessoa,
  registro,
  texto,
  validoNaBase,
} from '../../../common/schemas/campos';
import { com, quando, sem, todas } from '../../../common/schemas/condicoes';
import { propriedades } from '../../../common/schemas/variante';
import type { Caso, Esquema, Esquemas } from '../../../common/tipos';

/** The payments that ask for more or less than the others, by what they are about. */
export interface CodigosPagamento {
  /**
   * A code has to be here to be accepted at all; one that stands only in another list is refused
   * by the enumeration.
   */
  todos: string[];
  /** Not made for any one person. */
  semPessoa: string[];
  /** Alimony: paid to the person that it is for, who needs no name. */
  pensao: string[];
  /** Paid to a person. */
  aPessoa: string[];
  /**
   * A single code, since it has a case of its own: besides a CPF it demands the worker's NIT.
   */
  empregadoDomestico: string;
  /** Paid to a company, or to a person. */
  aQualquer: string[];
}

/**
 * The lists overlap, and a code gathers the demands of each. Code 30 asks for the person
 * concerned, needs no name and takes a CPF. Code 60 needs no person, asks for a name and takes
 * either number. Code 01 is in none of the special lists, so it asks for person and name and falls
 * through to a CNPJ.
 */
export const codigos2018: CodigosPagamento = {
  todos: [
    ...['01', '02', '09', '10', '11', '12', '13', '14', '15', '16', '17', '18', '19', '20', '21', '22', '26', '30'],
    ...['31', '33', '34', '36', '37', '38', '50', '60', '61', '62', '66', '70', '71', '72', '76', '99'],
  ],
  semPessoa: ['50', '60', '61', '62', '66', '70', '71', '72', '76', '99'],
  pensao: ['30', '31', '33', '34'],
  aPessoa: ['09', '10', '11', '12', '13', '14', '30', '31', '33', '34', '66', '76'],
  empregadoDomestico: '50',
  aQualquer: ['60', '61', '62', '70', '71', '72', '99'],
};

/**
 * Says nothing about a missing number, because `properties` checks only keys that are present; the
 * need for one is left to a rule on the whole record.
 */
const beneficiario = (regra: Esquema): Esquema => ({ properties: { cpfCnpjBeneficiario: regra } });

/**
 * A function because the enumeration of `codigo` varies with the exercise. The look-up codes 36,
 * 38 and 37 are fixed here and do not follow the table passed in, so a change to them is made in
 * this place. The options of `despesaRealizadaCom` repeat the values of its enumeration and must
 * change with them. The domestic worker's NIT may not be the taxpayer's own.
 */
export const camposPagamento = ({ todos }: CodigosPagamento): Record<string, Esquema> => ({
  id: texto(),
  tipo: oculto({ type: 'string', const: 'Pagamento' }),
  codigo: { ...digitos('^[0-9]{2}$'), enum: todos },
  despesaRealizadaCom: {
    type: 'string',
    enum: ['T', 'D', 'A'],
    options: [
      { label: 'Titular', value: 'T' },
      { label: 'Dependente', value: 'D' },
      { label: 'Alimentando', value: 'A' },
    ],
  },
  idTerceiro: pessoa,
  cpfCnpjBeneficiario: {
    ...cpfOuCnpj,
    // The page reads from here which codes call for which look-up.
    codigoPrevidenciaCnpjFapi: {
      codigosFapi: ['36', '38'],
      isValidFapi: { $data: '/isValidFapi' },
      codigoPagamento: { $data: '/codigo' },
    },
    codigoPrevidenciaCnpjFunpresp: {
      codigosFunpresp: ['37'],
      isValidFunpresp: { $data: '/isValidFunpresp' },
      codigoPagamento: { $data: '/codigo' },
    },
  },
  nomeBeneficiario: texto(60),
  nomeRecuperadoBase: oculto(booleano),
  campoEscondido: texto(60),
  nitEmpregadoDomestico: {
    ...nitPisPasep,
    validarNitPisPasep: 'pagamento.nitEmpregadoDomestico',
    not: { igualA: { $data: '/identificacao/nitPisPasep' } },
  },
  valorPago: moeda,
  parcelaNaoDedutivel,
  valorEFPC: moeda,
  isValidFapi: booleano,
  isValidFunpresp: booleano,
  ...consultaCpf,
  cnpjInexistente: booleano,
  dataAtualizacao: oculto(texto()),
});

/** The first that holds decides whose number the beneficiary's is. */
const regrasBeneficiario = ({ aPessoa, empregadoDomestico, aQualquer }: CodigosPagamento): Caso[] => [
  { if: com({ codigo: aPessoa }), then: beneficiario({ maxLength: 14, ...cpfValido }) },
  {
    if: com({ codigo: empregadoDomestico }),
    then: {
      ...beneficiario({ maxLength: 14, validarCPF: true, ...validoNaBase(false) }),
      required: ['nitEmpregadoDomestico'],
    },
  },
  { if: todas(com({ codigo: aQualquer }), beneficiario({ format: 'cpf' })), then: beneficiario(cpfValido) },
  { then: beneficiario(cnpjValido) },
];

/**
 * The two cases on required fields are independent of the beneficiary chain and come before it.
 * The chain's last case has no condition, so a case added after it would not be reached. The rule
 * on amounts covers the whole record but uses `customDataPath` to tie its error to `valorPago`,
 * the one field it is given.
 */
export const registroPagamento = (campos: Record<string, Esquema>, codigos: CodigosPagamento): Esquema =>
  registro(campos, {
    required: ['codigo', 'valorPago'],
    validarObrigatoriedadeIdTerceiro: true,
    validarParcelaDedutivelMaiorQueValorPago: true,
    validarObrigatoriedadeCpfCnpjBeneficiario: true,
    validarCpfBeneficiarioIgualCpfTitular: true,
    validarCpfBeneficiarioIgualCpfDependenteOuAlimentando: true,
    peloMenosUmValorMonetarioMaiorQueZero: {
      customDataPath: 'pagamento/properties/valorPago/peloMenosUmValorMonetarioMaiorQueZero',
      campos: ['valorPago'],
    },
    switch: [
      quando(sem({ codigo: codigos.semPessoa }), { required: ['despesaRealizadaCom'] }),
      quando(sem({ codigo: codigos.pensao }), { required: ['nomeBeneficiario'] }),
      ...regrasBeneficiario(codigos),
    ],
  });

/**
 * Built once and used by both schemas below, so that they admit the same fields.
 */
const campos2018 = camposPagamento(codigos2018);

export const pagamento: Esquemas = {
  'pagamento-2018': registroPagamento(campos2018, codigos2018),
  'pagamento.properties-2018': propriedades(campos2018),
};
