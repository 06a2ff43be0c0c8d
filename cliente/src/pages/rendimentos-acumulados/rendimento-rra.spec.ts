/*
 * Exercises how an accumulated income is kept within the exempt limits, how its tax at the source
 * is fetched, and how a change of taxation reaches the person's other incomes. The first tests
 * call corrigirParcela, estavaNoLimite and valorTributavel directly with plain records. The rest
 * go through abrir, which mounts the page over a prepared declaration and collects the tax
 * requests in pedidos, so that a test decides when and in what order answers come. That block runs
 * on fake timers, so a wait in the page ends when a test or preencher advances the clock.
 */
import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { DeclaracaoRestService } from '@services/declaracao/declaracao-rest.service';
import { ConsultasEmAndamento } from '@services/formulario/consultas-em-andamento';
import { ErroValidacao } from '@services/validacao/erro-validacao';

import { valoresPorExercicio } from '../../../testes/bundle';
import { prepararCenario } from '../../../testes/declaracao';
import { corrigirParcela, estavaNoLimite, valorTributavel } from './parcela-isenta';
import { RendimentoRraPage } from './rendimento-rra.page';

const isento = (valor: string, rendimentoDe = 'T') => ({ tipo: 'RendimentoIsento', codigo: '10', rendimentoDe, valor });
/**
 * The default month is JAN while the tests below correct an income of MAR, so a row shares the
 * month with it by passing 'MAR'.
 */
const acumulado = (parcelaIsenta: string, mes = 'JAN') => ({
  ...{ tipo: 'RendimentoRRA', id: 'outro', rendimentoDe: 'T', opcaoTributacao: 'A' },
  mes,
  parcelaIsenta,
});

// The limits used here are 1.903,98 a month and twelve times that, 22.847,76, a year. In the first
// row 22.847,76 - 20.000,00 - 2.000,00 leaves 847,76 exempt, and the remaining 652,24 raise valor
// to 10.652,24. Where both limits are passed the smaller room counts: 18.000,00 leaves 4.847,76 in
// the year, but the month has 1.903,98.
it.each<[string, object[], string, [string, string] | undefined]>([
  ['the year, with what else is exempt', [isento('20.000,00'), acumulado('2.000,00')], '1.500,00', ['847,76', '10.652,24']],
  ['a month, where nothing else is', [], '2.500,00', ['1.903,98', '10.596,02']],
  ['a month, whatever is exempt in another', [acumulado('1.903,98')], '2.500,00', ['1.903,98', '10.596,02']],
  ['a month, with what else is exempt in it', [acumulado('1.000,00', 'MAR')], '2.500,00', ['903,98', '11.596,02']],
  ['both', [isento('18.000,00')], '5.000,00', ['1.903,98', '13.096,02']],
  ['the month of each, also where only a dependant has more', [isento('22.000,00', 'D')], '2.000,00', ['1.903,98', '10.096,02']],
  ['neither', [isento('20.000,00')], '1.903,98', undefined],
])('moves what passes the exempt limit of %s', (_, rendimentos, parcelaIsenta, esperado) => {
  const rendimento = { id: 'este', rendimentoDe: 'T', opcaoTributacao: 'A', mes: 'MAR', valor: '10.000,00', parcelaIsenta };
  const corrigido = corrigirParcela({ rendimentos } as Declaracao, rendimento, valoresPorExercicio[2023]);
  // The row without an expected pair leaves both names undefined, and the && below then expects
  // undefined: within the limits there is no correction, not one with equal amounts.
  const [resto, valor] = esperado ?? [];
  expect(corrigido).toEqual(esperado && { parcelaIsenta: resto, valor, valorTributavel: valor });
});

