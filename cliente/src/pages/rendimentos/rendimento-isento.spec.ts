/*
 * Checks how a pension with an exempt part is split at its yearly limits, and what becomes of the
 * amount above them. The first tests call the calculating functions directly with small
 * declarations. The later ones go through `abrir`, which builds the exempt income page over mocked
 * navigation, fills in the form and leaves each test to script the taxpayer's answers. Results are
 * read at two ends: the records written by the save, and the parameters handed to the page of
 * taxed income. Amounts lean on the 2023 limits of 22.847,76 for the year and 1.903,98 for the
 * 13th salary.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { marcaDoExcedente, passouDaParcela } from '@services/declaracao/excedentes';
import { encheuLimite, excessoDaParcela } from '@services/declaracao/excesso-da-parcela';
import { FabricaPaginas } from '@services/navegacao/fabrica-paginas';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { valoresPorExercicio } from '../../../testes/bundle';
import { prepararCenario } from '../../../testes/declaracao';
import { RendimentoIsentoPage } from './rendimento-isento.page';
import { RendimentoPJPage } from './rendimento-pj.page';

/**
 * `mais` is spread last, so a case can add an id or a payer and also replace the owner "T".
 */
const pensao = (valor: string, decimoTerceiroSalario = '', mais: Registro = {}): Registro => ({
  tipo: 'RendimentoIsento',
  codigo: '10',
  rendimentoDe: 'T',
  valor,
  decimoTerceiroSalario,
  ...mais,
});
/**
 * With "A" the exempt part counts towards the pension's yearly limit; the table below passes "E"
 * for the case where it must not.
 */
const acumulado = (parcelaIsenta: string, opcaoTributacao = 'A') => ({
  ...{ tipo: 'RendimentoRRA', rendimentoDe: 'T' },
  parcelaIsenta,
  opcaoTributacao,
});
const doDependente = (idTerceiro: string) => ({ rendimentoDe: 'D', idTerceiro });

// The last column holds the excess of the yearly amount, then that of the 13th salary, each
// measured against its own limit. With accumulated income, 20.000,00 + 2.000,00 + 1.000,00 makes
// 23.000,00, which is 152,24 above 22.847,76.
it.each<[string, Registro[], Registro, [string, string]]>([
  ['meets both limits exactly', [], pensao('22.847,76', '1.903,98'), ['0', '0']],
  ['passes each by a centavo', [], pensao('22.847,77', '1.903,99'), ['0.01', '0.01']],
  ['finds the year used up, and has a 13th salary', [pensao('22.847,76')], pensao('100,00', '50,00'), ['100', '0']],
  [
    'adds the exempt part of accumulated income',
    [pensao('20.000,00'), acumulado('2.000,00')],
    pensao('1.000,00'),
    ['152.24', '0'],
  ],
  ['leaves out what is taxed at its source', [acumulado('22.000,00', 'E')], pensao('22.847,76'), ['0', '0']],
  ['is edited', [pensao('20.000,00', '', { id: 'este' })], pensao('22.000,00', '', { id: 'este' }), ['0', '0']],
  ['is another dependant’s', [pensao('22.847,76', '', doDependente('a'))], pensao('1,00', '', doDependente('b')), ['0', '0']],
  ['has no 13th salary, where others used it up', [pensao('', '9.999,99')], pensao('1,00'), ['0', '0']],
])('sees what is to be taxed of a pension that %s', (_, outros, este, esperado) => {
  // The index serves as id unless the row brings one. The edited case needs its own: the stored
  // 20.000,00 has the same id as the 22.000,00 being checked, so it must not be added to it.
  const { valor, decimoTerceiroSalario } = excessoDaParcela(
    { rendimentos: outros.map((outro, indice) => ({ id: String(indice), ...outro })) } as Declaracao,
    este,
    valoresPorExercicio[2023],
  );
  expect([String(valor), String(decimoTerceiroSalario)]).toEqual(esperado);
});

// Together with the other 10.000,00 the first amount makes exactly 22.847,76, which counts as
// full; a centavo less does not. The 1,00 stored under the same id "p" must stay out of the sum,
// or the second case would pass the limit too.
it.each<[string, boolean]>([
  ['12.847,76', true],
  ['12.847,75', false],
])('doubts what was taxed beside an exempt part of %s that is put right: %s', (valor, duvida) => {
  // Carries no `parcelaIsenta` at all: the missing field has to count as nothing rather than break
  // the sum.
  const deAnos = { id: 'a', tipo: 'RendimentoRRA', rendimentoDe: 'T' };
  const declaracao = { rendimentos: [deAnos, pensao('10.000,00', '', { id: 'o' }), pensao('1,00', '', { id: 'p' })] };
  expect(encheuLimite(declaracao as Declaracao, pensao(valor, '', { id: 'p' }), valoresPorExercicio[2023])).toBe(duvida);
});

