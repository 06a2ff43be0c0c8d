/*
 * Drives LoginHelper from both ends. One set-up hands it an exchange that has already been
 * answered and looks at where the taxpayer lands: back on his declaration, on the statement, or
 * before a question. The other feeds callback links through a subject and looks at which of them
 * start an exchange, a notice or a logout. Both set-ups configure the TestBed, so a case that uses
 * one again resets the module first. The session storage service stays real in both.
 */
import { TestBed } from '@angular/core/testing';
import { EMPTY, NEVER, Observable, of, Subject, throwError } from 'rxjs';

import { BrowserTabPlugin } from '@nativo/browser-tab-plugin';
import { DeepLinksPlugin } from '@nativo/deep-links-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoCorrenteService } from '@services/declaracao/declaracao-corrente.service';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { Navegador } from '@services/navegacao/navegador';
import { OpcoesDialogo } from '@services/notificacao/dialogo';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoSelonService } from '@services/sessao/autenticacao-selon.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { RascunhoStorage } from '@services/sessao/rascunho-storage.service';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { LoginHelper } from './login-helper';

/**
 * A reply that arrives but lacks acessar-declaracao. The helper treats that differently from a
 * failed request, which has no permissions to look at.
 */
const SEM_PERMISSAO = of({ permissions: ['listar-declaracoes'] });

/** Logs in above a declaration of 12345678909 with something typed in it; `continuar` answers the question, if there is one. */
async function entrar(
  sub: string,
  {
    permissao = of({ permissions: ['acessar-declaracao'] }) as Observable<unknown>,
    nivelAcesso = 'certificado',
    indicadorMalha = false,
    continuar = false,
    digitado = true,
    naTela = 'LoginPage',
    cpfAutorizador = '',
    /** 3 is delivered. */
    codigo = 3,
    perfil = of(undefined) as Observable<void>,
    conferirEntrega = undefined as (() => void) | undefined,
    troca = of(undefined) as Observable<unknown>,
    /** The client has started anew since. */
    rascunho = undefined as { cpf: string; nome: string } | undefined,
  } = {},
) {
  // The helper asks for the active page at the start, to stop at AtualizarAppPage, and again
  // before it pops, which it does only from LoginPage. One fixed name answers both.
  const raiz = {
    possuiDigitado: async () => digitado,
    ativa: async () => ({ nome: naTela }),
    setRoot: vi.fn(async () => true),
    pop: vi.fn(async () => true),
  };
  const validarAutorizacao = vi.fn((..._: unknown[]) => permissao);
  const interromperSessao = vi.fn();
  const corrente = { declaracao: { cpf: '123.456.789-09', exercicio: '2021', tipo: 'O', indicadorMalha } };
  const perguntas: string[] = [];
  // No dialog opens: the box is built with idle callbacks just to record its text, and the answer
  // comes straight from `continuar`.
  const perguntar = vi.fn(async (caixa: (sim: () => void, nao: () => void) => OpcoesDialogo) => {
    perguntas.push(String(caixa(vi.fn(), vi.fn()).message));
    return continuar;
  });
  // With `conferirEntrega` undefined the helper skips the lookup of a delivery and may say instead
  // that the declaration has changed in another screen.
  const notificacao = { exibirMensagem: vi.fn(() => ({ onDescartado: undefined })), perguntar, conferirEntrega };
  const tokenAutorizacao = vi.fn((..._: unknown[]) => perfil);
  // Consulted only when the permission reply lacks access: the code decides whether the notice
  // speaks of a declaration still being filled in or of one that is gone.
  const obterPorExercicio = () => of({ statusPreenchimento: { codigo } });
  TestBed.configureTestingModule({
    providers: [
      { provide: Navegador, useValue: { raiz } },
      { provide: NotificacaoService, useValue: notificacao },
      {
        provide: AutenticacaoService,
        useValue: {
          validarAutorizacao,
          interromperSessao,
          tokenSessao: rascunho ? null : { sub: '12345678909', nome: 'ANA', nivelAcesso: 'certificado', cpfAutorizador },
        },
      },
      { provide: RascunhoStorage, useValue: { representado: async () => rascunho } },
      {
        provide: AutenticacaoSelonService,
        useValue: { tokenSessao: { sub, nivelAcesso, permissions: ['listar-declaracoes'] }, tokenAutorizacao },
      },
      { provide: DeclaracaoCorrenteService, useValue: corrente },
      { provide: ExtratoDeclaracoesService, useValue: { obterTodas: () => EMPTY, obterPorExercicio } },
    ],
  });
  // This waits for the login itself, but not for the request for another account, which the helper
  // starts without awaiting. Cases that end there have to poll for the end of the session.
  await TestBed.inject(LoginHelper).efetivarLoginEIrParaExtrato(troca);
  return { raiz, validarAutorizacao, corrente, notificacao, interromperSessao, tokenAutorizacao, perguntas };
}

