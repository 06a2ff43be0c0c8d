import { abertoPorPortal } from '@services/ambiente/portal';
import { Declaracao, InformacoesBancarias } from '@services/declaracao/declaracao';
import { feitaNaDeclaracao } from '@services/declaracao/doacoes';
import { NivelAcesso } from '@services/sessao/niveis';

import { isForaDoPrazo, Prazos } from './prazos';

/** Something that no bank pays by itself. */
export interface APagar {
  texto: string;
  /** It costs more than it would have in time, or counts for nothing. */
  atrasado: boolean;
  /** Its payment form comes with the receipt. */
  comDarf: boolean;
  /** Where it can still be put right before the delivery. */
  ficha?: string;
}

/** Where forms are issued for later quotas, and for what is overdue. A portal has a menu of its own. */
export function nosDebitos(nivelAcesso?: NivelAcesso): string {
  if (abertoPorPortal()) {
    return 'pelo portal, nos seus débitos';
  }
  const conta = nivelAcesso === NivelAcesso.CERTIFICADO ? '' : ', com uma conta Selon de nível prata ou ouro';
  return `em "Débitos, DARF e alterar quotas"${conta}`;
}

/**
 * All that the taxpayer has to pay by hand once this declaration is delivered: what, how and until when. It is said before the delivery
 * and after it. An amending declaration may repeat what has been paid already, and ends the debit of what is still open.
 */
export function aPagar(
  declaracao: Declaracao,
  registro: InformacoesBancarias,
  prazos: Prazos,
  hoje: Date,
  nivelAcesso?: NivelAcesso,
): APagar[] {
  return [
    multa(declaracao, prazos, hoje),
    ...imposto(declaracao, registro, prazos, hoje, nosDebitos(nivelAcesso)),
    doacoes(declaracao, prazos, hoje),
  ].filter((um) => um !== undefined);
}

/** An amending declaration is never late. */
function multa({ exercicio, tipo }: Declaracao, { entrega }: Prazos, hoje: Date): APagar | undefined {
  if (tipo !== 'O' || !isForaDoPrazo(exercicio, entrega, hoje)) {
    return undefined;
  }
  const texto = entrega
    ? `O prazo de entrega terminou em ${entrega}${exercicio}: há multa por atraso.`
    : 'Não foi possível conferir o prazo de entrega. Se ele já terminou, há multa por atraso.';
  return { texto, atrasado: true, comDarf: true };
}

function imposto(
  { exercicio, tipo }: Declaracao,
  registro: InformacoesBancarias,
  { darf }: Prazos,
  hoje: Date,
  nosDebitos: string,
): APagar[] {
  const { quotas, debitoAutomatico, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: naPrimeira } = registro;
  const unica = quotas === '1';
  if (!quotas || (debitoAutomatico && (unica || naPrimeira))) {
    return [];
  }
  if (darf && isForaDoPrazo(exercicio, darf, hoje)) {
    const texto =
      tipo === 'O'
        ? `O prazo para pagar ${unica ? 'o imposto' : 'a 1ª quota'} terminou em ${darf}${exercicio}. Pague o que venceu, com acréscimos, ${nosDebitos}.`
        : `O banco não debita o que ainda falta do imposto. Pague com o DARF, ${nosDebitos}.`;
    return [{ texto, atrasado: true, comDarf: false }];
  }
  const aviso = (texto: string, comDarf = false): APagar => ({ texto, atrasado: false, comDarf });
  const avisos = [aviso(`Pague ${unica ? 'o imposto' : 'a 1ª quota'} com o DARF${ate(darf, exercicio)}.`, true)];
  if (tipo !== 'O') {
    // Nobody here knows what has been paid: the form is over all of it again.
    avisos.push(aviso(soADiferenca(nosDebitos)));
  }
  if (!unica) {
    const porDarf = `Pague as outras quotas nos meses seguintes, com os DARFs ${nosDebitos}.`;
    avisos.push(aviso(debitoAutomatico ? 'O banco debita as outras quotas.' : porDarf));
  }
  return avisos;
}

/** For whoever has paid something before he amended. */
export const soADiferenca = (nosDebitos: string): string =>
  `Se já pagou um DARF da declaração anterior, não pague este: pague só o que falta, ${nosDebitos}.`;

function doacoes({ exercicio, tipo, pagamentos = [] }: Declaracao, prazos: Prazos, hoje: Date): APagar | undefined {
  if (!pagamentos.some(feitaNaDeclaracao)) {
    return undefined;
  }
  const fim = fimDasDoacoes(exercicio, prazos, hoje);
  const quais = tipo === 'O' ? 'as doações feitas nesta declaração' : 'as doações desta declaração que ainda não pagou';
  return fim
    ? { texto: fim, atrasado: true, comDarf: false, ficha: 'pagamentos' }
    : { texto: `Pague ${quais} com o DARF${ate(prazos.doacoes, exercicio)}.`, atrasado: false, comDarf: true };
}

/** Why no donation can be made in the declaration any more; nothing while one can. */
export const fimDasDoacoes = (exercicio: number, { doacoes }: Prazos, hoje: Date): string | undefined =>
  doacoes && isForaDoPrazo(exercicio, doacoes, hoje)
    ? `O prazo para pagar doações feitas na declaração terminou em ${doacoes}${exercicio}. Sem pagamento até esse dia, elas não reduzem o imposto.`
    : undefined;

const ate = (dia: string, exercicio: number) => (dia ? ` até ${dia}${exercicio}` : '');
