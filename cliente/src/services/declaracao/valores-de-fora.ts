import { lerData, lerNumero } from '@services/texto/leitura';
import { PropriedadeEsquema, VarianteMascara } from '@services/validacao/esquema';

/** The ways in which programs write yes and no. */
const BOOLEANOS = new Map<unknown, boolean>([
  ...['true', 'S', 'Sim', '1', 1].map((sim) => [sim, true] as const),
  ...['false', 'N', 'Não', '0', 0].map((nao) => [nao, false] as const),
]);

/** How many decimals a number of that format has. */
const CASAS: Record<string, number> = { valorMonetario: 2, valorSemSinal: 2, area: 1, numeroMeses: 1 };

/**
 * Thousands parted by one sign, and decimals begun by another: "4 215,60". Typed, two numbers in a row may be two amounts. One comma before
 * three figures may be either.
 */
const MILHARES = /^(?!-?\d+,\d{3}$)-?[1-9]\d{0,2}([\s.,'])\d{3}(?:\1\d{3})*(?:(?!\1)[.,]\d+)?$/;

/** What a program has reckoned, not written: 8127.299999999999. Three figures are decimals where they can't be thousands: 7524.125. */
const CALCULADO = /^-?(?:\d+[.,]\d{4,}|(?:0|\d{4,})[.,]\d{3})$/;

/** A number in one of the ways in which people write it, rounded to cents. */
function escrito(valor: unknown): string {
  if (typeof valor === 'number') {
    return valor.toFixed(2);
  }
  const texto = String(valor).trim().replace(/^\+/, '');
  const separador = MILHARES.exec(texto)?.[1];
  const junto = separador ? texto.replaceAll(separador, '') : texto;
  return CALCULADO.test(junto) ? Number(junto.replace(',', '.')).toFixed(2) : junto;
}

const lugares = ({ value }: VarianteMascara) => value.replace(/[^9S]/g, '').length;

/** Puts the figures of a text into the mask that has a place for each, if there is one. A number has lost the zeros in front. */
function mascarado(texto: string, mascaras: VarianteMascara[], incompleto: boolean): string | undefined {
  const letras = texto.replace(/[^0-9A-Za-z]/g, '');
  const mascara = mascaras.find((outra) => (incompleto ? lugares(outra) >= letras.length : lugares(outra) === letras.length));
  if (!mascara) {
    return undefined;
  }
  const restantes = [...letras.padStart(lugares(mascara), '0')];
  return mascara.value.replace(/[9S]/g, () => restantes.shift()!);
}

/** "1" is "01" where codes have two figures, and January where they are months. */
function codigo(texto: string, { pattern, ...propriedade }: PropriedadeEsquema): string {
  const valores = propriedade['enum'] as string[] | undefined;
  const tamanho = Number(/^\^\[0-9\]\{(\d+)\}\$$/.exec(String(pattern))?.[1] ?? valores?.[0]?.length ?? 0);
  const numero = /^\d+$/.test(texto);
  if (numero && valores?.[0] === 'JAN') {
    return valores[Number(texto) - 1] ?? texto;
  }
  const completo = numero ? texto.padStart(tamanho, '0') : texto;
  return !valores || valores.includes(completo) ? completo : texto;
}

/** An amount as the client shows it: "1.234,56". */
export const quantiaEmOrdem = (valor: unknown): string =>
  String(valorEmOrdem(valor ?? 0, { type: 'string', format: 'valorMonetario' }));

/** A value as its schema wants it. One that can't be read stays as it is, for the rules to refuse. */
export function valorEmOrdem(valor: unknown, propriedade: PropriedadeEsquema): unknown {
  const { type, format = '', ui: { mask } = {} } = propriedade;
  if (type === 'boolean') {
    return BOOLEANOS.get(valor) ?? valor;
  }
  if (typeof valor === 'object' || typeof valor === 'boolean' || (type !== 'string' && !mask) || type === 'integer') {
    return valor;
  }
  const texto = String(valor);
  if (!texto) {
    return texto;
  }
  if (format in CASAS) {
    return lerNumero(escrito(valor), { casas: CASAS[format], comSinal: true }) ?? texto;
  }
  if (mask) {
    const mascaras = typeof mask === 'string' ? [{ value: mask }] : mask;
    const tamanhoLivre = String(propriedade['pattern']).includes('{1,');
    return mascarado(format === 'data' ? lerData(texto) : texto, mascaras, typeof valor === 'number' && !tamanhoLivre) ?? texto;
  }
  return codigo(texto, propriedade);
}
