/*
 * Checks what callers, the error streams and the stored session get to see of an answer, a failure
 * or a silence of the back end. Two small clients send requests through Angular's HTTP client,
 * whose testing backend holds them until a test flushes an answer or an error. Failures gather in
 * `falhas` and what the error handler announces in `eventos`, so a test can tell what the caller
 * got from what was told to everybody. Tests about time limits switch to fake timers before they
 * subscribe, as the limits start running then.
 */
import { HttpErrorResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TimeoutError } from 'rxjs';

import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { autorizacaoInterceptor } from '@services/sessao/autorizacao.interceptor';

import { Acervo } from './acervo.service';
import { ErroRest, foiRecusado, semResposta, statusDe } from './erro-rest';
import { RestBaseService } from './rest-base.service';
import { RestErrorHandler } from './rest-error-handler';
import { RestGetBaseService } from './rest-get-base.service';
import { falhaAvisada, textoFalha } from './texto-falha';

/**
 * Reads and writes, so that one test can compare how a failed GET and a failed PUT reach the
 * caller.
 */
@Injectable({ providedIn: 'root' })
class Cpfs extends RestBaseService {
  constructor() {
    super('api/cpfs');
  }
}

@Injectable({ providedIn: 'root' })
class Tabelas extends RestGetBaseService {
  constructor() {
    super('sistema/');
  }
}

/**
 * Has the three parts of a JWT, but only the middle one says anything: the claims as JSON in
 * base64.
 */
const token = (claims: object) => `x.${btoa(JSON.stringify(claims))}.y`;

