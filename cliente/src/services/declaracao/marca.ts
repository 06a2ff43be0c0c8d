import { Registro } from './declaracao';

/** No field shows it, and the rules of every exercise let it hold a short text. */
export const MARCA = 'campoEscondido';
const TAMANHO = 60;

/** What a record says of itself to this client alone, for the day on which somebody puts it right. */
export const marcar = (partes: unknown[]): string => partes.join('|').slice(0, TAMANHO);

export const lerMarca = (registro: Registro): string[] => String(registro[MARCA] ?? '').split('|');
