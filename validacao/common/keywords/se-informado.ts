import type { Contexto, ErroPalavra, Verificacao } from '../tipos';

/** A check of a filled field: an absent or empty datum passes, and is left to the field's own rules. */
export const seInformado =
  (verificar: (texto: string, contexto: Contexto) => boolean | ErroPalavra[]): Verificacao =>
  (dado, contexto) =>
    dado === undefined || dado === null || dado === '' || verificar(String(dado), contexto);
