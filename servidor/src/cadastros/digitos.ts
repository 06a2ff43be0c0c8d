/** A number without its points, bars and hyphens. */
export const soDigitos = (numero: unknown) => String(numero ?? '').replace(/\D/g, '');

/** Check digit of the weighted sum modulo 11; weights run from 2 upwards, from the right, and begin again after `maiorPeso`. */
function digito(numero: string, maiorPeso: number): number {
  const soma = [...numero].reverse().reduce((total, algarismo, i) => total + Number(algarismo) * ((i % (maiorPeso - 1)) + 2), 0);
  const resto = soma % 11;
  return resto < 2 ? 0 : 11 - resto;
}

function completar(base: string, maiorPeso: number): string {
  const comUm = base + digito(base, maiorPeso);
  return comUm + digito(comUm, maiorPeso);
}

/** Adds the two check digits to the first nine of a CPF. */
export const completarCpf = (base: string) => completar(base, 11);
/** Adds the two check digits to the first twelve of a CNPJ. */
export const completarCnpj = (base: string) => completar(base, 9);

export const cpfValido = (cpf: string) => /^\d{11}$/.test(cpf) && !/^(\d)\1+$/.test(cpf) && completarCpf(cpf.slice(0, 9)) === cpf;
export const cnpjValido = (cnpj: string) =>
  /^\d{14}$/.test(cnpj) && !/^(\d)\1+$/.test(cnpj) && completarCnpj(cnpj.slice(0, 12)) === cnpj;
