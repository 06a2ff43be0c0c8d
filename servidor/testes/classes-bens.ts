import { tiposBensDireitos } from '../src/sistema/dominios/bens';

/** What an asset of the exercise may be: a code, from 2022 on inside a group. */
export function classesDosBens(exercicio: number): { codigo: string; grupoBem?: string }[] {
  const tipos = tiposBensDireitos(exercicio);
  return Array.isArray(tipos)
    ? tipos.map(({ codigo }) => ({ codigo }))
    : Object.entries(tipos).flatMap(([grupoBem, itens]) => itens.map(({ codigo }) => ({ codigo, grupoBem })));
}
