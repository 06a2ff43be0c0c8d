/** The taxpayer of the samples: a physician in São Paulo with practice of her own, married, with family to support. */
export const titular = {
  nome: 'MARINA DUARTE FALCAO',
  cpf: '284.617.035-53',
  dataNascimento: '14/03/1978',
  nitPisPasep: '120.48375.61-0',
};
