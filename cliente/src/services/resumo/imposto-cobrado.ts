import { lerDinheiro } from '@services/texto/dinheiro';

const MINIMO = 10;

/** Less tax than the minimum is not collected: the declaration has no balance then. */
export const impostoCobrado = (impostoPagar: string | undefined): boolean => lerDinheiro(impostoPagar).gte(MINIMO);
