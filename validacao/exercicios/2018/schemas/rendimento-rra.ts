/*
 * Builds the record schema for income of earlier periods that was received in one payment.
 * `registroRRA` takes the fields and the extra cases from its caller, so an exercise can vary both
 * and keep the common rules. The chosen taxation governs `numeroMeses`, and the kind of payer
 * governs the check on `cpfCnpjFontePagadora`. A person who pays may never be the taxpayer, and
 * for a dependant's income may not be a dependant either.
 */
import {
  booleano,
  cnpjValido,
  cpfOuCnpj,
  cpfValido,
  diferenteDoTitular,
  mes,
  moeda,
  oculto,
  pessoa,
  registro,
  texto,
} from '../../../common/schemas/campos';
import { com, quando, seHouver, todas } from '../../../common/schemas/condicoes';
import { acimaDeZero } from '../../../common/schemas/dinheiro';
import type { Caso, Esquema, Esquemas } from '../../../common/tipos';
import {
  beneficiario,
  diferenteDosDependentes,
  exigirDependente,
  pagador,
  pagadorEmpresa,
  pagadorPessoa,
} from './fonte-pagadora';

/**
 * The amounts of the record itself may be zero, but each entry of `pensaoAlimenticia` needs its
 * recipient and a `valor` above zero. That list holds at most 100 entries.
 */
export const campos2018: Record<string, Esquema> = {
  id: texto(),
  tipo: { type: 'string', const: 'RendimentoRRA' },
  opcaoTributacao: { type: 'string', enum: ['A', 'E'], mesmaOpcaoTributacaoParaMesmoBeneficiario: true },
  ...beneficiario,
  cpfCnpjFontePagadora: cpfOuCnpj,
  nomeFontePagadora: texto(60),
  valor: moeda,
  contribuicaoPrevidenciaria: moeda,
  totalPensaoAlimenticia: { ...moeda, validarTotalPensaoAlimenticia: true },
  pensaoAlimenticia: {
    type: 'array',
    maxItems: 100,
    groupArray: true,
    items: registro(
      { id: texto(), idTerceiro: pessoa, valor: { ...moeda, ...acimaDeZero } },
      { required: ['idTerceiro', 'valor'] },
    ),
  },
  impostoRetido: moeda,
  mes,
  numeroMeses: { type: 'string', maxLength: 5, format: 'numeroMeses', ui: { mask: 'currency:1' } },
  impostoDevidoRRA: moeda,
  nomeRecuperadoBase: booleano,
  isMia: booleano,
  cnpjInexistente: booleano,
  campoEscondido: texto(60),
  dataAtualizacao: oculto(texto()),
};

/**
 * Candidates for the rule that one amount must be above zero. `registroRRA` keeps only those its
 * fields declare: `parcelaIsenta` is not among the 2018 fields, so four names remain, and it joins
 * by itself once a caller declares it.
 */
const valores = ['valor', 'contribuicaoPrevidenciaria', 'totalPensaoAlimenticia', 'impostoRetido', 'parcelaIsenta'];

/** Income of several months or years that was paid at once, taxed with the year's other income or at its source. */
export const registroRRA = (campos: Record<string, Esquema>, casos: Caso[] = []): Esquema =>
  registro(campos, {
    required: ['opcaoTributacao', 'rendimentoDe', 'cpfCnpjFontePagadora', 'mes'],
    peloMenosUmValorMonetarioMaiorQueZero: {
      customDataPath: 'rendimentoRRA/properties/valor/peloMenosUmValorMonetarioMaiorQueZero',
      campos: valores.filter((nome) => nome in campos),
    },
    switch: [
      exigirDependente,
      ...casos,
      quando(com({ opcaoTributacao: 'E' }), { required: ['numeroMeses'], properties: { numeroMeses: acimaDeZero } }),
      quando(pagadorEmpresa, pagador(cnpjValido)),
      quando(pagadorPessoa, pagador({ ...cpfValido, ...diferenteDoTitular })),
      quando(todas(seHouver({ rendimentoDe: 'D' }), pagadorPessoa), pagador(diferenteDosDependentes)),
    ],
  });

/**
 * With option 'A' the number of months must be left out, while the common case for 'E' requires it
 * to be above zero.
 */
export const rendimentoRRA: Esquemas = {
  'rendimentoRRA-2018': registroRRA(campos2018, [quando(com({ opcaoTributacao: 'A' }), { prohibited: ['numeroMeses'] })]),
};
