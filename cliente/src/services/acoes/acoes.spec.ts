/*
 * Runs the actions on a declaration through AcaoFactory, with the services around them stubbed,
 * and checks what they do as one ordered log. The stubs write the calls of interest into `visto`
 * and take their answers from `respostas`; both are renewed before each test. A test sets the
 * answers, calls `executar` and compares the log, so it proves the order of authorisation, look at
 * the statement, question and write as well as the final message.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { defer, Observable, of, tap, throwError } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';
import { Relogio } from '@services/ambiente/relogio';
import { CriacaoDeclaracaoService } from '@services/declaracao/criacao-declaracao.service';
import { DadosCriacao } from '@services/declaracao/dados-criacao';
import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { DeclaracaoRestService } from '@services/declaracao/declaracao-rest.service';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { AcaoFactory, TABELA_ACOES } from '@services/fluxo/acao-factory';
import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { Navegador } from '@services/navegacao/navegador';
import { OpcoesDialogo } from '@services/notificacao/dialogo';
import { NAO_CONCLUIDA } from '@services/notificacao/explicar-falha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { NivelAcesso } from '@services/sessao/niveis';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { ACOES } from './tabela-acoes';

const falha = (status: number) => new HttpErrorResponse({ status });
/**
 * Day and month end in a slash, without a year; the messages expected below read "31/05/2023".
 */
const DATAS = { dataHoraLimiteTransmissao: '31/05/', dataVencimentoDarf: '31/05/', dataVencimentoDarfEcaIdoso: '31/05/' };
/**
 * The order counts: `entrada` gives a delivery to each status from TRANSMITIDA up, hence to an
 * amending declaration too.
 */
const [NAO_INICIADA, EM_PREENCHIMENTO, TRANSMITIDA, RETIFICADORA] = [1, 2, 3, 4];

