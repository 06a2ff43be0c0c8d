/*
 * Defines the persons around the taxpayer and the ids by which other records refer to them. The
 * ids stand in a table of their own, so payments and incomes can point at a person without
 * building the list, which varies with the exercise.
 */
import type { Registro } from '../common/tipos';

/** The `id`s by which incomes, payments and assets of the samples point at their person. */
export const idsTerceiros = { filho: '1', pai: '2', conjuge: '3', afilhada: '4' };

/**
 * Before 2022 the added keys are absent rather than false or empty. The spouse's record is the
 * same in every year.
 */
export const terceiros = (exercicio: number): Registro[] => [
  {
    id: idsTerceiros.filho,
    tipo: 'Dependente',
    exercicio: String(exercicio),
    codigo: '21',
    nome: 'TOMAS DUARTE FALCAO',
    cpf: '519.403.826-70',
    dataNascimento: '20/08/2010',
    ...(exercicio >= 2022 && { inEnderecoTitular: true, email: 'tomas.falcao@exemplo.com' }),
  },
  {
    id: idsTerceiros.pai,
    tipo: 'Dependente',
    exercicio: String(exercicio),
    codigo: '31',
    nome: 'ANTONIO DUARTE',
    cpf: '730.281.946-78',
    dataNascimento: '02/11/1937',
    ...(exercicio >= 2022 && { inEnderecoTitular: false, celular: '(19) 99614-2075' }),
  },
  { id: idsTerceiros.conjuge, tipo: 'Conjuge', nome: 'RAFAEL NOGUEIRA FALCAO', cpf: '406.915.273-34' },
  {
    id: idsTerceiros.afilhada,
    tipo: 'Alimentando',
    nome: 'LIVIA PRADO DUARTE',
    cpf: '861.520.394-60',
    dataNascimento: '05/06/2008',
    residenteBrasil: true,
    ...(exercicio >= 2022 && { alimentandoDo: 'T' }),
  },
];
