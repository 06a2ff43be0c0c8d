/*
 * Opens the bank page in a TestBed with a stopped clock, served deadlines and a declaration made
 * up for the case, answers its questions as a taxpayer would, and checks the record and the words
 * that come out. The helpers that abrir hands back work on that one page: an answer goes in
 * through a field, and the draft that the page would store comes back. Answers are kept in the
 * TestBed's RespostasBancarias, so they outlast a page that reabrir destroys, while sairDaTela and
 * recarregar change what the declaration has stored. A case that opens a second scenario calls
 * TestBed.resetTestingModule() first, because providers can't be configured again once something
 * has been injected.
 */
import { TestBed } from '@angular/core/testing';
import { EMPTY, defer, of, ReplaySubject, Subject } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { Relogio } from '@services/ambiente/relogio';
import { Declaracao, InformacoesBancarias } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ForaDaTela } from '@services/dispositivo/fora-da-tela.service';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { EntregaSemResposta } from '@services/informacoes-bancarias/entrega-sem-resposta';
import { RespostasBancarias } from '@services/informacoes-bancarias/respostas-bancarias';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { prepararCenario } from '../../../testes/declaracao';
import { EntregaDeclaracao } from './entrega-declaracao.service';
import { EntregaNoExtrato } from './entrega-no-extrato.service';
import { InformacoesBancariasPage } from './informacoes-bancarias.page';

/**
 * The flags decide what a bank may be chosen for. 260 lacks IAP, so a debit can't be taken from
 * it, which the cases about tax to pay rely on; it alone has contaPagamento, which the cases with
 * kind '3' need.
 */
const BANCOS = [
  { codigo: '001', descricao: 'Lavoura', IAP: true },
  { codigo: '104', descricao: 'Caixa', IAP: true },
  { codigo: '260', descricao: 'Vaga-Lume', contaPagamento: true },
];
/**
 * The days come without a year, and the page adds that of the exercise: '10/05/' is shown as
 * 10/05/2023. Between the first day and the other three lies the time in which a debit can still
 * begin, but no longer with the first quota.
 */
const DATAS = {
  dataLimitePrimeiraQuota: '10/05/',
  dataLimiteParcelamentoQuota: '31/05/',
  dataHoraLimiteTransmissao: '31/05/',
  dataVencimentoDarf: '31/05/',
};

/**
 * Both figures are given even where one is zero: with neither tax to collect nor a refund,
 * resultadoDe takes the result for worked out only if both are there.
 */
const resumo = (impostoPagar: string, impostoRestituir = '0,00') => ({ completa: { impostoPagar, impostoRestituir } });
const [PAGAR, RESTITUIR] = [resumo('1.000,00'), resumo('0,00', '500,00')];

const daLavoura = { banco: '001', agencia: '3402', conta: '28415', dvConta: '7' };
const DEBITO = { debitoAutomatico: true, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: true, ...daLavoura };
/**
 * What is given as restante is spread last, so it can replace the group and the code. Left alone,
 * 06/01 is an account whose kind stays open; with group '04' the cases expect savings, kind '2'.
 */
const bem = (situacaoAnoCalendario: string, dadosComplementares: object, restante = {}) => ({
  ...{ grupoBem: '06', codigo: '01', situacaoAnoCalendario, dadosComplementares, ...restante },
});

/**
 * Whatever the page reads while it is constructed has to stand before createComponent: the fields
 * of FichaBancaria read the declaration, work out the result and join the reload subject at once.
 * Without other data there are 1.000,00 to pay under option 'C', at noon of 10 May, the last day
 * for a debit of the first quota.
 */
