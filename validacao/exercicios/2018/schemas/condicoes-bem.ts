import type { Esquema } from '../../../common/tipos';

/** Condition of an asset's complement: the asset that holds it has one of these values in each named field. */
export const noBem = (valores: Record<string, string[]>): Esquema => ({
  propriedadeObjetoPaiPertence: Object.entries(valores).map(([nomePropriedade, listaValores]) => ({
    nomePropriedade,
    listaValores,
  })),
});

export const brasil = '105';
export const noBrasil = noBem({ paisLocalizacao: [brasil] });
/** Or in no country yet. */
export const noExterior: Esquema = { not: noBrasil };

/** The schema's `id` tells the client which record a missing field belongs to. */
export const exigir = (id: string, ...requerido: string[]): Esquema => ({ id, requerido });
export const recusar = (id: string, ...proibido: string[]): Esquema => ({ id, proibido });
