import type { Formulario } from './formularios';

/** Check digit modulo 10: digits doubled in turn from the right, the digits of each product added. */
function digito(numero: string): number {
  const soma = [...numero].reverse().reduce((total, algarismo, indice) => {
    const produto = Number(algarismo) * (indice % 2 === 0 ? 2 : 1);
    return total + Math.floor(produto / 10) + (produto % 10);
  }, 0);
  return (10 - (soma % 10)) % 10;
}

/**
 * The line that a bank reads: collection (8) for a public body (5) by amount (6), a check digit over all, amount, body, and what
 * the body wants to find again: due date, revenue code, the receipt without its check digits, and which of that delivery's forms it
 * is. Four fields of eleven digits, each with its own check digit.
 */
export function linhaDigitavel({ valor, dataVencimento, codigoReceita, numero }: Formulario, recibo: string): string[] {
  const centavos = valor.times(100).toFixed(0).padStart(11, '0');
  const livre =
    dataVencimento.split('/').reverse().join('') + codigoReceita + recibo.slice(0, 10) + String(numero).padStart(3, '0');
  const resto = `${centavos}0064${livre}`;
  const codigo = `856${digito(`856${resto}`)}${resto}`;
  return codigo.match(/\d{11}/g)!.map((campo) => `${campo}-${digito(campo)}`);
}
