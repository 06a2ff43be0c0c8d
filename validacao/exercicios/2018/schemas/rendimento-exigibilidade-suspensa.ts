/*
 * Defines the full record and its properties variant over one field table. The cases first pick
 * the check on the payer's number from its format, CPF or CNPJ. They then keep the payer apart
 * from whoever received the income: the taxpayer for 'T', the person in `idTerceiro` for 'D'.
 */
import {
  booleano,
  cnpjConhecido,
  cpfConhecido,
  cpfOuCnpj,
  diferenteDoTitular,
  moeda,
  oculto,
  registro,
  texto,
} from '../../../common/schemas/campos';
import { quando, seHouver } from '../../../common/schemas/condicoes';
import { propriedades } from '../../../common/schemas/variante';
import type { Esquema, Esquemas } from '../../../common/tipos';
import {
  beneficiario,
  diferenteDoBeneficiario,
  exigirDependente,
  pagador,
  pagadorEmpresa,
  pagadorPessoa,
} from './fonte-pagadora';

/**
 * Kept apart because the keys serve twice: as fields of the record and as the list for the rule
 * that at least one amount is above zero. An amount added here joins both. Neither is required
 * alone: 0 and 100 pass, while 0 and 0 do not.
 */
const valores: Record<string, Esquema> = { rendimentoTributavelExigibilidadeSuspensa: moeda, depositosJudiciais: moeda };

/**
 * The payer's number is admitted here in either format; the narrower checks are left to the cases,
 * which look at what was typed.
 */
const campos: Record<string, Esquema> = {
  id: texto(),
  tipo: { type: 'string', const: 'RendimentoPJExigibilidadeSuspensa' },
  ...beneficiario,
  cpfCnpjFontePagadora: cpfOuCnpj,
  nomeFontePagadora: texto(60),
  nomeRecuperadoBase: booleano,
  campoEscondido: texto(60),
  ...valores,
  cnpjInexistente: booleano,
  isMia: booleano,
  dataAtualizacao: oculto(texto()),
};

/** Income whose taxation a court has suspended. */
export const rendimentoExigibilidadeSuspensa: Esquemas = {
  'rendimentoPJExigibilidadeSuspensa-2018': registro(campos, {
    required: ['tipo', 'rendimentoDe', 'cpfCnpjFontePagadora', 'nomeFontePagadora'],
    peloMenosUmValorMonetarioMaiorQueZero: {
      customDataPath:
        'rendimentoPJExigibilidadeSuspensa/properties/rendimentoTributavelExigibilidadeSuspensa/peloMenosUmValorMonetarioMaiorQueZero',
      campos: Object.keys(valores),
    },
    switch: [
      quando(pagadorPessoa, pagador({ cpfValido: true, ...cpfConhecido() })),
      quando(pagadorEmpresa, pagador({ cnpjValido: true, ...cnpjConhecido })),
      exigirDependente,
      quando(seHouver({ rendimentoDe: 'T' }), pagador(diferenteDoTitular)),
      quando(seHouver({ rendimentoDe: 'D' }), pagador(diferenteDoBeneficiario)),
    ],
  }),
  'rendimentoPJExigibilidadeSuspensa.properties-2018': propriedades(campos),
};
