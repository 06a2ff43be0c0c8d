/** Who lets whom act for him, until when and by what. */
export const representacoes = [
  { representado: '88899900078', representante: '12345678909', dataExpiracao: '31/12/2030', representadoPor: 'Procuração' },
  { representado: '11144477735', representante: '98765432100', dataExpiracao: '30/06/2030', representadoPor: 'Autorização' },
];
