import { InformacoesBancarias } from '@services/declaracao/declaracao';
import { OpcaoLista } from '@services/formulario/opcao-lista';

/** The bank whose accounts have a kind, and the old ones an operation code. */
export const BANCO_CAIXA = '104';
export const TIPO_CONTA_CAIXA_ANTIGA = '0';
const TIPO_CONTA_CAIXA_NOVA = '1';

export const TIPOS_CONTA_CAIXA: readonly OpcaoLista[] = [
  { value: TIPO_CONTA_CAIXA_ANTIGA, label: 'Conta Antiga' },
  { value: TIPO_CONTA_CAIXA_NOVA, label: 'Conta Nova' },
];

export const TIPO_CONTA_CORRENTE = '1';
export const TIPO_CONTA_POUPANCA = '2';
export const TIPO_CONTA_PAGAMENTO = '3';
/** A refund to the key that is the taxpayer's CPF. */
export const TIPO_CONTA_PIX = '4';

export const TIPOS_CONTA: readonly OpcaoLista[] = [
  { value: TIPO_CONTA_CORRENTE, label: 'Conta Corrente' },
  { value: TIPO_CONTA_POUPANCA, label: 'Conta Poupança' },
  { value: TIPO_CONTA_PAGAMENTO, label: 'Conta Pagamento' },
  { value: TIPO_CONTA_PIX, label: 'Pix' },
];

/** The banks of most taxpayers; lists show them first. */
export const bancosPrioritarios = ['001', '341', '237', '104', '033'];

/** People write old accounts of the Caixa with the operation code in front: 001 12345678. In 2020 all of them are old. */
export function iniciarConta<T extends InformacoesBancarias>(dados: T): T {
  const { banco, tipoContaCaixa, operacao, conta = '' } = dados;
  const antiga = banco === BANCO_CAIXA && [undefined, TIPO_CONTA_CAIXA_ANTIGA].includes(tipoContaCaixa);
  const comOperacao = antiga && /^(?!000)\d{11}$/.test(conta);
  return comOperacao && !operacao ? { ...dados, operacao: conta.slice(0, 3), conta: conta.slice(3) } : dados;
}

/** The same for an account as it is stored. One of 2020 is old without saying so. */
export function abrirConta<T extends InformacoesBancarias>(guardada: T): T {
  const aberta = iniciarConta({ ...guardada, tipoContaCaixa: guardada.tipoContaCaixa || TIPO_CONTA_CAIXA_ANTIGA });
  return guardada.banco === BANCO_CAIXA && aberta.operacao ? aberta : guardada;
}

/** There is an account already, if only a part of it: none is proposed in its place. */
export const dadosBancariosPreenchidos = ({ tipoConta, banco, agencia, conta }: InformacoesBancarias): boolean =>
  tipoConta === TIPO_CONTA_PIX || Boolean(banco || agencia || conta);