const fonte = { cpfCnpjFontePagadora: '11.444.777/0001-61', nomeFontePagadora: 'FUNDACAO' };

/**
 * Opens the page on a new record, or on `aberto` for editing, and returns the scenario with
 * helpers to type and to read results. `perguntar` is spied on but gets no answer here, so a test
 * that reaches a question must set one first.
 */
function abrir(exercicio: number, guardados: Registro[], aberto?: Registro) {
  const viewCtrl = { component: 'RendimentosPage' };
  // Resolving to undefined is enough, as the page awaits this fetch without using what it brings.
  // A test can make it reject to stand for a page that does not load.
  const buscarPagina = vi.fn(async () => undefined as unknown);
  const cenario = prepararCenario(
    { viewCtrl, idTerceiro: undefined, ...(aberto ? { item: aberto } : { tipo: 'RendimentoIsento' }) },
    [{ provide: FabricaPaginas, useValue: { resolver: buscarPagina } }],
  );
  // Has to come before the component is created: the page copies `exercicio` into a field while it
  // is constructed and picks the limits by it.
  Object.assign(cenario.declaracao.declaracaoCorrente!, { exercicio, dataNascimento: '01/02/1950', rendimentos: guardados });
  const fixture = TestBed.createComponent(RendimentoIsentoPage);
  fixture.detectChanges(false);
  const pagina = fixture.componentInstance;
  const perguntar = vi.spyOn(TestBed.inject(NotificacaoService), 'perguntar');
  vi.spyOn(TestBed.inject(NotificacaoService), 'exibirAlertaRapido').mockReturnValue({
    onDescartado: Promise.resolve(),
  } as never);
  // Fills the form as typing would change its values, then renders again. It does not mark the
  // controls as dirty, so a test that depends on what somebody typed does that itself.
  const preencher = (valores: Registro) => {
    pagina.preencherFormulario(valores);
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges(false);
  };
  // Done for an opened record too, so its code and payer are overwritten with these.
  preencher({ codigo: '10' });
  preencher({ ...fonte });
  /** What the page of income from companies is given. */
  const tributado = () => {
    // Takes the first argument of the last `setPaginas` call, the list of pages, then its second
    // page and that page's parameters. It throws if no such call was made.
    const { valoresIniciais: v } = cenario.pilha.setPaginas.mock.lastCall![0][1][1];
    return [v.rendimentoDe, v.nomeFontePagadora, v.rendimentoRecebidoPJ, v.decimoTerceiroSalario];
  };
  // One pair of amounts for each write that the scenario recorded, so an empty list means that
  // nothing was saved.
  const salvos = () =>
    cenario.declaracao.gravadas.map(({ ficha }) => {
      const { valor, decimoTerceiroSalario } = ficha.conteudo as Registro;
      return [valor, decimoTerceiroSalario];
    });
  return { ...cenario, buscarPagina, pagina, perguntar, preencher, tributado, salvos };
}

it('keeps what was typed until the taxpayer has decided and the save has worked, and moves the excess of the last try', async () => {
  const { pagina, perguntar, preencher, declaracao, pilha, tributado, salvos, buscarPagina } = abrir(2023, []);
  preencher({ valor: '23.000,00', decimoTerceiroSalario: '2.000,00' });
  // Undefined stands for closing the question without an answer: the split returns false and the
  // save does not go ahead.
  perguntar.mockResolvedValueOnce(undefined);
  await pagina.adicionarItem();
  expect([salvos(), pagina.form.value['valor']]).toEqual([[], '23.000,00']);

  perguntar.mockResolvedValue(true);
  // Both following pages are fetched after a "yes" but before the record is written. The failed
  // fetch therefore rejects the whole call while nothing is stored.
  buscarPagina.mockRejectedValueOnce(new Error('Failed to fetch dynamically imported module'));
  await expect(pagina.adicionarItem()).rejects.toThrow('Failed to fetch');
  expect(salvos()).toEqual([]);

  const gravar = vi.spyOn(declaracao, 'atualizarFichaDeclaracao');
  // By now the record to be sent holds the reduced 22.847,76. The form must still show 23.000,00,
  // since the next try splits what stands there.
  gravar.mockReturnValueOnce(throwError(() => Object.assign(new Error(), { status: 500 })));
  await pagina.adicionarItem();
  expect([pilha.setPaginas.mock.calls.length, pagina.form.value['valor']]).toEqual([0, '23.000,00']);

  // The new excess is 22.847,86 − 22.847,76 = 0,10 and 2.000,00 − 1.903,98 = 96,02. Nothing of the
  // 152,24 from the failed try may linger.
  preencher({ valor: '22.847,86' });
  await pagina.adicionarItem();
  expect([salvos(), tributado()]).toEqual([[['22.847,76', '1.903,98']], ['T', 'FUNDACAO', '0,10', '96,02']]);
});