function abrir(
  dados: Partial<Declaracao>,
  { dia = '2023-05-10', datas = of(DATAS) as Subject<unknown> | typeof DATAS, retomado = undefined as unknown } = {},
) {
  const saida = new Subject<void>();
  // EntregaSemResposta and RespostasBancarias are the real classes, provided here and not by the
  // page, so a second page in the same scenario finds what the first one has left in them.
  const { declaracao } = prepararCenario({ retomado }, [
    { provide: ForaDaTela, useValue: { saida, volta: EMPTY } },
    { provide: AppWorkflowService, useValue: {} },
    EntregaSemResposta,
    RespostasBancarias,
    { provide: DominioRestService, useValue: { obter: () => BANCOS } },
    {
      provide: ProcessamentoComExercicioRestService,
      useValue: { obter: () => datas, inicializar: () => new Subject() },
    },
  ]);
  // The subject has to be in place before the page exists, as FichaBancaria merges it into its
  // result and subscribes to it in its constructor. One that is put in later would reach nobody.
  Object.assign(declaracao, { subjectRecarregar: new Subject() });
  Object.assign(declaracao.declaracaoCorrente!, { opcaoTributacao: 'C', resumo: PAGAR, ...dados });
  // A bare day means noon in Brasília, far from either midnight. A value with a 'T' is taken as it
  // stands, for the cases at the edge of a day: 2023-05-11T01:30Z is still 22:30 of 10 May there.
  TestBed.inject(Relogio).agora = () => new Date(dia.includes('T') ? dia : `${dia}T12:00-03:00`);
  const notificacao = TestBed.inject(NotificacaoService);
  vi.spyOn(notificacao, 'exibirAlertaRapido').mockReturnValue(undefined as never);
  const fixture = TestBed.createComponent(InformacoesBancariasPage);
  // With false Angular leaves out its second pass, which would throw where a value has changed
  // during the first one.
  fixture.detectChanges(false);
  const pagina = fixture.componentInstance;
  // Gives the draft, which may hold more than what is delivered: the account of a refund stays in
  // it while there is tax to pay.
  const enviada = () => pagina.formService.getFichaDeclaracao().conteudo;
  // The flag has to be set on the page's own EntregaDeclaracao, hence the injector of the fixture
  // and not the TestBed. While it is set the page gives the record for the delivery, without what
  // only the draft keeps; it is taken back so that later calls of enviada get the draft again.
  const entregue = () => {
    const entrega = fixture.debugElement.injector.get(EntregaDeclaracao);
    entrega.emTransmissao = true;
    const registro = enviada();
    entrega.emTransmissao = false;
    return registro;
  };
  // The page is rendered first, because the former answer may have brought up the very field that
  // is to be answered now.
  const escolher = (nome: string, valor: unknown) => {
    fixture.detectChanges(false);
    (pagina.campoComponent(nome) as CampoComponent).escolher(valor);
    return enviada();
  };
  // Runs of white space become one blank, so that an expected phrase doesn't depend on how the
  // template breaks its lines.
  const texto = () => {
    fixture.detectChanges(false);
    return (fixture.nativeElement as HTMLElement).textContent!.replace(/\s+/g, ' ');
  };
  /** As another device has saved it meanwhile. */
  const recarregar = (informacoesBancarias: InformacoesBancarias) => {
    // A new object takes the place of the declaration, as after a real load. FichaBancaria holds
    // on to the former one in order to see what others have changed; if the record were altered
    // inside it, both sides of that comparison would be the same and the change would go
    // unnoticed.
    declaracao.declaracaoCorrente = { ...declaracao.declaracaoCorrente!, informacoesBancarias };
    declaracao.subjectRecarregar.next();
    return enviada();
  };
  const sairDaTela = async () => {
    saida.next();
    // The save that leaving sets off runs through promises. A timer comes after those that are
    // already waiting, so the record has been written when the next line looks for it.
    await new Promise((resolve) => setTimeout(resolve));
    // This is the latest save of the whole scenario, not necessarily one made by this call.
    // Undefined therefore says that nothing has been saved so far, while a later call that saves
    // nothing gives the former record once more.
    const guardada = declaracao.gravadas.at(-1)?.ficha.conteudo as InformacoesBancarias | undefined;
    declaracao.declaracaoCorrente!.informacoesBancarias = guardada;
    return guardada;
  };
  /** The page once more, after others. */
  const reabrir = (enquantoIsso?: () => unknown) => {
    // The order counts. Destroying the page makes FichaBancaria put its answers away and note the
    // stored record as the one it has read; what enquantoIsso changes after that can be told from
    // the page's own saves.
    fixture.destroy();
    enquantoIsso?.();
    const outra = TestBed.createComponent(InformacoesBancariasPage);
    outra.detectChanges(false);
    return outra.componentInstance.formService.getFichaDeclaracao().conteudo as InformacoesBancarias;
  };
  return {
    declaracao: declaracao.declaracaoCorrente!,
    extrato: fixture.debugElement.injector.get(EntregaNoExtrato),
    notificacao,
    pagina,
    enviada,
    entregue,
    escolher,
    texto,
    recarregar,
    sairDaTela,
    reabrir,
  };
}

/** What the page delivers of what was stored, where it differs from "no account, no debit". */
const envia = (dados: Partial<Declaracao>, opcoes?: Parameters<typeof abrir>[1]) => abrir(dados, opcoes).entregue();
/**
 * The day of the first quota is there without any debit, too, because the record includes it
 * wherever the form has that field. It is the served '10/05/', without a year.
 */
const SEM_DEBITO = { debitoAutomatico: false, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: false, dataInicioCota: '10/05/' };

