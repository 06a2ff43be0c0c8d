import { abertoPorPortal } from '@services/ambiente/portal';
import { Declaracao, InformacoesBancarias, TipoResultadoImposto } from '@services/declaracao/declaracao';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { feitaNaDeclaracao } from '@services/declaracao/doacoes';
import { dinheiroDe } from '@services/declaracao/parcela-isenta';
import { diaDaEntrega } from '@services/declaracao/transmissao';
import { resultadoDaOpcao } from '@services/resumo/imposto-cobrado';
import { NivelAcesso } from '@services/sessao/niveis';
import { formatarDinheiro, lerDinheiro } from '@services/texto/dinheiro';

import { isForaDoPrazo, Prazos } from './prazos';
import { rendaVariavelPorPagar } from './renda-variavel-por-pagar';

/** Something that no bank pays by itself, or that it has paid and nobody counts. */
export interface APagar {
  texto: string;
  /** It costs more than it would have in time, or counts for nothing. */
  atrasado: boolean;
  /** Its payment form comes with the receipt. */
  comDarf: boolean;
  /** Where it can still be put right before the delivery. */
  ficha?: string;
}

/** What is known on the day of the delivery, beside the declaration. */
interface Circunstancias {
  prazos: Prazos;
  hoje: Date;
  nivelAcesso?: NivelAcesso;
  /** The delivery that this one amends, as the statement has it. */
  retificada?: DeclaracaoExtrato;
  /** It has just been delivered: its answers stand. */
  entregue?: true;
}

export const DARF_SEM_PROVA = 'Para abrir o DARF, entre com uma conta Selon de nível prata ou ouro.';

/** Where forms are issued for later quotas, and for what is overdue. A portal has a menu of its own. */
export function nosDebitos(nivelAcesso?: NivelAcesso): string {
  if (abertoPorPortal()) {
    return 'pelo portal, nos seus débitos';
  }
  const conta = nivelAcesso === NivelAcesso.CODIGO_ACESSO ? ', com uma conta Selon de nível prata ou ouro' : '';
  return `em "Débitos, DARF e alterar quotas"${conta}`;
}

/**
 * All that the taxpayer has to pay by hand once this declaration is delivered: what, how and until when. It is said before the delivery
 * and after it. An amending declaration may repeat what has been paid already, and ends the debit of what is still open.
 */
export function aPagar(declaracao: Declaracao, registro: InformacoesBancarias, circunstancias: Circunstancias): APagar[] {
  const { prazos, hoje, retificada } = circunstancias;
  return [
    declaracao.tipo === 'O' ? multa(declaracao, prazos, hoje) : multaAnterior(prazos, retificada),
    ...imposto(declaracao, registro, circunstancias),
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
    ? {
        texto: `Entregue até ${entrega}${exercicio}, às 23h59 de Brasília. Depois há multa por atraso.`,
        atrasado: false,
        comDarf: false,
      }
    : undefined;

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
    ? {
        texto: `Se fez doações nesta declaração, e ainda não as pagou, pague com o DARF${ate(doacoes, exercicio)}.`,
        atrasado: false,
        comDarf: true,
      }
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
    const texto = `${aberto} pague com o DARF, ${nosDebitos(nivelAcesso)}.${restituicao}`;
    return { texto, atrasado: false, comDarf: false };
  }
  const dia = `${darf}${exercicio}`;
  return originalDe(declaracao)
    ? {
        texto: `Se ainda não pagou a 1ª quota, e ela não está em débito automático, pague com o DARF até ${dia}.`,
        atrasado: false,
        comDarf: true,
      }
    : {
        texto: `Se a 1ª quota não está em débito automático, pague até ${dia} o que ainda falta dela. O que já pagou com a declaração anterior conta: nesse caso, pague só a diferença, ${nosDebitos(nivelAcesso)}.${restituicao}`,
        atrasado: false,
        comDarf: false,
      };
}

function multa({ exercicio }: Declaracao, { entrega }: Prazos, hoje: Date): APagar | undefined {
  if (!isForaDoPrazo(exercicio, entrega, hoje)) {
    return undefined;
  }
  const texto = entrega
    ? `O prazo de entrega terminou em ${entrega}${exercicio}: há multa por atraso.`
    : 'Não foi possível conferir o prazo de entrega. Se ele já terminou, há multa por atraso.';
  return { texto, atrasado: true, comDarf: true };
}

