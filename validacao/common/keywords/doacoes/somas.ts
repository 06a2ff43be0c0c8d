import { Decimal } from 'decimal.js';

import { somasDe } from '../../somas';
import type { Contexto } from '../../tipos';

export type Estatuto = 'DoacaoECA' | 'DoacaoIdoso';

const estatutos: string[] = ['DoacaoECA', 'DoacaoIdoso'] satisfies Estatuto[];

const doacoes = somasDe(({ tipo, id, valorPago }) =>
  estatutos.includes(tipo) ? [{ valor: valorPago, somas: id == null ? [tipo] : [tipo, `${tipo} salvas`, `${tipo} ${id}`] }] : [],
);

/**
 * What is donated in the declaration to the funds of these statutes besides the donation under check. One that isn't saved yet is held
 * against the saved ones only.
 */
export function outras(tipos: Estatuto[], { rootObject, currentObject: { id } }: Contexto): Decimal {
  const somas = doacoes(rootObject['pagamentos']);
  return Decimal.sum(
    0,
    ...tipos.map((tipo) => (id == null ? somas.de(`${tipo} salvas`) : somas.de(tipo).minus(somas.de(`${tipo} ${id}`)))),
  );
}
