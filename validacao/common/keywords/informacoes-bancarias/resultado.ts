import { cobranca } from '../../cobranca';
import { convertFromMoneyStringToNumber } from '../../common-functions';
import { type Referencia, lerPonteiro } from '../../json-pointer-functions';
import type { Palavra, Registro } from '../../tipos';
import { prazoPassou } from '../geral/datas';

/** Tax to pay, refund, or no balance. */
export type Resultado = 'IAP' | 'IAR' | 'SSI';

const grupos: Record<string, string> = { C: 'completa', S: 'simplificada' };

/** The figures of the chosen taxation option; nothing while none is chosen. */
export const opcaoEscolhida = ({ opcaoTributacao }: Registro): string | undefined => grupos[opcaoTributacao];

const valor = (declaracao: Registro, campo: string) =>
  convertFromMoneyStringToNumber(declaracao['resumo']?.[opcaoEscolhida(declaracao) ?? '']?.[campo]);

export const impostoPagar = (declaracao: Registro) => valor(declaracao, 'impostoPagar');

export function resultado(declaracao: Registro): Resultado {
  if (impostoPagar(declaracao)! >= cobranca.impostoMinimo) {
    return 'IAP';
  }
  return valor(declaracao, 'impostoRestituir')! > 0 ? 'IAR' : 'SSI';
}

/** Condition: the declaration has that result and, when given, that answer to the automatic debit. */
export const resultadoImposto: Palavra =
  ({ tipoResultado, debitoAutomatico }: { tipoResultado: Resultado; debitoAutomatico?: boolean }) =>
  (_dado, { rootObject }) =>
    resultado(rootObject) === tipoResultado &&
    (debitoAutomatico === undefined || rootObject['informacoesBancarias']?.debitoAutomatico === debitoAutomatico);

/** Below this tax there is a single quota, and no deadline for the first one. */
const minimoParaQuotas = 2 * cobranca.quotaMinima;

/** Condition: the first quota's deadline, fixed or held by the record itself, has passed, and the tax comes in quotas. */
export const dataMaiorQueComImposto: Palavra =
  ({ data, anoExercicio }: { data: string | Referencia; anoExercicio: Referencia }) =>
  (registro, { rootObject }) => {
    // The rule stands on the record, so "." is the record itself and not the object that holds it.
    const diaMes = typeof data === 'string' ? data : lerPonteiro(data.$data.replace(/^\./, ''), registro);
    return prazoPassou(diaMes, lerPonteiro(anoExercicio.$data, rootObject)) && impostoPagar(rootObject)! >= minimoParaQuotas;
  };