describe('actions on a declaration', () => {
  let visto: unknown[];
  // The stubs read these at the time of the call, so a test may change them after the providers
  // are set up, and even between two runs.
  let respostas: {
    permissions: PermissaoSessao[];
    exercicio: number;
    criacao: Observable<unknown>;
    exclusao: Observable<unknown>;
    /** Status in the statement, for who looks again. */
    statusAtual: number;
    /**
     * By exercise; one that is not listed answers null.
     */
    tokens: Record<number, string>;
    sim: boolean;
    naoPermitidos: boolean;
  };

  // The least of a statement entry that the actions need. It is what the page believes, which a
  // test can set against `statusAtual`, what the back end says now.
  const entrada = (status: number, tipo = 'O') =>
    ({
      ...{ exercicio: 2023, tipo, cpf: '1', statusPreenchimento: { codigo: status }, acoes: [] },
      ...(status >= TRANSMITIDA && {
        declaracaoTransmitida: { dataHoraTransmissao: 'ontem', resultadoImposto: { sigla: 'SSI' } },
      }),
    }) as unknown as DeclaracaoExtrato;
  // Makes a stub that logs its name, together with the arguments if there are any. The answer is a
  // function, so it is made anew for each call.
  const anotar =
    <T>(nome: string, resposta: () => T) =>
    (...dados: unknown[]) => {
      visto.push(dados.length ? [nome, ...dados] : nome);
      return resposta();
    };

  beforeEach(() => {
    visto = [];
    respostas = {
      permissions: ['criar-palavra-chave'],
      exercicio: 2023,
      criacao: of({}),
      exclusao: of(undefined),
      statusAtual: NAO_INICIADA,
      tokens: {},
      sim: true,
      naoPermitidos: false,
    };
    const autenticacao = {
      tokenSessao: { sub: '1' },
      // A transmission token shows in the log, so "autoriza 2 com x" proves that it was handed on.
      // The session returned carries the exercise from `respostas`, which may differ from the
      // declaration's.
      validarAutorizacao: ({ tokenTransmissao }: { tokenTransmissao?: string }, acao: TipoAcao) => {
        visto.push(tokenTransmissao ? `autoriza ${acao} com ${tokenTransmissao}` : `autoriza ${acao}`);
        return of({ sub: '1', permissions: respostas.permissions, exercicio: respostas.exercicio });
      },
      getTokenTransmissao: async (_cpf: string, exercicio: number) => respostas.tokens[exercicio] ?? null,
    };
    const criacao = {
      // "recria" stands for a request that replaces what is stored, "cria" for one that expects
      // nothing there.
      criarDeclaracao: ({ operacao, substituir }: DadosCriacao) => {
        visto.push(`${substituir ? 'recria' : 'cria'} ${operacao}`);
        return respostas.criacao;
      },
      atualizarConteudoDeclaracao: anotar('substitui', () => of({})),
      iniciarRetificadora: (_cpf: string, _exercicio: number, { substituir }: DadosCriacao) => {
        visto.push(`${substituir ? 'recria' : 'cria'} retificadora`);
        return respostas.criacao;
      },
    };
    const rest = {
      deleteDeclaracao: () => {
        visto.push('exclui');
        // Only a deletion that succeeds changes the status here. One that fails skips `tap`, and
        // the test decides what the next look finds.
        return respostas.exclusao.pipe(tap(() => (respostas.statusAtual = NAO_INICIADA)));
      },
      possuiRegistrosNaoPermitidos: () => of(respostas.naoPermitidos),
    };
    const extrato = {
      // Each look at the statement leaves "confere" in the log and sees the status of that moment,
      // with type "R" only for an amending declaration.
      obterPorExercicio: () => {
        visto.push('confere');
        return of(entrada(respostas.statusAtual, respostas.statusAtual === RETIFICADORA ? 'R' : 'O'));
      },
    };
    const notificacao = {
      exibirAlertaRapido: (texto: string) => visto.push(texto),
      exibirMensagem: (texto: string) => {
        visto.push(texto);
        // Already resolved, as if the message were closed at once.
        return { onDescartado: Promise.resolve() };
      },
      perguntar: NotificacaoService.prototype.perguntar,
      // The first button is the yes: its handler runs only if `sim` is set, and the box closes
      // either way. `perguntar` above is the service's own method, working on this stub.
      exibirCaixaMensagem: ({ buttons: [sim] }: OpcoesDialogo) => {
        visto.push('pergunta');
        if (respostas.sim) sim.handler?.();
        return { onDescartado: Promise.resolve() };
      },
    };
    const fluxo = {
      // `push` returns the new length, which is never 0 here, so this logs the step and answers
      // true.
      irParaDashboard: async () => !!visto.push('abre'),
      continuarDeclaracao: () => visto.push('continua'),
      visualizarInformacoes: async () => visto.push('mostra exercício'),
      avisarEntrega: async () => visto.push('foi entregue'),
      fecharPaginaAoFecharAlerta: async () => undefined,
    };
    // The table of actions is the one that the program uses, so the loading of each action's code
    // is exercised too.
    TestBed.configureTestingModule({
      providers: [
        { provide: TABELA_ACOES, useValue: ACOES },
        { provide: AutenticacaoService, useValue: autenticacao },
        { provide: CriacaoDeclaracaoService, useValue: criacao },
        { provide: DeclaracaoRestService, useValue: rest },
        { provide: ExtratoDeclaracoesService, useValue: extrato },
        { provide: NotificacaoService, useValue: notificacao },
        { provide: AppWorkflowService, useValue: fluxo },
        { provide: ProcessamentoSemExercicioRestService, useValue: { texto: (_: string, secao: string) => secao } },
        { provide: ProcessamentoComExercicioRestService, useValue: { obter: () => of(DATAS) } },
        { provide: AnalyticsService, useValue: { logEvent: async (evento: string) => visto.push(evento) } },
        { provide: LoadingIndicator, useValue: { showLoadingIndicator: () => () => undefined } },
        {
          provide: Navegador,
          useValue: { raiz: { push: async (nome: string) => visto.push(nome), ativa: async () => undefined } },
        },
        { provide: Plataforma, useValue: { is: (nome: string) => nome === 'core' } },
      ],
    });
  });

  // Returns the log itself, not a copy. Two runs in one test add to the same list unless the test
  // empties `visto` in between.
  async function executar(codigo: TipoAcao, declaracao: DeclaracaoExtrato, nivelAcesso: NivelAcesso = 'certificado') {
    const acao = await TestBed.inject(AcaoFactory).get(codigo);
    await acao!.validarPermissoes({ sub: '1', nivelAcesso } as TokenSessao, declaracao);
    // Actions may go on after their promise has settled; a turn of the event loop lets those steps
    // reach the log.
    await new Promise((resolver) => setTimeout(resolver));
    return visto;
  }

  const { INICIAR_ZERADA, CONTINUAR_PREENCHIMENTO_ATUAL, RETIFICAR, LIMPAR, REINICIAR } = TipoAcao;
  const { INICIAR_CONTINUAR_PRE_PREENCHIDA, INICIAR_CONTINUAR_DECLARACAO_ANO_ANTERIOR } = TipoAcao;

  it('delete and open nothing with an authorisation for another exercise', async () => {
    // Both permissions are granted, so only the exercise, 2022 against 2023, can be the cause of
    // the refusals.
    Object.assign(respostas, { exercicio: 2022, permissions: ['excluir-declaracao', 'acessar-declaracao'] });
    respostas.statusAtual = EM_PREENCHIMENTO;
    await executar(LIMPAR, entrada(EM_PREENCHIMENTO));
    await executar(CONTINUAR_PREENCHIMENTO_ATUAL, entrada(EM_PREENCHIMENTO));
    expect(visto).toEqual([
      ...['confere', 'autoriza 8', 'confere', 'Contribuinte não possui permissão para limpar a declaração 2023.'],
      ...['autoriza 4', 'confere', 'Contribuinte não possui permissão para continuar o preenchimento da declaração 2023.'],
    ]);
  });

  it.each([
    [INICIAR_ZERADA, NAO_INICIADA],
    [INICIAR_CONTINUAR_PRE_PREENCHIDA, NAO_INICIADA],
    [CONTINUAR_PREENCHIMENTO_ATUAL, EM_PREENCHIMENTO],
  ])('say that another device has delivered what they were to fill in: %i', async (codigo, status) => {
    // Without a permission the action looks at the statement before it refuses, and a delivery
    // found there replaces the refusal.
    Object.assign(respostas, { permissions: [], statusAtual: TRANSMITIDA });
    expect(await executar(codigo, entrada(status))).toEqual([`autoriza ${codigo}`, 'confere', 'foi entregue']);
  });

  // The last column is what follows "cria 1". A plain Error means that no answer came: like 403
  // and 502 it leaves open whether a declaration exists, so the action looks and continues with
  // one that is there. After 500 and 503 it reports the failure without looking.
  it.each([
    ['was created', of({}), NAO_INICIADA, ['abre', 'Declaração Iniciada']],
    [
      'somebody has begun meanwhile',
      throwError(() => falha(403)),
      EM_PREENCHIMENTO,
      ['confere', 'Esta declaração já tinha sido iniciada e foi aberta como estava.', 'continua'],
    ],
    ['was created without an answer', throwError(() => new Error()), EM_PREENCHIMENTO, ['confere', 'continua']],
    ['was created while a gateway gave up', throwError(() => falha(502)), EM_PREENCHIMENTO, ['confere', 'continua']],
    ['was not created, and nobody said so', throwError(() => new Error()), NAO_INICIADA, ['confere', NAO_CONCLUIDA]],
    ['was refused without a word', throwError(() => falha(500)), NAO_INICIADA, [NAO_CONCLUIDA]],
    ['found no service, from an empty window', throwError(() => falha(503)), NAO_INICIADA, [NAO_CONCLUIDA]],
  ])('start a declaration that %s', async (_caso, criacao, statusAtual, esperado) => {
    Object.assign(respostas, { criacao, statusAtual });
    expect(await executar(INICIAR_ZERADA, entrada(NAO_INICIADA))).toEqual(['autoriza 1', 'cria 1', ...esperado]);
  });

  it('restart without deleting first: what was there goes with the new content stored', async () => {
    Object.assign(respostas, { permissions: ['excluir-declaracao', 'criar-palavra-chave', 'retificar'], tokens: { 2023: 'x' } });
    for (const [codigo, status, tipo, criada] of [
      [REINICIAR, EM_PREENCHIMENTO, 'O', 'recria 1'],
      [RETIFICAR, RETIFICADORA, 'R', 'recria retificadora'],
    ] as const) {
      respostas.statusAtual = status;
      visto = [];
      // The start is authorised under its own code, 7 for amending and 1 for an empty one, then
      // the replacement under 8. After the yes, authorisation and look come once more, right
      // before the write.
      const acao = codigo === RETIFICAR ? 7 : 1;
      // `splice` takes the event off the shared log, so `visto` below holds the steps without it.
      const [evento] = (await executar(codigo, entrada(status, tipo), 'palavra-chave')).splice(-1);
      expect(visto).toEqual([
        ...[`autoriza ${acao}`, 'confere', 'autoriza 8', 'pergunta', `autoriza ${acao}`, 'confere', criada, 'abre'],
      ]);
      expect(evento).toMatch(/Iniciada|Retificação/);
    }
  });

  // After 412 the action looks again and repeats the request. Without an answer it must not look
  // for a declaration as a sign of success: the one found could still be the old one.
  it.each([
    ['looks again when something was saved meanwhile', falha(412), ['confere', 'recria 1', 'abre', 'Declaração Iniciada']],
    ['takes the old content for nothing new', new Error(), [NAO_CONCLUIDA]],
  ])('restart what is there now: one that %s', async (_caso, recusa, esperado) => {
    let pedidos = 0;
    // `defer` runs its function at each subscription, so the counter tells the first request,
    // which fails, from the second, which succeeds.
    const criacao = defer(() => (++pedidos > 1 ? of({}) : throwError(() => recusa)));
    const permissions = ['excluir-declaracao', 'criar-palavra-chave'];
    Object.assign(respostas, { criacao, permissions, statusAtual: EM_PREENCHIMENTO });
    await executar(REINICIAR, entrada(EM_PREENCHIMENTO), 'palavra-chave');
    // Only the steps after the first "recria 1" are compared; a second one stays in the list.
    expect(visto.slice(visto.indexOf('recria 1') + 1)).toEqual(esperado);
  });

  it('ask about records that cannot be amended before the work is given up, and not again', async () => {
    Object.assign(respostas, {
      ...{ permissions: ['excluir-declaracao', 'criar-palavra-chave'], tokens: { 2023: 'x' } },
      ...{ naoPermitidos: true, statusAtual: RETIFICADORA, sim: false },
    });
    await executar(RETIFICAR, entrada(RETIFICADORA, 'R'), 'palavra-chave');
    // A no to the question about the records ends it before any look, deletion permission or
    // write.
    expect(visto).toEqual(['autoriza 7', 'pergunta']);
    respostas.sim = true;
    visto = [];
    await executar(RETIFICAR, entrada(RETIFICADORA, 'R'), 'palavra-chave');
    // The two questions differ: the first is about the records, the second about replacing the
    // work. After the second "autoriza 7" the records are not asked about again. The event at the
    // end is cut off.
    expect(visto.slice(0, -1)).toEqual([
      ...['autoriza 7', 'pergunta', 'confere', 'autoriza 8', 'pergunta', 'autoriza 7', 'confere', 'recria retificadora', 'abre'],
    ]);
  });

  it('replace nothing without a yes', async () => {
    Object.assign(respostas, { permissions: ['excluir-declaracao', 'criar-palavra-chave'], statusAtual: EM_PREENCHIMENTO });
    respostas.sim = false;
    await executar(INICIAR_ZERADA, entrada(EM_PREENCHIMENTO));
    await executar(INICIAR_CONTINUAR_PRE_PREENCHIDA, entrada(EM_PREENCHIMENTO));
    // One log for both runs. The empty start gets authorisation 8 before it asks, while the
    // pre-filled one asks right after its look. Neither reaches a write.
    expect(visto).toEqual(['autoriza 1', 'confere', 'autoriza 8', 'pergunta', 'autoriza 3', 'confere', 'pergunta']);
  });

  it('begin where another device has deleted the old content', async () => {
    // The page still shows a declaration being filled in, but the statement has none. So it is a
    // plain "cria 3", with no question and nothing to replace.
    await executar(INICIAR_CONTINUAR_PRE_PREENCHIDA, entrada(EM_PREENCHIMENTO));
    expect(visto).toEqual(['autoriza 3', 'confere', 'cria 3', 'abre', 'Declaração Iniciada Pré Preenchida']);
  });

  it('never clear an amending declaration for a start', async () => {
    // The refusal is the only entry: it comes before any authorisation is asked for.
    expect(await executar(INICIAR_ZERADA, entrada(RETIFICADORA, 'R'))).toEqual([
      'Contribuinte não possui permissão para iniciar a declaração 2023.',
    ]);
  });

  // The same status can mean two things. TRANSMITIDA after deleting an original means that it was
  // delivered elsewhere; after deleting an amending one it means success, as the delivered
  // declaration remains.
  it.each([
    ['gone', EM_PREENCHIMENTO, 'O', NAO_INICIADA, ['Declaração excluída com sucesso!']],
    ['still there', EM_PREENCHIMENTO, 'O', EM_PREENCHIMENTO, [NAO_CONCLUIDA]],
    ['delivered by another device', EM_PREENCHIMENTO, 'O', TRANSMITIDA, ['foi entregue']],
    ['gone, the one that it amends stays', RETIFICADORA, 'R', TRANSMITIDA, [expect.stringContaining('já entregou continua')]],
  ])('call a declaration deleted only when it is: %s', async (_caso, status, tipo, statusAtual, esperado) => {
    // The status changes when the deletion is requested, yet the answer is an error, so only the
    // second look can tell what became of it.
    const exclusao = defer(() => {
      respostas.statusAtual = statusAtual;
      return throwError(() => new Error());
    });
    Object.assign(respostas, { permissions: ['excluir-declaracao'], exclusao, statusAtual: status });
    expect(await executar(LIMPAR, entrada(status, tipo))).toEqual([
      ...['confere', 'autoriza 8', 'pergunta', 'exclui', 'confere'],
      ...esperado,
    ]);
  });

  it('delete no amending declaration from a page that is older than the delivery', async () => {
    Object.assign(respostas, { permissions: ['excluir-declaracao'], statusAtual: RETIFICADORA });
    // The page knows an original in progress, the statement an amending one, so the original was
    // delivered in between. The action stops before authorisation 8.
    expect(await executar(LIMPAR, entrada(EM_PREENCHIMENTO))).toEqual(['confere', 'foi entregue']);
  });

  // One second past the last day; the default delivery below is at the last second within it.
  const ATRASADA = { dataHoraTransmissao: '01/06/2023 às 00:00:01' };
  // A row gives what differs in the delivery, today's month and day, the text about what is left,
  // and the processing code, 10 unless stated. No text means that all is well; an empty one means
  // only that this must not be said.
  it.each<[string, object, [number, number], (string | RegExp)?, number?]>([
    ['nothing', {}, [6, 1]],
    ['what the agency asks for', {}, [6, 1], '', 17],
    ['a fine', ATRASADA, [9, 1], /A declaração original foi entregue com atraso\. Se ainda não pagou a multa/],
    ['a fine from before an amendment', { tipo: 'R', ...ATRASADA }, [9, 1], /Se a declaração original foi entregue com atraso/],
    ['nothing after an amendment in time', { tipo: 'R' }, [9, 1]],
    ['donations', { opcaoTributacao: 'C' }, [5, 31], /Se fez doações .* até 31\/05\/2023\.$/],
    ['no donation after its last day', { opcaoTributacao: 'C' }, [6, 1]],
    ['tax', { resultadoImposto: { sigla: 'IAP' } }, [5, 31], /a 1ª quota, .* até 31\/05\/2023\.$/],
    ['the quotas of later months', { resultadoImposto: { sigla: 'IAP' } }, [12, 31], /uma vence a cada mês/],
    ['overdue tax', { resultadoImposto: { sigla: 'IAP' } }, [13, 1], /Se uma quota já venceu/],
    [
      'no tax of a cancelled one',
      { resultadoImposto: { sigla: 'IAP' } },
      [5, 31],
      /^Sua declaração foi cancelada, .* ouro\.$/s,
      7,
    ],
  ])('say that all is well only where nothing may be left: %s', async (_caso, entrega, [mes, dia], falta, codigo = 10) => {
    // Months count from 0 in `Date`, hence the minus one. Month 13 becomes `new Date(2023, 12,
    // 1)`, which rolls over to 1 January 2024.
    TestBed.inject(Relogio).hoje = () => new Date(2023, mes - 1, dia);
    const declaracaoTransmitida = {
      ...{ tipo: 'O', opcaoTributacao: 'S', dataHoraTransmissao: '31/05/2023 às 23:59:59', resultadoImposto: { sigla: 'SSI' } },
      ...entrega,
    };
    const declaracao = { ...entrada(TRANSMITIDA), situacaoProcessamento: { codigo, descricao: '' }, declaracaoTransmitida };
    for (const acao of [TipoAcao.IMPRIMIR_RECIBO, TipoAcao.COMPARTILHAR_ARQUIVOS]) {
      // Both runs write to one log, so the last entry is the message of the current one.
      const dito = (await executar(acao, declaracao as DeclaracaoExtrato, 'codigo-acesso')).at(-1);
      expect(dito).toMatch(falta === undefined ? /^Está tudo certo/ : /^Sua declaração/);
      // Only the receipt's message is held to the text of the row; for the shared files the empty
      // pattern matches anything.
      expect(dito).toMatch(acao === TipoAcao.IMPRIMIR_RECIBO ? (falta ?? '') : '');
    }
  });

  it('begin an empty declaration when nothing is pre-filled', async () => {
    respostas.criacao = throwError(() => falha(404));
    // The 404 holds for the empty start as well, so nothing after its "autoriza 1" is compared.
    const [, , aviso, seguinte] = await executar(INICIAR_CONTINUAR_PRE_PREENCHIDA, entrada(NAO_INICIADA));
    expect([aviso, seguinte]).toEqual([
      'Não foi encontrada uma declaração pré-preenchida. Será iniciada uma zerada!',
      'autoriza 1',
    ]);
  });

  // Tokens count by exercise: amending needs that of the declaration itself, 2023, and importing
  // needs that of the year before, 2022. With an access code, amending leads to the file page even
  // if the token is there. The last column is just the first entry of the log.
  it.each<[string, TipoAcao, NivelAcesso, DeclaracaoExtrato, Record<number, string>, string]>([
    ['amend', RETIFICAR, 'palavra-chave', entrada(TRANSMITIDA), { 2022: 'x' }, 'texto-autorizacao'],
    ['amend', RETIFICAR, 'palavra-chave', entrada(TRANSMITIDA), { 2023: 'x' }, 'autoriza 7'],
    ['amend', RETIFICAR, 'codigo-acesso', entrada(TRANSMITIDA), { 2023: 'x' }, 'EnviarArquivoPage'],
    ['last year', INICIAR_CONTINUAR_DECLARACAO_ANO_ANTERIOR, 'palavra-chave', entrada(1), { 2022: 'x' }, 'autoriza 2 com x'],
    ['last year', INICIAR_CONTINUAR_DECLARACAO_ANO_ANTERIOR, 'palavra-chave', entrada(1), { 2023: 'x' }, 'EnviarArquivoPage'],
    [
      'last year',
      INICIAR_CONTINUAR_DECLARACAO_ANO_ANTERIOR,
      'certificado',
      entrada(RETIFICADORA, 'R'),
      {},
      'Só é possível iniciar declaração a partir da importação do ano anterior, se ela for original.',
    ],
    [
      'pre-filled',
      INICIAR_CONTINUAR_PRE_PREENCHIDA,
      'palavra-chave',
      entrada(NAO_INICIADA),
      {},
      'texto-informativo-pre-preenchida',
    ],
  ])('ask each level for its proof: %s, %i, %s', async (_caso, codigo, nivel, declaracao, tokens, esperado) => {
    respostas.tokens = tokens;
    expect((await executar(codigo, declaracao, nivel))[0]).toBe(esperado);
  });

  it('take no second press while their code is still on its way', async () => {
    const cobrir = vi.spyOn(TestBed.inject(LoadingIndicator), 'showLoadingIndicator');
    // Not awaited yet: the indicator has to be up in the same turn, before the action's code can
    // have arrived. The `await` further down lets the run end within this test.
    const inicio = TestBed.inject(AcaoFactory).executar(RETIFICAR, {} as TokenSessao, entrada(TRANSMITIDA));
    expect(cobrir).toHaveBeenCalledOnce();
    expect(await inicio).toBe(true);
  });

  it('open the amending declaration that the back end keeps', async () => {
    // Access alone, without the permission to amend, is enough to open what exists: nothing is
    // asked, and nothing is created.
    respostas.permissions = ['acessar-declaracao'];
    expect(await executar(RETIFICAR, entrada(RETIFICADORA, 'R'))).toEqual(['autoriza 7', 'abre']);
  });
});
