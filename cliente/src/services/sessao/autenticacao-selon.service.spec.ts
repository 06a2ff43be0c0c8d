/*
 * Runs the Selon login client with its real storage and a simulated network. An old session,
 * credential and photo are stored before each test, so it shows what an exchange replaces and what
 * it leaves alone. A test starts a call with `executar`, answers it through `pedido`, and then
 * compares `resultado` with the storage.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';

import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { REQUEST_TIMEOUT } from '@services/rest/rest-base.service';
import { tempoLimiteInterceptor } from '@services/rest/tempo-limite.interceptor';

import { AutenticacaoSelonService } from './autenticacao-selon.service';
import { AutenticacaoStorage } from './autenticacao-storage';
import { CPFNaoEncontradoError, NAO_AUTORIZADO } from './erros-selon';
import { TokenSessao } from './token-sessao';

/**
 * Shaped like a JWT, of which only the middle part counts here: the claims in base64. The word
 * before the space is needed, because the service takes what follows it.
 */
const cabecalho = (claims: object) => ({ headers: { Authorization: `Bearer x.${btoa(JSON.stringify(claims))}.y` } });

describe('AutenticacaoSelonService', () => {
  let selon: AutenticacaoSelonService;
  let storage: AutenticacaoStorage;
  let rede: HttpTestingController;
  let resultado: unknown;

  beforeEach(() => {
    // Has to come before the injection: the storage reads `sessionStorage` while it is being
    // constructed.
    sessionStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([tempoLimiteInterceptor])),
        provideHttpClientTesting(),
        { provide: LoadingIndicator, useValue: { durante: () => (fonte: unknown) => fonte } },
      ],
    });
    selon = TestBed.inject(AutenticacaoSelonService);
    storage = TestBed.inject(AutenticacaoStorage);
    rede = TestBed.inject(HttpTestingController);
    storage.setToken('antigo');
    storage.setGACT('credencial antiga');
    storage.salvarFotoPerfil('foto antiga');
  });

  const executar = (operacao: Observable<unknown>) =>
    operacao.subscribe({ next: () => (resultado = 'ok'), error: (falha) => (resultado = falha) });
  // Fails unless exactly one matching request is open, so it also proves that the call was sent.
  const pedido = () => rede.expectOne(({ url }) => url.startsWith('/zefoonline/autenticacao/'));

  it('keeps the new session and nothing of the person before', () => {
    // The state must match twice: the callback's against the stored one before anything is sent,
    // then the token's claim when the answer is there.
    storage.setState('abc');
    executar(selon.autenticarComSelon('codigo', 'abc'));
    pedido().flush({ gact: 'nova' }, cabecalho({ sub: '1', state: 'abc' }));
    expect([resultado, storage.getTokenSessao()?.sub, storage.getGACT(), storage.obterFotoPerfil()]).toEqual([
      'ok',
      '1',
      'nova',
      null,
    ]);
  });

  it('gives up on a back end that stays silent', () => {
    // Set before the call, so that the time limit runs on the fake clock.
    vi.useFakeTimers();
    executar(selon.recuperarUrlLogoutSelon());
    vi.advanceTimersByTime(REQUEST_TIMEOUT);
    vi.useRealTimers();
    expect((resultado as Error).message).toContain('excedeu o tempo esperado');
  });

  it('sends no code that came back with another state', () => {
    storage.setState('abc');
    executar(selon.autenticarComSelon('codigo', 'outro'));
    // The refusal comes before the exchange, so the code never leaves the browser.
    rede.expectNone(() => true);
    expect((resultado as Error).message).toBe(NAO_AUTORIZADO);
  });

  it('refuses a token made for another exchange, unless the change of profile lets it pass', () => {
    // This exchange draws a random state of its own, which 'outro' does not match. The token is
    // checked before the profile is cleared or anything stored, so the old one remains.
    executar(selon.autenticarComTokenExtrato('token'));
    pedido().flush({}, cabecalho({ sub: '1', state: 'outro' }));
    expect([(resultado as Error).message, storage.getToken()]).toEqual([NAO_AUTORIZADO, 'antigo']);

    // The last argument is `ignorarState`: a differing state passes, though a token without any
    // would still be refused. A change of profile does not clear the stored credential, unlike a
    // login.
    executar(selon.tokenAutorizacao({} as TokenSessao, '2', false, true));
    pedido().flush({}, cabecalho({ sub: '2', state: 'outro' }));
    expect([resultado, storage.getTokenSessao()?.sub, storage.getGACT()]).toEqual(['ok', '2', 'credencial antiga']);
  });

  // The body decides before the general texts do: a 404 with `mensagem` means an unknown CPF and
  // has its own class, while a 404 with a plain page is an unexpected error.
  it.each([
    [404, { mensagem: 'Sem cadastro' }, 'Sem cadastro', CPFNaoEncontradoError],
    [404, 'página', 'Ocorreu um erro inesperado ao tentar acessar o Selon. Tente novamente mais tarde!', Error],
    [503, 'fora', 'Serviço indisponível. Tente novamente mais tarde!', Error],
    [500, { message: 'Motivo' }, 'Motivo', Error],
  ])('tells why the back end refused a code: %i %o', (status, corpo, mensagem, Classe) => {
    storage.setState('abc');
    executar(selon.autenticarComSelon('codigo', 'abc'));
    pedido().flush(corpo, { status, statusText: 'x' });
    expect(resultado).toBeInstanceOf(Classe);
    expect((resultado as Error).message).toBe(mensagem);
  });
});
