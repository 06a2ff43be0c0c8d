/*
 * Describes the sample taxpayers as plain data: who they are and how far each of their exercises
 * has come. The seeding walks through `contribuintes` and turns each `Inicio` into a stored
 * document, so a year without an entry gets none. `Inicio` borrows the types of its stored fields
 * from the document and the delivery; the others only steer how the declaration is built. The list
 * calls `situacoes` while it is being built, which works because function declarations are
 * hoisted, but `semEntrega` has to stand above the list.
 */
import type { DocumentoExercicio, Entrega } from '../armazem/documento-exercicio';

/** How far a sample exercise has come. */
export interface Inicio
  extends Pick<DocumentoExercicio, 'situacao' | 'temRegistrosNaoPermitidos'>, Pick<Entrega, 'auxilioADevolver'> {
  /** Tax to pay of the delivered declaration; negative is a refund. */
  entregue?: number;
  /**
   * Takes effect only together with `entregue`: the delivery then moves from April to August of
   * the exercise's year and gets a fine.
   */
  atrasada?: boolean;
  /**
   * Alone it gives an original declaration in progress; together with `entregue`, an amending one
   * that carries the number of the delivery's receipt.
   */
  preenchendo?: boolean;
  /** Answer to the question whether the declaration needs what concerns other countries; not asked yet when absent. */
  interesseExterior?: boolean;
}

/** A person of the sample; nobody real has these names, and the numbers only satisfy their check digits. */
export interface Contribuinte {
  /**
   * Digits without punctuation: it becomes part of a file name, and the store refuses a dot there.
   */
  cpf: string;
  nome: string;
  /** "DD/MM/YYYY" */
  dataNascimento: string;
  /** What a login as this person shows. */
  mostra: string;
  /**
   * The key is the year. An empty object leaves the person without any stored document.
   */
  exercicios: Record<number, Inicio>;
}

/** Of what was never delivered: missing, and someone's dependant. */
const semEntrega = [14, 15];
const processada = 10;
/**
 * Several people share this object. That does no harm as long as the seeding copies the fields out
 * of it and doesn't change it.
 */
const anoAnterior = { 2022: { entregue: -850.4, situacao: processada } };

/**
 * The first entry has to keep a single delivery in 2022: the spec takes whoever stands first and
 * counts on it.
 */
export const contribuintes: Contribuinte[] = [
  {
    cpf: '12345678909',
    nome: 'ANA BEATRIZ MOURA',
    dataNascimento: '12/03/1985',
    mostra: 'nada iniciado em 2023, com pré-preenchida e declaração do ano anterior',
    exercicios: anoAnterior,
  },
  {
    cpf: '98765432100',
    nome: 'BRUNO TAVARES LIMA',
    dataNascimento: '25/08/1978',
    mostra: 'em preenchimento em todos os exercícios, com fichas de todo tipo',
    exercicios: {
      ...Object.fromEntries([2018, 2019, 2020, 2021].map((exercicio) => [exercicio, { preenchendo: true }])),
      2022: { preenchendo: true, interesseExterior: false },
      2023: { preenchendo: true, interesseExterior: true },
    },
  },
  {
    cpf: '11144477735',
    nome: 'CARLA NOGUEIRA PRADO',
    dataNascimento: '02/11/1969',
    mostra: '2023 entregue e processada, com imposto a pagar; 2022 com registros que não podem ser retificados aqui',
    exercicios: {
      2022: { ...anoAnterior[2022], temRegistrosNaoPermitidos: true },
      2023: { entregue: 2418.75, situacao: processada },
    },
  },
  {
    cpf: '22233344405',
    nome: 'DIEGO RAMOS TELES',
    dataNascimento: '30/01/1990',
    mostra: '2023 entregue, na fila de restituição',
    exercicios: { ...anoAnterior, 2023: { entregue: -1932.1, situacao: 12 } },
  },
  {
    cpf: '33344455508',
    nome: 'ELISA CAMPOS VIDAL',
    dataNascimento: '17/06/1982',
    mostra: '2023 entregue sem saldo de imposto, com retificadora em preenchimento',
    exercicios: { 2023: { entregue: 0, situacao: processada, preenchendo: true } },
  },
  {
    cpf: '44455566619',
    nome: 'FÁBIO LEAL DUARTE',
    dataNascimento: '09/09/1974',
    mostra: '2023 entregue, com pendências na malha',
    exercicios: { 2023: { entregue: -3105.6, situacao: 3 } },
  },
  {
    cpf: '55566677720',
    nome: 'GISELE PORTO MAIA',
    dataNascimento: '21/04/1966',
    mostra: '2023 em tratamento manual: não pode ser retificada',
    exercicios: { 2023: { entregue: 640.3, situacao: 9 } },
  },
  {
    cpf: '66677788830',
    nome: 'HEITOR BRANDÃO LUZ',
    dataNascimento: '14/12/1958',
    mostra: 'cada exercício em uma situação: 18, 17, 13, 11, 2 e 1',
    exercicios: situacoes([18, 17, 13, 11, 2, 1]),
  },
  {
    cpf: '77788899941',
    nome: 'IARA SALES COUTO',
    dataNascimento: '05/05/1995',
    mostra: 'cada exercício em uma situação: 99, 8, 7, 4, 15 e 14',
    exercicios: situacoes([99, 8, 7, 4, 15, 14]),
  },
  {
    cpf: '88899900078',
    nome: 'JOÃO PEDRO ALVES REIS',
    dataNascimento: '28/02/1963',
    mostra: '2023 em situação sem texto (5); autorizou Ana a agir por ele',
    exercicios: { 2023: { entregue: -412, situacao: 5 } },
  },
  {
    cpf: '10120230364',
    nome: 'KARINA LOPES FREITAS',
    dataNascimento: '19/07/2001',
    mostra: 'nada iniciado, sem pré-preenchida nem ano anterior',
    exercicios: {},
  },
  {
    cpf: '20230340431',
    nome: 'LAURO MENDES AMARAL',
    dataNascimento: '11/10/1971',
    mostra: '2023 entregue com atraso e multa; em 2021, auxílio emergencial a devolver',
    exercicios: {
      2021: { entregue: 320.15, situacao: processada, auxilioADevolver: '1.200,00' },
      2023: { entregue: 1280.9, atrasada: true },
    },
  },
];

/** One situation for each exercise, the newest first. */
function situacoes(codigos: number[]): Contribuinte['exercicios'] {
  // Zero still means delivered, with nothing to pay or refund. Codes 14 and 15 get the situation
  // alone, since spreading `false` adds no field.
  const inicios = codigos.map((situacao): Inicio => ({ situacao, ...(!semEntrega.includes(situacao) && { entregue: 0 }) }));
  // The position counts back from 2023: [18, 17, 13, 11, 2, 1] gives 18 to 2023, 17 to 2022 and so
  // on, down to 1 for 2018.
  return Object.fromEntries(inicios.map((inicio, i) => [2023 - i, inicio]));
}
