/** What a check digit is for the remainders 0, 1 and 2 to 10 of a weighted sum. */
interface Regra {
  zero: string;
  um: string;
  demais: (resto: number) => number;
}

const complemento = (resto: number) => 11 - resto;
const proprio = (resto: number) => (resto === 10 ? 0 : resto);

export enum Modulo11Caso {
  CASO_ZERO,
  CASO_UM,
  CASO_DOIS,
  CASO_TRES,
  CASO_QUATRO,
  CASO_CINCO,
  CASO_SEIS,
  CASO_SETE,
}

const regras11: Record<Modulo11Caso, Regra> = {
  [Modulo11Caso.CASO_ZERO]: { zero: '11', um: '10', demais: complemento },
  [Modulo11Caso.CASO_UM]: { zero: '1', um: '0', demais: complemento },
  [Modulo11Caso.CASO_DOIS]: { zero: '0', um: '0', demais: complemento },
  [Modulo11Caso.CASO_TRES]: { zero: '0', um: '1', demais: proprio },
  [Modulo11Caso.CASO_QUATRO]: { zero: '0', um: '1', demais: proprio },
  [Modulo11Caso.CASO_CINCO]: { zero: '0', um: '6', demais: complemento },
  [Modulo11Caso.CASO_SEIS]: { zero: '0', um: 'P', demais: complemento },
  [Modulo11Caso.CASO_SETE]: { zero: '0', um: 'X', demais: complemento },
};

export const pesosPadrao = [2, 3, 4, 5, 6, 7, 8, 9, 2, 3, 4, 5, 6, 7, 8, 9];

/** Sum of the digits times their weights, the first weight for the rightmost digit; not-a-number without a weight for each. */
const somarPesos = (digitos: string, pesos: readonly number[]): number =>
  [...digitos].reduceRight(
    (soma, digito, indice) => soma + (/\d/.test(digito) ? Number(digito) : Number.NaN) * pesos[digitos.length - 1 - indice],
    0,
  );

/** The check digit; an empty text, which equals none, when the digits can't be summed. */
export function calcularModulo11(
  digitos: string,
  caso: Modulo11Caso,
  multiplicador: number | undefined,
  pesos: readonly number[],
): string {
  const resto = (somarPesos(digitos, pesos) * (multiplicador ?? 1)) % 11;
  if (Number.isNaN(resto)) {
    return '';
  }
  const { zero, um, demais } = regras11[caso];
  return resto === 0 ? zero : resto === 1 ? um : String(demais(resto));
}

export function validarModulo11(
  digitos: string,
  dv: string,
  caso: Modulo11Caso,
  multiplicador?: number,
  pesos: readonly number[] = pesosPadrao,
): boolean {
  const calculado = calcularModulo11(digitos, caso, multiplicador, pesos);
  return calculado !== '' && calculado === dv.toUpperCase();
}

export function validarModulo10(digitos: string, dv: string): boolean {
  const total = [...digitos].reverse().reduce((soma, digito, indice) => {
    const produto = (/\d/.test(digito) ? Number(digito) : Number.NaN) * (indice % 2 === 0 ? 2 : 1);
    return soma + (produto > 9 ? produto - 9 : produto);
  }, 0);
  return dv === String((10 - (total % 10)) % 10);
}
