/*
 * Limits the length of the account number by bank, account type and tax result. The keyword
 * ignores the value it is called on and reads the bank details from the root of the declaration.
 */
import type { Palavra, Registro } from '../../tipos';
import { type Resultado, resultado } from './resultado';

const maximoGeral = 13;
const maximoContaPagamento = 20;

const maximoPorBanco: Record<string, number> = {
  '003': 6,
  '004': 6,
  '021': 9,
  '033': 11,
  '037': 9,
  '041': 9,
  '047': 8,
  '070': 9,
  '237': 7,
  '279': 10,
  '341': 5,
  '389': 8,
  '422': 6,
  '745': 7,
  '748': 12,
  '756': 9,
};

/**
 * Order matters: a refund to type 3 gets 20 characters before the bank is looked at. Infinity
 * means no limit for an unlisted type. Bank 341 takes 5 characters, so 123456 fails.
 */
function maximo({ banco, tipoConta, tipoContaCaixa }: Registro, tipoResultado: Resultado): number {
  if (tipoResultado === 'IAR' && tipoConta === '3') {
    return maximoContaPagamento;
  }
  if (banco === '001') {
    return tipoResultado === 'IAP' ? 11 : ({ '1': 11, '2': 9 }[tipoConta as string] ?? Infinity);
  }
  if (banco === '104') {
    return { '0': 8, '1': 9 }[tipoContaCaixa as string] ?? Infinity;
  }
  return maximoPorBanco[banco] ?? maximoGeral;
}

/** The account number fits the bank; a declaration without balance needs no account. */
export const validarTamanhoConta: Palavra =
  () =>
  (_conta, { rootObject }) => {
    const { informacoesBancarias } = rootObject;
    const tipoResultado = resultado(rootObject);
    return (
      tipoResultado === 'SSI' ||
      !informacoesBancarias?.conta ||
      informacoesBancarias.conta.length <= maximo(informacoesBancarias, tipoResultado)
    );
  };
