import { cobranca } from '../../cobranca';
import type { Palavra } from '../../tipos';
import { seInformado } from '../se-informado';
import { impostoPagar, opcaoEscolhida } from './resultado';

const { impostoMinimo, maximoQuotas, quotaMinima } = cobranca;

export const validarNumeroQuotas: Palavra = () =>
  seInformado((quotas, { rootObject }) => {
    const numero = Number(quotas);
    const imposto = impostoPagar(rootObject);
    if (numero === 1 || imposto! < impostoMinimo) {
      return true;
    }
    if (imposto === undefined) {
      // Without an option there is no amount to divide; with one, the summary has yet to come.
      return opcaoEscolhida(rootObject) !== undefined;
    }
    return numero <= Math.min(maximoQuotas, Math.floor(imposto / quotaMinima));
  });