it('leads the taxpayer who is back to what he typed, also when he may no longer save it', async () => {
  const { raiz, validarAutorizacao, notificacao } = await entrar('12345678909');
  // The declaration holds 123.456.789-09 and '2021'; the request must carry bare digits and a
  // number.
  const pedido = { cpf: '12345678909', declaracaoExtrato: { exercicio: 2021, tipo: 'O' } };
  expect(validarAutorizacao).toHaveBeenCalledExactlyOnceWith(pedido, TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL);
  expect(raiz.pop).toHaveBeenCalledOnce();
  expect(raiz.setRoot).not.toHaveBeenCalled();
  expect(notificacao.perguntar).not.toHaveBeenCalled();
  // A TestBed that has already created a service can't be configured again, so each further login
  // needs a reset.
  TestBed.resetTestingModule();
  // A plain error carries no HTTP status, so it counts as a refusal: the reason is shown, and the
  // taxpayer still gets back to read what he typed.
  const recusada = await entrar('12345678909', { permissao: throwError(() => new Error('Já foi entregue')) });
  expect(recusada.notificacao.exibirMensagem).toHaveBeenCalledWith('Já foi entregue', 'Atenção!');
  expect(recusada.raiz.pop).toHaveBeenCalledOnce();
  TestBed.resetTestingModule();
  for (const [codigo, dito] of [
    [3, 'não pode mais ser salvo'],
    // An access code has to show the file again.
    [4, 'continua em preenchimento'],
  ] as const) {
    const semPermissao = await entrar('12345678909', { permissao: SEM_PERMISSAO, codigo });
    expect(semPermissao.notificacao.exibirMensagem).toHaveBeenCalledWith(expect.stringContaining(dito), 'Atenção!');
    expect(semPermissao.raiz.pop).toHaveBeenCalledOnce();
    TestBed.resetTestingModule();
  }
});

it('offers another login where nobody knows whether what was typed may be saved', async () => {
  // A 503 leaves the permission undecided. The helper returns a reason in place of an empty text,
  // so it asks about the loss, and the default answer of no keeps the login page in front.
  const { raiz, notificacao } = await entrar('12345678909', {
    permissao: throwError(() => Object.assign(new Error(), { status: 503 })),
  });
  expect(notificacao.perguntar).toHaveBeenCalledOnce();
  expect(raiz.pop).not.toHaveBeenCalled();
});

it('lets nobody in where the app has to be renewed', async () => {
  // With nothing typed this login would otherwise go straight to the statement, so the missing
  // setRoot shows that the early return was taken.
  const { raiz } = await entrar('12345678909', { digitado: false, naTela: 'AtualizarAppPage' });
  expect(raiz.setRoot).not.toHaveBeenCalled();
});

