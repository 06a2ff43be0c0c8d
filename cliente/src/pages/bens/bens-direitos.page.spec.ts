/*
 * Runs the asset page as a whole, with its form and its `RendimentosDoBem`, against a declaration
 * held in memory, and checks what a save would store. Each test opens the page through `abrir`,
 * changes the form through `mudar` or a field's `escolher`, and reads the result from `salvar`.
 * Questions to the taxpayer are answered by a spy on `perguntar`, and changes made elsewhere are
 * played by replacing `obterDeclaracao`. The tests centre on the incomes tied to an asset: when
 * they stay, when they go, and whose data they carry.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { Bem, Declaracao, Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { removeEmptyStrings } from '@services/texto/texto';

import { exemplo, exercicios } from '../../../testes/bundle';
import { declaracaoValida, prepararCenario } from '../../../testes/declaracao';
import { tabelasDo } from '../../../testes/servidor';
import { BensDireitosPage } from './bens-direitos.page';
import { RendimentosDoBem } from './rendimentos-do-bem.service';

/**
 * A house in Brazil with the fields that depend on its country filled in. Other tests spread it
 * and override group, code and details. Its `chaveBem` matters too: a new asset beside it gets
 * 00010.
 */
const casa: Bem = {
  id: 'c',
  tipo: 'BemDireito',
  grupoBem: '01',
  codigo: '12',
  paisLocalizacao: '105',
  chaveBem: '00009',
  discriminacao: 'Casa',
  situacaoAnoCalendario: '1,00',
  dadosComplementares: {
    cep: '13015-904',
    logradouro: 'Rua das Palmeiras',
    siglaUF: 'SP',
    nomeUF: 'São Paulo',
    codigoMunicipio: '6291',
    nomeMunicipio: 'Campinas',
    registradoCartorio: true,
    matricula: '84.217',
  },
};

/**
 * The declaration and the domain tables must be in place before the component is created, because
 * the page reads its exercise and its table of asset types in field initialisers.
 */
function abrir(parametros: Registro, daPessoa: Declaracao = { ...declaracaoValida(), bens: [casa] }) {
  const { declaracao } = prepararCenario({ tipo: 'BemDireito', viewCtrl: { component: 'BensDividasPage' }, ...parametros });
  declaracao.declaracaoCorrente = daPessoa;
  TestBed.inject(DominioRestService).usar(tabelasDo(daPessoa.exercicio));
  const fixture = TestBed.createComponent(BensDireitosPage);
  fixture.detectChanges(false);
  const pagina = fixture.componentInstance;
  // Fills in part of the form as if the taxpayer had typed it. The timer at the end lets promises
  // that the change has started settle before the test goes on.
  const mudar = async (valores: Registro) => {
    pagina.preencherFormulario(valores);
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges(false);
    await new Promise((resolve) => setTimeout(resolve));
  };
  // Gives the content of the last record stored, or undefined when none was. A refused save shows
  // as undefined only as long as no earlier save in the same test went through.
  const salvar = async () => {
    await pagina.adicionarItem();
    return declaracao.gravadas.at(-1)?.ficha.conteudo as Registro | undefined;
  };
  return { pagina, mudar, salvar, rendimentos: fixture.debugElement.injector.get(RendimentosDoBem) };
}

// A round trip: opening and saving an asset without touching it must neither lose nor add
// anything. Empty strings are taken out first, since the form gives them for fields that the
// stored asset may not have, and the update date is left out of the comparison.
it.each(exercicios)('saves every asset of %i as it was', async (exercicio) => {
  const { bens = [] } = exemplo(exercicio) as unknown as Declaracao;
  for (const bem of bens.filter(({ tipo }) => tipo === 'BemDireito')) {
    const { salvar } = abrir({ item: bem }, exemplo(exercicio) as unknown as Declaracao);
    const { dataAtualizacao: _, ...salvo } = removeEmptyStrings((await salvar())!);
    expect(salvo).toEqual(bem);
    // Each asset needs an injector of its own, or services would carry state from one to the next.
    TestBed.resetTestingModule();
  }
});