// Each row has an excess with a likely innocent cause. 24.751,74 is 22.847,76 + 1.903,98, so the
// 13th salary may be inside the yearly amount. In the last row, 34.847,76 passes the limit by
// 12.000,00, just what the same payer already has as taxed income.
it.each<[string, string, Registro[], string]>([
  ['24.751,74', '', [], 'tire-a do valor e informe-a no campo do 13º'],
  ['24.751,74', '1.903,98', [], 'tire-o do valor'],
  ['22.847,76', '1.903,98', [pensao('22.847,76')], 'Cada pessoa tem um limite próprio'],
  ['22.847,76', '1.903,98', [pensao('22.847,76', '', fonte)], 'já há uma parcela isenta, de R$ 22.847,76'],
  [
    '34.847,76',
    '1.903,98',
    [{ tipo: 'RendimentoPJ', rendimentoDe: 'T', ...fonte, rendimentoRecebidoPJ: '12.000,00' }],
    '(R$ 12.000,00), feche este aviso e informe aqui só a parte isenta',
  ],
])('says what may be no excess at all: %s and %s of 13th salary', async (valor, decimoTerceiroSalario, guardados, aviso) => {
  const { pagina, perguntar, preencher, declaracao } = abrir(2023, guardados);
  // Gives the declaration a second person, to whom the pension in the third row might belong.
  declaracao.declaracaoCorrente!.terceiros = [{ id: 'd', tipo: 'Dependente' }] as never;
  preencher({ valor, decimoTerceiroSalario });
  perguntar.mockResolvedValueOnce(undefined);
  await pagina.adicionarItem();
  // `perguntar` receives a function that builds the alert. Calling it with two idle callbacks
  // yields the text without showing anything.
  expect(perguntar.mock.lastCall![0](vi.fn(), vi.fn()).message).toContain(aviso);
});

it('lets what passes the limit of a figure that is put right take the place of what passed it before', async () => {
  const isento = pensao('22.847,76', '1.903,98', { id: 'p', ...fonte });
  const anterior: Registro = { id: 'x', tipo: 'RendimentoPJ', rendimentoDe: 'T', ...fonte, rendimentoRecebidoPJ: '7.152,24' };
  const { pagina, perguntar, preencher, pilha } = abrir(2023, [isento, anterior], isento);
  perguntar.mockResolvedValue(true);
  // Can run repeatedly on one page, because `setPaginas` is a mock and nothing navigates. What
  // earlier calls typed stays in the form: the 2.300,00 of the first goes on giving 2.300,00 −
  // 1.903,98 = 396,02.
  const aberta = async (valores: Registro) => {
    preencher(valores);
    await pagina.adicionarItem();
    const { item, valoresIniciais, conferir } = pilha.setPaginas.mock.lastCall![0][1][1];
    return [item?.id, valoresIniciais.rendimentoRecebidoPJ, valoresIniciais.decimoTerceiroSalario, conferir];
  };
  const outros = expect.stringContaining('exclua lá só o que ele substitui');
  // Another program may have saved it: nobody can tell it from a salary.
  expect(await aberta({ decimoTerceiroSalario: '2.300,00' })).toEqual([undefined, '0,00', '396,02', outros]);
  // What was typed there since stays. Nothing was, where the amount was only taken out.
  Object.assign(anterior, marcaDoExcedente({ rendimentoRecebidoPJ: '7.152,24' }, 'p'));
  // The mark remembers 7.152,24. The same amount or an empty one lets the new excess take its
  // place; 9.000,00 shows a later change, so the record is still opened but with a warning. In all
  // three, 23.847,76 − 22.847,76 gives 1.000,00, without the old excess on top.
  for (const [valor, conferir] of [
    ['7.152,24', undefined],
    ['', undefined],
    ['9.000,00', expect.stringContaining('foi alterado depois')],
  ]) {
    anterior['rendimentoRecebidoPJ'] = valor;
    expect(await aberta({ valor: '23.847,76' })).toEqual(['x', '1.000,00', '396,02', conferir]);
  }
  // Nothing of that pension was exempt: it may be this one, or another of the same payer.
  Object.assign(anterior, marcaDoExcedente({ rendimentoRecebidoPJ: '7.152,24' }));
  expect(await aberta({ valor: '23.847,76' })).toEqual([undefined, '1.000,00', '396,02', outros]);
});