it('has a delivery without an answer looked up, in place of a word about other screens', async () => {
  const conferirEntrega = vi.fn();
  // The same reply without permission produced a notice above. Here the pending check replaces it,
  // and it runs after the pop, once the declaration is in front again.
  const { raiz, notificacao } = await entrar('12345678909', { permissao: SEM_PERMISSAO, conferirEntrega });
  expect(notificacao.exibirMensagem).not.toHaveBeenCalled();
  expect(conferirEntrega).toHaveBeenCalledAfter(raiz.pop);
});

it.each([
  ['palavra-chave', { permissao: SEM_PERMISSAO }],
  ['codigo-acesso', { permissao: throwError(() => new Error('fora')) }],
  ['codigo-acesso', { indicadorMalha: true }],
])(
  'shows nobody with a weaker login (%s) what a strong one had opened, unless it may see that, too',
  async (nivelAcesso, caso) => {
    // The session before was certificado, so both levels count as weaker. The three rows block it
    // by a reply without access, by a failed request, and by a review even though access was
    // granted.
    const { raiz, perguntas, interromperSessao } = await entrar('12345678909', { nivelAcesso, ...caso });
    // Exactly one question, and the failure in the second row is not explained separately, since
    // the advice to use a stronger account covers it.
    expect(perguntas).toEqual([expect.stringContaining('entre com uma conta Selon de nível prata ou ouro')]);
    expect([raiz.pop.mock.calls, raiz.setRoot.mock.calls]).toEqual([[], []]);
    await vi.waitFor(() => expect(interromperSessao).toHaveBeenCalledOnce());
    TestBed.resetTestingModule();
    // The counterpart: a weaker login with access and no review goes back to the declaration like
    // a strong one.
    expect((await entrar('12345678909', { nivelAcesso })).raiz.pop).toHaveBeenCalledOnce();
  },
);

it('tells anybody else that it will go, and keeps it where he does not want to enter then', async () => {
  // 98765432100 neither owns the declaration nor acted for its owner, so the helper stops at the
  // profile check with DE_OUTRO. Refusing the loss leaves the declaration in place.
  const recuou = await entrar('98765432100');
  expect(recuou.notificacao.perguntar).toHaveBeenCalledOnce();
  expect(recuou.raiz.setRoot).not.toHaveBeenCalled();
  expect(recuou.corrente.declaracao).not.toBeNull();
  await vi.waitFor(() => expect(recuou.interromperSessao).toHaveBeenCalledOnce());
  // Two ways to the statement: he accepts the loss, or nothing was typed and there is no question
  // to answer.
  for (const opcoes of [{ continuar: true }, { digitado: false }]) {
    TestBed.resetTestingModule();
    const { raiz, validarAutorizacao, corrente } = await entrar('98765432100', opcoes);
    // In the first case the profile check has already given a reason, in the second nothing is
    // typed; neither gets as far as asking for permission on the declaration.
    expect(validarAutorizacao).not.toHaveBeenCalled();
    // `semPerguntar` matters because the page being replaced could otherwise ask about unsaved
    // changes that have been settled by now.
    expect(raiz.setRoot).toHaveBeenCalledWith('ExtratoPage', expect.anything(), { semPerguntar: true });
    expect(corrente.declaracao).toBeNull();
  }
});

