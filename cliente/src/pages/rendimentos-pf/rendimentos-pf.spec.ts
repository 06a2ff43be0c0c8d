/*
 * Tests the month page, the form for one record, the outcome texts of an import and the import
 * itself. The page tests first set the page parameters with prepararCenario, then put records into
 * the current declaration, and only then create the component, because the pages read their
 * parameters while they are constructed. The page stack is a mock: a test checks which navigation
 * was asked for, and plays the next page itself where it needs one.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { Declaracao, Rendimento } from '@services/declaracao/declaracao';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AppError } from '@services/rest/app-error';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { TokenSessao } from '@services/sessao/token-sessao';

import { prepararCenario } from '../../../testes/declaracao';
import { DetalhamentoRendimentosPfPage } from './detalhamento-rendimentos-pf.page';
import { RendimentoPFPage } from './rendimento-pf.page';
import {
  COM_EMPRESAS,
  desfechoImportacao,
  ERRO_IMPORTACAO,
  ERRO_OCUPACAO,
  ResultadoImportacaoCarneLeao,
  SUCESSO_IMPORTACAO,
} from './resultado-importacao';
import { SelecaoTitularDependentePFPage } from './selecao-titular-dependente-pf.page';

/**
 * Has no occurrence code or type; `trabalho` adds them, along with a payer, under the same id.
 */
const deMarco = { id: 'r', tipo: 'RendimentoPF', mes: 'MAR', rendimentoDe: 'T', valor: '100,00' };
const trabalho = {
  ...deMarco,
  tipoOcorrencia: 'Rendimento',
  codigoOcorrencia: '01',
  cpfTitularPagamento: '153.509.460-56',
  nomeTitularPagamento: 'CAIO SOUZA',
  beneficiarioIgualTitular: false,
  beneficiarioPossuiCPF: false,
};
/**
 * The order of the keys matters, as they are entered one by one: a new type empties the code, and
 * a new code empties the number of dependants.
 */
const deducao = { tipoOcorrencia: 'Deducao', codigoOcorrencia: '06', qtdDependentes: '2' };

// Each row gives the steps to enter and the part of the record expected after them. In the last
// one 100,00 is emptied by the change to tax paid, 21,00 is typed there, and the return to income
// brings back 100,00 with code 01.
it.each<[string, Record<string, string>[], object]>([
  [
    'rent has no payer, and keeps the amount',
    [{ codigoOcorrencia: '02' }],
    { codigoOcorrencia: '02', valor: '100,00', cpfTitularPagamento: '', beneficiarioIgualTitular: '' },
  ],
  ['the amount for dependants follows their number', [deducao], { codigoOcorrencia: '06', valor: '379,18' }],
  ['and goes with them', [deducao, { codigoOcorrencia: '08' }], { qtdDependentes: '', valor: '' }],
  ['tax paid has one code only', [deducao, { tipoOcorrencia: 'CarneLeao' }], { codigoOcorrencia: '09', valor: '' }],
  ['the code of another type goes with its amount', [{ tipoOcorrencia: 'Deducao' }], { codigoOcorrencia: '', valor: '' }],
  [
    'an income keeps its own amount beside the tax paid on it',
    [{ tipoOcorrencia: 'CarneLeao' }, { valor: '21,00' }, { tipoOcorrencia: 'Rendimento' }],
    { codigoOcorrencia: '01', valor: '100,00' },
  ],
])('%s', (_caso, passos, esperado) => {
  const { declaracao } = prepararCenario({ item: deMarco });
  // The stored record shares the id of the opened item but has more in it: the code 01 that the
  // last row expects back stands only here.
  declaracao.declaracaoCorrente!.rendimentos = [{ ...trabalho, tipo: 'RendimentoPF' }];
  const fixture = TestBed.createComponent(RendimentoPFPage);
  // The argument false leaves out Angular's second pass, which throws when a binding has changed
  // during the first.
  fixture.detectChanges(false);
  // Turns the steps into one flat list of field and value pairs, in the order in which they are
  // written.
  for (const [nome, valor] of passos.flatMap(Object.entries)) {
    const campo = fixture.componentInstance.campoComponent(nome) as CampoComponent;
    // These two are typed, which takes the text and an input event; the other fields are chosen
    // from options.
    if (['qtdDependentes', 'valor'].includes(nome)) {
      campo.digitar(valor);
      campo.elemento.dispatchEvent(new Event('input'));
    } else {
      void campo.escolher(valor);
    }
    // Rendered after each step, so that the next one finds the fields as this one has left them.
    fixture.detectChanges(false);
  }
  // Only the named fields are compared. The 379,18 is 2 dependants times the monthly 189,59.
  expect(fixture.componentInstance.formService.registro).toMatchObject(esperado);
});

