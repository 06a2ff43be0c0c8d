/** Whether code did not come, however often it was asked for: `pagina/buscar-codigo.ts` gives such failures their words and this name. */
export const faltaCodigo = (falha: unknown): boolean => (falha as Error | undefined)?.name === 'FaltaCodigo';
