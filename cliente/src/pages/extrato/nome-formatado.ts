/** First and last name; what is between them goes, as far as it is written without accents. */
export const nomeFormatado = (nome: string): string => nome.replace(/([a-z]+) .* ([a-z]+)/i, '$1 $2');

export function iniciaisDe(nome: string): string {
  const palavras = nome.split(' ');
  return `${palavras[0].charAt(0)}${palavras.at(-1)!.charAt(0)}`;
}
