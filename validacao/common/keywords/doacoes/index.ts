/*
 * Gathers the keywords on donations. Two fail when `opcaoTributacao` is 'S' and the payments hold
 * a donation of their type; the others compare the amount with what `dentroDoLimite` finds still
 * free.
 */
import { itensCom } from '../../listas';
import type { Palavra, Palavras } from '../../tipos';
import { dentroDoLimite } from './limites';
import type { Estatuto } from './somas';

/** These donations lower the tax under the legal deductions only. */
const semDescontoSimplificado =
  (tipo: Estatuto): Palavra =>
  () =>
  (_valor, { rootObject }) =>
    rootObject['opcaoTributacao'] !== 'S' || itensCom(rootObject['pagamentos'], 'tipo', tipo).length === 0;

/**
 * The two 'total' keywords make the same check and differ in the error name alone.
 */
export const doacoes: Palavras = {
  validarDoacaoEcaDescontoSimplificado: semDescontoSimplificado('DoacaoECA'),
  validarDoacaoIdosoDescontoSimplificado: semDescontoSimplificado('DoacaoIdoso'),
  validarLimiteMaximoPercentualDoacaoEcaIdoso: dentroDoLimite('estatuto', (tipo) => `validarLimiteMaximoPercentual${tipo}`),
  valorDoacaoEcaIdosoMaiorQueLimite: dentroDoLimite('total', () => 'valorDoacaoEcaIdosoMaiorQueLimite'),
  valorDoacaoEcaMaiorQueLimite: dentroDoLimite('total', () => 'valorDoacaoEcaMaiorQueLimite'),
};
