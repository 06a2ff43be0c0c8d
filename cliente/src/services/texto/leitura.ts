// Apart from `dinheiro.ts`: the start needs this, and not the package that reckons with amounts.

/** "1234567" → "1.234.567". */
export const comMilhares = (inteiros: string): string => inteiros.replace(/\B(?=(\d{3})+$)/g, '.');

/** What may stand around a number. A loss has its sign on either side, or stands in brackets. Other letters change it: "2 mil", "50,00 D". */
const ESCRITO = /^((?:R\$|BRL|[-+−–—(\s])*)([\d.,]*?)[.,]?\s*([-−–—)]?)\s*(?:m[2²]?|ha|reais)?\s*$/i;
/**
 * Points and commas part thousands or begin the decimals: which they do, the figures behind them tell, and the other sign. One comma before
 * three figures is no thousand here.
 */
const NUMERO = /^(\d{1,3}([.,])\d{3}(?:\2\d{3})*(?=(?!\2)[.,])|[1-9]\d{0,2}(?:(?:\.\d{3})+|(?:,\d{3}){2,})|\d*)(?:[.,](\d+))?$/;

/** "36,500" is 36.500 elsewhere, and nobody knows where it comes from. */
const MILHAR_OU_DECIMAIS = /^[1-9]\d{0,2},\d{3}$/;

/**
 * Reads a number in whatever way it is written ("R$ 1.500", "1500.5", "-1.234,56", "120 m2") and writes it as records hold it;
 * nothing where the text is none, or holds two. Amounts are text, made from their digits alone: they never become floating-point numbers.
 */
export function lerNumero(texto: string, { casas, comSinal }: { casas: number; comSinal?: boolean }): string | undefined {
  // Bank sites and messengers put marks around numbers that nobody sees. A soft hyphen in front is the minus of some papers.
  const [, antes, numero, depois] = ESCRITO.exec(texto.replace(/^(\D*)\u00AD/, '$1-').replace(/\p{Cf}/gu, '')) ?? [];
  const [, inteiros, , decimais = ''] = NUMERO.exec(numero) ?? [];
  const partesDeCentavo = /[1-9]/.test(decimais.slice(2));
  if ((!inteiros && !decimais) || (casas === 2 && (partesDeCentavo || MILHAR_OU_DECIMAIS.test(numero)))) {
    return undefined;
  }
  const escrito = `${comMilhares(inteiros.replace(/\D/g, '').replace(/^0+/, '')) || '0'},${decimais.padEnd(2, '0').slice(0, casas)}`;
  return `${comSinal && /[-−–—(]/.test(antes + depois) && /[1-9]/.test(escrito) ? '-' : ''}${escrito}`;
}

/** The figures of a date, the day first: "2020-12-31", with or without a time, "20201231", "1/2/2020" and "1.2.2020" are dates, too. */
export function lerData(texto: string): string {
  const partes = texto
    .replace(/^(\d{4})(0\d|1[0-2])([0-3]\d)(?!\d)/, '$1-$2-$3')
    .split(/\D+/)
    .filter(Boolean)
    .slice(0, 3);
  return (partes[0]?.length === 4 ? partes.reverse() : partes).map((parte) => parte.padStart(2, '0')).join('');
}
