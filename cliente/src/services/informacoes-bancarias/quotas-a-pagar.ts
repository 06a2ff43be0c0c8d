/*
 * Turns the quotas and the debit answers of a declaration into sentences on what is still to pay.
 * Without quotas there are none, and a debit of the whole amount ends early; otherwise the DARF
 * deadline decides between overdue quotas and those to come. Where an earlier delivery may have
 * led to payments, the wording asks for the difference only.
 */
import { Declaracao, InformacoesBancarias } from '@services/declaracao/declaracao';

import { APagar, ate, Circunstancias, comDarf, emDia, mesesDesde, nosDebitos, podeTerDado, vencido } from './circunstancias';
import { isForaDoPrazo } from './prazos';

type Quando = readonly [asOutras: string, aOutra: string];
const DEPOIS: Quando = ['nos meses seguintes', 'no mês seguinte'];
const JA: Quando = ['a partir deste mês, uma por mês', 'neste mês'];

/** The tax of this declaration: what is due now, what later, and what the bank debits. */
export function quotasAPagar(
  { exercicio, tipo }: Declaracao,
  registro: InformacoesBancarias,
  { prazos: { darf }, hoje, nivelAcesso, retificada, entregue }: Circunstancias,
): APagar[] {
  // A missing answer becomes NaN and an empty one 0, so both end here.
  const quotas = Number(registro.quotas);
  if (!quotas) {
    return [];
  }
  const { debitoAutomatico, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: naPrimeira } = registro;
  const onde = nosDebitos(nivelAcesso);
  // An amendment whose former delivery is unknown counts as perhaps paid.
  const podeTerPago = tipo !== 'O' && (!retificada || podeTerDado('IAP', retificada));
  const sePagou = (oQue: string) =>
    podeTerPago
      ? ` Se já pagou ${oQue}, ${entregue ? 'altere o débito' : 'não use o débito automático: pague só o que falta,'} ${onde}.`
      : '';
  const asOutras = (quantas: number, [quando, uma]: Quando) => {
    const [quais, dia, darfs] = quantas === 1 ? ['a outra quota', uma, 'o DARF'] : ['as outras quotas', quando, 'os DARFs'];
    return debitoAutomatico
      ? `O banco debita ${quais}, com juros.${sePagou('mais que a 1ª quota')}`
      : `Pague ${quais} ${dia}, com juros e com ${darfs} ${onde}.`;
  };

  // A debit that starts with the second quota goes on below, since the first is still to be paid
  // by form.
  if (debitoAutomatico && (quotas === 1 || naPrimeira)) {
    return podeTerPago ? [emDia(`O banco debita o valor inteiro.${sePagou('algo deste imposto')}`)] : [];
  }
  if (darf && isForaDoPrazo(exercicio, darf, hoje)) {
    // Due on 31/05/2023 with 8 quotas, 10 August is 3 months on: three are overdue and five are
    // left.
    const primeira = `${darf}${exercicio}`;
    // One each month once the first is overdue, whose last day needn't be its month's.
    const vencidas = Math.min(quotas, Math.max(1, mesesDesde(primeira, hoje)));
    const venceu = oQueVenceu(quotas, vencidas, primeira);
    if (podeTerPago) {
      return [vencido(`${venceu} Se ainda faltar imposto a pagar, o banco não o debita: pague com o DARF, ${onde}.`)];
    }
    // Still in the month of the first deadline the count is 0 and the next quota waits for the
    // following month; after that, one falls due this month.
    const resto = vencidas < quotas ? [emDia(asOutras(quotas - vencidas, mesesDesde(primeira, hoje) ? JA : DEPOIS))] : [];
    return [vencido(`${venceu} Pague o que venceu, com acréscimos, ${onde}.`), ...resto];
  }
  const comODarf = `com o DARF${ate(darf, exercicio)}`;
  return [
    comDarf(
      podeTerPago
        ? // Nobody here knows what has been paid: the form is over all of it again.
          `Se já pagou algo deste imposto, pague só o que falta${quotas === 1 ? '' : ' da 1ª quota'}, ${onde}. Se não pagou nada, pague ${quotas === 1 ? 'tudo' : 'a 1ª quota'} ${comODarf}.`
        : `Pague ${quotas === 1 ? 'o imposto' : 'a 1ª quota'} ${comODarf}.`,
    ),
    ...(quotas > 1 ? [emDia(asOutras(quotas - 1, DEPOIS))] : []),
  ];
}

const oQueVenceu = (quotas: number, vencidas: number, primeira: string): string =>
  vencidas > 1
    ? `${vencidas === quotas ? `As ${quotas}` : `${vencidas} das ${quotas}`} quotas já venceram, a 1ª em ${primeira}.`
    : `O prazo para pagar ${quotas === 1 ? 'o imposto' : 'a 1ª quota'} terminou em ${primeira}.`;