// The mark must fit in 60 characters even with a 36-character id and amounts this large, and the
// amounts must come back from it unchanged.
it('keeps what passed the limit in a record that no rule refuses, whatever has become of its id', () => {
  const valores = { rendimentoRecebidoPJ: '99.999.999,99', decimoTerceiroSalario: '9.999.999,99' };
  const marca = marcaDoExcedente(valores, '0f4a8c2e-a0b1-11ee-8c90-0242ac120002');
  expect(String(marca['campoEscondido']).length).toBeLessThanOrEqual(60);
  expect(passouDaParcela({ ...valores, ...marca })).toEqual(valores);
});

it('has nobody look for a former excess where what is stored still passes the limit: what the papers tax would be deleted', async () => {
  const tributado = { id: 'x', tipo: 'RendimentoPJ', rendimentoDe: 'T', ...fonte, rendimentoRecebidoPJ: '30.000,00' };
  // Two pensions of 20.000,00 already pass the limit as stored: 40.000,00 − 22.847,76 = 17.152,24.
  // Saving the second again without a change taxes that amount for the first time, so no warning
  // about an earlier excess goes along.
  const [uma, outra] = ['p', 'q'].map((id) => pensao('20.000,00', '', { id, ...fonte }));
  const { pagina, perguntar, pilha } = abrir(2023, [uma, outra, tributado], outra);
  perguntar.mockResolvedValue(true);
  await pagina.adicionarItem();
  const { conferir, valoresIniciais } = pilha.setPaginas.mock.lastCall![0][1][1];
  expect([conferir, valoresIniciais.rendimentoRecebidoPJ]).toEqual([undefined, '17.152,24']);
});

it('has a pension without 13th salary confirmed in 2022', async () => {
  const { pagina, perguntar, preencher, salvos } = abrir(2022, []);
  preencher({ valor: '100,00' });
  // The first answer goes back to the form, the second saves as it is. 100,00 is far below the
  // limit, so the question about an excess does not come up and these two answers suffice.
  perguntar.mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  await pagina.adicionarItem();
  expect(salvos()).toEqual([]);
  await pagina.adicionarItem();
  expect(salvos()).toEqual([['100,00', '']]);
});

// With "no", the 7.152,24 above the limit goes nowhere: the record keeps 22.847,76 and the page
// returns to the list instead of opening a taxed income.
it('saves what is exempt, and only that, for whoever does not want to declare the rest', async () => {
  const { pagina, perguntar, preencher, pilha, salvos } = abrir(2021, []);
  preencher({ valor: '30.000,00' });
  perguntar.mockResolvedValue(false);
  await pagina.adicionarItem();
  expect([salvos(), pilha.setPaginas.mock.calls.length, pilha.setRoot.mock.lastCall![0]]).toEqual([
    [['22.847,76', '']],
    0,
    'RendimentosPage',
  ]);
});

// An unchanged amount normally gets its former excess added back, since it was split before. Here
// the stored 15.000,00 is below the limit, so the old 22.152,24 is left out and the yearly part
// stays 0,00. The 13th salary was changed and gives 2.500,00 − 1.903,98 = 596,02.
it('takes nothing of a former excess along where what is exempt no longer fills the limit', async () => {
  const isento = pensao('15.000,00', '1.500,00', { id: 'p', ...fonte });
  const passou = { rendimentoRecebidoPJ: '22.152,24' };
  const excesso = { id: 'x', tipo: 'RendimentoPJ', rendimentoDe: 'T', ...fonte, ...passou, ...marcaDoExcedente(passou, 'p') };
  const { pagina, perguntar, preencher, tributado } = abrir(2023, [isento, excesso], isento);
  perguntar.mockResolvedValue(true);
  preencher({ decimoTerceiroSalario: '2.500,00' });
  await pagina.adicionarItem();
  expect(tributado()).toEqual(['T', 'FUNDACAO', '0,00', '596,02']);
});

