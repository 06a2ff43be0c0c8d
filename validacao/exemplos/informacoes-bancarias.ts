import type { Registro } from '../common/tipos';

/** An account that serves a refund as well as the tax, paid in one quota without automatic debit. */
export const informacoesBancarias = (exercicio: number): Registro => ({
  banco: '001',
  agencia: '3402',
  ...(exercicio >= 2021 && { tipoConta: '1' }),
  conta: '28415',
  dvConta: '7',
  quotas: '1',
  debitoAutomatico: false,
});
