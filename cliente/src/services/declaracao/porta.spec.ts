/*
 * Checks that porEmOrdem brings declarations written in other ways into the one form that the
 * application keeps. Handmade fragments show single rules with what goes in and what comes out.
 * After them the example declaration of each exercise is rewritten by each entry of JEITOS, sent
 * through the door, and compared with the same example sent through it unchanged. Every test goes
 * through receber, which takes the schemas from the real validator.
 */
import { TestBed } from '@angular/core/testing';

import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { carregarBundle, exemplo, exercicios } from '../../../testes/bundle';
import { Declaracao } from './declaracao';
import { porEmOrdem } from './porta';

/**
 * Gets a plain value and the name of its member, and returns what takes its place. Null and plain
 * values that stand directly in a list never reach it, for mudar returns those as they are.
 */
type Mudanca = (valor: unknown, nome: string) => unknown;

/** The same change to every value that it concerns, at any depth. */
const mudar = (dado: unknown, mudanca: Mudanca): unknown =>
  dado && typeof dado === 'object'
    ? Array.isArray(dado)
      ? dado.map((item) => mudar(item, mudanca))
      : Object.fromEntries(
          Object.entries(dado).map(([nome, valor]) => [
            nome,
            typeof valor === 'object' ? mudar(valor, mudanca) : mudanca(valor, nome),
          ]),
        )
    : dado;

/**
 * Rewrites only texts that match the pattern. Members whose names begin as in TEXTOS_LIVRES are
 * left alone: a house number "12" turned into 12 would be a change of free text, not another way
 * to write a code.
 */
const textos =
  (padrao: RegExp, outro: (texto: string) => unknown): Mudanca =>
  (valor, nome) =>
    typeof valor === 'string' && padrao.test(valor) && !TEXTOS_LIVRES.test(nome) ? outro(valor) : valor;

/** They may look like numbers. */
const TEXTOS_LIVRES = /^(nome|numero|iptu|matricula|discriminacao|chave)/;
/**
 * Digits in groups with a dash before the last one to four, as in "01234-567", or three groups
 * with blanks between them. Amounts have no such dash and dates have none at all, so neither is
 * mistaken for an identifier.
 */
const MASCARADOS = /^(\(\d\d\) \d{4,5}|\d{5}|[\d./]{6,16})-\d{1,4}$|^\d{5} \d{4} \d{4}$/;
const DINHEIRO = /^-?[\d.]+,\d\d$/;
/**
 * Wider than DINHEIRO, which asks for exactly two decimals: "2,5" matches here as well.
 */
const DECIMAIS = /^-?[\d.]+,\d+$/;
/**
 * The groups are day, month and year, so that "$3-$2-$1" makes "2022-03-05" of "05/03/2022".
 */
const DATAS = /^(\d\d)\/(\d\d)\/(\d{4})$/;

/**
 * Each entry must be one that the door can undo completely. As numbers, "01234-567" becomes
 * 1234567 and the code "03" becomes 3, so the schema has to supply the lost zeros as well as the
 * mask.
 */
const JEITOS: Record<string, Mudanca> = {
  'identifiers without their mask': textos(MASCARADOS, (texto) => texto.replace(/\D/g, '')),
  'identifiers with another mask': textos(MASCARADOS, (texto) => texto.replace(/\D+/g, ' ')),
  'identifiers as numbers': textos(MASCARADOS, (texto) => Number(texto.replace(/\D/g, ''))),
  'amounts without points': textos(DINHEIRO, (texto) => texto.replaceAll('.', '')),
  'amounts with a decimal point': textos(DECIMAIS, (texto) => texto.replaceAll('.', '').replace(',', '.')),
  'amounts as numbers': textos(DECIMAIS, (texto) => Number(texto.replaceAll('.', '').replace(',', '.'))),
  'dates of other programs': textos(DATAS, (texto) => texto.replace(DATAS, '$3-$2-$1')),
  'dates with a time': textos(DATAS, (texto) => texto.replace(DATAS, '$3-$2-$1T00:00:00.000Z')),
  'codes as numbers': textos(/^\d{1,11}$/, Number),
  'answers as texts': (valor) => (typeof valor === 'boolean' ? String(valor) : valor),
};

/**
 * porEmOrdem works in place and returns nothing, so the object that was passed in is changed and
 * handed back.
 */
function receber(declaracao: unknown, exercicio: number): unknown {
  carregarBundle();
  const validador = TestBed.inject(VigiloValidator);
  porEmOrdem(declaracao as object, exercicio, (nome) => validador.getSchema(nome));
  return declaracao;
}

/**
 * The codes beside the block decide which schema its details are read by. A case about a question
 * that only some assets are asked must therefore bring its own codes.
 */
