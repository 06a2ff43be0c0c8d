/** A voter's number with the zeros that people leave out: 13 digits, as "00000 0001 2345". Too little or too much stays as typed. */
export function tituloCompleto(texto: string): string {
  const numero = texto.replace(/\s/g, '');
  return numero.length < 5 || numero.length >= 13 ? texto : numero.padStart(13, '0').replace(/^(.{5})(.{4})(.{4})$/, '$1 $2 $3');
}
