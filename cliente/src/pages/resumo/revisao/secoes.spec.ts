/*
 * Runs the sections of `SECOES` over small declarations and compares the text that they yield. The
 * helper puts stubs in place of the services, asks each section for its blocks and flattens these
 * to strings under the section's title, so that a test compares plain text. Sections that yield
 * nothing drop out, and a test can tell from the remaining titles what is hidden. The helper
 * configures the `TestBed` and then injects from it, so a test can call it only once: after an
 * injection it can't be configured again.
 */
import { TestBed } from '@angular/core/testing';

import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

import { SECOES } from './secoes';

const item = (codigo: string, descricao: string, descricaoResumida?: string): ItemDominio => ({
  codigo,
  descricao,
  descricaoResumida,
});

/**
 * The keys are the names that sections pass to `obter`, which here returns the list at once; a
 * name that is missing here gives undefined. Codes that a test uses on purpose without an entry,
 * such as 88 among the exempt incomes, have no description.
 */
const TABELAS: Record<string, ItemDominio[]> = {
  'tipos-dependencia': [item('21', 'Filho ou enteado até 21 anos', 'Filho até 21')],
  'tipos-rendimento-isento': [item('10', 'Parcela isenta')],
  'tipos-rendimento-trib-exclusiva': [item('08', '13º salário')],
  'tipos-pagamento': [item('01', 'Instrução no Brasil')],
  'tipos-doacoes': [],
  'tipos-bens-direitos': [item('11', 'Apartamento')],
  'grupo-bens': [item('01', 'Bens imóveis')],
  'tipos-dividas-onus': [item('11', 'Estabelecimento bancário')],
};

/** Reads the declaration as the review does: each part with its records, lines joined. */
function ler(declaracao: Record<string, unknown>, nivelAcesso = 'ouro', papel = false): Record<string, string[]> {
  // The spread comes last, so that a test can replace the defaults, as the one about assets does
  // with `exercicio`. The same object goes to the stub of the service and to `blocos`: a section
  // sees the same data whichever of the two it reads.
  const declaracaoCorrente = { cpf: '529.982.247-25', exercicio: 2023, ...declaracao } as Declaracao;
  TestBed.configureTestingModule({
    providers: [
      { provide: DeclaracaoService, useValue: { declaracaoCorrente } },
      { provide: DominioRestService, useValue: { obter: (tabela: string) => TABELAS[tabela] } },
      { provide: AutenticacaoStorage, useValue: { getTokenSessao: () => ({ nivelAcesso }) } },
    ],
  });
  // A block without a title contributes an empty array, which `flat` removes, so no blank line
  // appears. A block with title "X" and the record ["a", "b"] becomes "X", "a | b".
  const partes = SECOES.map(({ titulo, secao }) => {
    const blocos = TestBed.inject(secao).blocos(declaracaoCorrente, undefined, papel);
    return [
      titulo,
      blocos.flatMap((bloco) => [bloco.titulo ?? [], ...bloco.registros.map((linhas) => linhas.join(' | '))].flat()),
    ];
  });
  // An empty part loses its key altogether, so looking it up gives undefined and not an empty
  // list.
  return Object.fromEntries(partes.filter(([, registros]) => registros.length > 0));
}

const terceiros = [
  { id: 'a', tipo: 'Dependente', codigo: '21', nome: 'Ana', cpf: '111.444.777-35', dataNascimento: '01/02/2010' },
  { id: 'b', tipo: 'Conjuge', nome: 'Bia' },
];

it('tells family, incomes and payments, each with its person and amount', () => {
  // The two records of code 10 are given with the later `dataAtualizacao` first and are expected
  // the other way round. The thirteenth salary counts towards its record: 2.000,00 + 150,00 =
  // 2.150,00. `rendimentoDe` "D" reads as the person if `idTerceiro` names one, otherwise as
  // "Dependentes".
  const rendimentos: Registro[] = [
    {
      tipo: 'RendimentoPJ',
      rendimentoDe: 'T',
      cpfCnpjFontePagadora: '1/0001',
      nomeFontePagadora: 'Loja',
      rendimentoRecebidoPJ: '9,00',
    },
    { tipo: 'RendimentoPF', rendimentoDe: 'D', idTerceiro: 'a', tipoOcorrencia: 'CarneLeao', mes: 'MAR', valor: '7,00' },
    { tipo: 'RendimentoIsento', codigo: '10', valor: '2.000,00', decimoTerceiroSalario: '150,00', dataAtualizacao: '2' },
    { tipo: 'RendimentoIsento', codigo: '10', valor: '3,00', dataAtualizacao: '1' },
    { tipo: 'RendimentoIsento', codigo: '88', valor: '5,00' },
    { tipo: 'RendimentoTribExclusiva', codigo: '08', rendimentoDe: 'D', valor: '8,00' },
  ];
  const pagamentos: Registro[] = [
    {
      tipo: 'Pagamento',
      codigo: '01',
      cpfCnpjBeneficiario: '2/0001',
      nomeBeneficiario: 'Escola',
      valorPago: '4,00',
      idTerceiro: 'a',
    },
    { tipo: 'ImpostoPagoRetido', valorPago: '6,00' },
    { tipo: 'DoacaoEleitoral', codigo: '80', cnpjBeneficiario: '3/0001' },
  ];
  // `toMatchObject` ignores the parts that aren't named here, but arrays must agree in length and
  // order. So the income of code 88 is expected to be left out, and Bia to come before Ana
  // although she is given second.
  expect(ler({ terceiros, rendimentos, pagamentos })).toMatchObject({
    Familiares: ['Bia | Cônjuge', '111.444.777-35 - Ana | 21 - Filho até 21 | Data de nascimento: 01/02/2010 | Dependente'],
    Rendimentos: [
      'Isento | 10 - Parcela isenta | R$ 3,00',
      'Isento | 10 - Parcela isenta | R$ 2.150,00',
      'Sujeitos ao Carnê-Leão e Outros | DEPENDENTE: 111.444.777-35 - Ana | Tipo de Ocorrência: Carnê-Leão Pago | Mês: MAR | R$ 7,00',
      'Recebidos de Pessoas Jurídicas | 1/0001 - Loja | 529.982.247-25 - Titular | R$ 9,00',
      'Exclusivo | 08 - 13º salário | Dependentes | R$ 8,00',
    ],
    Pagamentos: [
      'Doação Eleitoral - Código 80 | 3/0001',
      'Imposto Pago (Imposto Complementar - 0246) | Valor Pago: R$ 6,00',
      'Instrução no Brasil | 2/0001 - Escola | Valor Pago: R$ 4,00 | DEPENDENTE: 111.444.777-35 - Ana',
    ],
  });
});