it('saves a property that was moved abroad without what only properties in the country have', async () => {
  const { mudar, salvar } = abrir({ item: casa });
  await mudar({ paisLocalizacao: '249' });
  // The street is the one detail that survives the move. The rest, such as postal code, state,
  // city and registration, must come out empty, so filtering by truth leaves an empty list.
  const { logradouro, ...doPais } = (await salvar())!['dadosComplementares'] as Registro;
  expect([logradouro, Object.values(doPais).filter(Boolean)]).toEqual(['Rua das Palmeiras', []]);
});

// The asset is opened with two incomes, 1,00 and 2,00. Each row gives what the stored declaration
// holds by the time of saving, the income edited here, the values expected afterwards and a part
// of the message shown.
it('leaves the incomes of an asset as another device has left them, but for those touched here', async () => {
  const rendimento = (tipo: string, codigo: string, valor: string) => ({ id: tipo, tipo, codigo, valor, rendimentoDe: 'T' });
  const isento = rendimento('RendimentoIsento', '99', '1,00');
  const exclusivo = rendimento('RendimentoTribExclusiva', '06', '2,00');
  const fundo: Bem = {
    ...{
      id: 'f',
      tipo: 'BemDireito',
      grupoBem: '07',
      codigo: '02',
      chaveBem: '00001',
      bemDireitoDe: 'T',
      paisLocalizacao: '105',
    },
    ...{ discriminacao: 'Fundo', situacaoAnoCalendario: '1,00', dadosRendimentos: [isento, exclusivo] },
    dadosComplementares: { cpfCnpj: '11.222.333/0001-81', nome: 'TECELAGEM' },
  };
  // In the first row the second income was deleted there and untouched here, so it stays deleted.
  // In the third both were deleted, yet the one edited here returns with 4,00. In the fourth both
  // sides changed the same income: 4,00 from here wins, and the message names the 9,00 that it
  // replaces.
  for (const [deLa, aqui, ficam, substituido = ''] of [
    [[{ ...isento, valor: '9,00' }], undefined, ['9,00']],
    [[{ ...isento, valor: '9,00' }, exclusivo], { ...exclusivo, valor: '3,00' }, ['9,00', '3,00']],
    [[], { ...isento, valor: '4,00' }, ['4,00']],
    [[{ ...isento, valor: '9,00' }], { ...isento, valor: '4,00' }, ['4,00'], 'Rendimento isento do bem (lá: 9,00)'],
  ] as const) {
    const { salvar, rendimentos } = abrir({ item: fundo }, { ...declaracaoValida(), bens: [fundo] });
    const declaracao = TestBed.inject(DeclaracaoService);
    const dito = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirMensagem');
    vi.spyOn(declaracao, 'obterDeclaracao').mockImplementationOnce(() => {
      declaracao.declaracaoCorrente = { ...declaracaoValida(), bens: [{ ...fundo, dadosRendimentos: [...deLa] }] };
      return of(declaracao.declaracaoCorrente);
    });
    if (aqui) {
      rendimentos.guardar(aqui);
    }
    const { dadosRendimentos } = (await salvar())!;
    expect((dadosRendimentos as Registro[]).map(({ valor }) => valor)).toEqual(ficam);
    // Any text contains an empty string, so the message matters only in the row that names one.
    expect(dito.mock.lastCall?.[0] ?? '').toContain(substituido);
    TestBed.resetTestingModule();
  }
});

// Both dividends have the same `tipo` and `codigo`, so these cannot tell them apart. Storing 3,00
// must replace the first, 1,00, and neither add a third nor touch the 2,00.
it('changes, of several incomes of one kind, the one that it shows', () => {
  const dividendos = (valor: string) => ({ tipo: 'RendimentoIsento', codigo: '09', valor });
  const acoes: Bem = { ...casa, grupoBem: '03', codigo: '01', dadosRendimentos: [dividendos('1,00'), dividendos('2,00')] };
  const { rendimentos } = abrir({ item: acoes }, { ...declaracaoValida(), bens: [acoes] });
  rendimentos.guardar(dividendos('3,00'));
  expect(rendimentos.lista.map(({ valor }) => valor)).toEqual(['3,00', '2,00']);
});

