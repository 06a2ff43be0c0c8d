import type { Registro } from '../common/tipos';

/** A refund under both options, larger with the legal deductions. */
export const resumo = (): Registro => ({
  opcaoTributacaoMaisVantajosa: 'C',
  completa: { impostoPagar: '0,00', impostoRestituir: '2.184,37' },
  simplificada: { impostoPagar: '0,00', impostoRestituir: '961,20' },
});