// The number is how many warnings are due. The stored 22.847,76 and the marked 7.152,24 came from
// 30.000,00, so typing that sum again changes nothing. 24.000,00 leaves an excess of just
// 1.152,24, which the taxed record no longer matches.
it.each<[Registro, number]>([
  [{ valor: '30.000,00' }, 0],
  [{ decimoTerceiroSalario: '1.500,00' }, 0],
  [{ valor: '24.000,00' }, 1],
  // It had been part of the other amount.
  [{ decimoTerceiroSalario: '1.903,98' }, 1],
  // The slip was in what has passed.
  [{ valor: '22.847,76' }, 1],
])('names what passed the limit before only where that may have changed: %o', async (valores, avisos) => {
  const isento = pensao('22.847,76', '1.600,00', { id: 'p', ...fonte });
  const passou = { rendimentoRecebidoPJ: '7.152,24' };
  const excesso = { id: 'x', tipo: 'RendimentoPJ', rendimentoDe: 'T', ...fonte, ...passou, ...marcaDoExcedente(passou, 'p') };
  const { pagina, perguntar, preencher } = abrir(2023, [isento, excesso], isento);
  const avisar = vi.spyOn(pagina.notificacaoService, 'exibirMensagem');
  avisar.mockReturnValue({ onDescartado: Promise.resolve() } as never);
  preencher(valores);
  // The page tells typed amounts by their dirty controls. The last row depends on it, as its
  // 22.847,76 equals what is stored and no comparison of values would show that it was typed.
  Object.keys(valores).forEach((nome) => pagina.form.get(nome)!.markAsDirty());
  // A "yes" would open the taxed income page, and the check after the save is skipped in that
  // case.
  perguntar.mockResolvedValue(false);
  await pagina.adicionarItem();
  expect(avisar).toHaveBeenCalledTimes(avisos);
});

// The two limits are used up separately: the other pension has no 13th salary, so the 40,00 stays
// exempt while all of the 500,00 is taxed. An amount left at zero is saved as an empty string, not
// as "0,00".
it.each([2021, 2022, 2023])(
  'keeps the 13th salary exempt with the year used up, and has the rest taxed, in %i',
  async (exercicio) => {
    const { pagina, perguntar, preencher, tributado, salvos } = abrir(exercicio, [
      pensao('22.847,76', '', { id: 'outra', ...fonte }),
    ]);
    preencher({ valor: '500,00', decimoTerceiroSalario: '40,00' });
    perguntar.mockResolvedValue(true);
    await pagina.adicionarItem();
    expect([salvos(), tributado()]).toEqual([[['', '40,00']], ['T', 'FUNDACAO', '500,00', '']]);
  },
);

// Follows the replacement across both pages. Nothing of the 500,00 is exempt, so the first page
// saves nothing and hands the stored record on; the second may delete it once its own save has
// worked.
it('keeps a stored pension until the income that all of it becomes is saved', async () => {
  const guardada = pensao('500,00', '', { id: 'esta', ...fonte });
  const outra = pensao('22.847,76', '', { id: 'outra' });
  const { pagina, perguntar, declaracao, pilha, tributado } = abrir(2023, [outra, guardada], guardada);
  perguntar.mockResolvedValue(true);
  await pagina.adicionarItem();
  expect([declaracao.obterLista('rendimentos').length, tributado()]).toEqual([2, ['T', 'FUNDACAO', '500,00', '']]);

  // These are the real parameters from the first page. The second scenario is built from them, so
  // the test also holds the two pages to the same parameter names.
  const [, [, parametros]] = pilha.setPaginas.mock.lastCall![0];
  TestBed.resetTestingModule();
  const seguinte = prepararCenario(parametros);
  const excluir = vi.fn((..._: unknown[]) => of({ rendimentos: [outra] }));
  Object.assign(seguinte.declaracao, { excluirItemFichaDeclaracao: excluir });
  // The exempt record must be in the list again: the second page looks it up by id and deletes
  // nothing if it is not found.
  Object.assign(seguinte.declaracao.declaracaoCorrente!, { rendimentos: [outra, guardada] });
  const fixture = TestBed.createComponent(RendimentoPJPage);
  fixture.detectChanges(false);
  const gravar = vi.spyOn(seguinte.declaracao, 'atualizarFichaDeclaracao');
  // Fails the first save only. If the exempt record went before a save succeeded, the income would
  // be stored nowhere.
  gravar.mockReturnValueOnce(throwError(() => Object.assign(new Error(), { status: 500 })));
  await fixture.componentInstance.adicionarItem();
  expect(excluir).not.toHaveBeenCalled();
  await fixture.componentInstance.adicionarItem();
  expect(excluir.mock.calls).toMatchObject([[{ nome: 'rendimentos', item: { id: 'esta' } }]]);
  expect(seguinte.pilha.setRoot).toHaveBeenCalledOnce();
});