describe('the account that is sent', () => {
  // The third column is what was stored, the fourth what the delivered record has beyond
  // SEM_DEBITO or in its place. As toEqual compares whole records, an answer that should have been
  // left out makes the case fail, unless it is undefined.
  it.each<[string, object, InformacoesBancarias, object]>([
    ['a Pix refund stays one', RESTITUIR, { tipoConta: '4' }, { tipoConta: '4' }],
    [
      'a Pix refund gives no account for a debit',
      PAGAR,
      { tipoConta: '4', quotas: '2', debitoAutomatico: false },
      { quotas: '2' },
    ],
    [
      'the operation code in front of an old account gets its own field',
      RESTITUIR,
      { tipoConta: '1', banco: '104', tipoContaCaixa: '0', agencia: '1', conta: '00112345678', dvConta: '9' },
      { tipoConta: '1', banco: '104', tipoContaCaixa: '0', agencia: '1', operacao: '001', conta: '12345678', dvConta: '9' },
    ],
    [
      'a number stays whole until it is said to be that of an old account',
      RESTITUIR,
      { tipoConta: '1', banco: '104', agencia: '1', conta: '00112345678', dvConta: '9' },
      { tipoConta: '1', banco: '104', tipoContaCaixa: '', agencia: '1', conta: '00112345678', dvConta: '9' },
    ],
    [
      'a number of as many digits stays whole at another bank',
      RESTITUIR,
      { tipoConta: '1', banco: '001', agencia: '1', conta: '00112345678', dvConta: '9' },
      { tipoConta: '1', banco: '001', agencia: '1', conta: '00112345678', dvConta: '9' },
    ],
    [
      'a bank that takes no debits is none',
      PAGAR,
      { quotas: '2', debitoAutomatico: true, banco: '260', agencia: '1', conta: '5', dvConta: '1' },
      {
        quotas: '2',
        debitoAutomatico: true,
        debitoAutomaticoQuotaUnicaOuPrimeiraQuota: '',
        banco: '',
        agencia: '1',
        conta: '5',
        dvConta: '1',
      },
    ],
    ['nothing is asked where there is nothing to pay', resumo('0,00'), { tipoConta: '1', ...daLavoura }, {}],
    [
      'a tax too small to be collected asks for nothing',
      resumo('9,99'),
      { quotas: '1', debitoAutomatico: true, ...daLavoura },
      {},
    ],
  ])('%s', (_, resumo, informacoesBancarias, esperado) => {
    // An asset with plenty of money stands by in each case. Its account 999 must show up nowhere:
    // neither over a stored account nor in the place of the bank that was emptied.
    const bens = [bem('9.000,00', { ...daLavoura, conta: '999' })];
    expect(envia({ resumo, informacoesBancarias, bens })).toEqual({ ...SEM_DEBITO, ...esperado });
  });

  // Amounts count as numbers: as text, 999,99 would come after 1.000,00. Accounts 2 and 3 have the
  // same amount, and the earlier one wins. The four with 5.000,00 are passed over: one belongs to
  // somebody else, one has a bank that isn't in BANCOS, one is of 04/02, and one has a number of
  // thirteen digits.
  it('is proposed from the own assets, the one with the most money first', () => {
    const bens = [
      bem('999,99', { ...daLavoura, conta: '1' }),
      bem('1.000,00', { ...daLavoura, conta: '2' }),
      bem('1.000,00', { ...daLavoura, conta: '3' }),
      bem('5.000,00', { ...daLavoura, conta: '4' }, { idTerceiro: 'a' }),
      bem('5.000,00', { ...daLavoura, conta: '5', banco: '999' }),
      bem('5.000,00', { ...daLavoura, conta: '6' }, { grupoBem: '04', codigo: '02' }),
      // It may go on.
      bem('5.000,00', { ...daLavoura, conta: '7'.repeat(13) }),
    ];
    expect(envia({ resumo: RESTITUIR, bens })).toEqual({ ...SEM_DEBITO, tipoConta: '', ...daLavoura, conta: '2' });
  });

  it('is a savings account where the asset says so', () => {
    const bens = [bem('1,00', daLavoura, { grupoBem: '04' })];
    expect(envia({ resumo: RESTITUIR, bens })).toMatchObject({ tipoConta: '2', ...daLavoura });
  });

  it.each([
    ['stays when its kind is chosen, though savings have the same number', {}],
    ['gives way to that of the same number before any other', { dvConta: '9' }],
  ])('%s', (_, daPoupanca) => {
    // In the first row the stored number is that of the savings and of the other account alike, so
    // choosing kind '1' leaves it. In the second the stored 28415-9 is the savings account, and
    // 28415-7 takes its place although 51907 holds 9.000,00: the same number goes before the
    // larger amount.
    const poupanca = { ...daLavoura, ...daPoupanca };
    const bens = [
      bem('1,00', poupanca, { grupoBem: '04' }),
      bem('1,00', daLavoura),
      bem('9.000,00', { ...daLavoura, conta: '51907' }),
    ];
    const pagina = abrir({ resumo: RESTITUIR, informacoesBancarias: { tipoConta: '', ...poupanca }, bens });
    expect(pagina.escolher('tipoConta', '1')).toMatchObject({ tipoConta: '1', ...daLavoura });
  });

  it('is known as savings though its digit is missing among the assets', () => {
    const corrente = { ...daLavoura, conta: '51907' };
    // The savings asset has 28415 without a digit, the record 28415-7. They still count as the
    // same account, so it can't stay when kind '1' is chosen, and 51907 comes instead.
    const bens = [bem('9.000,00', { ...daLavoura, dvConta: '' }, { grupoBem: '04' }), bem('1,00', corrente)];
    const pagina = abrir({ resumo: RESTITUIR, informacoesBancarias: { tipoConta: '2', ...daLavoura }, bens });
    expect(pagina.escolher('tipoConta', '1')).toMatchObject({ tipoConta: '1', ...corrente });
  });
});

it.each([
  ['of a dependant', {}, { idTerceiro: 'a' }, 'Nos bens, esta conta é de Ana Lima.'],
  ['put right since', { conta: '28451' }, {}, 'Nos bens há outra conta sua neste banco: 28451-7, agência 3402.'],
  ['of an agency put right since', { agencia: '3420' }, {}, 'Nos bens há outra conta sua neste banco: 28415-7, agência 3420.'],
  ['of another kind', {}, { grupoBem: '04' }, 'Nos bens, esta conta é poupança.'],
  ['with zeros in front of it', { conta: '00028415' }, {}, undefined],
])('says what the assets have beside the account: %s', (_, dados, restante, aviso) => {
  const terceiros = [{ id: 'a', tipo: 'Dependente' as const, nome: 'Ana Lima' }];
  const bens = [bem('1,00', { ...daLavoura, ...dados }, restante)];
  const { texto } = abrir({ resumo: RESTITUIR, informacoesBancarias: { tipoConta: '1', ...daLavoura }, bens, terceiros });
  // The match ends at the first full stop, so it is compared as one whole sentence. Without a hint
  // it is undefined, which the last row expects: 00028415 and 28415 are the same number.
  expect(/Nos bens.*?\./.exec(texto())?.[0]).toBe(aviso);
});

it('says so, too, of savings that a tax is to be debited from', () => {
  const bens = [bem('1,00', daLavoura, { grupoBem: '04' })];
  const { texto } = abrir({ resumo: PAGAR, informacoesBancarias: { debitoAutomatico: true, ...daLavoura }, bens });
  expect(texto()).toContain('Nos bens, esta conta é poupança.');
});

