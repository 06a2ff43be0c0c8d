import { abertoPorPortal } from '@services/ambiente/portal';
import { TipoResultadoImposto } from '@services/declaracao/declaracao';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { NivelAcesso } from '@services/sessao/niveis';

import { Prazos } from './prazos';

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

export const emDia = (texto: string): APagar => ({ texto, atrasado: false, comDarf: false });
export const comDarf = (texto: string): APagar => ({ texto, atrasado: false, comDarf: true });
export const vencido = (texto: string): APagar => ({ texto, atrasado: true, comDarf: false });

/** What is known on the day of the delivery, beside the declaration. */
export interface Circunstancias {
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

export const ate = (dia: string, exercicio: number): string => (dia ? ` até ${dia}${exercicio}` : '');

/** 0 in the same month. */
export function mesesDesde(dia: string, hoje: Date): number {
  const [, mes, ano] = dia.split('/').map(Number);
  return (hoje.getFullYear() - ano) * 12 + hoje.getMonth() + 1 - mes;
}

export const originalDe = ({ declaracaoTransmitida }: Partial<DeclaracaoExtrato> = {}) =>
  declaracaoTransmitida?.tipo === 'O' ? declaracaoTransmitida : undefined;

/** A former delivery may have come to that. Of those before the last one nobody here knows. */
export const podeTerDado = (sigla: TipoResultadoImposto, retificada?: DeclaracaoExtrato): boolean =>
  retificada !== undefined && [undefined, sigla].includes(originalDe(retificada)?.resultadoImposto?.sigla);