/**
 * An amending declaration is never late, but what a late original owes stays due. When the original came nobody tells once it has been
 * amended: it may have been late where the amendment came after the last day.
 */
function multaAnterior({ entrega }: Prazos, entregue?: DeclaracaoExtrato): APagar | undefined {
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

const originalDe = ({ declaracaoTransmitida }: Partial<DeclaracaoExtrato> = {}) =>
  declaracaoTransmitida?.tipo === 'O' ? declaracaoTransmitida : undefined;

function imposto(
  { exercicio, tipo }: Declaracao,
  registro: InformacoesBancarias,
  { prazos: { darf }, hoje, nivelAcesso, retificada, entregue }: Circunstancias,
): APagar[] {
  const { quotas, debitoAutomatico, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: naPrimeira } = registro;
  const unica = quotas === '1';
  const podeTerPago = tipo !== 'O' && (!retificada || podeTerDado('IAP', retificada));
  const onde = nosDebitos(nivelAcesso);
  const sePagou = (oQue: string) =>
    `Se já pagou ${oQue}, ${entregue ? 'altere o débito' : 'não use o débito automático: pague só o que falta,'} ${onde}.`;
  if (!quotas || (debitoAutomatico && (unica || naPrimeira))) {
    const texto = `O banco debita o valor inteiro. ${sePagou('algo deste imposto')}`;
    return quotas && podeTerPago ? [{ texto, atrasado: false, comDarf: false }] : [];
  }
  const aviso = (texto: string, comDarf = false): APagar => ({ texto, atrasado: false, comDarf });
  const asOutras = (quantas: number, quando: string, uma: string) => {
    const [quais, dia, darfs] = quantas === 1 ? ['a outra quota', uma, 'o DARF'] : ['as outras quotas', quando, 'os DARFs'];
    const jaPagas = podeTerPago ? ` ${sePagou('mais que a 1ª quota')}` : '';
    return aviso(
      debitoAutomatico
        ? `O banco debita ${quais}, com juros.${jaPagas}`
        : `Pague ${quais} ${dia}, com juros e com ${darfs} ${onde}.`,
    );
  };
  if (darf && isForaDoPrazo(exercicio, darf, hoje)) {
    const primeira = `${darf}${exercicio}`;
    const vencidas = quotasVencidas(Number(quotas), primeira, hoje);
    const venceu = `${oQueVenceu(Number(quotas), vencidas, primeira)}.`;
    if (podeTerPago) {
      const texto = `${venceu} Se ainda faltar imposto a pagar, o banco não o debita: pague com o DARF, ${onde}.`;
      return [{ texto, atrasado: true, comDarf: false }];
    }
    const quando: [string, string] = mesesDesde(primeira, hoje)
      ? ['a partir deste mês, uma por mês', 'neste mês']
      : ['nos meses seguintes', 'no mês seguinte'];
    const texto = `${venceu} Pague o que venceu, com acréscimos, ${onde}.`;
    return [
      { texto, atrasado: true, comDarf: false },
      ...(vencidas < Number(quotas) ? [asOutras(Number(quotas) - vencidas, ...quando)] : []),
    ];
  }
  const avisos = [aviso(`Pague ${unica ? 'o imposto' : 'a 1ª quota'} com o DARF${ate(darf, exercicio)}.`, true)];
  if (podeTerPago) {
    // Nobody here knows what has been paid: the form is over all of it again.
    avisos.push(aviso(soADiferenca(onde)));
  }
  if (!unica) {
    avisos.push(asOutras(Number(quotas) - 1, 'nos meses seguintes', 'no mês seguinte'));
  }
  return avisos;
}

/** Of all exercises. */
const MAXIMO_QUOTAS = 8;

/** 0 in the same month. */
function mesesDesde(dia: string, hoje: Date): number {
  const [, mes, ano] = dia.split('/').map(Number);
  return (hoje.getFullYear() - ano) * 12 + hoje.getMonth() + 1 - mes;
}

/** One each month once the first is overdue, whose last day needn't be its month's. */
const quotasVencidas = (quotas: number, primeira: string, hoje: Date): number =>
  Math.min(quotas, Math.max(1, mesesDesde(primeira, hoje)));

const oQueVenceu = (quotas: number, vencidas: number, primeira: string): string =>
  vencidas > 1
    ? `${vencidas === quotas ? `As ${quotas}` : `${vencidas} das ${quotas}`} quotas já venceram, a 1ª em ${primeira}`
    : `O prazo para pagar ${quotas === 1 ? 'o imposto' : 'a 1ª quota'} terminou em ${primeira}`;

/** For whoever has paid something before he amended. */
export const soADiferenca = (nosDebitos: string): string =>
  `Se já pagou algo deste imposto, não pague este DARF: pague só o que falta, ${nosDebitos}.`;

/** A former delivery may have come to that. Of those before the last one nobody here knows. */
const podeTerDado = (sigla: TipoResultadoImposto, retificada?: DeclaracaoExtrato): boolean =>
  retificada !== undefined && [undefined, sigla].includes(originalDe(retificada)?.resultadoImposto?.sigla);

/** The result is that of the declaration alone. */
function quotasPagas({ quotas }: InformacoesBancarias, { nivelAcesso, retificada }: Circunstancias): APagar | undefined {
  const texto = `Este resultado não inclui quotas já pagas de declaração anterior. Consulte-as ${nosDebitos(nivelAcesso)}.`;
  return podeTerDado('IAP', retificada) && !quotas ? { texto, atrasado: false, comDarf: false } : undefined;
}

/** Nobody here knows whether it has been paid already. */
function restituicaoRecebida(declaracao: Declaracao, { retificada }: Circunstancias): APagar | undefined {
  const texto = lerDinheiro(resultadoDaOpcao(declaracao)?.impostoRestituir).gt(0)
    ? 'Se já recebeu uma restituição deste exercício, só a diferença é paga. Se recebeu a mais, devolva a diferença.'
    : 'Se já recebeu uma restituição deste exercício, devolva-a.';
  return podeTerDado('IAR', retificada) ? { texto, atrasado: false, comDarf: false } : undefined;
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
  const texto = `Faltam R$\u00a0${formatarDinheiro(falta)} de imposto da renda variável, que não entra no resultado. Se já pagou, ${corrigir}informe o pagamento no mês. Se não, pague com DARF próprio, com acréscimos.`;
  const isentos = Object.entries(ISENTOS).flatMap(([campo, texto]) =>
    meses.some((mes) => dinheiroDe(mes, campo).gt(0)) ? texto : [],
  );
  const isento = isentos.length
    ? ` ${isentos.join('. ')}: ${entregue ? 'retifique a declaração, ' : ''}tire do mês o que é isento e informe-o em Rendimentos.`
    : '';
  return falta.gt(0) ? { texto: texto + isento, atrasado: true, comDarf: false } : undefined;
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
  const quais = tipo === 'O' ? 'cada doação feita nesta declaração' : 'cada doação desta declaração que ainda não pagou';
  return fim
    ? { texto: fim, atrasado: true, comDarf: false, ficha: 'pagamentos' }
    : { texto: `Pague com o DARF${ate(prazos.doacoes, exercicio)} ${quais}.`, atrasado: false, comDarf: true };
}

/** Why no donation can be made in the declaration any more; nothing while one can. */
export const fimDasDoacoes = (exercicio: number, { doacoes }: Prazos, hoje: Date): string | undefined =>
  doacoes && isForaDoPrazo(exercicio, doacoes, hoje)
    ? `O prazo para pagar doações feitas na declaração terminou em ${doacoes}${exercicio}. Sem pagamento até esse dia, elas não reduzem o imposto.`
    : undefined;

/** Emergency aid that the agency wants back. Whether it has been paid, and how much it is, nobody here knows. */
function auxilioADevolver(
  { exercicio, darf }: DeclaracaoExtrato,
  { prazos: { auxilio }, hoje, nivelAcesso }: Circunstancias,
): APagar | undefined {
  if (!darf?.darfAuxilioEmergencial) {
    return undefined;
  }
  return auxilio && isForaDoPrazo(exercicio, auxilio, hoje)
    ? {
        texto: `O prazo para devolver o auxílio emergencial terminou em ${auxilio}${exercicio}. Se ainda não pagou, pague com acréscimos, ${nosDebitos(nivelAcesso)}.`,
        atrasado: true,
        comDarf: false,
      }
    : {
        texto: `O auxílio emergencial recebido deve ser devolvido. Se ainda não pagou, pague com o DARF${ate(auxilio, exercicio)}.`,
        atrasado: false,
        comDarf: true,
      };
}

const ate = (dia: string, exercicio: number) => (dia ? ` até ${dia}${exercicio}` : '');