it('asks for another account when the bank changes, and knows the former one when its bank or kind of account comes back', () => {
  const pagina = abrir({ resumo: RESTITUIR, informacoesBancarias: { tipoConta: '1', ...daLavoura } });
  const escolher = (nome: string, valor: string) => {
    const { tipoConta, banco, agencia, conta } = pagina.escolher(nome, valor);
    return [tipoConta, banco, agencia, conta];
  };
  const antes = ['1', '001', '3402', '28415'];
  expect(escolher('banco', '260')).toEqual(['1', '260', '', '']);
  expect(escolher('banco', '001')).toEqual(antes);
  // Kind '3' doesn't go with bank 001, so the bank is emptied together with the number. The
  // account must nevertheless return whole with kind '1', even after bank 260 was chosen under '3'
  // in between.
  escolher('tipoConta', '2');
  expect(escolher('tipoConta', '3')).toEqual(['3', '', '', '']);
  expect(escolher('tipoConta', '1')).toEqual(antes);
  expect(escolher('tipoConta', '3')).toEqual(['3', '', '', '']);
  expect(escolher('banco', '260')).toEqual(['3', '260', '', '']);
  expect(escolher('tipoConta', '1')).toEqual(antes);
});

it.each<[string, string, unknown[], Partial<Declaracao>]>([
  [
    'another kind of account',
    'tipoConta',
    ['1', '2'],
    { resumo: RESTITUIR, informacoesBancarias: { tipoConta: '1', ...daLavoura } },
  ],
  ['no debit', 'debitoAutomatico', [false, true], { informacoesBancarias: { quotas: '1', debitoAutomatico: false } }],
])(
  'proposes no account in the place of one that was typed over the proposal, after a look at %s',
  (_, pergunta, respostas, dados) => {
    // The first of the two is the answer that is merely looked at, the second the one under which
    // the account is typed.
    const [outra, resposta] = respostas;
    const poupanca = bem('9.000,00', { ...daLavoura, conta: '51907' }, { grupoBem: '04' });
    const { escolher, pagina } = abrir({ ...dados, bens: [bem('1,00', daLavoura), ...(dados.resumo ? [poupanca] : [])] });
    expect(escolher(pergunta, resposta)).toMatchObject({ conta: dados.resumo ? '51907' : '28415' });
    const digitada = { agencia: '0001', conta: '77777', dvConta: '1' };
    pagina.formService.preencher(digitada);
    escolher(pergunta, outra);
    expect(escolher(pergunta, resposta)).toMatchObject(digitada);
    // The way there and back is taken twice, as what is remembered must not be used up or replaced
    // by the proposal on the first return.
    escolher(pergunta, outra);
    expect(escolher(pergunta, resposta)).toMatchObject(digitada);
  },
);

it('puts no account together from two banks', () => {
  const poupanca = bem('9.000,00', { ...daLavoura, conta: '51907' }, { grupoBem: '04' });
  const { escolher } = abrir({ resumo: RESTITUIR, bens: [poupanca, bem('1,00', daLavoura)] });
  expect(escolher('tipoConta', '1')).toMatchObject(daLavoura);
  escolher('tipoConta', '3');
  // 260 is now the bank on the screen. Going back to kind '2' or '1' must bring bank, agency and
  // number of one asset together, not the number of an account at 001 below bank 260.
  escolher('banco', '260');
  expect(escolher('tipoConta', '2')).toMatchObject({ ...daLavoura, conta: '51907' });
  escolher('tipoConta', '3');
  escolher('banco', '260');
  escolher('tipoConta', '4');
  expect(escolher('tipoConta', '1')).toMatchObject(daLavoura);
});