describe('REST layer', () => {
  let rede: HttpTestingController;
  let storage: AutenticacaoStorage;
  let eventos: unknown[];
  // One array for the whole suite, emptied before each test rather than replaced, as it is a
  // constant that `falhar` pushes to.
  const falhas: unknown[] = [];

  beforeEach(() => {
    sessionStorage.clear();
    falhas.length = 0;
    // The testing provider has to follow `provideHttpClient`, whose backend it replaces. The
    // interceptor stays in place, so the session's headers are tested along with the clients.
    TestBed.configureTestingModule({
      providers: [provideHttpClient(withInterceptors([autorizacaoInterceptor])), provideHttpClientTesting()],
    });
    rede = TestBed.inject(HttpTestingController);
    storage = TestBed.inject(AutenticacaoStorage);
    eventos = [];
    const tratador = TestBed.inject(RestErrorHandler);
    // Listens to every stream the handler has, with its name beside the value: an empty `eventos`
    // therefore means that none of them spoke.
    for (const [nome, fluxo] of Object.entries(tratador.knonwErrors)) {
      fluxo.subscribe((valor) => eventos.push([nome, valor]));
    }
  });

  const falhar = (error: unknown) => falhas.push(error);

  it('sends to the back end in the name of the session', () => {
    storage.setToken(token({ sub: '1' }));
    TestBed.inject(Cpfs).get('/123').subscribe();
    const { request } = rede.expectOne('/zefoonline/api/cpfs/123');
    expect(request.headers.get('Authorization')).toBe(`Bearer ${token({ sub: '1' })}`);
    expect(request.headers.get('Accept')).toBe('application/json');
    expect(request.headers.has('Device-Platform')).toBe(false);
  });

  // With `replaceUrl` the path takes the place of 'api/cpfs' instead of following it, and the
  // double slash shrinks to one. The option is for the client alone and must not show up among the
  // parameters sent.
  it('sends a post to the path as given when asked to', () => {
    TestBed.inject(Cpfs)
      .post('/salvar//x', {}, { params: { replaceUrl: true } })
      .subscribe();
    expect(rede.expectOne('/zefoonline/salvar/x').request.params.keys()).toEqual([]);
  });

  // The first five rows share one JSON body, so there the status and content type make the
  // difference. The last one keeps the JSON type and empties the body, which is enough to make a
  // 503 an unavailable service again.
  it.each([
    ['a JSON refusal is the caller’s alone', 404, 'application/json', []],
    ['a 401 that is not JSON ends the session', 401, 'text/plain', [['Unauthorized', undefined]]],
    ['a 401 with JSON hands its body over', 401, 'application/json', [['Unauthorized', '{"a":1}']]],
    ['a 503 that is not JSON is an unavailable service', 503, 'text/html', [['ServiceUnavailable', undefined]]],
    ['a 503 with JSON is not', 503, 'application/json', []],
    ['an empty 503 is one again', 503, 'application/json', [['ServiceUnavailable', undefined]], ''],
  ])('%s', (_nome, status, tipo, esperados, corpo = '{"a":1}') => {
    TestBed.inject(Cpfs).get('/1').subscribe({ error: falhar });
    TestBed.inject(Cpfs).put('/1', {}).subscribe({ error: falhar });
    for (const pedido of rede.match(() => true)) {
      pedido.flush(corpo, { status, statusText: 'Texto', headers: { 'content-type': tipo } });
    }
    // Requests are matched in the order they were sent: first the GET, which fails with the body
    // kept as text, then the PUT, which fails with Angular's own error. Both announce the same,
    // hence the expected events twice.
    expect(falhas[0]).toEqual(new ErroRest(status, 'Texto', corpo));
    expect(falhas[1]).toBeInstanceOf(HttpErrorResponse);
    expect(eventos).toEqual([...esperados, ...esperados]);
  });

  it('takes a page in the place of the answer for none at all', () => {
    TestBed.inject(Cpfs).put('/1', {}).subscribe({ error: falhar });
    // The status is 200 here. `recusarPagina` goes by the content type and turns the answer into a
    // failure with status 0, as if nobody had replied.
    rede.expectOne('/zefoonline/api/cpfs/1').flush('<html>Wi-Fi</html>', { headers: { 'content-type': 'text/html' } });
    expect([statusDe(falhas[0]), eventos]).toEqual([0, [['ServiceUnavailable', undefined]]]);
  });

  it('takes only a word about the request itself for a refusal', () => {
    // 408 and 429 are 4xx as well, but they say nothing of the request itself, so they drop out
    // with 302, 500 and 503.
    expect([302, 400, 404, 408, 412, 429, 500, 503].filter((status) => foiRecusado({ status }))).toEqual([400, 404, 412]);
  });

  it('has words for the taxpayer only where they were meant for him', () => {
    TestBed.inject(Tabelas).get('x').subscribe({ error: falhar });
    TestBed.inject(Cpfs).get('/1').subscribe({ error: falhar });
    // JSON that breaks off makes both reads fail in the parser, whose message is not meant for the
    // taxpayer.
    rede.match(() => true).forEach((pedido) => pedido.flush('{"metade":'));
    // Holds two texts: `message` must stay hidden, while `mensagem` is what the user gets.
    const consulta = Object.assign(new Error('Essa operação excedeu o tempo esperado.'), { mensagem: 'GE01' });
    expect([...falhas, new TimeoutError(), consulta].map(textoFalha)).toEqual(['', '', '', 'GE01']);
  });

  it('tells of an unavailable service when no answer comes', () => {
    TestBed.inject(Tabelas).get('x').subscribe({ error: falhar });
    rede.expectOne('/zefoonline/sistema/x').error(new ProgressEvent('error'));
    expect(eventos).toEqual([['ServiceUnavailable', undefined]]);
  });

  it('tells nobody of a lost answer that will be looked up', () => {
    TestBed.inject(Cpfs).delete('/1', { conferida: true }).subscribe({ error: falhar });
    rede.expectOne('/zefoonline/api/cpfs/1').error(new ProgressEvent('error'));
    // Nobody has been told, and `falhaAvisada` says so: it is left to the caller to speak once it
    // has looked up what became of the request.
    expect([eventos, semResposta(falhas[0]), falhaAvisada(falhas[0])]).toEqual([[], true, false]);
  });

  it.each([
    ['', true, ''],
    ['{"message":"Em manutenção até 6h."}', false, 'Em manutenção até 6h.'],
  ])('lets who only looks something up be told of a 503 with words alone: %s', (corpo, perdida, texto) => {
    // `semResposta` doesn't count 503 among its statuses. For the empty body to pass as a lost
    // answer, the failure must reach the caller with another status than the one flushed.
    TestBed.inject(Cpfs).get('/1', { conferida: true }).subscribe({ error: falhar });
    rede.expectOne('/zefoonline/api/cpfs/1').flush(corpo, { status: 503, statusText: '' });
    expect([eventos, semResposta(falhas[0]), textoFalha(falhas[0])]).toEqual([[], perdida, texto]);
  });

  it.each([401, 500])('tells the next session nothing of a late %i of the one before', (status) => {
    storage.setToken(token({ sub: '1' }));
    TestBed.inject(Cpfs).get('/1').subscribe({ error: falhar });
    TestBed.inject(Cpfs).put('/1', {}).subscribe({ error: falhar });
    // The session changes while both requests are under way, so their answers arrive in the time
    // of the second one.
    void storage.limpar();
    storage.setToken(token({ sub: '2' }));
    rede.match(() => true).forEach((pedido) => pedido.flush('', { status, statusText: '' }));
    // Both failures count as already told, which keeps callers quiet. `foiRecusado` looks through
    // the 401 of `FalhaSessaoAnterior` at the reason behind it: a real 401 was a refusal, while
    // after a 500 the PUT may have been carried out.
    expect([eventos, ...falhas.map(falhaAvisada), foiRecusado(falhas[1])]).toEqual([[], true, true, status === 401]);
  });

  it('takes members without a value for missing ones, but no empty answer for its text', () => {
    const respostas: unknown[] = [];
    for (const numero of [1, 2]) {
      TestBed.inject(Cpfs)
        .get(`/${numero}`)
        .subscribe((corpo) => respostas.push(corpo));
    }
    rede.expectOne('/zefoonline/api/cpfs/1').flush('{"rua":null,"ruas":[{"nome":null}],"uf":"RS"}');
    rede.expectOne('/zefoonline/api/cpfs/2').flush('null');
    // `toStrictEqual` tells a missing member from one that is undefined, so `rua` has to be gone
    // altogether. An answer that is `null` as a whole stays `null`.
    expect(respostas).toStrictEqual([{ ruas: [{}], uf: 'RS' }, null]);
  });

  // The same `null` that the client above hands on is a failure for a table.
  it('refuses an empty table', () => {
    TestBed.inject(Tabelas).get('x').subscribe({ error: falhar });
    rede.expectOne('/zefoonline/sistema/x').flush('null');
    expect(String(falhas[0])).toContain('Json data is null for url: ');
  });

  it('gives up after a minute', () => {
    vi.useFakeTimers();
    TestBed.inject(Cpfs).get('/1').subscribe({ error: falhar });
    const pedido = rede.expectOne('/zefoonline/api/cpfs/1');
    vi.advanceTimersByTime(60_000);
    vi.useRealTimers();
    expect([pedido.cancelled, String(falhas[0])]).toEqual([true, 'Error: Essa operação excedeu o tempo esperado.']);
  });

  it('waits for the tables of a busy back end, after a second try for what a dead line has swallowed', () => {
    vi.useFakeTimers();
    const chegou = vi.fn();
    TestBed.inject(Acervo).obter('x').subscribe(chegou);
    const perdido = rede.expectOne('/zefoonline/sistema/x');
    // The first try is given up after 12 s, so by now the second has been waiting for 28 s and
    // must still be open.
    vi.advanceTimersByTime(40_000);
    vi.useRealTimers();
    // The predicate also asks that the first request was cancelled: two of them must not run side
    // by side.
    rede.expectOne(({ url }) => url === '/zefoonline/sistema/x' && perdido.cancelled).flush('{"a":1}');
    expect(chegou).toHaveBeenCalledWith({ a: 1 });
  });

  it('gives deadlines as they are known, and then as they stand by now, whoever has left and whatever has failed meanwhile', () => {
    vi.useFakeTimers();
    const acervo = TestBed.inject(Acervo);
    const vistas: unknown[] = [];
    const ver = () => acervo.acompanhar('datas').subscribe((datas) => vistas.push(datas));
    const responder = (corpo: string, opcoes = {}) => rede.expectOne('/zefoonline/sistema/datas').flush(corpo, opcoes);
    ver();
    responder('"31/05"');
    // Just over the 60 s for which `acompanhar` takes a value as fresh.
    vi.advanceTimersByTime(61_000);
    // Gets the kept date at once and starts the renewal, which goes on though its only listener
    // leaves. The next call joins it, so `expectOne` still finds a single request.
    ver().unsubscribe();
    ver();
    responder('', { status: 503, statusText: 'x' });
    // The first pause before a retry is 1 s; without it there would be no request to answer.
    vi.advanceTimersByTime(1000);
    responder('"14/06"');
    ver();
    // Three calls see the old date first. The third also gets the renewed one, and the last call
    // finds that one fresh and asks for nothing.
    expect(vistas).toEqual(['31/05', '31/05', '31/05', '14/06', '14/06']);
    vi.useRealTimers();
  });

  describe('a token that an answer renews', () => {
    // Runs `entretanto` between sending and answering, then gives the session that is left once
    // the answer has brought its token.
    const responder = (entretanto: () => void, claims: object) => {
      storage.setToken(token({ sub: '1', exercicio: 2022 }));
      TestBed.inject(Cpfs).get('/1').subscribe();
      entretanto();
      rede.expectOne('/zefoonline/api/cpfs/1').flush('{}', { headers: { Authorization: `Bearer ${token(claims)}` } });
      return storage.getTokenSessao();
    };

    it('takes the place of the old one', () => {
      expect(responder(() => {}, { sub: '1', exercicio: 2023 })).toMatchObject({ exercicio: 2023 });
    });

    it('does not revive a closed session', () => {
      expect(responder(() => storage.limpar(), { sub: '1' })).toBeNull();
    });

    it('does not bring back the taxpayer or exercise before', () => {
      // Sent after the GET but answered before it: the exercise is 2023 by the time the older
      // answer brings a token for 2022. This header has no `Bearer ` in front, so the token must
      // be read in either form.
      const trocar = () => {
        TestBed.inject(Cpfs).post('/exercicio', {}).subscribe();
        rede
          .expectOne('/zefoonline/api/cpfs/exercicio')
          .flush('{}', { headers: { Authorization: token({ sub: '1', exercicio: 2023 }) } });
      };
      expect(responder(trocar, { sub: '1', exercicio: 2022 })).toMatchObject({ exercicio: 2023 });
    });
  });
});
