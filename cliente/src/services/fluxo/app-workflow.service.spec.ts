/*
 * Drives the workflow service against a fake page stack and compares the trace that it leaves. The
 * stack, messages, dialogs, the waiting indicator, the removal of news and the action factory all
 * append to one array, `visto`, so an expectation checks the order of the steps too. Tests replace
 * `paginas` where the starting stack matters, and those with several stages empty the trace in
 * between. The table at the end checks the start parameters without the service.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { DeclaracaoExtrato, SituacaoProcessamento, StatusPreenchimento } from '@services/declaracao/declaracao-extrato';
import { CloudService } from '@services/dispositivo/cloud.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { VersaoRestService } from '@services/dominio/versao-rest.service';
import { Navegador } from '@services/navegacao/navegador';
import { PaginaAberta } from '@services/navegacao/pagina';
import { OpcoesNavegacao } from '@services/navegacao/pilha';
import { OpcoesDialogo } from '@services/notificacao/dialogo';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { AcaoFactory } from './acao-factory';
import { AcaoPortal, lerAcessoPortal } from './acesso-portal';
import { AppWorkflowService } from './app-workflow.service';

describe('AppWorkflowService', () => {
  let paginas: { nome: string; parametros: { data: Record<string, unknown> }; instancia: object }[];
  let visto: unknown[];
  const pagina = (nome: string, instancia = {}) => ({ nome, parametros: { data: {} }, instancia });
  // Stands for both the root stack and the active one. Its methods read `paginas` when they are
  // called, so a test may replace the array after the service has been created.
  const raiz = {
    paginas: async () => paginas,
    ativa: async () => paginas.at(-1),
    podeVoltar: async () => paginas.length > 1,
    // `push` on the array gives its new length, so this records the page and answers true, as for
    // a page that has opened.
    push: async (nome: string) => visto.push(`abre ${nome}`) > 0,
    // Applies the caller's condition to the page on top, as `iniciarContexto` relies on. A refused
    // change leaves no trace; without a condition the change goes ahead.
    setRoot: async (nome: string, _dados: object, { se }: OpcoesNavegacao = {}) =>
      (se?.(paginas.at(-1) as PaginaAberta) ?? true) && visto.push(`só ${nome}`),
    // The parameters are copied because `voltarPagina` deletes `voltar` again right after this
    // call; a reference would show them already emptied.
    recuar: async () => visto.push(['volta', { ...paginas.at(-2)!.parametros.data }]),
    popTo: async (indice: number) => visto.push(`volta a ${paginas[indice].nome}`),
  };
  const notificacao = {
    exibirMensagem: (texto: string) => {
      visto.push(texto);
      // Dismissed at once, so whatever waits for the user to close the message goes on by itself.
      return { onDescartado: Promise.resolve() };
    },
    // Keeps only the title and the button labels. The handlers are not run, so a question ends the
    // flow here.
    exibirCaixaMensagem: ({ title, buttons }: OpcoesDialogo) => visto.push([title, ...buttons.map(({ text }) => text)]),
  };
  let workflow: AppWorkflowService;

  beforeEach(() => {
    visto = [];
    paginas = [pagina('ExtratoPage')];
    // Only the text group `retificacao` has a text; for others the workflow uses its fallback. The
    // factory answers false for LIMPAR alone, which stands for an action without a class.
    TestBed.configureTestingModule({
      providers: [
        { provide: Navegador, useValue: { raiz, ativa: raiz } },
        { provide: NotificacaoService, useValue: notificacao },
        { provide: LoadingIndicator, useValue: { showLoadingIndicator: () => () => visto.push('fecha espera') } },
        { provide: AutenticacaoService, useValue: { tokenSessao: { sub: '1' } } },
        {
          provide: ProcessamentoSemExercicioRestService,
          useValue: { texto: (grupo: string) => (grupo === 'retificacao' ? 'motivo' : undefined) },
        },
        { provide: VersaoRestService, useValue: {} },
        { provide: CloudService, useValue: { removerPush: async () => visto.push('lida') } },
        {
          provide: AcaoFactory,
          useValue: { executar: async (codigo: TipoAcao) => codigo !== TipoAcao.LIMPAR && visto.push('estratégia') > 0 },
        },
      ],
    });
    workflow = TestBed.inject(AppWorkflowService);
  });

  // Only the fields that the workflow reads in these tests, hence the cast. `acoes` are the codes
  // that the declaration offers.
  const declaracao = (situacao: SituacaoProcessamento, status: StatusPreenchimento, ...acoes: TipoAcao[]) =>
    ({
      exercicio: 2023,
      tipo: 'O',
      situacaoProcessamento: { codigo: situacao },
      statusPreenchimento: { codigo: status },
      acoes: acoes.map((codigo) => ({ codigo })),
    }) as DeclaracaoExtrato;

  const { PROCESSADA, TRATAMENTO_MANUAL } = SituacaoProcessamento;
  const { NAO_INICIADA, TRANSMITIDA, ORIGINAL_EM_PREENCHIMENTO } = StatusPreenchimento;
  const pergunta = ['Atenção!', 'Continuar', 'Reiniciar', ''];

  // The amending cases offer no action and still go ahead, because this path looks at the offer
  // only for INICIAR_ZERADA. The case under review is also being filled in, which proves that the
  // refusal comes before the question.
  it.each([
    [
      'starts on the page of choices',
      TipoAcao.INICIAR_ZERADA,
      declaracao(PROCESSADA, NAO_INICIADA, 1),
      ['abre RelatorioIniciarDeclaracaoPage'],
    ],
    [
      'refuses what is not offered',
      TipoAcao.INICIAR_ZERADA,
      declaracao(PROCESSADA, NAO_INICIADA),
      ['Não é possível iniciar essa declaração.'],
    ],
    [
      'asks before it continues',
      TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL,
      declaracao(PROCESSADA, ORIGINAL_EM_PREENCHIMENTO),
      [pergunta],
    ],
    ['asks before it amends what is begun', TipoAcao.RETIFICAR, declaracao(PROCESSADA, ORIGINAL_EM_PREENCHIMENTO), [pergunta]],
    ['amends', TipoAcao.RETIFICAR, declaracao(PROCESSADA, TRANSMITIDA), ['estratégia']],
    ['amends nothing under review', TipoAcao.RETIFICAR, declaracao(TRATAMENTO_MANUAL, ORIGINAL_EM_PREENCHIMENTO), ['motivo']],
    ['marks news as read first', TipoAcao.IMPRIMIR_RECIBO, declaracao(PROCESSADA, TRANSMITIDA), ['lida', 'estratégia']],
  ])('%s', async (_caso, codigo, alvo, esperado) => {
    const acao = { codigo, descricao: '', habilitada: true };
    await workflow.executarAcaoDoExtratoMobile(acao, alvo);
    // The refusal does not wait for what follows its dismissal; this gives that step a turn before
    // the trace is compared.
    await Promise.resolve();
    expect(visto).toEqual(esperado);
  });

  // The factory's false becomes an error that carries the description of the action.
  it('fails for an action that nobody carries out', async () => {
    const acao = { codigo: TipoAcao.LIMPAR, descricao: 'Limpar', habilitada: true };
    await expect(workflow.executarAcaoDoExtratoMobile(acao, declaracao(PROCESSADA, TRANSMITIDA))).rejects.toThrow('Limpar');
  });

  // An original already begun is asked about only for "continuar"; "iniciar" leads to the page of
  // choices again. "continuar" with nothing begun falls back to starting.
  it.each([
    ['iniciar', NAO_INICIADA, 'abre RelatorioIniciarDeclaracaoPage'],
    ['iniciar', ORIGINAL_EM_PREENCHIMENTO, 'abre RelatorioIniciarDeclaracaoPage'],
    ['iniciar', TRANSMITIDA, 'A declaração de 2023 já foi entregue'],
    ['continuar', NAO_INICIADA, 'abre RelatorioIniciarDeclaracaoPage'],
    ['continuar', ORIGINAL_EM_PREENCHIMENTO, 'abre ConfirmarPreenchimentoPage'],
    ['continuar', TRANSMITIDA, 'A declaração de 2023 já foi entregue'],
  ])('does what a portal means by "%s" in the status %s', (acao, status, esperado) => {
    // Not awaited: each of these paths leaves its first trace before it first waits.
    workflow.executarAcaoDoPortalExtrato(declaracao(PROCESSADA, status, 1, 4), acao as AcaoPortal);
    expect(visto).toEqual([expect.stringContaining(esperado)]);
  });

  it('opens the declaration only once the request before it has succeeded', async () => {
    expect(await workflow.irParaDashboard(throwError(() => new Error('<i>x</i>')))).toBe(false);
    // The error's text is shown escaped, not as markup. The indicator closes last, since `finally`
    // runs after the message, and no page has been opened.
    expect(visto).toEqual(['&lt;i&gt;x&lt;/i&gt;', 'fecha espera']);
    visto = [];
    expect(await workflow.irParaDashboard(of(1), 'resumo')).toBe(true);
    expect(visto).toEqual(['abre DashboardPage', 'fecha espera']);
  });

  it('closes the declaration down to its exercise', async () => {
    // The exercise is at index 1, so the page of choices above it is closed along with the
    // declaration.
    paginas = ['ExtratoPage', 'InformacoesExercicioPage', 'RelatorioIniciarDeclaracaoPage', 'DashboardPage'].map((nome) =>
      pagina(nome),
    );
    await workflow.fecharDashboard();
    // With no declaration open there is nothing to close, and the trace keeps its single entry.
    paginas = [pagina('ExtratoPage')];
    await workflow.fecharDashboard(true);
    expect(visto).toEqual(['volta a InformacoesExercicioPage']);
  });

  // Pages that only wait for a new start give way to the login; one that is already in use stays.
  it.each([
    ['ErrorPage', ['só LoginPage']],
    ['ErroIvexPage', ['só LoginPage']],
    ['ExtratoPage', []],
  ])('starts again from %s', async (nome, esperado) => {
    paginas = [pagina(nome)];
    // The texts count as loaded. The stub for the version has no methods, so this also relies on
    // the version check being skipped outside the native app.
    await workflow.iniciarContexto(Promise.resolve(true));
    expect(visto).toEqual(esperado);
  });

  it('goes back one page, or leaves it to the page, or to the first one', async () => {
    paginas = [pagina('A'), pagina('B')];
    await workflow.voltarPagina('InicioPage');
    // `voltar` is there while the page is being returned to, and gone from its parameters
    // afterwards.
    expect([visto, paginas[0].parametros.data]).toEqual([[['volta', { voltar: true }]], {}]);
    visto = [];
    // With nothing to go back to, the page's own `voltar` decides, and the default page is not
    // opened.
    paginas = [pagina('A', { voltar: () => visto.push('A decide') })];
    await workflow.voltarPagina('InicioPage');
    paginas = [pagina('A')];
    await workflow.voltarPagina('InicioPage');
    expect(visto).toEqual(['A decide', 'só InicioPage']);
  });
});

// No parameters at all is a normal start, not an invalid one. The exercise comes as text and is
// returned as a number; 2017 fails because the lowest accepted is 2018, and a missing token spoils
// an otherwise good address.
it.each([
  [{}, undefined],
  [
    { tokenExtrato: 'x', acao: 'darf', exercicio: '2023' },
    { tokenExtrato: 'x', acao: 'darf', exercicio: 2023 },
  ],
  [{ tokenExtrato: 'x', acao: 'outra', exercicio: '2023' }, 'invalido'],
  [{ tokenExtrato: 'x', acao: 'darf', exercicio: '2017' }, 'invalido'],
  [{ acao: 'darf', exercicio: '2023' }, 'invalido'],
])('reads the start parameters %j', (valores, acesso) => expect(lerAcessoPortal(valores)).toEqual(acesso));
