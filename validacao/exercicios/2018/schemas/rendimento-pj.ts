/*
 * Describes income paid by a company or by a person, as a full record and as a second schema drawn
 * from the same fields. The kind of payer selects the check on its number: a valid CNPJ for a
 * company, a valid CPF for a person. When the income is the taxpayer's own, a paying person must
 * also be someone other than the taxpayer.
 */
import {
  booleano,
  cnpjValido,
  cpfOuCnpj,
  cpfValido,
  diferenteDoTitular,
  moeda,
  oculto,
  registro,
  texto,
} from '../../../common/schemas/campos';
import { quando, seHouver, todas } from '../../../common/schemas/condicoes';
import { propriedades } from '../../../common/schemas/variante';
import type { Esquema, Esquemas } from '../../../common/tipos';
import { beneficiario, exigirDependente, pagador, pagadorEmpresa, pagadorPessoa } from './fonte-pagadora';

/**
 * Kept apart from `campos` because its keys also feed the rule that one amount must be above zero.
 * An amount added here becomes a field and counts for that rule at once.
 */
const valores: Record<string, Esquema> = {
  rendimentoRecebidoPJ: moeda,
  contribuicaoPrevidenciaria: moeda,
  impostoRetido: moeda,
  decimoTerceiroSalario: moeda,
  irrfSobreDecimoTerceiroSalario: moeda,
};

const campos: Record<string, Esquema> = {
  id: texto(),
  tipo: { type: 'string', const: 'RendimentoPJ' },
  ...beneficiario,
  nomeFontePagadora: texto(60),
  campoEscondido: texto(60),
  nomeRecuperadoBase: booleano,
  isMia: booleano,
  cpfCnpjFontePagadora: cpfOuCnpj,
  ...valores,
  cnpjInexistente: booleano,
  dataAtualizacao: oculto(texto()),
};

/** Salaries and whatever else companies pay, or people in the way of a company. */
export const rendimentoPJ: Esquemas = {
  'rendimentoPJ-2018': registro(campos, {
    required: ['rendimentoDe', 'nomeFontePagadora', 'cpfCnpjFontePagadora'],
    peloMenosUmValorMonetarioMaiorQueZero: {
      customDataPath: 'rendimentoPJ/properties/rendimentoRecebidoPJ/peloMenosUmValorMonetarioMaiorQueZero',
      campos: Object.keys(valores),
    },
    cpfFontePagadoraDiferenteDependente: true,
    switch: [
      exigirDependente,
      quando(pagadorEmpresa, pagador(cnpjValido)),
      quando(pagadorPessoa, pagador(cpfValido)),
      quando(todas(seHouver({ rendimentoDe: 'T' }), pagadorPessoa), pagador(diferenteDoTitular)),
    ],
  }),
  'rendimentoPJ.properties-2018': propriedades(campos, 'tipo'),
};
