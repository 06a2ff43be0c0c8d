import { randomInt } from 'node:crypto';

const digito = (soma: number) => (soma % 11 < 2 ? 0 : 11 - (soma % 11));

/** The receipt number's ten digits with its two check digits. */
export function completarRecibo(base: string): string {
  const soma = (peso: number) => [...base].reduce((total, numero, indice) => total + Number(numero) * (peso - indice), 0);
  const primeiro = digito(soma(11));
  return `${base}${primeiro}${digito(soma(12) + primeiro * 2)}`;
}

export const novoRecibo = () => completarRecibo(String(randomInt(1_000_000_000, 10_000_000_000)));
