import { lerDinheiro } from '@services/texto/dinheiro';
import { ValoresExercicio } from '@services/validacao/vigilo-validator';

/** Less tax than the minimum is not collected: the declaration has no balance then. */
export const impostoCobrado = (
  impostoPagar: string | undefined,
  { impostoMinimo }: Pick<ValoresExercicio, 'impostoMinimo'>,
): boolean => lerDinheiro(impostoPagar).gte(impostoMinimo);