const bem = (complemento: object, codigos = { grupoBem: '03', codigo: '01' }) => ({
  bens: [{ tipo: 'BemDireito', ...codigos, dadosComplementares: complemento }],
});
const poupanca = { tipo: 'RendimentoIsento', codigo: '12' };
/**
 * The type of the person decides the letter that a record gets: "d" leads to "D", "a" to "A".
 */
const pessoas = [
  { id: 'd', tipo: 'Dependente' },
  { id: 'a', tipo: 'Alimentando' },
];

// Each row holds its title, what comes in and what must come out. In the row of the spouse, "c"
// and "m" have the same number once the mask is gone, so the income of "c" moves to "m". Among the
// amounts, "1.250" is read with a point for thousands and gives "1.250,00", while 2.5 months stay
// "2,5", for they are no money. Code "99" gets no nomeRecuperadoBase, and a payment that claims it
// without a name has it set to false.
it.each<[string, object, object]>([
  [
    'nothing in the place of a list, a record or a value',
    { bens: null, rendimentos: [null, { id: 'r', mes: null }] },
    { bens: [], pagamentos: [], rendimentos: [{ id: 'r' }] },
  ],
  [
    'amounts of a kind that nobody knows',
    { pagamentos: [{ tipo: 'Novo', valorPago: '1234.5' }] },
    { pagamentos: [{ tipo: 'Novo', valorPago: '1.234,50' }] },
  ],
  ['a number under another name', bem({ cnpj: '11222333000181' }), bem({ cpfCnpj: '11.222.333/0001-81' })],
  [
    'a registration nobody asked about',
    bem({ matricula: '1' }, { grupoBem: '01', codigo: '11' }),
    bem({ matricula: '1', registradoCartorio: true }, { grupoBem: '01', codigo: '11' }),
  ],
  [
    'records that say by a person whose they are',
    {
      terceiros: pessoas,
      rendimentos: [{ tipo: 'RendimentoPJ', idTerceiro: 'd' }],
      pagamentos: [
        { tipo: 'Pagamento', idTerceiro: 'a' },
        { tipo: 'Pagamento', codigo: '30', idTerceiro: 'a', despesaRealizadaCom: 'T' },
      ],
    },
    {
      rendimentos: [{ tipo: 'RendimentoPJ', idTerceiro: 'd', rendimentoDe: 'D' }],
      pagamentos: ['a', 'a'].map((idTerceiro) => ({ idTerceiro, despesaRealizadaCom: 'A' })),
    },
  ],
  [
    'what hangs on a spouse who is a dependant, too',
    {
      terceiros: [
        { tipo: 'Conjuge', cpf: '40691527334' },
        { id: 'c', tipo: 'Conjuge', cpf: '40691527334' },
        ...pessoas,
        { id: 'm', tipo: 'Dependente', cpf: '406.915.273-34' },
      ],
      rendimentos: [{ tipo: 'RendimentoPJ', rendimentoDe: 'D', idTerceiro: 'c' }, { tipo: 'RendimentoPJ' }],
    },
    { rendimentos: [{ idTerceiro: 'm' }, { tipo: 'RendimentoPJ' }] },
  ],
  [
    'amounts that a program has reckoned, wherever they stand',
    {
      resumo: { completa: { impostoPagar: 148.125 } },
      rendimentos: [
        { tipo: 'RendimentoPJ', rendimentoRecebidoPJ: 1250, impostoRetido: 8127.299999999999 },
        { tipo: 'RendimentoPJ', rendimentoRecebidoPJ: '1.250', impostoRetido: '8127.299999999999' },
        { tipo: 'RendimentoRRA', numeroMeses: 2.5, pensaoAlimenticia: [{ valor: 0.125 }] },
      ],
    },
    {
      resumo: { completa: { impostoPagar: '148,13' } },
      rendimentos: [
        { rendimentoRecebidoPJ: '1.250,00', impostoRetido: '8.127,30' },
        { rendimentoRecebidoPJ: '1.250,00', impostoRetido: '8.127,30' },
        { numeroMeses: '2,5', pensaoAlimenticia: [{ valor: '0,13' }] },
      ],
    },
  ],
  [
    'amounts in notations that nobody types',
    {
      pagamentos: ['4\u00a0215,60', '7524.125', '1234,5678', '+5,00', '0,005', '1.234,567', '1,234.5'].map((valorPago) => ({
        valorPago,
      })),
    },
    {
      pagamentos: ['4.215,60', '7.524,13', '1.234,57', '5,00', '0,01', '1.234,57', '1.234,50'].map((valorPago) => ({
        valorPago,
      })),
    },
  ],
  [
    'a relative, payer or payee whose name came with his number, or is still to come',
    {
      terceiros: [{ tipo: 'Dependente', nome: 'A', cpf: '1' }],
      rendimentos: [{ tipo: 'RendimentoPJ', nomeFontePagadora: 'A', cpfCnpjFontePagadora: '1' }],
      pagamentos: [
        ...['26', '99'].map((codigo) => ({ tipo: 'Pagamento', codigo, nomeBeneficiario: 'A', cpfCnpjBeneficiario: '1' })),
        { tipo: 'Pagamento', nomeRecuperadoBase: true },
      ],
    },
    {
      terceiros: [{ nomeRecuperadoBase: true }],
      rendimentos: [{ nomeRecuperadoBase: true }],
      pagamentos: [{ nomeRecuperadoBase: true }, { nomeBeneficiario: 'A' }, { nomeRecuperadoBase: false }],
    },
  ],
  [
    'incomes that an asset does not list, and two assets with one key',
    {
      bens: [{ chaveBem: '00001' }, { chaveBem: '00001', dadosRendimentos: [{ ...poupanca, valor: '2.00' }] }],
      rendimentos: [1, 2].map((valor) => ({ ...poupanca, id: `r${valor}`, valor, chaveBem: '00001' })),
    },
    {
      bens: [
        { chaveBem: '00001', dadosRendimentos: [{ id: 'r1', valor: '1,00' }] },
        { chaveBem: '00002', dadosRendimentos: [{ id: 'r2', valor: '2,00' }] },
      ],
      rendimentos: [{ chaveBem: '00001' }, { chaveBem: '00002' }],
    },
  ],
  [
    'what nobody can read',
    {
      identificacao: 'x',
      terceiros: [{ tipo: 'Dependente', dataNascimento: 'x', nome: {} }],
      rendimentos: { impostoRetido: '1.2.3' },
      bens: {},
    },
    { identificacao: {}, terceiros: [{ dataNascimento: 'x', nome: '' }], rendimentos: [{ impostoRetido: '1.2.3' }], bens: [] },
  ],
])('puts in order, or leaves to the rules, %s', (_, recebida, esperada) => {
  // Members that a row doesn't name may differ, but lists must have the same length: a null record
  // that stayed in its list would fail here.
  expect(receber(recebida, 2023)).toMatchObject(esperada);
});

