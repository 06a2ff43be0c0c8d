import { ItemDominio, TiposBensPorGrupo } from '@services/dominio/item-dominio';

/** "tipos-bens-direitos": until 2021 an asset has a code only, then a code within a group. */
export type TiposBens = ItemDominio[] | TiposBensPorGrupo;

/** The types among which the code of an asset of that group is found. */
export const tiposDoGrupo = (tipos: TiposBens | undefined, grupoBem: unknown): ItemDominio[] =>
  Array.isArray(tipos) ? tipos : (tipos?.[grupoBem as string] ?? []);
