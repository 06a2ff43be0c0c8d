import { itensCom } from '../../listas';
import type { Palavra, Palavras } from '../../tipos';
import { validarLimiteMaximoPercentualDoacaoEcaIdoso, valorDisponivel } from './limites';
import type { Estatuto } from './somas';

/** These donations lower the tax under the legal deductions only. */
const semDescontoSimplificado =
  (tipo: Estatuto): Palavra =>
  () =>
  (_valor, { rootObject }) =>
    rootObject['opcaoTributacao'] !== 'S' || itensCom(rootObject['pagamentos'], 'tipo', tipo).length === 0;

export const doacoes: Palavras = {
  validarDoacaoEcaDescontoSimplificado: semDescontoSimplificado('DoacaoECA'),
  validarDoacaoIdosoDescontoSimplificado: semDescontoSimplificado('DoacaoIdoso'),
  validarLimiteMaximoPercentualDoacaoEcaIdoso,
  valorDoacaoEcaIdosoMaiorQueLimite: valorDisponivel('DoacaoECA', 'DoacaoIdoso'),
  valorDoacaoEcaMaiorQueLimite: valorDisponivel('DoacaoECA'),
};