it('takes the profile of somebody else up again, or says why not', async () => {
  // The earlier session belonged to 12345678909 with '2' as the one acting for him. The new login
  // is '2' himself, so his own CPF doesn't match the declaration until the profile is taken up
  // again.
  const { raiz, tokenAutorizacao, validarAutorizacao } = await entrar('2', { cpfAutorizador: '2' });
  expect(tokenAutorizacao).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ sub: '2' }), '12345678909', false, true);
  // Permission is asked for the owner of the declaration, not for '2'.
  expect(validarAutorizacao.mock.lastCall?.[0]).toMatchObject({ cpf: '12345678909' });
  expect(raiz.pop).toHaveBeenCalledOnce();
  TestBed.resetTestingModule();
  // Without typed data the profile is restored on the way to the statement. The first case knows
  // it from the open session; the second has no session left and takes it from the stored draft,
  // whose CPF becomes the represented one and the login's `sub` the one acting.
  for (const opcoes of [{ cpfAutorizador: '2' }, { rascunho: { cpf: '12345678909', nome: 'ANA' } }]) {
    const semDigitar = await entrar('2', { ...opcoes, digitado: false });
    // The order counts: the statement is opened with the session as it stands after the profile
    // exchange.
    expect(semDigitar.tokenAutorizacao).toHaveBeenCalledBefore(semDigitar.raiz.setRoot);
    TestBed.resetTestingModule();
  }
  // This message is the one the helper translates into 'A autorização terminou.'; other messages
  // would be shown as they are.
  const perfil = throwError(() => new Error('troca-perfil-nao-autorizada'));
  const recusado = await entrar('2', { cpfAutorizador: '2', perfil });
  expect(recusado.perguntas).toEqual([expect.stringContaining('voltar ao perfil de ANA. A autorização terminou.')]);
  expect([recusado.raiz.pop, recusado.raiz.setRoot].map(({ mock }) => mock.calls)).toEqual([[], []]);
  TestBed.resetTestingModule();
  // A level below certificado is turned away before the exchange is tried, hence no call to
  // tokenAutorizacao.
  const bronze = await entrar('2', { cpfAutorizador: '2', nivelAcesso: 'palavra-chave' });
  expect(bronze.perguntas).toEqual([expect.stringContaining('perfil de ANA, entre com uma conta')]);
  expect(bronze.tokenAutorizacao).not.toHaveBeenCalled();
});

it('remembers no profile of a session that has gone on after a login failed', async () => {
  // Patched on the prototype because the instance is created only inside `entrar`. A token still
  // present tells the helper that the old session survived the failed exchange, so it forgets what
  // it had remembered.
  const temToken = vi.spyOn(AutenticacaoStorage.prototype, 'temToken').mockReturnValue(true);
  const troca = throwError(() => new Error());
  // The failing exchange comes after the helper has noted the earlier session, with '2' acting for
  // 12345678909.
  const { raiz, tokenAutorizacao } = await entrar('2', { cpfAutorizador: '2', digitado: false, troca });
  temToken.mockRestore();
  // She has returned to her own since.
  Object.assign(TestBed.inject(AutenticacaoService), { tokenSessao: { sub: '2' } });
  // The same helper instance logs in again, with no reset between, so a remembered profile would
  // still be there: `??=` would keep it over the new session, and '2' would be sent back to the
  // other's profile.
  await TestBed.inject(LoginHelper).efetivarLoginEIrParaExtrato(of(undefined));
  expect(raiz.setRoot).toHaveBeenCalledOnce();
  expect(tokenAutorizacao).not.toHaveBeenCalled();
});

/** The app, before anybody has logged in to it unless `sessao` says so, with the links that reach it. */
function ligar(sessao?: object) {
  // A subject replays nothing, so a link sent while the helper isn't subscribed is lost. That is
  // how the cases below tell whether it is listening. The stub ignores the route it is asked to
  // match.
  const links = new Subject<string>();
  const avisos = vi.fn((..._: unknown[]) => ({ onDescartado: Promise.resolve() }));
  const deslogar = vi.fn(() => of({ url: '' }));
  const finalizarSessao = vi.fn(async () => undefined);
  const trocas: string[] = [];
  // The addresses are answered synchronously and the platform is not ios, so the helper already
  // listens for links when `logarComSelon` returns.
  const selon = {
    recuperarUrlAuthorizeSelon: () => of({ url: '' }),
    recuperarUrlLogoutSelon: deslogar,
    // The code is recorded at once and the exchange never answers, so no login is completed and
    // the session stays as given.
    autenticarComSelon: (code: string) => {
      trocas.push(code);
      return NEVER;
    },
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Plataforma, useValue: { is: (nome: string) => nome !== 'ios' } },
      { provide: DeepLinksPlugin, useValue: { match: () => links } },
      { provide: BrowserTabPlugin, useValue: { openUrl: async () => undefined } },
      { provide: AutenticacaoSelonService, useValue: selon },
      { provide: ExtratoDeclaracoesService, useValue: {} },
      { provide: AutenticacaoService, useValue: { tokenSessao: sessao, finalizarSessao } },
      {
        provide: Navegador,
        useValue: { raiz: { ativa: async () => undefined, possuiDigitado: async () => false, setRoot: async () => true } },
      },
      { provide: NotificacaoService, useValue: { exibirMensagem: avisos } },
    ],
  });
  return {
    links,
    avisos,
    deslogar,
    finalizarSessao,
    trocas,
    login: TestBed.inject(LoginHelper),
    storage: TestBed.inject(AutenticacaoStorage),
  };
}