it.each([false, true])('names the dependant of each month of variable income (on paper: %s)', (papel) => {
  const mes = {
    tipo: 'RendaVariavel',
    tipoOcorrencia: 'Imobiliario',
    mes: 'JAN',
    rendaVariavelDe: 'D',
    ganhoPerdaImobiliario: '1,00',
  };
  // One record for each relative, alike but for `idTerceiro`: only the name can tell the two lines
  // apart.
  const rendaVariavel = terceiros.map(({ id }) => ({ ...mes, idTerceiro: id }));
  // Keeps the lines of the month; whatever else the part says, on screen or on paper, is not
  // compared.
  const meses = ler({ terceiros, rendaVariavel }, 'ouro', papel)['Renda Variável'].filter((linha) => linha.includes('JAN'));
  expect(meses).toEqual([expect.stringMatching(/^Ana \| JAN/), expect.stringMatching(/^Bia \| JAN/)]);
});

/**
 * Has a balance for the earlier year only, so the later one is expected as R$ 0,00.
 */
const divida = { tipo: 'DividaOnus', codigo: '11', situacaoAnoCalendarioAnterior: '8,00' };

// In 2021 the name comes from the type of the asset, in 2022 from its group, although code 11 is
// the same in both. The two blanks before "- Código 11" belong to the expected text.
it.each([
  [2021, { codigo: '11' }, 'Apartamento | Bens e Direitos - Código 11'],
  [2022, { codigo: '11', grupoBem: '01' }, 'Bens imóveis | Bens e Direitos - Grupo 01  - Código 11'],
])('names the assets of %i as that exercise does, and their values at the end of both years', (exercicio, campos, nome) => {
  const bens = [divida, { tipo: 'BemDireito', ...campos, discriminacao: 'Na praia', situacaoAnoCalendario: '1.500,00' }];
  // The years follow from the exercise: 2022 shows the ends of 2020 and 2021. The debt is given
  // first but must come after the asset, and the asset's missing earlier value reads as zero.
  expect(ler({ exercicio, bens })['Bens e Dívidas']).toEqual([
    `${nome} | Na praia | Valor em ${exercicio - 2}: R$ 0,00 | Valor em ${exercicio - 1}: R$ 1.500,00`,
    `Estabelecimento bancário | Dívidas e Ônus - Código 11 | Saldo em ${exercicio - 2}: R$ 8,00 | Saldo em ${exercicio - 1}: R$ 0,00`,
  ]);
});

it('shows nothing of the assets of a declaration under review to a session that came with an access code', () => {
  const resumo = { outrasInformacoes: { bensDireitosAnoCalendario: '1,00' } };
  // Both the debt and the summary have amounts to show, so the lone title proves that the access
  // code together with `indicadorMalha` hides them, not that they were empty.
  expect(Object.keys(ler({ indicadorMalha: true, bens: [divida], resumo }, 'codigo-acesso'))).toEqual(['Identificação']);
});

it.each([
  [false, ['Endereço | Brasil', 'CEP | 70000-000']],
  [true, ['Endereço | Exterior', 'Cidade | Lisboa']],
])('asks and answers who the taxpayer is, with the address that counts', (exterior, endereco) => {
  // Both addresses are filled in, so that `exterior` alone decides which one is shown. The illness
  // and the spouse are left out, and questions without an answer are expected to read "Não".
  const identificacao = {
    mudouEndereco: true,
    exterior,
    enderecoBrasil: { cep: '70000-000' },
    enderecoExterior: { cidade: 'Lisboa' },
  };
  expect(ler({ identificacao })['Identificação']).toEqual([
    'Um dos declarantes é pessoa com doença grave física ou mental? | Não',
    'Possui cônjuge ou companheiro (a)? | Não',
    'Houve mudança nas informações de contato? | Sim',
    ...endereco,
  ]);
});
