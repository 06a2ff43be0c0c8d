/** A person of the sample; nobody real has these names, and the numbers only satisfy their check digits. */
export interface Contribuinte {
  cpf: string;
  nome: string;
  /** "DD/MM/YYYY" */
  dataNascimento: string;
  /** What a login as this person shows. */
  mostra: string;
}

export const contribuintes: Contribuinte[] = [
  {
    cpf: '12345678909',
    nome: 'ANA BEATRIZ MOURA',
    dataNascimento: '12/03/1985',
    mostra: 'nada iniciado em 2023, com pré-preenchida e declaração do ano anterior',
  },
  {
    cpf: '98765432100',
    nome: 'BRUNO TAVARES LIMA',
    dataNascimento: '25/08/1978',
    mostra: 'original de 2023 em preenchimento, com fichas de todo tipo',
  },
  {
    cpf: '11144477735',
    nome: 'CARLA NOGUEIRA PRADO',
    dataNascimento: '02/11/1969',
    mostra: '2023 entregue, com imposto a pagar',
  },
  {
    cpf: '22233344405',
    nome: 'DIEGO RAMOS TELES',
    dataNascimento: '30/01/1990',
    mostra: '2023 entregue, na fila de restituição',
  },
  {
    cpf: '33344455508',
    nome: 'ELISA CAMPOS VIDAL',
    dataNascimento: '17/06/1982',
    mostra: '2023 entregue sem saldo, retificadora em preenchimento',
  },
  {
    cpf: '44455566619',
    nome: 'FÁBIO LEAL DUARTE',
    dataNascimento: '09/09/1974',
    mostra: '2023 entregue, com pendências (malha)',
  },
  {
    cpf: '55566677720',
    nome: 'GISELE PORTO MAIA',
    dataNascimento: '21/04/1966',
    mostra: '2023 em tratamento manual: não pode ser retificada',
  },
  {
    cpf: '66677788830',
    nome: 'HEITOR BRANDÃO LUZ',
    dataNascimento: '14/12/1958',
    mostra: 'cada exercício em uma situação: 18, 17, 14, 13, 11 e 10',
  },
  {
    cpf: '77788899941',
    nome: 'IARA SALES COUTO',
    dataNascimento: '05/05/1995',
    mostra: 'cada exercício em uma situação: 1, 2, 4, 7, 8 e 99',
  },
  {
    cpf: '88899900078',
    nome: 'JOÃO PEDRO ALVES REIS',
    dataNascimento: '28/02/1949',
    mostra: '2023 em situação sem texto (5); autorizou Ana a agir por ele',
  },
  {
    cpf: '10120230364',
    nome: 'KARINA LOPES FREITAS',
    dataNascimento: '19/07/2001',
    mostra: 'nada iniciado, sem pré-preenchida nem ano anterior',
  },
  {
    cpf: '20230340431',
    nome: 'LAURO MENDES AMARAL',
    dataNascimento: '11/10/1971',
    mostra: '2023 entregue, com tudo desabilitado: foi feita em outro aparelho',
  },
];