describe('the automatic debit', () => {
  const NENHUM = { debitoAutomatico: false, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: false };
  /** The latter two have a question that is asked again. */
  const [PRIMEIRA, SEGUNDA, ACABOU] = [
    { debitoAutomatico: true, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: true },
    { debitoAutomatico: true, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: '' },
    { debitoAutomatico: '', debitoAutomaticoQuotaUnicaOuPrimeiraQuota: false },
  ];

  // A single quota is the first one, so after its last day nothing is left to debit; with three,
  // the debit can still begin with the second until the later deadline. The served DATAS are the
  // same in each row, yet 2020 changes on 10 and 30 June and 2018 and 2019 on 31 March and 30
  // April: the deadlines of those years don't come from that answer.
  it.each([
    [2023, '2023-05-10', '1', PRIMEIRA],
    [2023, '2023-05-10', '3', PRIMEIRA],
    // The last evening in Brasília.
    [2023, '2023-05-11T01:30Z', '1', PRIMEIRA],
    [2023, '2023-05-11', '1', ACABOU],
    [2023, '2023-05-11', '3', SEGUNDA],
    [2023, '2023-05-31', '3', SEGUNDA],
    [2023, '2023-06-01', '3', ACABOU],
    [2020, '2020-06-10', '3', PRIMEIRA],
    [2020, '2020-06-11', '3', SEGUNDA],
    [2020, '2020-06-30', '3', SEGUNDA],
    [2020, '2020-07-01', '3', ACABOU],
    [2019, '2019-03-31', '3', PRIMEIRA],
    [2019, '2019-04-01', '3', SEGUNDA],
    [2019, '2019-04-30', '3', SEGUNDA],
    [2019, '2019-05-01', '3', ACABOU],
    [2018, '2018-03-31', '3', PRIMEIRA],
    [2018, '2018-04-01', '3', SEGUNDA],
    [2018, '2018-04-30', '3', SEGUNDA],
    [2018, '2018-05-01', '3', ACABOU],
  ])('of %i on %s in %s quotas', (exercicio, dia, quotas, esperado) => {
    expect(envia({ exercicio, informacoesBancarias: { quotas, ...DEBITO } }, { dia })).toMatchObject({ quotas, ...esperado });
  });

  it('ends only when the taxpayer agrees, who reads what to pay instead', () => {
    const informacoesBancarias = { quotas: '1', ...DEBITO };
    const { pagina, escolher, texto } = abrir({ tipo: 'R', informacoesBancarias }, { dia: '2023-05-20' });
    const aPagar = 'Se já pagou algo deste imposto, pague só o que falta';
    expect(texto()).toMatch(/terminou em 10\/05\/2023\. Em mais quotas.*Confira o pagamento.*possui pendências/);
    expect(texto()).toContain(aPagar);
    // What is stored stays until then.
    expect(pagina.isFormAlterado()).toBe(false);
    expect(escolher('debitoAutomatico', false)).toMatchObject(NENHUM);
    // In textContent neighbouring elements follow each other without a blank, so this also shows
    // that the advice on what to pay stands right behind the missing debit.
    expect(texto()).toContain(`Sem débito automático${aPagar}`);
    expect(texto()).not.toContain('Confira o pagamento');
    // More quotas can still be debited, but for the first one.
    expect(escolher('quotas', '3')).toMatchObject({ quotas: '3', ...NENHUM });
    expect(escolher('debitoAutomatico', true)).toMatchObject({ debitoAutomatico: true });
  });

  it('is asked about at each visit until the taxpayer answers, also with a refund’s account beside it', () => {
    const informacoesBancarias = { quotas: '1', ...DEBITO, tipoConta: '1' };
    const { pagina, reabrir } = abrir({ informacoesBancarias }, { dia: '2023-05-20' });
    // What the page has emptied by itself is no change to be saved. The stored debit therefore
    // stays, and the next visit finds it too late again and asks once more.
    expect(pagina.isFormAlterado()).toBe(false);
    expect(reabrir()).toMatchObject(ACABOU);
  });

  it('begins when the taxpayer says: neither a stored "no" nor a single quota has answered that', () => {
    const { escolher } = abrir({ informacoesBancarias: { quotas: '3', ...NENHUM, ...daLavoura } });
    const inicio = ({ debitoAutomaticoQuotaUnicaOuPrimeiraQuota }: InformacoesBancarias) =>
      debitoAutomaticoQuotaUnicaOuPrimeiraQuota;
    // With three quotas the beginning is an open question, as the stored false was part of having
    // no debit. A single quota fills in true without asking; on the way back to two that true is
    // dropped again, and an answer that was really given, the false below, returns.
    expect(inicio(escolher('debitoAutomatico', true))).toBe('');
    expect(inicio(escolher('quotas', '1'))).toBe(true);
    expect(inicio(escolher('quotas', '2'))).toBe('');
    expect(inicio(escolher('debitoAutomaticoQuotaUnicaOuPrimeiraQuota', false))).toBe(false);
    expect(inicio(escolher('quotas', '1'))).toBe(true);
    expect(inicio(escolher('quotas', '2'))).toBe(false);
  });

  it('stays as it is until the deadlines are known', () => {
    // Nothing is emitted yet, so the page opens without deadlines. On 11 May it would otherwise
    // have taken the first quota out of the debit at once, on the strength of a date that it
    // doesn't know.
    const datas = new ReplaySubject<unknown>();
    const { enviada } = abrir({ informacoesBancarias: { quotas: '3', ...DEBITO } }, { dia: '2023-05-11', datas });
    expect(enviada()).toMatchObject(PRIMEIRA);
    datas.next(DATAS);
    expect(enviada()).toMatchObject(SEGUNDA);
  });
});

it('follows what another device saves, but for what was changed here', () => {
  const guardada = { quotas: '3', debitoAutomatico: true, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: true, ...daLavoura };
  const { escolher, recarregar } = abrir({ informacoesBancarias: guardada });
  escolher('quotas', '2');
  // The quotas differ on both sides, and the 2 chosen here wins over the 4. The debit and its
  // account were left alone here, so the new number 777 is taken over.
  expect(recarregar({ ...guardada, quotas: '4', conta: '777' })).toMatchObject({
    quotas: '2',
    debitoAutomatico: true,
    conta: '777',
  });
  // Debit and account are changed as one group. As nothing in it was touched here, the account
  // goes together with the debit, and the 2 quotas remain.
  expect(recarregar({ quotas: '4', debitoAutomatico: false })).toEqual({ ...SEM_DEBITO, quotas: '2' });
});

it('shows what another device has put back to what it was, also after a stay at other pages', async () => {
  const { declaracao, escolher, sairDaTela, reabrir } = abrir({ resumo: RESTITUIR, informacoesBancarias: { tipoConta: '4' } });
  Object.entries({ tipoConta: '1', ...daLavoura }).forEach(([nome, valor]) => escolher(nome, valor));
  expect(await sairDaTela()).toMatchObject({ tipoConta: '1', ...daLavoura });
  // Pix is also what was stored at the very beginning. It counts as new only when held against the
  // page's own last save, the account at 001; against the first record there would be no
  // difference to see.
  const deLa = () => (declaracao.informacoesBancarias = { tipoConta: '4' });
  expect(reabrir(deLa)).toMatchObject({ tipoConta: '4' });
});

it('debits the account that stood there when the debit was chosen, whatever a save without a debit has dropped', () => {
  const { escolher, recarregar } = abrir({
    informacoesBancarias: { quotas: '2', debitoAutomatico: false, ...daLavoura },
    bens: [bem('9.000,00', { ...daLavoura, conta: '51907', dvConta: '3' })],
  });
  escolher('debitoAutomatico', true);
  // The quotas were not touched here and follow the other device. The debit was, so its group
  // stays whole, with the account that the other save no longer has; nor does the richer 51907
  // come in its place.
  expect(recarregar({ quotas: '3', debitoAutomatico: false })).toMatchObject({
    quotas: '3',
    debitoAutomatico: true,
    ...daLavoura,
  });
});

