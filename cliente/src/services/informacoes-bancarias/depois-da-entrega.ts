import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { diaDaEntrega } from '@services/declaracao/transmissao';

import { APagar, ate, Circunstancias, comDarf, emDia, mesesDesde, nosDebitos, originalDe, vencido } from './circunstancias';
import { isForaDoPrazo, Prazos } from './prazos';

/** Of all exercises. */
const MAXIMO_QUOTAS = 8;

/**
 * All that may be left to pay of a delivered declaration: for whoever has closed the receipt's box unread, or can't open its papers. How
 * he pays, what he gives, and whether he has paid doesn't stand in the statement.
 */
export const depoisDaEntrega = (declaracao: DeclaracaoExtrato, circunstancias: Circunstancias): APagar[] =>
  [
    auxilioADevolver(declaracao, circunstancias),
    multaAnterior(circunstancias.prazos, declaracao),
    impostoDaEntregue(declaracao, circunstancias),
    doacoesAte(declaracao, circunstancias),
  ].filter((um) => um !== undefined);

function doacoesAte(
  { exercicio, declaracaoTransmitida }: DeclaracaoExtrato,
  { prazos: { doacoes }, hoje }: Circunstancias,
): APagar | undefined {
  return declaracaoTransmitida?.opcaoTributacao === 'C' && !(doacoes && isForaDoPrazo(exercicio, doacoes, hoje))
    ? comDarf(`Se fez doações nesta declaração, e ainda não as pagou, pague com o DARF${ate(doacoes, exercicio)}.`)
    : undefined;
}

export const temImposto = ({ declaracaoTransmitida }: DeclaracaoExtrato): boolean =>
  declaracaoTransmitida?.resultadoImposto?.sigla === 'IAP';

function impostoDaEntregue(
  declaracao: DeclaracaoExtrato,
  { prazos: { darf, entrega }, hoje, nivelAcesso }: Circunstancias,
): APagar | undefined {
  if (!temImposto(declaracao)) {
    return undefined;
  }
  const { exercicio } = declaracao;
  const restituicao = originalDe(declaracao) ? '' : ' Se já recebeu uma restituição deste exercício, devolva-a também.';
  if (isForaDoPrazo(exercicio, darf, hoje)) {
    const entregueEm = diaDaEntrega(declaracao.declaracaoTransmitida!);
    // A debit may begin with the second.
    const aberto =
      entrega && entregueEm && isForaDoPrazo(exercicio, entrega, entregueEm)
        ? 'Se ainda falta imposto a pagar, o banco não o debita:'
        : mesesDesde(`${darf}${exercicio}`, hoje) < MAXIMO_QUOTAS
          ? 'Se dividiu o imposto em quotas, uma vence a cada mês. O que já venceu, ou vence neste mês, e não foi pago nem será debitado,'
          : 'Se uma quota já venceu, e não foi paga nem debitada,';
    return emDia(`${aberto} pague com o DARF, ${nosDebitos(nivelAcesso)}.${restituicao}`);
  }
  const dia = `${darf}${exercicio}`;
  return originalDe(declaracao)
    ? comDarf(`Se ainda não pagou a 1ª quota, e ela não está em débito automático, pague com o DARF até ${dia}.`)
    : emDia(
        `Se a 1ª quota não está em débito automático, pague até ${dia} o que ainda falta dela. O que já pagou com a declaração anterior conta: nesse caso, pague só a diferença, ${nosDebitos(nivelAcesso)}.${restituicao}`,
      );
}

/**
 * An amending declaration is never late, but what a late original owes stays due. When the original came nobody tells once it has been
 * amended: it may have been late where the amendment came after the last day.
 */
export function multaAnterior({ entrega }: Prazos, entregue?: DeclaracaoExtrato): APagar | undefined {
  const dia = entregue?.declaracaoTransmitida && diaDaEntrega(entregue.declaracaoTransmitida);
  if (!dia || !isForaDoPrazo(entregue.exercicio, entrega, dia)) {
    return undefined;
  }
  const atrasado = Boolean(entrega && originalDe(entregue));
  const texto = atrasado
    ? 'A declaração original foi entregue com atraso. Se ainda não pagou a multa, pague com o DARF.'
    : 'Se a declaração original foi entregue com atraso, e ainda não pagou a multa, pague com o DARF.';
  return { texto, atrasado, comDarf: true };
}

/** Emergency aid that the agency wants back. Whether it has been paid, and how much it is, nobody here knows. */
export function auxilioADevolver(
  { exercicio, darf }: DeclaracaoExtrato,
  { prazos: { auxilio }, hoje, nivelAcesso }: Circunstancias,
): APagar | undefined {
  if (!darf?.darfAuxilioEmergencial) {
    return undefined;
  }
  return auxilio && isForaDoPrazo(exercicio, auxilio, hoje)
    ? vencido(
        `O prazo para devolver o auxílio emergencial terminou em ${auxilio}${exercicio}. Se ainda não pagou, pague com acréscimos, ${nosDebitos(nivelAcesso)}.`,
      )
    : comDarf(
        `O auxílio emergencial recebido deve ser devolvido. Se ainda não pagou, pague com o DARF${ate(auxilio, exercicio)}.`,
      );
}