// With 20.000,00 exempt elsewhere, 22.847,76 leaves 2.847,76, well above a month's 1.903,98, which
// plays no part under 'E'. For 2020 the limit is 13 x 1.903,98 = 24.751,74, so 4.751,74 stay
// exempt and 248,26 move.
it('knows only the limit of the year where the income is taxed at its source', () => {
  const rendimento = { id: 'este', rendimentoDe: 'T', opcaoTributacao: 'E', mes: 'MAR', valor: '10.000,00' };
  const corrigir = (parcelaIsenta: string, exercicio = 2023) =>
    corrigirParcela(
      { rendimentos: [isento('20.000,00')] } as never,
      { ...rendimento, parcelaIsenta },
      valoresPorExercicio[exercicio],
    );
  // Exactly at the limit counts as within it.
  expect(corrigir('2.847,76')).toBeUndefined();
  // Under 'E' the exempt part is in valorTributavel as well, so moving 152,24 from one field to
  // the other leaves the sum at 13.000,00.
  expect(corrigir('3.000,00')).toEqual({ valor: '10.152,24', parcelaIsenta: '2.847,76', valorTributavel: '13.000,00' });
  // Up to 2020 the 13th salary is part of it.
  expect(corrigir('5.000,00', 2020)).toMatchObject({ valor: '10.248,26', parcelaIsenta: '4.751,74' });
});

it.each([
  ['1.903,98', true],
  ['22.847,76', true],
  ['20.000,00', false],
])('knows an exempt part of %s for one that a limit has cut, under either option: %s', (parcelaIsenta, cortada) => {
  const antes = { id: 'este', rendimentoDe: 'T', opcaoTributacao: 'E', mes: 'MAR', valor: '10.000,00', parcelaIsenta };
  // With an empty declaration the room is the whole limit. The record says 'E', yet the monthly
  // amount is recognised too, because the cut may date from the other option.
  expect(estavaNoLimite({} as Declaracao, antes, valoresPorExercicio[2023])).toBe(cortada);
});

it('taxes the exempt part too where the income is taxed at its source', () => {
  const rendimento = { valor: '1.000,00', parcelaIsenta: '500,00' };
  // 'E' gives 1.000,00 + 500,00; 'A' and a blank option take valor alone, and a record without
  // amounts gives '0,00' instead of an empty text.
  const das = ['A', 'E', ''].map((opcaoTributacao) => valorTributavel({ ...rendimento, opcaoTributacao }));
  expect([...das, valorTributavel({})]).toEqual(['1.000,00', '1.500,00', '1.000,00', '0,00']);
});