// The asset is held by D, its income by T. Without a change of holder the income keeps T. When
// `idTerceiro` goes from a to b the asset has a new holder, and the income follows it to D.
it.each([
  ['keeps', {}, 'T'],
  ['changes with its own', { bemDireitoDe: 'D', idTerceiro: 'b' }, 'D'],
])('%s the holder that another program has given to an asset’s income', async (_, mudanca, titular) => {
  const juros = { id: 'j', tipo: 'RendimentoIsento', codigo: '12', valor: '1,00', rendimentoDe: 'T' };
  const poupanca: Bem = {
    ...{ ...casa, grupoBem: '04', codigo: '01', bemDireitoDe: 'D', idTerceiro: 'a', dadosComplementares: {} },
    dadosRendimentos: [juros],
  };
  const { mudar, rendimentos } = abrir({ item: poupanca }, { ...declaracaoValida(), bens: [poupanca] });
  await mudar(mudanca);
  expect(rendimentos.comDadosDoBem(juros)['rendimentoDe']).toBe(titular);
});

// The asset is opened without incomes, so changing its code has nothing to ask about. The income
// turns up only when the save fetches the declaration, and the question has to come then.
it('asks about an income that another window has added, and that the asset can yield no longer', async () => {
  const poupanca: Bem = { ...casa, grupoBem: '04', codigo: '01', bemDireitoDe: 'T', dadosComplementares: {} };
  const { mudar, salvar } = abrir({ item: poupanca }, { ...declaracaoValida(), bens: [poupanca] });
  const declaracao = TestBed.inject(DeclaracaoService);
  const juros = { tipo: 'RendimentoIsento', codigo: '12', valor: '9,00' };
  // Not limited to one call, because both saves below fetch the declaration.
  vi.spyOn(declaracao, 'obterDeclaracao').mockImplementation(() => {
    declaracao.declaracaoCorrente = { ...declaracaoValida(), bens: [{ ...poupanca, dadosRendimentos: [juros] }] };
    return of(declaracao.declaracaoCorrente);
  });
  const perguntar = vi.spyOn(TestBed.inject(NotificacaoService), 'perguntar').mockResolvedValueOnce(false);
  await mudar({ codigo: '05' });
  // The first answer is no, and nothing is stored. After a yes the second save goes through, and
  // the dropped incomes are stored as an empty string.
  expect(await salvar()).toBeUndefined();
  perguntar.mockResolvedValueOnce(true);
  expect((await salvar())!['dadosRendimentos']).toBe('');
});

// Follows a new asset of group 04 from its first fields to a stored record, with one income added
// on the way.
it('gives what an asset yielded to its holder and its payer, and drops it only after a question', async () => {
  const { pagina, mudar, salvar, rendimentos } = abrir({ nomeCampoSelecao: 'grupoBem', item: { value: '04' } });
  const perguntar = vi.spyOn(TestBed.inject(NotificacaoService), 'perguntar');
  await mudar({ codigo: '02', discriminacao: 'Títulos', situacaoAnoCalendario: '10,00' });
  await mudar({ dadosComplementares: { cpfCnpj: '11.222.333/0001-81', nome: 'TECELAGEM' } });
  expect(rendimentos.codigo('RendimentoTribExclusiva')).toBe('06');
  rendimentos.guardar({ tipo: 'RendimentoTribExclusiva', codigo: '06', valor: '1,00', rendimentoDe: 'T' });

  const outroRendimento = { grupoBem: '03', codigo: '01' };
  // Each of these changes would leave the asset unable to yield its income of code 06, so each
  // must ask, and a no must come back as false.
  for (const mudanca of [{ grupoBem: '01' }, { codigo: '01' }, outroRendimento, { paisLocalizacao: '249' }]) {
    perguntar.mockResolvedValueOnce(false);
    expect(await rendimentos.podeMudar(mudanca)).toBe(false);
  }
  // Group 07 can yield the same income, so the change is allowed. The list still has its one
  // income afterwards: `podeMudar` answers, and removes nothing by itself.
  expect(await rendimentos.podeMudar({ grupoBem: '07' })).toBe(true);
  expect(rendimentos.lista).toHaveLength(1);
  // Clears the calls counted so far, so that the last call is the one made on leaving the page.
  // Its first argument is a function that builds the question from two callbacks, which is why it
  // is called here to read the text.
  perguntar.mockClear();
  await pagina.verificarAlteracoes();
  expect(JSON.stringify(perguntar.mock.lastCall![0](vi.fn(), vi.fn()))).toContain('rendimento deste bem');

  // The income was stored with holder T. Saving has to write the asset's present holder, payer and
  // key into it: D and a, the number and name from the details, and 00010.
  await mudar({ bemDireitoDe: 'D', idTerceiro: 'a' });
  const bem = (await salvar())!;
  expect(bem).toMatchObject({ chaveBem: '00010', chaveGrupoCodigo: '0402', bemDireitoDe: 'D' });
  expect(bem['dadosRendimentos']).toEqual([
    {
      tipo: 'RendimentoTribExclusiva',
      codigo: '06',
      valor: '1,00',
      rendimentoDe: 'D',
      idTerceiro: 'a',
      cpfCnpjFontePagadora: '11.222.333/0001-81',
      nomeFontePagadora: 'TECELAGEM',
      nomeRecuperadoBase: true,
      chaveBem: '00010',
    },
  ]);

  // Going through the field's `escolher` runs the check and the consequences of the choice
  // together. After a yes the income is gone from the form at once, before any save.
  perguntar.mockResolvedValueOnce(true);
  await (pagina.campoComponent('paisLocalizacao') as CampoComponent).escolher('249');
  expect(pagina.form.value['dadosRendimentos']).toEqual([]);
});