it('a rent that another program has stored with its payer can be saved: there is no field for him', () => {
  // Code 02 with the payer fields of work still filled in, which is the state that the form has to
  // clear.
  const aluguel = { ...trabalho, codigoOcorrencia: '02' };
  const { declaracao } = prepararCenario({ item: aluguel });
  declaracao.declaracaoCorrente!.rendimentos = [aluguel as Rendimento];
  const fixture = TestBed.createComponent(RendimentoPFPage);
  fixture.detectChanges(false);
  const { componentInstance: pagina } = fixture;
  pagina.validar();
  expect(pagina.estaValido()).toBe(true);
  expect(pagina.formService.registro).toMatchObject({ valor: '100,00', cpfTitularPagamento: '', beneficiarioPossuiCPF: '' });
});

// Each row leads into another branch of fecharTela: `valoresIniciais` pops, `nomeCampoSelecao`
// rebuilds the stack, and without either the base class closes the page.
it.each([
  ['the month that opened it', { valoresIniciais: { mes: 'MAR' } }, 'pop'],
  ['the list of incomes, when its pendência opened it', { viewCtrl: { component: 'RendimentosPage' } }, 'setRoot'],
  ['its month, when it is the first one', { nomeCampoSelecao: 'mes' }, 'setPaginas'],
] as const)('a saved record leads to %s', async (_caso, parametros, caminho) => {
  const { pilha } = prepararCenario(parametros);
  await TestBed.createComponent(RendimentoPFPage).componentInstance.fecharTela({ redirecionar: true });
  expect(pilha[caminho]).toHaveBeenCalledOnce();
});

it('the month follows a record that was saved in another one', async () => {
  const { declaracao, pilha } = prepararCenario({ mes: 'MAR', rendimentoDe: { tipo: 'T' } });
  const fixture = TestBed.createComponent(DetalhamentoRendimentosPfPage);
  // fecharTela looks for the month page at the second place from the end, so the empty object
  // takes the place of the form on top.
  pilha.paginas.mockResolvedValue([{ instancia: fixture.componentInstance }, {}] as never);
  await fixture.componentInstance.exibirPaginaTipos();
  const parametros = TestBed.inject(ParametrosPagina);
  // The mocked push opens nothing. Its parameters are copied over by hand before the form is
  // created, and the `valoresIniciais` among them make it close towards the month page.
  Object.assign(parametros.data, pilha.push.mock.lastCall![1]);
  const registro = TestBed.createComponent(RendimentoPFPage);
  registro.detectChanges(false);
  registro.componentInstance.preencherFormulario({ mes: 'ABR' });
  // Nothing is saved in this test, so the declaration gets the moved record directly; the month
  // page reads it when mostrarMes loads April.
  declaracao.declaracaoCorrente!.rendimentos = [{ ...trabalho, mes: 'ABR' }] as Rendimento[];
  await registro.componentInstance.fecharTela({ redirecionar: true });
  // The month page is rendered for the first time here, after it has been sent to April.
  fixture.autoDetectChanges();
  expect(fixture.nativeElement.textContent).toContain('Abril');
});

