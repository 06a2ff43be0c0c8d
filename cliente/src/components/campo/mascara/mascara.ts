import { lerNumero } from '@services/texto/leitura';
import { PropriedadeEsquema } from '@services/validacao/esquema';

import { Regra, VAZIO } from './edicao';
import { lugares } from './lugares';
import { FormatoNumero, numero } from './numero';

const NUMEROS: Record<string, FormatoNumero> = {
  currency: { casas: 2 },
  'currency:showSignal': { casas: 2, comSinal: true },
  'currency:1': { casas: 1 },
};

const formatoNumero = (propriedade: PropriedadeEsquema | undefined) => NUMEROS[String(propriedade?.ui?.mask)];

/** How a field is typed, by the mask of its schema; nothing for free text. */
export function regraDe(propriedade: PropriedadeEsquema, opcoes?: { semDigito: boolean }): Regra | undefined {
  const { ui, format, maxLength } = propriedade;
  const formato = formatoNumero(propriedade);
  if (formato) {
    return numero({ ...formato, limite: maxLength });
  }
  const mascaras = typeof ui?.mask === 'string' ? [{ value: ui.mask.slice(0, maxLength) }] : ui?.mask;
  return mascaras?.length ? lugares(mascaras, { formato: format, ...opcoes }) : undefined;
}

/** As the field writes a text that came whole, and without the cursor. */
export const moldar = (texto: string, propriedade: PropriedadeEsquema | undefined): string =>
  (propriedade && regraDe(propriedade)?.colar(VAZIO, texto).texto) || texto;

/** Figures move in it while it is typed: the last ones are its cents. */
export const ehValor = (propriedade: PropriedadeEsquema | undefined): boolean => formatoNumero(propriedade) !== undefined;

/** A minus that such a field drops would make a payment of what was paid back. */
export function perdeSinal(texto: string, propriedade: PropriedadeEsquema | undefined): boolean {
  const formato = formatoNumero(propriedade);
  return formato !== undefined && !formato.comSinal && /^\s*(R\$)?\s*[-−–—(\u00AD]|[-−–—]\s*$/.test(texto);
}

/** What the record holds of a text that is being typed: without the blank before the next word. */
export function valorDigitado(texto: string, propriedade: PropriedadeEsquema | undefined): string {
  const formato = formatoNumero(propriedade);
  return formato ? (lerNumero(texto, formato) ?? '') : texto.trim();
}

/** The mask takes more than figures. */
export function pedeLetras(propriedade: PropriedadeEsquema | undefined): boolean {
  const mascara = propriedade?.ui?.mask;
  return typeof mascara === 'string' && (mascara === 'currency:showSignal' || /^[^a-z]*S/.test(mascara));
}
