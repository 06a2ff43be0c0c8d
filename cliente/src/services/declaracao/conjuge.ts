import { Declaracao, Terceiro } from './declaracao';

/** Relationship code of a spouse who depends on the taxpayer. */
export const CONJUGE = '11';

/** The spouse's second entry among the relatives. */
export const conjugeDependente = ({ terceiros = [] }: Declaracao): Terceiro | undefined =>
  terceiros.find(({ tipo, codigo }) => tipo === 'Dependente' && codigo === CONJUGE);