// The number is how often the message is expected, and the last column holds further stored
// records. A twin with the same month, code, amount and person silences it, as the old entry lives
// on in that twin. A new amount alone is a correction; together with a new payer it counts as
// another client.
it.each<[string, object, number, object[]?]>([
  ['its month', { mes: 'ABR' }, 1],
  ['its month, where it stood there twice', { mes: 'ABR' }, 0, [{ ...trabalho, id: 's' }]],
  ['its client', { cpfTitularPagamento: '529.982.247-25', valor: '200,00' }, 1],
  ['its kind', { tipoOcorrencia: 'Deducao', codigoOcorrencia: '05', valor: '5,00' }, 1],
  ['its amount', { valor: '200,00' }, 0],
])('a stored income that is changed in %s is not one more: that is said', async (_, valores, avisos, outros = []) => {
  const { declaracao } = prepararCenario({ item: trabalho });
  declaracao.declaracaoCorrente!.rendimentos = [{ ...trabalho }, ...outros] as Rendimento[];
  const avisar = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirMensagem');
  // aposSalvar waits until the message is dismissed, so the mock has to hand back a promise that
  // is already resolved.
  avisar.mockReturnValue({ onDescartado: Promise.resolve() } as never);
  const { componentInstance: pagina } = TestBed.createComponent(RendimentoPFPage);
  // Called without rendering. It works because `trabalho` has the payer's name: with a CPF and no
  // name, inicializar would look for the field component to ask the registry.
  pagina.inicializar();
  pagina.preencherFormulario(valores);
  await pagina['aposSalvar']();
  expect(avisar).toHaveBeenCalledTimes(avisos);
});

it('incomes chosen in one month are deleted with those of the next, and named', async () => {
  const { declaracao } = prepararCenario({ mes: 'MAR', rendimentoDe: { tipo: 'T' } });
  declaracao.declaracaoCorrente!.rendimentos = [{ ...trabalho }, { ...trabalho, id: 's', mes: 'ABR' }] as Rendimento[];
  const dialogo = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirCaixaMensagem');
  const fixture = TestBed.createComponent(DetalhamentoRendimentosPfPage);
  fixture.autoDetectChanges();
  const tela: HTMLElement = fixture.nativeElement;
  // The second click is the arrow to the next month, so the deletion starts in April with the
  // record of March already chosen. Each click waits for the page to settle, since the next
  // element may not be there before.
  for (const seletor of ['.lead', '.month-steps ion-button:last-child', '.abrir', '.deleting ion-fab-button']) {
    tela.querySelector<HTMLElement>(seletor)!.click();
    await fixture.whenStable();
  }
  // Until the dialog is called `lastCall` is undefined and the check throws, which waitFor takes
  // as a reason to try again.
  await vi.waitFor(() => expect(dialogo.mock.lastCall![0].message).toMatch(/2 registros.*de Março, Abril\?/));
});

// An error code wins over the counts, as the second row shows with 3 records and still the error
// text. The string 'null' with a message yields that message, while a real null or no code goes on
// to the counts. Missing counts end like zeros.
it.each<[ResultadoImportacaoCarneLeao, string]>([
  [{ codigo: 'ER01', message: 'sem-autorizacao-importacao', rendimentosPF: 0 }, 'sem-autorizacao-importacao'],
  [{ codigo: 'ER02', rendimentosPF: 3 }, ERRO_IMPORTACAO],
  [{ codigo: 'null', message: 'Serviço em manutenção' }, 'Serviço em manutenção'],
  [{ codigo: null, rendimentosPF: 12, rendimentosPJ: 0 }, SUCESSO_IMPORTACAO],
  [{ rendimentosPF: 12, rendimentosPJ: 1 }, COM_EMPRESAS],
  [{ rendimentosPF: 0, rendimentosPJ: 0, possuiRendimentoPJNaoImportado: true }, 'rendimentos-pj'],
  [{ rendimentosPF: 0, rendimentosPJ: 0 }, 'sem-dados-no-exercicio'],
  [{}, 'sem-dados-no-exercicio'],
])('an import answered with %j says: %s', (resultado, texto) => {
  expect(desfechoImportacao(resultado)).toBe(texto);
});

