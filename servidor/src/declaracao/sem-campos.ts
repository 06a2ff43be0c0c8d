import type { Registro } from './declaracao';

/** The record without these members. */
export const sem = (registro: Registro, ...campos: string[]): Registro =>
  Object.fromEntries(Object.entries(registro).filter(([nome]) => !campos.includes(nome)));
