import { MaskitoOptions, maskitoTransform } from '@maskito/core';

import { PropriedadeEsquema, VarianteMascara } from '@services/validacao/esquema';

import { comPontoAberto, completarDecimal, digitosDoValorColado, escreverDecimal, escreverValor } from './valor-monetario';

const DECIMAL = 'currency:1';
const POSICOES: Record<string, RegExp> = { '9': /\d/, S: /[0-9A-Za-z]/ };

/** "999.999.999-99": a place for each digit, the rest writes itself. */
const padrao = (mascara: string) => [...mascara].map((letra) => POSICOES[letra] ?? letra);

const lugares = ({ value }: VarianteMascara) => value.replace(/[^9S]/g, '').length;

/** The variant of the field's own format, else the shortest that holds what was typed. */
function variante(variantes: VarianteMascara[], texto: string, formato?: string): VarianteMascara {
  const digitados = texto.replace(/[^0-9A-Za-z]/g, '').length;
  return (
    variantes.find(({ format }) => format && format === formato) ??
    variantes.find((candidata) => lugares(candidata) >= digitados) ??
    variantes[variantes.length - 1]
  );
}

/** "2020-12-31" and "1/2/2020" are dates too, when they come from another program. */
function dataColada(texto: string): string {
  const [, ano, mes, dia] = /^\s*(\d{4})-(\d{2})-(\d{2})/.exec(texto) ?? [];
  return ano ? `${dia}/${mes}/${ano}` : texto.trim().replace(/\b\d(?=\/)/g, '0$&');
}

function moeda(comSinal: boolean): MaskitoOptions {
  return {
    mask: comSinal ? /^[-\d.,]*$/ : /^[\d.,]*$/,
    preprocessors: [
      ({ elementState, data }) => {
        const [inicio, fim] = elementState.selection;
        const inteiro = data.length > 1 && fim - inicio === elementState.value.length;
        if (!inteiro) {
          return { elementState, data };
        }
        const sinal = comSinal && data.includes('-') ? '-' : '';
        return { elementState, data: sinal + (digitosDoValorColado(data) ?? '') };
      },
    ],
    postprocessors: [
      ({ value, selection }) => {
        const digitos = value.replace(/\D/g, '');
        const negativo = value.split('-').length % 2 === 0;
        // Taking away the last figure of an amount empties the field instead of leaving zeros behind.
        if (!digitos || (value.includes(',') && digitos.length <= 2 && /^0+$/.test(digitos))) {
          return { value: negativo ? '-' : '', selection: negativo ? [1, 1] : [0, 0] };
        }
        const texto = escreverValor(digitos, negativo);
        const aDireita = value.slice(selection[1]).replace(/\D/g, '').length;
        let cursor = texto.length;
        for (let resta = aDireita; resta > 0 && cursor > 0; cursor--) {
          resta -= /\d/.test(texto[cursor - 1]) ? 1 : 0;
        }
        // Beside a separator the cursor stands on its left, so that Backspace always finds a figure.
        while (cursor > 0 && /[.,]/.test(texto[cursor - 1])) {
          cursor--;
        }
        return { value: texto, selection: [cursor, cursor] };
      },
    ],
  };
}

/** A number that is no amount: whole as it is typed, with one decimal after a comma. */
const decimal: MaskitoOptions = {
  mask: /^[\d.,]*$/,
  preprocessors: [
    ({ elementState, data }) => {
      const colado = data.length > 1 ? digitosDoValorColado(data) : undefined;
      return { elementState, data: colado ? escreverValor(colado) : data };
    },
  ],
  postprocessors: [
    ({ value, selection }, anterior) => {
      const digitado = comPontoAberto(anterior.value) || value.length > anterior.value.length;
      const texto = digitado && comPontoAberto(value) ? value : escreverDecimal(value);
      const cursor = texto.length - value.slice(selection[1]).length;
      return { value: texto, selection: [Math.max(0, cursor), Math.max(0, cursor)] };
    },
  ],
};

/** What the record holds of a text that is being typed. */
export const valorDigitado = (texto: string, propriedade: PropriedadeEsquema | undefined): string =>
  propriedade?.ui?.mask === DECIMAL ? completarDecimal(texto) : texto;

/** How the text of a field is typed, by the mask of its schema; nothing for free text. */
export function opcoesMascara({ ui, format }: PropriedadeEsquema): MaskitoOptions | undefined {
  const mascara = ui?.mask;
  if (!mascara?.length) {
    return undefined;
  }
  if (typeof mascara !== 'string') {
    return { mask: ({ value }) => padrao(variante(mascara, value, format).value) };
  }
  if (mascara === DECIMAL) {
    return decimal;
  }
  if (mascara.startsWith('currency')) {
    return moeda(mascara === 'currency:showSignal');
  }
  return {
    mask: padrao(mascara),
    preprocessors: [
      ({ elementState, data: texto }) => ({
        elementState,
        data: mascara === '99/99/9999' && texto.length > 1 ? dataColada(texto) : texto,
      }),
    ],
  };
}

/** Length of a text that leaves no place of the mask free, in its longest variant. */
export function tamanhoCompleto(propriedade: PropriedadeEsquema | undefined): number {
  const mascara = propriedade?.ui?.mask ?? '';
  return typeof mascara === 'string' ? mascara.length : Math.max(...mascara.map(({ value }) => value.length));
}

/** The mask takes more than figures. */
export function pedeLetras(propriedade: PropriedadeEsquema | undefined): boolean {
  const mascara = propriedade?.ui?.mask;
  return typeof mascara === 'string' && (mascara === 'currency:showSignal' || /^[^a-z]*S/.test(mascara));
}

/** A stored value as the field shows it: an identifier may be kept without its points. Amounts are kept as they are shown. */
export function mascarar(valor: string, propriedade: PropriedadeEsquema | undefined): string {
  const mascara = propriedade?.ui?.mask;
  const opcoes = valor && propriedade && !String(mascara).startsWith('currency') ? opcoesMascara(propriedade) : undefined;
  return opcoes ? maskitoTransform(valor, opcoes) : valor;
}
