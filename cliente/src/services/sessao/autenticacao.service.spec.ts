/*
 * Checks how AutenticacaoService gathers the credentials for an action, reports refusals and ends
 * sessions, and how AutenticacaoStorage treats renewed tokens. HttpTestingController catches what
 * goes through HttpClient, while the logout is watched by a spy on fetch. A test first logs in
 * with entrar, as the service reads the claims of the session, and then awaits the outgoing
 * request with pedidoDe. Browser storage outlives a test, so beforeEach empties it before the
 * service is injected.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { chaveTokenTransmissao } from '@services/dispositivo/token-transmissao.service';
import { AppError } from '@services/rest/app-error';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { AutenticacaoStorage } from './autenticacao-storage';
import { AutenticacaoService } from './autenticacao.service';
import { TipoAcao } from './tipo-acao';

const CPF = '12345678909';

describe('AutenticacaoService', () => {
  let servico: AutenticacaoService;
  let rede: HttpTestingController;

  // The claims are the middle one of three parts, as base64 of JSON. Those that a test gives come
  // last in the spread and replace the defaults.
  const entrar = (claims: object) =>
    TestBed.inject(AutenticacaoStorage).setToken(`x.${btoa(JSON.stringify({ sub: CPF, exercicio: 2023, ...claims }))}.y`);
  // The year differs from the session's 2023, so a look-up by the wrong year would show in the
  // request.
  const solicitacao = { cpf: CPF, declaracaoExtrato: { exercicio: 2022, tipo: 'O' as const } };

  /** The request that the look-ups of the credentials end in. */
  const pedidoDe = async (caminho: string) => {
    // The request leaves only after the promises of the look-ups resolve, hence the polling. match
    // also takes what it finds off the open requests, so the same path can be awaited twice in one
    // test.
    await vi.waitFor(() =>
      expect(rede.match(({ url }) => url.includes(caminho)).map((pedido) => (achado = pedido))).toHaveLength(1),
    );
    return achado;
  };
  let achado: ReturnType<HttpTestingController['expectOne']>;

  beforeEach(() => {
    sessionStorage.clear();
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: TradutorMensagensService, useValue: { obterTexto: (chave: string) => `texto de ${chave}` } },
      ],
    });
    servico = TestBed.inject(AutenticacaoService);
    rede = TestBed.inject(HttpTestingController);
  });

  it('adds the credentials that the level of the session needs, and replaces nothing by an empty one', async () => {
    entrar({ nivelAcesso: 'codigo-acesso', modoAcesso: 'web' });
    // A token for 2023 must not serve a request for 2022: that look-up finds nothing, and the
    // caller's own token stays.
    localStorage.setItem(chaveTokenTransmissao(CPF, 2023), 'da sessão');
    const autorizar = () =>
      servico
        .validarAutorizacao({ ...solicitacao, tokenTransmissao: 'do ano anterior', conteudoArqDEC: 'data:x;base64,QUJD' }, 2)
        .subscribe();
    autorizar();
    const corpo = { cpf: CPF, exercicio: 2022, tipo: 'O', acao: 2, conteudoArquivoDec: 'QUJD' };
    expect((await pedidoDe('declaracao-acao/2022')).request.body).toEqual({ ...corpo, tokenTransmissao: 'do ano anterior' });
    // Now one is stored for 2022, and it wins over what the caller brought.
    localStorage.setItem(chaveTokenTransmissao(CPF, 2022), 'guardado');
    autorizar();
    expect((await pedidoDe('declaracao-acao/2022')).request.body).toEqual({ ...corpo, tokenTransmissao: 'guardado' });
  });

  it.each([
    ['certificado', 'web', TipoAcao.EXTRATO_ZEFO, {}],
    ['certificado', 'app', TipoAcao.RETIFICAR, {}],
    ['certificado', 'app', TipoAcao.EXTRATO_ZEFO, { tokenAtivacaoIVEX: 'ativação' }],
    ['certificado', 'app', TipoAcao.DEBITOS_ZEFO, { tokenAtivacaoIVEX: 'ativação' }],
    ['codigo-acesso', 'web', TipoAcao.RETIFICAR, { tokenTransmissao: 'entrega' }],
    ['palavra-chave', 'app', TipoAcao.RETIFICAR, { tokenTransmissao: 'entrega', uuid: 'aparelho' }],
  ])('a session by %s in %s proves for action %i what it may do with %o', async (nivelAcesso, modoAcesso, acao, provas) => {
    entrar({ nivelAcesso, modoAcesso });
    // Each look-up would yield a value, so a proof that is absent from the body wasn't asked for.
    // RETIFICAR in the app, for instance, brings no activation token: that takes EXTRATO_ZEFO or
    // DEBITOS_ZEFO.
    vi.spyOn(servico, 'getTokenTransmissao').mockResolvedValue('entrega');
    vi.spyOn(servico, 'getFirebaseInstanceID').mockResolvedValue('aparelho');
    vi.spyOn(servico, 'getTokenAtivacaoIVEX').mockResolvedValue('ativação');
    servico.validarAutorizacao(solicitacao, acao).subscribe();
    const { body } = (await pedidoDe('declaracao-acao/2022')).request;
    expect(body).toEqual({ cpf: CPF, exercicio: 2022, tipo: 'O', acao, ...provas });
  });

  it.each([
    [400, { errorKey: 'captcha.incorreto' }, 'texto de erros.autenticacao.captchaIncorreto', 'captcha'],
    [422, { mensagem: 'Motivo' }, 'Motivo', ''],
    [500, 'fora', 'texto de erros.autenticacao.naoIdentificadoTenteNovamente', ''],
  ])('tells why an action is refused: %i %o', async (status, corpo, mensagem, campo) => {
    entrar({ nivelAcesso: 'certificado' });
    // The catch turns the rejection into a value to examine, and is in place before the answer is
    // flushed.
    const fim = firstValueFrom(servico.validarAutorizacao(solicitacao, TipoAcao.RETIFICAR)).catch((falha) => falha);
    const tipo = typeof corpo === 'string' ? 'text/plain' : 'application/json';
    const texto = typeof corpo === 'string' ? corpo : JSON.stringify(corpo);
    (await pedidoDe('declaracao-acao')).flush(texto, { status, statusText: 'x', headers: { 'content-type': tipo } });
    const falha = await fim;
    expect(falha).toBeInstanceOf(AppError);
    expect([falha.message, falha.field]).toEqual([mensagem, campo]);
  });

  it('takes no late answer for a new one: the person represented before would be back', () => {
    const storage = TestBed.inject(AutenticacaoStorage);
    const token = (claims: object) => `x.${btoa(JSON.stringify({ exercicio: 2023, ...claims }))}.y`;
    entrar({});
    const antes = storage.sessao;
    const representado = token({ sub: '98765432100', cpfAutorizador: CPF });
    storage.renovarToken(representado, antes);
    // This answer belongs to the same earlier session, but the first one has already changed it:
    // antes no longer matches, and the token is dropped.
    storage.renovarToken(token({ sub: CPF }), antes);
    expect(storage.getToken()).toBe(representado);
  });

  it('leaves nothing of an ended session, here or at the back end', async () => {
    const enviar = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
    entrar({});
    // Read beforehand: the end of the session takes the token out of the storage.
    const Authorization = `Bearer ${TestBed.inject(AutenticacaoStorage).getToken()}`;
    await servico.finalizarSessao();
    const fim = { headers: { Authorization }, keepalive: true };
    expect(enviar).toHaveBeenCalledExactlyOnceWith('/zefoonline/autenticacao/logout', fim);
    enviar.mockRestore();
    expect([servico.tokenSessao, sessionStorage.length]).toEqual([null, 0]);
  });

  it.each([
    ['reloaded', 1],
    ['duplicated from one that is still open', 0],
  ])('ends the session that a tab brings along when it was %s', async (_caso, pedidos) => {
    entrar({});
    // The number of expected logouts also picks the case: a page that is reloaded fires pagehide,
    // one that stays open doesn't.
    if (pedidos) {
      dispatchEvent(new Event('pagehide'));
    }
    const enviar = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
    // A second storage over the same sessionStorage plays the page that starts with what the first
    // one left.
    const storage = TestBed.runInInjectionContext(() => new AutenticacaoStorage());
    TestBed.resetTestingModule().configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), { provide: AutenticacaoStorage, useValue: storage }],
    });
    await TestBed.inject(AutenticacaoService).finalizarSessao();
    // The duplicate clears its own copy but sends no logout, which would concern the tab that is
    // still open.
    expect([enviar.mock.calls.length, sessionStorage.length]).toEqual([pedidos, 0]);
    enviar.mockRestore();
  });
});