it('follows the taxation option: a refund answers nothing about tax to pay, and each has its account again on the way back', () => {
  const doReembolso = { tipoConta: '1', banco: '260', agencia: '1', conta: '5', dvConta: '1' };
  const { declaracao, notificacao, enviada, entregue, escolher } = abrir({
    resumo: { ...RESTITUIR, simplificada: PAGAR.completa },
    informacoesBancarias: { debitoAutomatico: false, ...doReembolso },
  });
  // The option has to stand in the declaration before the event goes out, since the result is
  // worked out from the declaration when the event arrives. Here 'C' gives a refund of 500,00 and
  // 'S' a tax of 1.000,00.
  const mudar = (opcao: 'S' | 'C') => {
    declaracao.opcaoTributacao = opcao;
    notificacao.eventoItemAlterouTributacao.next(opcao);
    return enviada();
  };
  expect(enviada()).toEqual({ ...SEM_DEBITO, ...doReembolso });
  // The draft keeps it: the refund may come back.
  expect(mudar('S')).toEqual({ ...SEM_DEBITO, ...doReembolso, quotas: '', debitoAutomatico: '' });
  expect(entregue()).toEqual({ ...SEM_DEBITO, quotas: '', debitoAutomatico: '' });
  escolher('debitoAutomatico', true);
  expect(escolher('banco', '001')).toMatchObject({ banco: '001' });
  expect(mudar('C')).toEqual({ ...SEM_DEBITO, ...doReembolso });
  expect(mudar('S')).toMatchObject({ debitoAutomatico: true, banco: '001' });
});

it.each(['2023-05-10', '2023-06-10'])(
  'leaves the stored account of a refund to itself while there is tax to pay, on %s',
  (dia) => {
    const informacoesBancarias = { debitoAutomatico: false, tipoConta: '1', ...daLavoura };
    // The second day lies after all the served deadlines. Neither then nor before may a mere look
    // at the page count as a change, though the refund's account shows nowhere.
    expect(abrir({ informacoesBancarias }, { dia }).pagina.isFormAlterado()).toBe(false);
  },
);

it('gives a refund its own account back after a debit was tried, also where accounts have no kind', () => {
  const { declaracao, notificacao, enviada, escolher } = abrir(
    {
      exercicio: 2020,
      resumo: { ...PAGAR, simplificada: RESTITUIR.completa },
      informacoesBancarias: { debitoAutomatico: false, ...daLavoura },
    },
    { dia: '2020-04-20' },
  );
  escolher('quotas', '1');
  escolher('debitoAutomatico', true);
  // The debit gets another bank before it is given up. This 104 belongs to the answers about the
  // payment, so the refund must come back with 001, although no kind of account tells the two
  // apart in 2020.
  escolher('banco', '104');
  escolher('debitoAutomatico', false);
  declaracao.opcaoTributacao = 'S';
  notificacao.eventoItemAlterouTributacao.next('S');
  expect(enviada()).toMatchObject(daLavoura);
});

// This declaration has option 'C'. The advice disappears only when the amended one had 'C' as well
// and the delivery period is over; after one with 'S' it still shows, as it does when nothing is
// known of a former option.
it.each([
  ['2023-05-31', 'C', true],
  ['2023-06-01', 'C', false],
  ['2023-06-01', 'S', true],
  ['2023-06-01', undefined, true],
])('speaks of the better option where it may still be taken: on %s, after one with %s', (dia, opcaoTributacao, esperado) => {
  const resumo = { ...PAGAR, simplificada: { impostoPagar: '900,00', impostoRestituir: '0,00' } };
  const { extrato, texto } = abrir({ resumo: { ...resumo, opcaoTributacaoMaisVantajosa: 'S' } }, { dia });
  // Set by hand in place of an answer from the statement, which the page would otherwise have to
  // fetch.
  extrato.retificada.set({ declaracaoTransmitida: { opcaoTributacao } } as never);
  expect(texto().includes('é melhor para você')).toBe(esperado);
});

