import type { Palavra } from '../../tipos';
import { seInformado } from '../se-informado';
import { impostoPagar, minimoCobrado, minimoParaQuotas, opcaoEscolhida } from './resultado';

const maximoQuotas = 8;
const minimoQuota = 50;

export const validarNumeroQuotas: Palavra = () =>
  seInformado((quotas, { rootObject }) => {
    const numero = Number(quotas);
    const imposto = impostoPagar(rootObject);
    if (numero === 1 || imposto! < minimoCobrado) {
      return true;
    }
    if (imposto === undefined) {
      // Without an option there is no amount to divide; with one, the summary has yet to come.
      return opcaoEscolhida(rootObject) !== undefined;
    }
    return imposto >= minimoParaQuotas && numero <= Math.min(maximoQuotas, Math.floor(imposto / minimoQuota));
  });