it('takes the former holder out of a record that is the taxpayer’s now: it would be deleted with him', () => {
  // A holder and a person in each text: the taxpayer with a former dependant, the taxpayer with an
  // empty id, and a dependant who keeps his record.
  const donos = ['T|d', 'T|', 'D|d'].map((dono) => dono.split('|'));
  const deles = donos.map(([rendimentoDe, idTerceiro]) => ({ tipo: 'RendimentoPJ', rendimentoDe, idTerceiro }));
  const { rendimentos } = receber({ terceiros: pessoas, rendimentos: deles }, 2023) as Declaracao;
  expect(rendimentos!.map(({ idTerceiro }) => idTerceiro)).toEqual([undefined, undefined, 'd']);
});

it('answers nothing about a registration abroad, where nobody is asked: no page could take the answer away', () => {
  const imovel = (paisLocalizacao: string) => ({
    bens: [{ tipo: 'BemDireito', codigo: '01', paisLocalizacao, dadosComplementares: { registro: '1234' } }],
  });
  // The first code is that of BRASIL, the second a country abroad. Only at home does a "registro"
  // without an answer mean that the property is not registered at a notary's office.
  const respostas = ['105', '023'].map((pais) => {
    const [{ dadosComplementares }] = (receber(imovel(pais), 2018) as ReturnType<typeof imovel>).bens;
    return dadosComplementares;
  });
  // Compared whole, since an answer too many is the very thing that must not appear.
  expect(respostas).toEqual([{ registro: '1234', registradoCartorio: false }, { registro: '1234' }]);
});

describe.each(exercicios)('a declaration of %i', (exercicio) => {
  it.each(Object.entries(JEITOS))('that holds %s is put in order', (_, mudanca) => {
    const mudada = mudar(exemplo(exercicio), mudanca);
    // A change that touched nothing in the example would let the next comparison pass without
    // proving anything.
    expect(mudada).not.toEqual(exemplo(exercicio));
    // Both sides go through the door, because it also adds what the example may lack, such as
    // empty lists and the exercise.
    expect(receber(mudada, exercicio)).toEqual(receber(exemplo(exercicio), exercicio));
  });

  // Additions are allowed, but no value that the example holds may change, save the exercise,
  // which porEmOrdem sets itself.
  it('in order stays as it is', () =>
    expect(receber(exemplo(exercicio), exercicio)).toMatchObject({ ...exemplo(exercicio), exercicio }));
});