describe('a debit that was tried while comparing the taxation options', () => {
  const doDebito = { conta: '51907', dvConta: '3' };
  const semConta = { banco: '', agencia: '', conta: '', dvConta: '' };
  const poupanca = { tipoConta: '2', ...daLavoura };
  /** With assets, from which nothing is to be proposed in its place. */
  const bens = [bem('9.000,00', { ...daLavoura, conta: '999' }), bem('1,00', daLavoura, { grupoBem: '04' })];

  // The last column is what a later visit can still tell from the stored record alone. Pix can
  // stand beside the debit's account, as it has no number of its own, and an account that serves
  // both is simply the same. Savings that were overwritten by 51907-3 can't be told from the
  // debit's account any more, so they are asked again instead of showing the wrong one.
  it.each<[string, number, InformacoesBancarias, object, object]>([
    ['Pix, which stays stored beside it', 2023, { tipoConta: '4' }, doDebito, { tipoConta: '4' }],
    ['a savings account', 2023, poupanca, doDebito, { tipoConta: '', ...semConta }],
    ['the account that is debited, too', 2023, { tipoConta: '1', ...daLavoura }, {}, { tipoConta: '1', ...daLavoura }],
    ['one of a year without kinds', 2020, daLavoura, doDebito, semConta],
  ])('leaves the refund its account: %s', async (_, exercicio, restituicao, digitado, noOutroDia) => {
    const { declaracao, pagina, texto, escolher, sairDaTela, reabrir } = abrir(
      { exercicio, resumo: { ...PAGAR, simplificada: RESTITUIR.completa }, informacoesBancarias: restituicao, bens },
      { dia: `${exercicio}-04-20` },
    );
    escolher('quotas', '1');
    escolher('debitoAutomatico', true);
    escolher('banco', '001');
    expect(texto()).toContain('Conta para débito automático');
    for (const [nome, valor] of Object.entries({ ...daLavoura, ...digitado })) {
      (pagina.campoComponent(nome) as CampoComponent).digitar(valor);
    }
    expect(await sairDaTela()).toMatchObject({ debitoAutomatico: true, ...daLavoura, ...digitado });
    declaracao.opcaoTributacao = 'S';
    expect(reabrir()).toMatchObject(restituicao);
    // Plays a visit on another day by forgetting the kept answers. The page that the first reabrir
    // opened isn't destroyed before the second look, so it can't put its answers back.
    Object.assign(TestBed.inject(RespostasBancarias), { pagamento: undefined, restituicao: undefined });
    expect(reabrir()).toMatchObject(noOutroDia);
  });

  it('gives way to what was answered after it, also when a look at the refund has kept that from being saved', async () => {
    const { declaracao, escolher, notificacao, reabrir } = abrir({
      resumo: { ...PAGAR, simplificada: RESTITUIR.completa },
      informacoesBancarias: { quotas: '3', ...DEBITO },
    });
    escolher('quotas', '2');
    escolher('debitoAutomatico', false);
    declaracao.opcaoTributacao = 'S';
    notificacao.eventoItemAlterouTributacao.next('S');
    // No event goes out this time: the new page has to find the 2 quotas and the refused debit
    // among the kept answers. The stored record still has 3 quotas and the debit.
    declaracao.opcaoTributacao = 'C';
    expect(reabrir()).toMatchObject({ quotas: '2', debitoAutomatico: false });
  });

  it('stays stored until the refund that takes its place has an account, whatever was changed before', async () => {
    const informacoesBancarias = { quotas: '1', ...DEBITO };
    const { declaracao, escolher, notificacao, sairDaTela } = abrir({
      resumo: { ...PAGAR, simplificada: RESTITUIR.completa },
      informacoesBancarias,
    });
    escolher('quotas', '2');
    declaracao.opcaoTributacao = 'S';
    notificacao.eventoItemAlterouTributacao.next('S');
    // The result is now a refund without an account. Saving would drop the only sign that the
    // stored account was a debit's, so nothing is written, not even the changed quotas, until Pix
    // answers the question below.
    expect(await sairDaTela()).toBeUndefined();
    escolher('tipoConta', '4');
    expect(await sairDaTela()).toMatchObject({ tipoConta: '4' });
  });
});

it.each<[string, object, Record<string, string>, InformacoesBancarias]>([
  ['quotas, beside a debit', PAGAR, { quotas: '8' }, { quotas: '1', ...DEBITO }],
  ['a refund’s account, beside quotas', RESTITUIR, { tipoConta: '4' }, { quotas: '3', debitoAutomatico: false }],
])(
  'goes on with what was typed before the client ended, and keeps what others have stored since: %s',
  (_, resumo, daqui, deLa) => {
    const { pagina, escolher } = abrir({ resumo, informacoesBancarias: { quotas: '1' } });
    Object.entries(daqui).forEach(([nome, valor]) => escolher(nome, valor));
    // The copy is cut off from the living form. After the reset it is all that the new page gets
    // of the old one, together with a record that others have stored meanwhile.
    const retomado = structuredClone(pagina.formService.digitado);
    TestBed.resetTestingModule();
    expect(abrir({ informacoesBancarias: deLa }, { retomado }).enviada()).toMatchObject({ ...deLa, ...daqui });
  },
);

it('keeps the refund’s account with quotas chosen meanwhile, but for an error that nobody would see', async () => {
  const salvar = async (conta: InformacoesBancarias) => {
    const { escolher, sairDaTela } = abrir({ informacoesBancarias: { debitoAutomatico: false, ...conta } });
    escolher('quotas', '4');
    return sairDaTela();
  };
  expect(await salvar({ tipoConta: '4' })).toMatchObject({ quotas: '4', tipoConta: '4' });
  TestBed.resetTestingModule();
  // Nobody sees the refund's account while there is tax to pay, so an error in it would block the
  // delivery from a hidden place. The whole account is tried first, then the same without its kind
  // and digit: with the wrong digit '0' the number 28415 is stored alone.
  const errada = await salvar({ tipoConta: '1', ...daLavoura, dvConta: '0' });
  expect(errada).toMatchObject({ banco: '001', conta: '28415' });
  expect(errada).not.toHaveProperty('dvConta');
  TestBed.resetTestingModule();
  const { dvConta: _, ...comecada } = daLavoura;
  expect(await salvar({ tipoConta: '1', ...comecada })).not.toHaveProperty('tipoConta');
});

it('leaves a kind of account and a bank as they were just answered when a save brings fresh data', () => {
  const bens = [bem('9.000,00', { ...daLavoura, conta: '999' })];
  const { escolher, recarregar } = abrir({ resumo: RESTITUIR, informacoesBancarias: { tipoConta: '4' }, bens });
  escolher('tipoConta', '1');
  // The load brings the same Pix that the page knew before, so nothing has changed elsewhere and
  // the '1' stays. The fields below it stay empty, too: a load is no occasion to propose account
  // 999.
  expect(recarregar({ tipoConta: '4' })).toMatchObject({ tipoConta: '1', banco: '', conta: '' });
});

