/*
 * Builds the record schema for income taxed only at its source. The `codigo` drives nearly all the
 * rules: some codes demand a company as payer, code '12' takes a company or a person and needs a
 * description, and the others ask for neither. The fields come from a function of the code list
 * and the rules from a function of the fields, so both can be used with other codes.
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
  somente,
  texto,
} from '../../../common/schemas/campos';
import { com, quando, seHouver, todas } from '../../../common/schemas/condicoes';
import { acimaDeZero } from '../../../common/schemas/dinheiro';
import type { Esquema, Esquemas } from '../../../common/tipos';
import { beneficiario, diferenteDosDependentes, pagador, pagadorEmpresa, pagadorPessoa } from './fonte-pagadora';

/**
 * Of these, '06', '10' and '11' need a payer with a valid CNPJ. '01', '07', '08' and '09' meet
 * none of the code rules below.
 */
export const codigos2018 = ['01', '06', '07', '08', '09', '10', '11', '12'];

/** Interest and profits, whose payer is a company. */
const deEmpresa = ['06', '10', '11'];
/**
 * The payer is optional here, but if given its number is checked by kind, as CNPJ or CPF.
 */
const outros = '12';

/**
 * Only the enum of `codigo` depends on the argument; a code left out of it is refused before its
 * rules matter.
 */
export const camposTribExclusiva = (codigos: string[]): Record<string, Esquema> => ({
  id: texto(),
  tipo: { type: 'string', const: 'RendimentoTribExclusiva' },
  codigo: { type: 'string', enum: codigos },
  ...beneficiario,
  cpfCnpjFontePagadora: cpfOuCnpj,
  nomeFontePagadora: texto(60),
  campoEscondido: texto(60),
  valor: { ...moeda, ...acimaDeZero },
  descricao: texto(60),
  nomeRecuperadoBase: booleano,
  isMia: booleano,
  cnpjInexistente: booleano,
  dataAtualizacao: oculto(texto()),
});

/** Income whose tax was settled at its source. */
export const registroTribExclusiva = (campos: Record<string, Esquema>): Esquema =>
  registro(campos, {
    required: ['codigo', 'rendimentoDe', 'valor'],
    switch: [
      quando(seHouver({ rendimentoDe: 'D', codigo: [...deEmpresa, outros] }), { required: ['idTerceiro'] }),
      quando(seHouver({ codigo: deEmpresa }), pagador(cnpjValido)),
      quando(todas(seHouver({ codigo: outros }), pagadorEmpresa), pagador(cnpjValido)),
      quando(todas(seHouver({ codigo: outros }), pagadorPessoa), pagador({ ...cpfValido, ...diferenteDoTitular })),
      quando(todas(seHouver({ codigo: outros, rendimentoDe: 'D' }), pagadorPessoa), pagador(diferenteDosDependentes)),
      quando(com({ codigo: outros }), { required: ['descricao'] }),
      quando(com({ codigo: deEmpresa }), { required: ['cpfCnpjFontePagadora', 'nomeFontePagadora'] }),
    ],
  });

/**
 * The names for `somente` are written out by hand, so a field added to `camposTribExclusiva` does
 * not reach the second schema by itself.
 */
export const rendimentoTribExclusiva: Esquemas = {
  'rendimentoTribExclusiva-2018': registroTribExclusiva(camposTribExclusiva(codigos2018)),
  'rendimentoTribExclusiva.properties-2018': somente(
    'id',
    'codigo',
    'tipoBeneficiario',
    'idTerceiro',
    'cpfCnpjFontePagadora',
    'nomeFontePagadora',
    'valor',
    'descricao',
    'nomeRecuperadoBase',
    'isMia',
    'cnpjInexistente',
  ),
};
