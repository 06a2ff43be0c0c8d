/*
 * Checks two rules on a whole payment record, so each error carries a schema path that ties it to
 * one member.
 */
import { convertFromMoneyStringToNumber } from '../../common-functions';
import type { Palavra, Registro } from '../../tipos';

const erroNoCampo = (keyword: string, campo: string) => [
  { keyword, message: '', data: { schemaPath: `pagamento/properties/${campo}/${keyword}` } },
];

export const validarObrigatoriedadeIdTerceiro: Palavra = () => (dado) => {
  const { despesaRealizadaCom, idTerceiro } = dado as Registro;
  return (
    !['D', 'A'].includes(despesaRealizadaCom) ||
    Boolean(idTerceiro) ||
    erroNoCampo('validarObrigatoriedadeIdTerceiro', 'idTerceiro')
  );
};

/** An amount that is not there, or is none, is never the greater one. */
export const validarParcelaDedutivelMaiorQueValorPago: Palavra = () => (dado) => {
  const { valorPago, parcelaNaoDedutivel } = dado as Registro;
  // The negated comparison lets an undefined amount pass, since any comparison with undefined is
  // false; writing it as "less than or equal" would raise an error there. Equal amounts pass too.
  return (
    !(convertFromMoneyStringToNumber(parcelaNaoDedutivel)! > convertFromMoneyStringToNumber(valorPago)!) ||
    erroNoCampo('validarParcelaDedutivelMaiorQueValorPago', 'parcelaNaoDedutivel')
  );
};
