import { Declaracao, InformacoesBancarias } from '@services/declaracao/declaracao';
import { feitaNaDeclaracao } from '@services/declaracao/doacoes';
import { dinheiroDe } from '@services/declaracao/parcela-isenta';
import { resultadoDaOpcao } from '@services/resumo/imposto-cobrado';
import { formatarDinheiro, lerDinheiro } from '@services/texto/dinheiro';

import { APagar, ate, Circunstancias, comDarf, emDia, nosDebitos, podeTerDado, vencido } from './circunstancias';
import { auxilioADevolver, multaAnterior } from './depois-da-entrega';
import { isForaDoPrazo, Prazos } from './prazos';
import { quotasAPagar } from './quotas-a-pagar';
import { rendaVariavelPorPagar } from './renda-variavel-por-pagar';

/**
 * All that the taxpayer has to pay by hand once this declaration is delivered: what, how and until when. It is said before the delivery
 * and after it. An amending declaration may repeat what has been paid already, and ends the debit of what is still open.
 */
export function aPagar(declaracao: Declaracao, registro: InformacoesBancarias, circunstancias: Circunstancias): APagar[] {
  const { prazos, hoje, retificada } = circunstancias;
  return [
    declaracao.tipo === 'O' ? multa(declaracao, prazos, hoje) : multaAnterior(prazos, retificada),
    ...quotasAPagar(declaracao, registro, circunstancias),
    quotasPagas(registro, circunstancias),
    restituicaoRecebida(declaracao, circunstancias),
    doacoes(declaracao, prazos, hoje),
    rendaVariavel(declaracao, circunstancias.entregue),
    retificada && auxilioADevolver(retificada, circunstancias),
  ].filter((um) => um !== undefined);
}

/** For an original that has not been delivered yet: without tax to pay nothing else names the day. */
export const entregueAte = (exercicio: number, { entrega }: Prazos, hoje: Date): APagar | undefined =>
  entrega && !isForaDoPrazo(exercicio, entrega, hoje)
    ? emDia(`Prazo de entrega: ${entrega}${exercicio}, às 23h59 de Brasília. Depois há multa por atraso.`)
    : undefined;

function multa({ exercicio }: Declaracao, { entrega }: Prazos, hoje: Date): APagar | undefined {
  if (!isForaDoPrazo(exercicio, entrega, hoje)) {
    return undefined;
  }
  const texto = entrega
    ? `O prazo de entrega terminou em ${entrega}${exercicio}: há multa por atraso.`
    : 'Não foi possível conferir o prazo de entrega. Se ele já terminou, há multa por atraso.';
  return { texto, atrasado: true, comDarf: true };
}

/** The result is that of the declaration alone. */
function quotasPagas({ quotas }: InformacoesBancarias, { nivelAcesso, retificada }: Circunstancias): APagar | undefined {
  const texto = `Este resultado não inclui quotas já pagas de declaração anterior. Consulte-as ${nosDebitos(nivelAcesso)}.`;
  return podeTerDado('IAP', retificada) && !quotas ? emDia(texto) : undefined;
}

/** Nobody here knows whether it has been paid already. */
function restituicaoRecebida(declaracao: Declaracao, { retificada }: Circunstancias): APagar | undefined {
  const texto = lerDinheiro(resultadoDaOpcao(declaracao)?.impostoRestituir).gt(0)
    ? 'Se já recebeu uma restituição deste exercício, só a diferença é paga. Se recebeu a mais, devolva a diferença.'
    : 'Se já recebeu uma restituição deste exercício, devolva-a.';
  return podeTerDado('IAR', retificada) ? emDia(texto) : undefined;
}

/** Brokers withhold tax in exempt months, too, and their papers name all of it. */
const ISENTOS = {
  ganhoPerdaComumAcoes: 'Ganho comum com ações em mês em que vendeu até R$\u00a020.000,00 é isento',
  ganhoPerdaImobiliario: 'O que um fundo imobiliário paga a cada mês é isento',
};

/** It has payment forms of its own, month by month, and is no part of the result. */
function rendaVariavel({ rendaVariavel: meses = [] }: Declaracao, entregue?: true): APagar | undefined {
  const falta = rendaVariavelPorPagar(meses);
  const corrigir = entregue ? 'retifique a declaração e ' : '';
  const texto = `Faltam R$\u00a0${formatarDinheiro(falta)} de imposto da renda variável, que não entra no resultado. Se já pagou, ${corrigir}informe o pagamento no mês do ganho. Se não, pague com DARF próprio, com acréscimos.`;
  const isentos = Object.entries(ISENTOS).flatMap(([campo, texto]) =>
    meses.some((mes) => dinheiroDe(mes, campo).gt(0)) ? texto : [],
  );
  const isento = isentos.length
    ? ` ${isentos.join('. ')}: ${entregue ? 'retifique a declaração, ' : ''}tire do mês o que é isento e informe-o em Rendimentos.`
    : '';
  return falta.gt(0) ? vencido(texto + isento) : undefined;
}

/** With the standard discount there are none: a pendência stands until they are deleted. */
function doacoes(
  { exercicio, tipo, opcaoTributacao, pagamentos = [] }: Declaracao,
  prazos: Prazos,
  hoje: Date,
): APagar | undefined {
  if (opcaoTributacao === 'S' || !pagamentos.some(feitaNaDeclaracao)) {
    return undefined;
  }
  const fim = fimDasDoacoes(exercicio, prazos, hoje);
  const quais =
    tipo === 'O'
      ? 'cada doação feita nesta declaração.'
      : 'cada doação desta declaração que ainda não pagou. Se aumentou uma já paga, informe nela só o que pagou, e doe o resto a outro fundo.';
  return fim ? { ...vencido(fim), ficha: 'pagamentos' } : comDarf(`Pague com o DARF${ate(prazos.doacoes, exercicio)} ${quais}`);
}

/** Why no donation can be made in the declaration any more; nothing while one can. */
export const fimDasDoacoes = (exercicio: number, { doacoes }: Prazos, hoje: Date): string | undefined =>
  doacoes && isForaDoPrazo(exercicio, doacoes, hoje)
    ? `O prazo para pagar doações feitas na declaração terminou em ${doacoes}${exercicio}. Sem pagamento até esse dia, elas não reduzem o imposto.`
    : undefined;
