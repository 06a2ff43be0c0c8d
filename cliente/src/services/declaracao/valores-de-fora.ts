import { lerData, lerNumero } from '@services/texto/leitura';
import { PropriedadeEsquema, VarianteMascara } from '@services/validacao/esquema';

const BOOLEANOS = new Map<unknown, boolean>([
  ['true', true],
  ['false', false],
  [1, true],
  [0, false],
]);

/** How many decimals a number of that format has. */
const CASAS: Record<string, number> = { valorMonetario: 2, valorSemSinal: 2, area: 1, numeroMeses: 1 };

/** What a program has reckoned, not written: 8127.299999999999. Behind its point stand decimals, also where there are three. */
const CALCULADO = /^-?\d+\.\d{4,}$/;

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
    const calculado = typeof valor === 'number' || CALCULADO.test(texto);
    return lerNumero(calculado ? Number(valor).toFixed(2) : texto, { casas: CASAS[format], comSinal: true }) ?? '';
  }
  if (mask) {
    const mascaras = typeof mask === 'string' ? [{ value: mask }] : mask;
    const tamanhoLivre = String(propriedade['pattern']).includes('{1,');
    return mascarado(format === 'data' ? lerData(texto) : texto, mascaras, typeof valor === 'number' && !tamanhoLivre) ?? texto;
  }
  return codigo(texto, propriedade);
}
