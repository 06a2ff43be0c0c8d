import { Declaracao } from '@services/declaracao/declaracao';
import { lerDinheiro } from '@services/texto/dinheiro';
import { ValoresExercicio } from '@services/validacao/vigilo-validator';

/** Less tax than the minimum is not collected: the declaration has no balance then. */
export const impostoCobrado = (
  impostoPagar: string | undefined,
  { impostoMinimo }: Pick<ValoresExercicio, 'impostoMinimo'>,
): boolean => lerDinheiro(impostoPagar).gte(impostoMinimo);

/** What the taxation option of the declaration comes to. */
export const resultadoDaOpcao = ({ opcaoTributacao, resumo }: Declaracao) =>
  resumo?.[opcaoTributacao === 'S' ? 'simplificada' : 'completa'];