it('listens to links only while a login is under way, and lets none of them end a session', () => {
  const { links, avisos, deslogar, trocas, login, storage } = ligar({ sub: '1' });
  // Were anybody listening, this error would bring up a notice.
  links.next('zefo://sso-callback-login?error=x');
  expect(avisos).not.toHaveBeenCalled();
  storage.setState('novo');
  login.logarComSelon();
  // From a login page that was left open.
  links.next('zefo://sso-callback-login?code=a&state=velho');
  links.next('zefo://sso-callback-login?code=b&state=novo');
  // The link before carried the expected state and closed the subscription, so this repeat goes
  // nowhere: three links, two exchanges.
  links.next('zefo://sso-callback-login?code=b&state=novo');
  expect(trocas).toEqual(['a', 'b']);
  login.logarComSelon();
  // The refusal does match the login under way, yet a session is open, and that one stays.
  links.next('zefo://sso-callback-login?error=access_denied&state=novo');
  expect(deslogar).not.toHaveBeenCalled();
});

it('goes on waiting for its own login after the refusal of another', async () => {
  const { links, deslogar, finalizarSessao, trocas, login, storage } = ligar();
  storage.setState('novo');
  login.logarComSelon();
  // Without a state it can't be the answer to this login: it is passed over and the subscription
  // stays open, as the code that follows shows.
  links.next('zefo://sso-callback-login?error=access_denied');
  expect(deslogar).not.toHaveBeenCalled();
  links.next('zefo://sso-callback-login?code=a&state=novo');
  expect(trocas).toEqual(['a']);
  login.logarComSelon();
  // This time the state matches and no session is open, so the helper asks for another account.
  // That runs through several awaits before the provider's logout, hence the polling.
  links.next('zefo://sso-callback-login?error=access_denied&state=novo');
  await vi.waitFor(() => expect(deslogar).toHaveBeenCalledOnce());
  // The provider's page may never come back.
  expect(finalizarSessao).toHaveBeenCalledBefore(deslogar);
});

it('takes a login up that was open when the system ended the app, or has the taxpayer log in again', () => {
  // The login is noted by one app and sessionStorage is then emptied, as when the system ends the
  // app; the first round expects the note to have outlived that.
  ligar().storage.abrirLogin('novo');
  sessionStorage.clear();
  // Each pair holds the codes exchanged and the number of notices. The first round resumes the
  // login; the second finds the note used up and asks for a new login.
  for (const esperado of [
    [['a'], 0],
    // Nothing is known of it any more.
    [[], 1],
  ]) {
    TestBed.resetTestingModule();
    const { links, avisos, trocas, login } = ligar();
    login.retomarLogin();
    links.next('zefo://sso-callback-login?code=a&state=novo');
    // When resuming, whichever link comes first ends the waiting, so this repeat adds neither a
    // second exchange nor a second notice.
    links.next('zefo://sso-callback-login?code=a&state=novo');
    expect([trocas, avisos.mock.calls.length]).toEqual(esperado);
    // Drops what the first round put into sessionStorage, or the second would still recognise the
    // state 'novo'.
    sessionStorage.clear();
  }
});