it('stores the account typed for a refund that another device turns into tax to pay before the save', async () => {
  const informacoesBancarias = { tipoConta: '1', ...daLavoura };
  const { declaracao, escolher, recarregar, sairDaTela } = abrir({ resumo: RESTITUIR, informacoesBancarias });
  escolher('tipoConta', '2');
  // The tax turns up in the middle of the save: defer waits until the page subscribes, and only
  // then does the result change and the reload go out. The kind '2' typed for the refund has to
  // get through although the form has meanwhile gone over to the answers about the payment.
  TestBed.inject(DeclaracaoService).atualizarDeclaracao = () =>
    defer(() => {
      declaracao.resumo = PAGAR;
      return of(recarregar(informacoesBancarias));
    });
  expect(await sairDaTela()).toMatchObject({ quotas: '', ...daLavoura, tipoConta: '2' });
});

it('takes a tax that nobody has worked out for unknown, not for nothing', () => {
  // Without any figure the result must not look like a settled zero. The next two tell a real zero
  // from 9,99, which is too small to be collected: only the latter may mention that it isn't
  // charged, hence the negative lookahead.
  expect(abrir({ resumo: { completa: {} } }).texto()).toContain('Imposto não calculado');
  TestBed.resetTestingModule();
  expect(abrir({ resumo: resumo('0,00') }).texto()).toMatch(/Sem saldo de imposto(?!.*cobrado)/);
  TestBed.resetTestingModule();
  expect(abrir({ resumo: resumo('9,99') }).texto()).toMatch(/Sem saldo de imposto .* R\$ 9,99.* não é cobrado/);
});

it('says before the delivery what is debited, that it comes too late, and what has no value yet', () => {
  const informacoesBancarias = {
    quotas: '3',
    debitoAutomatico: true,
    debitoAutomaticoQuotaUnicaOuPrimeiraQuota: false,
    ...daLavoura,
  };
  // The empty value and the debt without any value count, which makes two; 0,00 is an answer and
  // doesn't.
  const bens = [bem('', daLavoura), bem('0,00', daLavoura), { tipo: 'DividaOnus' as const }];
  // The last evening in Brasília.
  const emTempo = abrir({ informacoesBancarias, bens }, { dia: '2023-06-01T02:30Z' }).texto();
  expect(emTempo).toContain('Débito automático a partir da 2ª quota');
  expect(emTempo).toContain('2 bens e dívidas sem valor em 31/12/2022');
  expect(emTempo).toContain('Prazo de entrega: 31/05/2023');
  const atrasada = (tipo: 'O' | 'R') => {
    TestBed.resetTestingModule();
    return abrir({ tipo, resumo: RESTITUIR }, { dia: '2023-06-01' }).texto();
  };
  expect(atrasada('O')).toContain('O prazo de entrega terminou em 31/05/2023');
  expect(atrasada('R')).not.toContain('multa');
});

it('keeps no check digit of the former account beside a number after which the app has left the screen', async () => {
  const { pagina, enviada, sairDaTela } = abrir({ resumo: RESTITUIR, informacoesBancarias: { tipoConta: '1', ...daLavoura } });
  const digitar = (nome: string, valor: string) => (pagina.campoComponent(nome) as CampoComponent).digitar(valor);
  digitar('conta', '99001');
  expect(await sairDaTela()).toMatchObject({ conta: '99001', dvConta: '' });
  expect(await sairDaTela()).toMatchObject({ conta: '99001', dvConta: '' });
  // The form still shows the former digit 7, but what was saved beside 99001 has none. The page
  // therefore counts as changed until the new digit is typed and saved.
  expect([pagina.isFormAlterado(), enviada()]).toEqual([true, expect.objectContaining({ conta: '99001', dvConta: '7' })]);
  digitar('dvConta', '3');
  expect(await sairDaTela()).toMatchObject({ conta: '99001', dvConta: '3' });
  expect(pagina.isFormAlterado()).toBe(false);
});

it('takes off the zeros for which the rules have no place: banks write them in front of their numbers', () => {
  const { pagina, escolher } = abrir({ resumo: RESTITUIR });
  for (const [nome, valor] of Object.entries({ tipoConta: '1', banco: '104', tipoContaCaixa: '1' })) {
    escolher(nome, valor);
  }
  const campo = pagina.campoComponent('conta') as CampoComponent;
  // The first and the second number both have twelve digits. Three zeros in front come off and
  // leave nine digits, while the one with two zeros stays as it was written.
  for (const [escrito, guardado] of [
    ['000577212345', '577212345'],
    ['005772123456', '005772123456'],
    ['12345', '12345'],
  ]) {
    campo.digitar(escrito);
    campo.deixar(new Event('blur'));
    expect(pagina.form.getRawValue().conta).toBe(guardado);
  }
});

// The stored day is replaced only if the first quota is debited and the day differs from the
// served 10/05/. The same day, or a debit that begins later, gives the page nothing to save, so
// undefined is expected.
it.each([
  ['30/04/', DEBITO, { ...DEBITO, dataInicioCota: '10/05/' }],
  ['10/05/', DEBITO, undefined],
  ['30/04/', { ...DEBITO, debitoAutomaticoQuotaUnicaOuPrimeiraQuota: false }, undefined],
])(
  'stores the day that a debit of the first quota was put off to, as the rules go by it: %s',
  async (dataInicioCota, dados, guardada) => {
    const { sairDaTela } = abrir({ informacoesBancarias: { quotas: '8', ...dados, dataInicioCota } });
    expect(await sairDaTela()).toEqual(guardada && expect.objectContaining(guardada));
  },
);
