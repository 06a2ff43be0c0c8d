import { randomInt } from 'node:crypto';

import { completar } from '../cadastros/digitos';

/** The receipt number's ten digits with its two check digits. */
export const completarRecibo = (base: string) => completar(base, 12);

export const novoRecibo = () => completarRecibo(String(randomInt(1_000_000_000, 10_000_000_000)));
