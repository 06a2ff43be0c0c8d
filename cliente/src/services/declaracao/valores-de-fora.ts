import { PropriedadeEsquema, VarianteMascara } from '@services/validacao/esquema';

const BOOLEANOS = new Map<unknown, boolean>([
  ['true', true],
  ['false', false],
  [1, true],
  [0, false],
]);

/** How many decimals a number of that format has. */
const CASAS: Record<string, number> = { valorMonetario: 2, area: 1, numeroMeses: 1 };

const lugares = ({ value }: VarianteMascara) => value.replace(/[^9S]/g, '').length;

/** "5746.69", "5746,69" and "R$ 5.746,69" are "5.746,69". A point before three figures parts thousands. */
function numero(texto: string, casas: number): string {
  const padrao = new RegExp(`^(-?)(\\d{1,3}(?:[.,]\\d{3})+|\\d+)(?:[.,](\\d{1,${casas}}))?$`);
  const [, sinal, inteiros, decimais = '0'] = padrao.exec(texto.replace(/R\$|\s/g, '')) ?? [];
  // Without the package that reckons with amounts: the start needs this file, and not that.
  const milhares = inteiros
    ?.replace(/\D/g, '')
    .replace(/^0+(?=\d)/, '')
    .replace(/\B(?=(\d{3})+$)/g, '.');
  return milhares ? `${sinal}${milhares},${decimais.padEnd(casas, '0')}` : '';
}

/** "2010-08-20", with or without a time, "20100820" and "1/8/2010" are dates, too. */
function data(texto: string): string {
  const [, ano, mes, dia] = /^(\d{4})-?(0\d|1[0-2])-?([0-3]\d)(?:T.*)?$/.exec(texto) ?? [];
  return ano ? `${dia}/${mes}/${ano}` : texto.replace(/\b\d(?=\/)/g, '0$&');
}

/** Puts the figures of a text into the mask that has a place for each. A number has lost the zeros in front. */
function mascarado(texto: string, mascaras: VarianteMascara[], incompleto: boolean): string {
  const letras = texto.replace(/[^0-9A-Za-z]/g, '');
  const mascara = mascaras.find((outra) => (incompleto ? lugares(outra) >= letras.length : lugares(outra) === letras.length));
  if (!mascara) {
    return texto;
  }
  const restantes = [...letras.padStart(lugares(mascara), '0')];
  return mascara.value.replace(/[9S]/g, () => restantes.shift()!);
}

/** "1" is "01" where codes have two figures. */
function codigo(texto: string, { pattern, ...propriedade }: PropriedadeEsquema): string {
  const valores = propriedade['enum'] as string[] | undefined;
  const tamanho = Number(/^\^\[0-9\]\{(\d+)\}\$$/.exec(String(pattern))?.[1] ?? valores?.[0]?.length ?? 0);
  const completo = /^\d+$/.test(texto) ? texto.padStart(tamanho, '0') : texto;
  return !valores || valores.includes(completo) ? completo : texto;
}

/**
 * A value as its schema wants it. One that can't be read stays as it is, for the rules to refuse; but pages reckon with amounts, and
 * what is none is no value for them.
 */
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
    return numero(texto, CASAS[format]);
  }
  if (mask) {
    const mascaras = typeof mask === 'string' ? [{ value: mask }] : mask;
    const tamanhoLivre = String(propriedade['pattern']).includes('{1,');
    return mascarado(format === 'data' ? data(texto) : texto, mascaras, typeof valor === 'number' && !tamanhoLivre);
  }
  return codigo(texto, propriedade);
}
