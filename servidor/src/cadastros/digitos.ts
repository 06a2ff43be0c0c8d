/** A number without its points, bars and hyphens. */
export const soDigitos = (numero: unknown) => String(numero ?? '').replace(/\D/g, '');

/** Check digit of the weighted sum modulo 11; weights run from 2 upwards, from the right, and begin again after `maiorPeso`. */
function digito(numero: string, maiorPeso: number): number {
  const soma = [...numero].reverse().reduce((total, algarismo, i) => total + Number(algarismo) * ((i % (maiorPeso - 1)) + 2), 0);
  const resto = soma % 11;
  return resto < 2 ? 0 : 11 - resto;
}

/** Adds two check digits to a number, the second one worked out over the first as well. */
export function completar(base: string, maiorPeso: number): string {
  const comUm = base + digito(base, maiorPeso);
  return comUm + digito(comUm, maiorPeso);
}

const valido = (numero: string, tamanho: number, maiorPeso: number) =>
  /^\d+$/.test(numero) &&
  numero.length === tamanho &&
  !/^(\d)\1+$/.test(numero) &&
  completar(numero.slice(0, -2), maiorPeso) === numero;

export const cpfValido = (cpf: string) => valido(cpf, 11, 11);
export const cnpjValido = (cnpj: string) => valido(cnpj, 14, 9);
