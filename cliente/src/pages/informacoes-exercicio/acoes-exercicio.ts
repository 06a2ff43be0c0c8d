import { AcaoExtrato, DeclaracaoExtrato, StatusPreenchimento } from '@services/declaracao/declaracao-extrato';
import { TipoAcao as T } from '@services/sessao/tipo-acao';

const DA_ENTREGUE = [
  T.EXTRATO_ZEFO,
  T.DEBITOS_ZEFO,
  T.RETIFICAR,
  T.COMPARTILHAR_ARQUIVOS,
  T.EXIBIR_TERMO,
  T.IMPRIMIR_RECIBO,
  T.IMPRIMIR_DECLARACAO,
  T.IMPRIMIR_DARF_ZEFO,
];

const DA_ORIGINAL: Partial<Record<StatusPreenchimento, T[]>> = {
  [StatusPreenchimento.NAO_INICIADA]: [T.EXIBIR_TERMO, T.INICIAR_ZERADA],
  [StatusPreenchimento.ORIGINAL_EM_PREENCHIMENTO]: [T.EXIBIR_TERMO, T.CONTINUAR_PREENCHIMENTO_ATUAL],
  [StatusPreenchimento.TRANSMITIDA]: DA_ENTREGUE,
};

/** To the taxpayer, starting and continuing are the same wish. */
export const PREENCHER = [T.INICIAR_ZERADA, T.CONTINUAR_PREENCHIMENTO_ATUAL];

/** What this page offers of the actions that the back end allows, in the back end's order. */
export function acoesDoExercicio({ tipo, statusPreenchimento, acoes }: DeclaracaoExtrato): AcaoExtrato[] {
  const permitidas = tipo === 'R' ? DA_ENTREGUE : (DA_ORIGINAL[statusPreenchimento.codigo] ?? []);
  return (acoes ?? [])
    .filter(({ habilitada, codigo }) => habilitada && permitidas.includes(codigo))
    .map((acao) => (PREENCHER.includes(acao.codigo) ? { ...acao, descricao: 'Preencher declaração' } : acao));
}

/** Names of the drawings beside the actions. */
export const ICONES_ACOES: Partial<Record<T, string>> = {
  [T.EXTRATO_ZEFO]: 'document-text-outline',
  [T.DEBITOS_ZEFO]: 'barcode-outline',
  [T.RETIFICAR]: 'create-outline',
  [T.INICIAR_ZERADA]: 'create-outline',
  [T.CONTINUAR_PREENCHIMENTO_ATUAL]: 'create-outline',
  [T.COMPARTILHAR_ARQUIVOS]: 'share-social-outline',
  [T.EXIBIR_TERMO]: 'reader-outline',
  [T.IMPRIMIR_RECIBO]: 'receipt-outline',
  [T.IMPRIMIR_DECLARACAO]: 'print-outline',
  [T.IMPRIMIR_DARF_ZEFO]: 'print-outline',
};