describe('the tax at the source', () => {
  let pedidos: { dados: Registro; resposta: Subject<object> }[];

  // Call it once per TestBed module: it starts pedidos afresh and creates the page from the given
  // stored record, or from none for a new income.
  function abrir(guardado?: Registro, outros: Registro[] = [], exercicio = 2023) {
    pedidos = [];
    const obterImpostoRra = (dados: Registro) => {
      // Each request gets its own Subject, so it stays open until the test answers, fails or
      // completes it. Indexes in pedidos follow the order in which the page asked.
      const resposta = new Subject<object>();
      pedidos.push({ dados, resposta });
      return resposta;
    };
    const cenario = prepararCenario({ tipo: 'RendimentoRRA', item: guardado, viewCtrl: { component: 'RendimentosPage' } }, [
      { provide: DeclaracaoRestService, useValue: { obterImpostoRra, get: () => of({}) } },
    ]);
    cenario.declaracao.declaracaoCorrente!.exercicio = exercicio;
    // The stored record is among the incomes of the declaration as well, as the same object.
    // Results such as 1.903,98 left exempt for a lone income therefore also show that the page
    // does not count a record against its own limit.
    cenario.declaracao.declaracaoCorrente!.rendimentos = [...(guardado ? [guardado] : []), ...outros] as never;
    const tela = TestBed.createComponent(RendimentoRraPage);
    // The first pass leaves out Angular's check for bindings that changed during it; the second
    // makes that check, so a page that has not settled by then fails here.
    tela.detectChanges(false);
    tela.detectChanges();
    // All values of one call are set before the clock moves, so the page sees them as one change.
    // The second that passes is enough for its tax request to go out; an empty object just
    // refreshes the page and lets that second pass.
    const preencher = (valores: object) => {
      Object.entries(valores).forEach(([nome, valor]) => tela.componentInstance.form.get(nome)!.setValue(valor));
      tela.detectChanges(false);
      vi.advanceTimersByTime(1000);
    };
    return {
      ...cenario,
      pagina: tela.componentInstance,
      preencher,
      imposto: () => tela.componentInstance.form.value['impostoDevidoRRA'],
    };
  }

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // Months that are missing, '0,0' or '1.205,0' send nothing. '12,0' sends request 0, and the next
  // change sends request 1, which replaces it.
  it('is the answer to the latest values alone, and saving waits for it', async () => {
    const { preencher, imposto } = abrir();
    preencher({ opcaoTributacao: 'E', parcelaIsenta: '20.000,00', mes: 'MAR' });
    preencher({ numeroMeses: '0,0' });
    preencher({ numeroMeses: '1.205,0' });
    expect(pedidos).toEqual([]);
    preencher({ numeroMeses: '12,0' });
    preencher({ valor: '50.000,00', numeroMeses: '24,0' });
    const salvar = vi.fn();
    // Registered while both requests are open. Request 0 never completes, so salvar can run only
    // if a replaced request no longer holds up saving.
    void TestBed.inject(ConsultasEmAndamento).terminadas().then(salvar);
    // A number is accepted as well as a text, and is rounded to cents: 200.004 becomes '200,00'.
    pedidos[1].resposta.next({ impostoDevidoRRA: 200.004 });
    pedidos[1].resposta.complete();
    // The answer to the replaced request comes last and must not overwrite the newer tax.
    pedidos[0].resposta.next({ impostoDevidoRRA: '100,00' });
    await vi.runAllTimersAsync();
    expect([imposto(), pedidos[1].dados['numeroMeses'], salvar.mock.calls.length]).toEqual(['200,00', '24,0', 1]);
  });

  it('goes with the values that it belonged to', async () => {
    const guardado = { id: 'r', tipo: 'RendimentoRRA', opcaoTributacao: 'E', valor: '50.000,00', numeroMeses: '12,0' };
    const { pagina, preencher, imposto } = abrir({ ...guardado, impostoDevidoRRA: '100,00' });
    // Opening a stored record asks for nothing: its tax belongs to the values stored with it.
    expect([pedidos.length, imposto()]).toEqual([0, '100,00']);
    preencher({ totalPensaoAlimenticia: '5.000,00' });
    // A failed request leaves the tax blank, since the former 100,00 was reckoned without the
    // alimony.
    pedidos[0].resposta.error(new Error());
    expect([pedidos.length, imposto()]).toEqual([1, '']);
    preencher({ numeroMeses: '24,0' });
    preencher({ opcaoTributacao: 'A' });
    const rendimento: Registro = {};
    await pagina.atualizarDados(rendimento);
    // Under 'A' no tax is written to the record, but the number of months still is, so that it
    // isn't lost while the other option is chosen.
    expect(rendimento).toEqual({ numeroMeses: '24,0' });
    // The number of months comes back with the option.
    preencher({ opcaoTributacao: 'E' });
    // One request for the alimony, one for the 24 months and one for the return to 'E'; the change
    // to 'A' sent none.
    expect(pedidos.length).toBe(3);
  });

  // The total has to be derived from the merged rows, not merged as a field of its own. From a
  // base of 1.500,00 this page added 200,00 and the other device lowered the first row to
  // 1.000,00, which makes 1.200,00; comparing the totals 1.700,00 and 1.000,00 would give a
  // conflict instead.
  it('knows the alimony of rows that two devices have changed', () => {
    const linha = (idTerceiro: string, valor: string) => ({ idTerceiro, valor });
    const guardado = { id: 'r', tipo: 'RendimentoRRA', totalPensaoAlimenticia: '1.500,00' };
    const { declaracao, pagina, preencher } = abrir({ ...guardado, pensaoAlimenticia: [linha('l', '1.500,00')] });
    // Has to come before the edits: it fixes the stored state against which juntarMudancas later
    // tells the changes made here from those made there.
    pagina.formService.conferirGuardado();
    pagina.preencherFormulario({ pensaoAlimenticia: [linha('l', '1.500,00'), linha('c', '200,00')] });
    preencher({ totalPensaoAlimenticia: '1.700,00' });
    const la = { ...guardado, totalPensaoAlimenticia: '1.000,00', pensaoAlimenticia: [linha('l', '1.000,00')] };
    declaracao.declaracaoCorrente!.rendimentos = [la] as never;
    expect(pagina.formService.juntarMudancas()).toBe(true);
    // An empty substituidos means that neither side's change was given up.
    expect([pagina.form.value['totalPensaoAlimenticia'], pagina.formService.substituidos]).toEqual(['1.200,00', []]);
  });

  // The save itself moves 30.000,00 - 22.847,76 = 7.152,24 into valor, which makes the stored tax
  // out of date. The save must then wait for a new request, sent with 67.152,24, and write its
  // answer.
  it('follows what has passed the exempt part, also while the record is being saved', async () => {
    const guardado = {
      id: 'r',
      tipo: 'RendimentoRRA',
      opcaoTributacao: 'E',
      rendimentoDe: 'T',
      valor: '60.000,00',
      numeroMeses: '24,0',
    };
    const { pagina } = abrir({ ...guardado, parcelaIsenta: '30.000,00', impostoDevidoRRA: '100,00' });
    vi.spyOn(pagina.notificacaoService, 'perguntar').mockResolvedValue(true);
    // Setting the alert by hand stands for a validation that found the amount above the limit; the
    // page asks its question on the strength of it.
    pagina.campoComponent('parcelaIsenta').alertValidacao = {} as ErroValidacao;
    const rendimento = pagina.formService.registro;
    // Not awaited here, because the promise stays pending until the request below has been
    // answered.
    const salvo = pagina.atualizarDados(rendimento);
    await vi.advanceTimersByTimeAsync(1000);
    pedidos[0].resposta.next({ impostoDevidoRRA: '200,00' });
    pedidos[0].resposta.complete();
    await vi.runAllTimersAsync();
    expect([await salvo, pedidos[0].dados['valor']]).toEqual([true, '67.152,24']);
    expect(rendimento).toMatchObject({ valor: '67.152,24', parcelaIsenta: '22.847,76', impostoDevidoRRA: '200,00' });
  });

  it('leaves out an exempt part that a person paid, unless it was stored', () => {
    const pago = {
      id: 'r',
      tipo: 'RendimentoRRA',
      cpfCnpjFontePagadora: '153.509.460-56',
      valor: '10,00',
      parcelaIsenta: '5,00',
    };
    const { pagina, preencher } = abrir(pago);
    const parcela = pagina.campoComponent('parcelaIsenta') as CampoComponent;
    // Types a payer, leaves the field and lets time pass, then tells whether the exempt part is
    // closed and what it holds. Without an argument it enters the stored payer again.
    const deixarPagador = (numero = '') => {
      const pagador = pagina.campoComponent('cpfCnpjFontePagadora') as CampoComponent;
      pagador.digitar(numero || pago.cpfCnpjFontePagadora);
      pagador.deixar(new Event('blur'));
      preencher({});
      return [parcela.fechado, parcela.control!.value];
    };
    // The stored payer is a person, yet its amount stays open. Another person closes the field at
    // '0,00', and a company opens it again with the 5,00 that had been put aside.
    expect(deixarPagador()).toEqual([false, '5,00']);
    expect(deixarPagador('390.533.447-05')).toEqual([true, '0,00']);
    expect(deixarPagador('11.222.333/0001-81')).toEqual([false, '5,00']);
  });

  it('asks once about an exempt part above the limit, also where the save follows at once', async () => {
    const guardado = { id: 'r', tipo: 'RendimentoRRA', opcaoTributacao: 'A', rendimentoDe: 'T', valor: '10.000,00' };
    const { pagina } = abrir({ ...guardado, parcelaIsenta: '2.500,00' });
    const perguntar = vi.spyOn(pagina.notificacaoService, 'perguntar').mockResolvedValue(true);
    const parcela = pagina.campoComponent('parcelaIsenta') as CampoComponent;
    // Called again before each save that should correct something, as the mark that the amount is
    // above the limit.
    const passouDoLimite = () => (parcela.alertValidacao = {} as ErroValidacao);
    passouDoLimite();
    // Leaving the field and saving straight after both lead to the same question. The answer must
    // be shared, or the 596,02 over the limit would be asked about, and moved, twice.
    parcela.deixar(new Event('blur'));
    passouDoLimite();
    const rendimento = pagina.formService.registro;
    await pagina.atualizarDados(rendimento);
    expect([perguntar.mock.calls.length, rendimento['valor']]).toEqual([1, '10.596,02']);
    // The annual adjustment was only tried.
    const opcao = pagina.campoComponent('opcaoTributacao') as CampoComponent;
    await opcao.escolher('E');
    // 2.500,00 fits the limit of the year, so 'E' shows the amounts from before the correction.
    expect(pagina.form.value).toMatchObject({ valor: '10.000,00', parcelaIsenta: '2.500,00' });
    await opcao.escolher('A');
    await pagina.atualizarDados(rendimento);
    expect(pagina.form.value).toMatchObject({ valor: '10.596,02', parcelaIsenta: '1.903,98' });
    // What is put right under one option counts under the other.
    await opcao.escolher('E');
    (pagina.campoComponent('valor') as CampoComponent).digitar('15.000,00');
    await opcao.escolher('A');
    // The amounts moved earlier belonged to a valor of 10.000,00. With 15.000,00 they no longer
    // apply, so both fields stay as typed until the next correction.
    expect(pagina.form.value).toMatchObject({ valor: '15.000,00', parcelaIsenta: '2.500,00' });
    await opcao.escolher('E');
    // Typing the former amount again makes the earlier correction fit once more, so 'A' brings
    // back 10.596,02, from which the next steps go on.
    (pagina.campoComponent('valor') as CampoComponent).digitar('10.000,00');
    await opcao.escolher('A');
    // Another exempt part may have been received or not: nothing moves by itself, and the taxpayer is told.
    const dito = () => pagina['parcela'].semMovido(pagina.form.value);
    expect(dito()).toBe('');
    parcela.digitar('1.500,00');
    await pagina.atualizarDados(rendimento);
    // 1.500,00 is below the limit, so valor keeps the 596,02 that had been moved and the message
    // names that amount.
    expect([rendimento['valor'], dito()]).toEqual(['10.596,02', expect.stringContaining('R$ 596,02 tinham passado')]);
    // Above the limit again, it takes the place of the former one.
    parcela.digitar('3.000,00');
    passouDoLimite();
    await pagina.atualizarDados(rendimento);
    // The former 596,02 is taken out before the new excess goes in: 10.000,00 + (3.000,00 -
    // 1.903,98) = 11.096,02. Adding to 10.596,02 would count it twice.
    expect([rendimento['valor'], dito()]).toEqual(['11.096,02', '']);
    // Nothing was typed since: another limit takes in all of it.
    pagina.declaracaoCorrente!.rendimentos!.push({ id: 'p', ...isento('22.000,00') } as never);
    passouDoLimite();
    await pagina.atualizarDados(rendimento);
    // The reckoning starts again from 10.000,00 and 3.000,00. The pension leaves 22.847,76 -
    // 22.000,00 = 847,76 of the year, so 2.152,24 move.
    expect([rendimento['valor'], rendimento['parcelaIsenta']]).toEqual(['12.152,24', '847,76']);
  });

  it('moves what passes the limit once, also where the same exempt part is typed again on another device', async () => {
    // Only the returned record passes from one call to the next, so whatever tells the page that
    // an amount was already moved has to travel in it.
    const salvar = async (guardado: Registro) => {
      const { pagina } = abrir(guardado);
      vi.spyOn(pagina.notificacaoService, 'perguntar').mockResolvedValue(true);
      const parcela = pagina.campoComponent('parcelaIsenta') as CampoComponent;
      parcela.digitar('2.500,00');
      parcela.alertValidacao = {} as ErroValidacao;
      const rendimento = pagina.formService.registro;
      await pagina.atualizarDados(rendimento);
      // The module must be reset before abrir can prepare another one within the same test.
      TestBed.resetTestingModule();
      return rendimento;
    };
    const guardado = { id: 'r', tipo: 'RendimentoRRA', opcaoTributacao: 'A', rendimentoDe: 'T', valor: '10.000,00' };
    const corrigido = { valor: '10.596,02', parcelaIsenta: '1.903,98' };
    expect(await salvar(guardado)).toMatchObject(corrigido);
    // The second round starts from 10.596,02 and types 2.500,00 again. Moving another 596,02 would
    // give 11.192,04.
    expect(await salvar(await salvar(guardado))).toMatchObject(corrigido);
  });

  it('leaves exempt what fits by now, though it had passed the limit before the other form of taxation was tried', async () => {
    const guardado = { id: 'r', tipo: 'RendimentoRRA', opcaoTributacao: 'E', rendimentoDe: 'T', mes: 'MAR' };
    const valores = { valor: '70.000,00', parcelaIsenta: '1.903,98' };
    // The hidden field holds the two current amounts beside a former outcome in which the whole
    // part had been moved: 70.000,00 + 1.903,98 = 71.903,98, with 0,00 left. Nothing else is
    // exempt in the month now, so choosing 'A' must not repeat that outcome.
    const { pagina } = abrir({ ...guardado, ...valores, campoEscondido: '70.000,00|1.903,98|71.903,98|0,00' });
    vi.spyOn(pagina.notificacaoService, 'perguntar').mockResolvedValue(true);
    await (pagina.campoComponent('opcaoTributacao') as CampoComponent).escolher('A');
    await vi.runAllTimersAsync();
    expect(pagina.form.value).toMatchObject(valores);
  });

  it('gives back what had passed the limit of another person or month, and nothing else', async () => {
    const guardado = { id: 'r', tipo: 'RendimentoRRA', opcaoTributacao: 'A', rendimentoDe: 'T', valor: '10.000,00' };
    // The other income uses up the taxpayer's whole limit for August, so in that month nothing of
    // this one's 1.903,98 can stay exempt.
    const { pagina } = abrir({ ...guardado, parcelaIsenta: '1.903,98' }, [acumulado('1.903,98', 'AGO')]);
    vi.spyOn(pagina.notificacaoService, 'perguntar').mockResolvedValue(true);
    const escolher = async (campo: string, valor: string) => {
      await (pagina.campoComponent(campo) as CampoComponent).escolher(valor);
      await vi.runAllTimersAsync();
    };
    const salvar = async () => {
      pagina.campoComponent('parcelaIsenta').alertValidacao = {} as ErroValidacao;
      await pagina.atualizarDados(pagina.formService.registro);
      return pagina.form.value['valor'];
    };
    // Each round first saves in the full month, giving 10.000,00 + 1.903,98 = 11.903,98, then
    // changes one field, the month or the person, to where there is room.
    for (const [campo, errado, certo] of [
      ['mes', 'AGO', 'SET'],
      ['rendimentoDe', 'T', 'D'],
    ]) {
      pagina.preencherFormulario({ mes: 'AGO' });
      await escolher(campo, errado);
      expect(await salvar(), campo).toBe('11.903,98');
      // Choosing the same month again is no change of limit, so nothing may be given back yet.
      await escolher('mes', 'AGO');
      expect(pagina.form.value['valor']).toBe('11.903,98');
      await escolher(campo, certo);
      expect(pagina.form.value, campo).toMatchObject({ valor: '10.000,00', parcelaIsenta: '1.903,98' });
    }
  });

  // A dialog that opened while the taxpayer was already typing in the next field would take the
  // keys meant for it.
  it('waits with that question until nobody types', async () => {
    vi.useFakeTimers();
    const { pagina } = abrir({
      id: 'r',
      tipo: 'RendimentoRRA',
      opcaoTributacao: 'A',
      rendimentoDe: 'T',
      parcelaIsenta: '2.500,00',
    });
    const perguntar = vi.spyOn(pagina.notificacaoService, 'perguntar').mockResolvedValue(false);
    const parcela = pagina.campoComponent('parcelaIsenta') as CampoComponent;
    parcela.alertValidacao = {} as ErroValidacao;
    const seguinte = document.body.appendChild(document.createElement('ion-input'));
    const vezes: number[] = [];
    for (const key of ['Tab', '1', '2', undefined]) {
      if (key) {
        // The event bubbles from a field outside the page, so it reaches a listener higher up in
        // the document.
        seguinte.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
      }
      if (key === 'Tab') {
        parcela.deixar(new Event('blur'));
      }
      await vi.advanceTimersByTimeAsync(1500);
      vezes.push(perguntar.mock.calls.length);
    }
    vi.useRealTimers();
    // 1,5 seconds after a key are still too short and 3 are enough, and each new key starts the
    // wait again.
    expect(vezes).toEqual([0, 0, 0, 1]);
  });

  it('leaves the alimony with the person who paid it, gives it back with him, and is reckoned anew', () => {
    const { pagina, preencher } = abrir();
    // The choice is not awaited; preencher with no values lets its effects and the tax request
    // happen.
    const responder = (rendimentoDe: string) => {
      void (pagina.campoComponent('rendimentoDe') as CampoComponent).escolher(rendimentoDe);
      preencher({});
    };
    const linhas = [{ id: 'x', idTerceiro: 'p', valor: '10,00' }];
    // Option 'E', an amount and a number of months are filled in so that tax requests go out,
    // because the alimony is read from the latest of them.
    pagina.preencherFormulario({ opcaoTributacao: 'E', valor: '9,00', numeroMeses: '2,0' });
    pagina.preencherFormulario({ rendimentoDe: 'T', pensaoAlimenticia: linhas, totalPensaoAlimenticia: '10,00' });
    const pensao = () => [pagina.form.value['pensaoAlimenticia'].length, pedidos.at(-1)?.dados['totalPensaoAlimenticia']];
    responder('D');
    // The rows are put aside for the taxpayer, not deleted, and the tax is reckoned again for the
    // dependant with a blank total.
    expect(pensao()).toEqual([0, '']);
    responder('T');
    expect([...pensao(), pagina.form.value['pensaoAlimenticia'][0].valor]).toEqual([1, '10,00', '10,00']);
  });

  it.each([2018, 2023])('comes to all accumulated income of a person or to none: %i', async (exercicio) => {
    const de = (id: string, rendimentoDe = 'T') => ({
      id,
      tipo: 'RendimentoRRA',
      opcaoTributacao: 'A',
      rendimentoDe,
      valor: '9,00',
    });
    const este = { ...de('r'), mes: 'MAR', cpfCnpjFontePagadora: '11.222.333/0001-81', nomeFontePagadora: 'TECELAGEM' };
    const { pagina, preencher, declaracao } = abrir(este, [de('outro'), { ...de('dela', 'D'), idTerceiro: 'a' }], exercicio);
    // Refused the first time and accepted the second. The count of two at the end shows that
    // saving doesn't ask again.
    const perguntar = vi.spyOn(pagina.notificacaoService, 'perguntar').mockResolvedValueOnce(false).mockResolvedValue(true);
    expect(await pagina['podeMudarOpcao']('E')).toBe(false);
    expect(await pagina['podeMudarOpcao']('E')).toBe(true);
    preencher({ opcaoTributacao: 'E', numeroMeses: '2,0' });
    // Completed without a value, so that the save below has no open request to wait for.
    pedidos.forEach(({ resposta }) => resposta.complete());
    // Another window has changed an amount by now.
    vi.spyOn(declaracao, 'obterDeclaracao').mockImplementation(() => {
      // Changed at the moment of reading, so the 99,00 can reach the written record only if the
      // page reads the declaration again before it changes the other incomes.
      Object.assign(
        declaracao.declaracaoCorrente!.rendimentos!.find(({ id }) => id === 'outro')!,
        { valor: '99,00' },
      );
      return of(declaracao.declaracaoCorrente);
    });
    const gravar = vi.spyOn(declaracao, 'atualizarFichaDeclaracao');
    // The first write fails and nothing is recorded; the second attempt has to carry both the
    // record and the other income.
    gravar.mockReturnValueOnce(throwError(() => new Error('recusado')));
    await pagina.adicionarItem();
    expect(declaracao.gravadas).toEqual([]);
    await pagina.adicionarItem();
    const gravados = declaracao.gravadas.map(({ ficha }) => ficha.conteudo as Registro);
    // The record goes first, then the taxpayer's other income. The dependant's is left out, as the
    // option is shared per person.
    expect(gravados.map(({ id, opcaoTributacao, valor }) => [id, opcaoTributacao, valor])).toEqual([
      ['r', 'E', '9,00'],
      ['outro', 'E', '99,00'],
    ]);
    // The other income is written with no field that the form doesn't know.
    expect(Object.keys(gravados[1]).filter((nome) => !(nome in pagina.form.controls))).toEqual([]);
    expect(perguntar).toHaveBeenCalledTimes(2);
  });

  it.each([
    ['refused', 'A', 1],
    ['saved without an answer', 'E', 0],
  ])('tells that the others stayed as they were only if they did: %s', async (_, opcaoTributacao, avisos) => {
    const [este, outro] = ['r', 'outro'].map((id) => ({ id, tipo: 'RendimentoRRA', opcaoTributacao: 'A', rendimentoDe: 'T' }));
    const { pagina, preencher, declaracao } = abrir(este, [outro]);
    vi.spyOn(pagina.notificacaoService, 'perguntar').mockResolvedValue(true);
    const avisar = vi.spyOn(pagina.notificacaoService, 'exibirMensagem');
    vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockImplementation(() => {
      // outro is the very object held in the declaration, so this decides what the page finds
      // there after the error: the old option, or the new one despite the missing answer.
      Object.assign(outro, { opcaoTributacao });
      return throwError(() => new Error('sem resposta'));
    });
    await pagina['podeMudarOpcao']('E');
    preencher({ opcaoTributacao: 'E' });
    await pagina['aposSalvar']();
    expect(avisar).toHaveBeenCalledTimes(avisos);
  });

  it('asks to look at what was taxed beside a pension whose limit it no longer uses', async () => {
    // 20.943,78 + 1.903,98 = 22.847,76: with the pension this income fills the limit of the year
    // exactly, so leaving 'A' frees room that other income may have been taxed for.
    const este = { ...acumulado('1.903,98'), id: 'r', opcaoTributacao: 'A' };
    const salario = { id: 's', tipo: 'RendimentoPJ', rendimentoDe: 'T' };
    const { pagina, preencher } = abrir(este, [{ id: 'p', ...isento('20.943,78') }, salario]);
    // Counts as a message that has already been dismissed, so that code waiting for the dismissal
    // goes on.
    const fechada = { onDescartado: Promise.resolve() } as never;
    const avisar = vi.spyOn(pagina.notificacaoService, 'exibirMensagem').mockReturnValue(fechada);
    await pagina['aposSalvar']();
    // Saved with the option unchanged, there is nothing to look at again.
    expect(avisar).not.toHaveBeenCalled();
    preencher({ opcaoTributacao: 'E' });
    await pagina['aposSalvar']();
    expect(avisar).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('Confira os rendimentos recebidos'), 'Atenção!');
  });

  it('asks the same of another income whose month it leaves', async () => {
    const marco = { ...acumulado('1.903,98', 'MAR'), opcaoTributacao: 'A' };
    // This income takes the whole limit of March, and the other one, left with '0,00', may have
    // been cut because of it. Moving to April frees that limit.
    const { pagina, preencher } = abrir({ ...marco, id: 'r' }, [{ ...marco, id: 'outro', parcelaIsenta: '0,00' }]);
    const fechada = { onDescartado: Promise.resolve() } as never;
    const avisar = vi.spyOn(pagina.notificacaoService, 'exibirMensagem').mockReturnValue(fechada);
    await pagina['aposSalvar']();
    preencher({ mes: 'ABR' });
    await pagina['aposSalvar']();
    // One message for two saves: none is due while the month stays the same.
    expect(avisar).toHaveBeenCalledOnce();
  });

  it('is not saved with an alimony that nobody received: the field that opens the list says so', () => {
    const { pagina } = abrir({ id: 'r', tipo: 'RendimentoRRA', pensaoAlimenticia: [{ id: 'p', valor: '10,00' }] } as never);
    pagina.validar();
    const campo = pagina.campoComponent('pensaoAlimenticia');
    // The rows have no field of their own to mark, so looking up 'pensaoAlimenticia' finds the
    // field of the total, and the pending mark shows there. The row lacks an idTerceiro, which is
    // what stops the save.
    expect([campo.nomeCampo, campo.exibirPendencia]).toEqual(['totalPensaoAlimenticia', true]);
  });
});