it('an import is for the person whose months were open, names him, and does not pass over the occupation that was not saved', async () => {
  const { declaracao } = prepararCenario({ valoresIniciais: { rendimentoDe: 'D', idTerceiro: 'b' } });
  // The declared parameter is unused, but it gives the recorded calls a type from which the CPF
  // can be read below.
  const importar = vi.fn((_cpf: string) => of({ body: { ocupacaoPrincipal: '225', rendimentosPF: 1 } }));
  Object.assign(declaracao, { importarCarneLeao: importar });
  const recarregar = vi.spyOn(declaracao, 'atualizarDeclaracao');
  declaracao.declaracaoCorrente!.rendimentos = [{ ...deMarco, tipo: 'RendimentoPF', rendimentoDe: 'D', idTerceiro: 'b' }];
  const gravar = vi.spyOn(declaracao, 'atualizarFichaDeclaracao');
  // Each attempt to save the occupation fails, while the import itself succeeds.
  gravar.mockReturnValue(throwError(() => new AppError('', '', { status: 0 })));
  // The declaration as fetched again has a field that the local one lacks; the save checked below
  // must carry it along and not overwrite it.
  const agora = { identificacao: { nitPisPasep: 'from another window' } } as unknown as Declaracao;
  vi.spyOn(declaracao, 'obterDeclaracao').mockReturnValue(of(agora));
  vi.spyOn(TestBed.inject(AutenticacaoStorage), 'getTokenSessao').mockReturnValue({ sub: '1' } as TokenSessao);
  const notificacao = TestBed.inject(NotificacaoService);
  const perguntar = vi.spyOn(notificacao, 'perguntar').mockResolvedValue(true);
  const ditas = vi
    .spyOn(notificacao, 'exibirMensagem')
    .mockReturnValue({ conteudo: { mensagem: '' }, onDescartado: Promise.resolve(undefined) });
  const fixture = TestBed.createComponent(SelecaoTitularDependentePFPage);
  fixture.detectChanges(false);
  await fixture.componentInstance['importarCarneLeao']();
  const nada = () => undefined;
  // The question is passed as a function that builds the alert from its two answers, so it is
  // called with empty ones to read the message.
  expect([importar.mock.lastCall![0], perguntar.mock.calls[0][0](nada, nada).message]).toEqual([
    '39053344705',
    expect.stringContaining('Bia Souza'),
  ]);
  // The list that opens next has what came.
  expect(recarregar.mock.invocationCallOrder.at(-1)).toBeGreaterThan(importar.mock.invocationCallOrder[0]);
  // Her occupation is none of the taxpayer's.
  expect([gravar.mock.calls, ditas.mock.lastCall![0]]).toEqual([[], SUCESSO_IMPORTACAO]);

  // From here the import is for the taxpayer, whose occupation is to be saved, unlike that of the
  // dependant before.
  fixture.componentInstance.preencherFormulario({ rendimentoDe: 'T', idTerceiro: '' });
  await fixture.componentInstance['importarCarneLeao']();
  // The first message belongs to the import for the dependant and is skipped. The failed save is
  // told first, and the success of the import still follows.
  expect(ditas.mock.calls.slice(1).map(([texto]) => texto)).toEqual([ERRO_OCUPACAO, SUCESSO_IMPORTACAO]);
  expect(gravar.mock.lastCall![0].conteudo).toMatchObject({ ...agora.identificacao, ocupacaoPrincipal: '225' });

  // Drops the recorded calls of the earlier imports, which would otherwise fail the last check.
  perguntar.mockClear();
  declaracao.declaracaoCorrente!.identificacao = { ocupacaoPrincipal: '225' };
  await fixture.componentInstance['importarCarneLeao']();
  // Nothing about an occupation that is the same.
  expect(perguntar).not.toHaveBeenCalled();
});
