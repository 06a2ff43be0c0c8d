import { paraDecimal } from '../../common-functions';
import { pessoaDe, somasDe } from '../../somas';
import type { Palavra, Registro } from '../../tipos';
import { seInformado } from '../se-informado';

const acumulada = (pessoa: string) => `RRA ${pessoa}`;

/** The exempt part of what people of 65 and more receive stands in two kinds of record. */
const parcelasIsentas = somasDe((registro: Registro) => {
  const { tipo, codigo, valor, parcelaIsenta } = registro;
  const pessoa = pessoaDe(registro);
  if (tipo === 'RendimentoIsento' && codigo === '10') {
    return [{ valor, somas: [pessoa] }];
  }
  return tipo === 'RendimentoRRA' && parcelaIsenta ? [{ valor: parcelaIsenta, somas: [pessoa, acumulada(pessoa)] }] : [];
});

/** A person's exempt parts stay within the year's limit; the error tells whether accumulated income has a share in them. */
export const valorMonetarioMaiorQueLimiteAnual: Palavra = ({ valor }: { valor: string }) => {
  const limite = paraDecimal(valor);
  return seInformado((texto, { rootObject, currentObject }) => {
    if (paraDecimal(texto).greaterThan(limite)) {
      return false;
    }
    const somas = parcelasIsentas(rootObject['rendimentos']);
    const pessoa = pessoaDe(currentObject);
    const keyword = somas.tem(acumulada(pessoa))
      ? 'validarParcelaIsentaRRARendimentoIsento'
      : 'valorMonetarioMaiorQueLimiteAnual';
    return somas.de(pessoa).lessThanOrEqualTo(limite) || [{ keyword, message: '' }];
  });
};