// Each step is a field, the value chosen and the answer to a question, yes unless given. The asset
// starts as group 04, code 02. In the fourth row group 07 asks nothing, code 05 does, and going
// back to 04 must restore the code and the income. In the fifth the no to code 05 must by itself
// bring back 04 and 02.
it.each<[string, ...[string, string, boolean?][]]>([
  ['its code', ['codigo', '01'], ['codigo', '02']],
  ['its group', ['grupoBem', '01'], ['grupoBem', '04']],
  ['its country', ['paisLocalizacao', '249'], ['paisLocalizacao', '105']],
  ['a group that yields the same, and a code that does not', ['grupoBem', '07'], ['codigo', '05'], ['grupoBem', '04']],
  ['the same, given up at the question', ['grupoBem', '07'], ['codigo', '05', false]],
])('keeps what an asset has yielded, and all else, when %s was changed and put back', async (_, ...respostas) => {
  const exclusivo = { tipo: 'RendimentoTribExclusiva', codigo: '06', valor: '2,00', rendimentoDe: 'T', idTerceiro: '' };
  const fonte = { cpfCnpjFontePagadora: '11.222.333/0001-81', nomeFontePagadora: 'TECELAGEM' };
  const titulo: Bem = {
    ...{ ...casa, grupoBem: '04', codigo: '02', bemDireitoDe: 'T', dadosRendimentos: [{ ...exclusivo, ...fonte }] },
    dadosComplementares: { cpfCnpj: fonte.cpfCnpjFontePagadora, nome: fonte.nomeFontePagadora },
  };
  const { pagina, mudar, salvar } = abrir({ item: titulo }, { ...declaracaoValida(), bens: [titulo] });
  // Taken from the opened form and not from `titulo`, so that values the form adds on opening
  // count as unchanged.
  const aberto = pagina.formService.registro;
  const perguntar = vi.spyOn(TestBed.inject(NotificacaoService), 'perguntar');
  for (const [campo, resposta, sim = true] of respostas) {
    perguntar.mockResolvedValue(sim);
    await (pagina.campoComponent(campo) as CampoComponent).escolher(resposta);
    await mudar({});
  }
  // Putting the value back must not ask again, and neither must a change that leaves the income
  // possible.
  expect(perguntar).toHaveBeenCalledTimes(1);
  expect(pagina.formService.registro).toEqual(aberto);
  expect((await salvar())!['dadosRendimentos']).toEqual(titulo['dadosRendimentos']);
});

// Changing the payer's number does not ask at once: the question waits for the save. A no cancels
// the save and puts the old number back, in the details and in the incomes, including the one
// added after the change.
it('is not saved before the question about another payer has its answer', async () => {
  const pago = { tipo: 'RendimentoTribExclusiva', codigo: '06', valor: '2,00', cpfCnpjFontePagadora: '11.222.333/0001-81' };
  const titulo: Bem = {
    ...{ ...casa, grupoBem: '04', codigo: '02', bemDireitoDe: 'T', dadosRendimentos: [pago] },
    dadosComplementares: { cpfCnpj: pago.cpfCnpjFontePagadora, nome: 'TECELAGEM' },
  };
  const { pagina, mudar, salvar } = abrir({ item: titulo }, { ...declaracaoValida(), bens: [titulo] });
  const perguntar = vi.spyOn(TestBed.inject(NotificacaoService), 'perguntar').mockResolvedValueOnce(false);
  await mudar({ dadosComplementares: { cpfCnpj: '11.444.777/0001-61' } });
  const { rendimentos } = pagina as unknown as { rendimentos: RendimentosDoBem };
  rendimentos.guardar({ tipo: 'RendimentoIsento', codigo: '12', valor: '3,00', cpfCnpjFontePagadora: '11.444.777/0001-61' });
  expect(await salvar()).toBeUndefined();
  expect(pagina.form.value['dadosComplementares']).toMatchObject({ cpfCnpj: pago.cpfCnpjFontePagadora });
  // That goes back with it: nothing is left to ask about.
  expect(rendimentos.lista.map(({ cpfCnpjFontePagadora }) => cpfCnpjFontePagadora)).toEqual(
    Array(2).fill(pago.cpfCnpjFontePagadora),
  );
  await mudar({ dadosComplementares: { cpfCnpj: '11.444.777/0001-61' } });
  perguntar.mockResolvedValueOnce(true);
  // After a yes the new number is written into both incomes: the one opened with the asset and the
  // one added here.
  expect((await salvar())!['dadosRendimentos']).toMatchObject(Array(2).fill({ cpfCnpjFontePagadora: '11.444.777/0001-61' }));
});

// Here the payer of the income differs from that of the asset from the start. That difference
// alone must raise no question; only a new number on the asset does.
it('leaves an income with a payer of its own, as other programs store it, to itself until the number of the asset changes', async () => {
  const pago = { tipo: 'RendimentoTribExclusiva', codigo: '06', valor: '2,00', cpfCnpjFontePagadora: '11.444.777/0001-61' };
  const titulo: Bem = {
    ...{ ...casa, grupoBem: '04', codigo: '02', bemDireitoDe: 'T', dadosRendimentos: [pago] },
    dadosComplementares: { cpfCnpj: '11.222.333/0001-81', nome: 'TECELAGEM' },
  };
  const { pagina, mudar, salvar } = abrir({ item: titulo }, { ...declaracaoValida(), bens: [titulo] });
  // The answer stays no for the whole test. Had the second save asked again, it would have been
  // refused, so its success shows that it did not.
  const perguntar = vi.spyOn(TestBed.inject(NotificacaoService), 'perguntar').mockResolvedValue(false);
  await mudar({ dadosComplementares: { cpfCnpj: '00.000.000/0001-91' } });
  expect(await salvar()).toBeUndefined();
  expect(pagina.form.value['dadosComplementares']).toMatchObject(titulo['dadosComplementares'] as object);
  await mudar({ discriminacao: 'Outra' });
  expect((await salvar())!['dadosRendimentos']).toMatchObject([pago]);
  expect(perguntar).toHaveBeenCalledTimes(1);
});

/**
 * What the rows share: stored fields on the left, the opened form on the right. In the first,
 * 01312345678 is split into operation 013 and account 12345678. The second has as many digits, but
 * its leading zeros are no operation and stay. The third has an operation and no account type, and
 * gets type 0.
 */
const caixa = { banco: '104', agencia: '1', dvConta: '9' };
it.each<[string, Registro, Registro]>([
  ['with its operation code in front', { conta: '01312345678' }, { tipoContaCaixa: '0', operacao: '013', conta: '12345678' }],
  ['with zeros in front', { tipoContaCaixa: '0', conta: '00012345678' }, { tipoContaCaixa: '0', conta: '00012345678' }],
  ['of 2020', { operacao: '013', conta: '12345678' }, { tipoContaCaixa: '0', operacao: '013', conta: '12345678' }],
  ['that is new', { tipoContaCaixa: '1', conta: '123456789' }, { tipoContaCaixa: '1', conta: '123456789' }],
])('opens a Caixa account %s', async (_, guardada, aberta) => {
  const conta = { ...casa, grupoBem: '04', codigo: '01', dadosComplementares: { ...caixa, ...guardada } };
  const { pagina } = abrir({ item: conta }, { ...declaracaoValida(), exercicio: 2023, bens: [conta] });
  // Lets work queued as a microtask during opening finish before the form is read.
  await Promise.resolve();
  expect(pagina.form.value['dadosComplementares']).toMatchObject({ ...caixa, ...aberta });
});
