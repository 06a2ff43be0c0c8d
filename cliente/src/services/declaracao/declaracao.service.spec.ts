/*
 * Drives the declaration service through Angular's HTTP testing controller, with the tests playing
 * the server by hand: a call is started, its pending request is picked by URL and answered, and
 * then the caller's outcome, the declaration held by the service and any follow-up requests are
 * checked. Nothing answers by itself, so the order of the flushes is the order in which the server
 * answers, and the race tests depend on it. Each test gets a fresh injector and a newly stored
 * token, and the saving tests also start with a loaded declaration. The last two tests turn to the
 * questions asked before family members are deleted and to the reasons given when a declaration is
 * not created.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Observable } from 'rxjs';

import { statusDe } from '@services/rest/erro-rest';
import { RestErrorHandler } from '@services/rest/rest-error-handler';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { autorizacaoInterceptor } from '@services/sessao/autorizacao.interceptor';
import { TokenSessao } from '@services/sessao/token-sessao';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

import { CriacaoDeclaracaoService } from './criacao-declaracao.service';
import { Registro, Terceiro } from './declaracao';
import { DeclaracaoRestService } from './declaracao-rest.service';
import { DeclaracaoService } from './declaracao.service';
import { montaListaParaExclusao, perguntaExclusaoTerceiro, perguntaExclusaoTerceiros } from './exclusao-terceiros';

const CPF = '12345678909';
/**
 * The cast lets a session with just these two members pass as a whole token, so code that reads
 * another member of it gets undefined here.
 */
const sessao = (exercicio = 2023, sub = CPF) => ({ sub, exercicio }) as TokenSessao;
/**
 * The testing controller compares a string with the full URL, so this one does not match requests
 * to paths below it, such as /conteudo/bens.
 */
const recurso = (exercicio = 2023, cpf = CPF) => `/zefoonline/api/contribuintes/${cpf}/declaracoes/${exercicio}`;

/** What a caller got: the value, or the failure. */
function colher<T>(fluxo: Observable<T>) {
  // Both members stay undefined while the call is pending, and some tests check exactly that. Keep
  // the object and read it later, because it is filled in when the answer is flushed.
  const colhido: { valor?: T; falha?: Error } = {};
  // Subscribing is what sends the request, as HttpClient observables are cold. The error callback
  // also keeps an expected failure from being reported by RxJS as unhandled.
  fluxo.subscribe({ next: (valor) => (colhido.valor = valor), error: (falha) => (colhido.falha = falha) });
  return colhido;
}

describe('DeclaracaoService', () => {
  let servico: DeclaracaoService;
  let rede: HttpTestingController;
  let storage: AutenticacaoStorage;
  // Emissions of subjectRecarregar since the end of the setup.
  let redesenhos: number;

  beforeEach(() => {
    // The browser storage outlives the test module, so what one test stored would still be there
    // for the services of the next.
    sessionStorage.clear();
    // The real authorization interceptor is in the chain, so requests pass through it as well. The
    // validator is replaced by a mock whose validar returns undefined.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([autorizacaoInterceptor])),
        provideHttpClientTesting(),
        { provide: ValidadorDeclaracaoService, useValue: { validar: vi.fn() } },
      ],
    });
    servico = TestBed.inject(DeclaracaoService);
    rede = TestBed.inject(HttpTestingController);
    storage = TestBed.inject(AutenticacaoStorage);
    rede.match(() => true); // what other services ask for when they are created
    // The login comes after the storage is injected, since it writes to it, and before the counter
    // starts, so that emissions up to here are not counted.
    entrar();
    redesenhos = 0;
    servico.subjectRecarregar.subscribe(() => redesenhos++);
  });

  // Builds a token of three parts joined by dots, as in a JWT, of which the middle one carries the
  // data as base64 JSON. The exercise stays 2023: tests about another year pass their own session
  // to the call instead of logging in again.
  const entrar = (sub = CPF) => storage.setToken(`x.${btoa(JSON.stringify({ sub, exercicio: 2023 }))}.y`);
  // Answers with the least that makes a declaration, and membros, spread last, can add to it or
  // override it. The body goes out as text, which the testing controller does not parse, so
  // reading it is left to the code under test.
  const responder = (pedido: TestRequest, membros: object = {}) =>
    pedido.flush(JSON.stringify({ cpf: CPF, tipo: 'O', ...membros }));
  // The testing controller throws when a status other than 200 is flushed without a statusText,
  // hence the filler.
  const falhar = (pedido: TestRequest, status: number, corpo = '') => pedido.flush(corpo, { status, statusText: 'x' });

  // Asks and answers in one go, so the declaration is already the current one when this returns.
  // Tests that need the answer to be late call obterDeclaracao themselves.
  function carregar(membros: object = {}, exercicio = 2023) {
    const colhido = colher(servico.obterDeclaracao(sessao(exercicio)));
    responder(rede.expectOne(recurso(exercicio)), membros);
    return colhido;
  }

  describe('loading', () => {
    it('keeps the exercise that was asked for last, whichever answers last, and saves to it', () => {
      const antigo = colher(servico.obterDeclaracao(sessao(2022)));
      const novo = colher(servico.obterDeclaracao(sessao(2023)));
      // The newer request is answered first, so the answer for 2022 arrives when 2023 is already
      // current. Its caller still gets it, but it must not become the current declaration.
      responder(rede.expectOne(recurso(2023)));
      responder(rede.expectOne(recurso(2022)));
      expect([antigo.valor?.exercicio, novo.valor?.exercicio]).toEqual([2022, 2023]);
      expect(servico.declaracaoCorrente?.exercicio).toBe(2023);
      colher(servico.atualizarFichaDeclaracao({ nome: 'bens', conteudo: { codigo: '11' } }));
      // This call is the assertion: expectOne throws unless exactly one pending request has the
      // URL, which shows that the save went to 2023.
      rede.expectOne(`${recurso(2023)}/conteudo/bens`);
    });

    it('goes on saving to the declaration on the screen while another one loads, or fails to', () => {
      carregar({}, 2022);
      // Left unanswered until after the save below. Changes go to the declaration that is loaded,
      // not to the one last asked for, or the taxpayer's edits to 2022 would land in 2023.
      colher(servico.obterDeclaracao(sessao(2023)));
      colher(servico.atualizarFichaDeclaracao({ nome: 'bens', conteudo: {} }));
      rede.expectOne(`${recurso(2022)}/conteudo/bens`);
      falhar(rede.expectOne(recurso(2023)), 500);
      colher(servico.alterarOpcaoTributacao('S'));
      rede.expectOne(`${recurso(2022)}/opcao-tributacao`);
    });

    it('does not let an older answer replace a newer one', () => {
      servico.recarregarDeclaracao(sessao()).subscribe();
      servico.recarregarDeclaracao(sessao()).subscribe();
      // Both requests have the same URL, so expectOne would throw. match returns them in the order
      // they were sent and takes them off the pending list.
      const [primeiro, segundo] = rede.match(recurso());
      responder(segundo, { dataNascimento: 'nova' });
      responder(primeiro, { dataNascimento: 'velha' });
      expect(servico.declaracaoCorrente?.dataNascimento).toBe('nova');
      // Two reloads account for four emissions in all, although the content of only one answer was
      // kept.
      expect(redesenhos).toBe(4);
    });

    it.each([
      ['a logout', () => TestBed.inject(AutenticacaoService).finalizarSessao()],
      ['the login of another taxpayer', () => entrar('98765432100')],
    ])('does not bring the declaration back after %s', async (_, sair) => {
      colher(servico.obterDeclaracao(sessao()));
      // The session changes while the request is under way. The await serves both rows, as the
      // login returns nothing to wait for. The flush that follows would throw on a cancelled
      // request, so the answer does reach the service and is dropped there.
      await sair();
      responder(rede.expectOne(recurso()));
      expect(servico.declaracaoCorrente).toBeNull();
    });

    it('tells once of a session that ended while nobody asked for anything: its taxpayer may be logging in again', () => {
      carregar();
      let ditas = 0;
      TestBed.inject(RestErrorHandler).knonwErrors.Unauthorized.subscribe(() => {
        ditas++;
        storage.marcarExpirada();
      });
      // Each round refuses whatever is pending with 401. The second pass catches a request sent in
      // reaction to the first refusal, and match with forEach accepts rounds in which nothing was
      // sent. The total stays at 1 over two rounds and reaches 2 only after a new login, so the
      // notice is given once per session.
      const voltar = () => {
        servico.atualizarDeclaracao().subscribe();
        rede.match(recurso()).forEach((pedido) => falhar(pedido, 401));
        rede.match(recurso()).forEach((pedido) => falhar(pedido, 401));
        return ditas;
      };
      const antes = [voltar(), voltar()];
      entrar();
      expect([...antes, voltar()]).toEqual([1, 1, 2]);
    });

    it('asks again when a record was saved while the answer was on its way', () => {
      carregar({ identificacao: { nome: 'Ana' } });
      const colhido = colher(servico.recarregarDeclaracao(sessao()));
      // Sent before the save, so its answer may still hold the old name. Applying it would undo
      // "Ana Maria" on the screen; the service drops it and sends a second request, which also
      // serves the caller still waiting for the first.
      const antes = rede.expectOne(recurso());
      colher(servico.atualizarFichaDeclaracao({ nome: 'identificacao', conteudo: { nome: 'Ana Maria' } }, true));
      rede.expectOne(`${recurso()}/conteudo/identificacao`).flush('{}');
      responder(antes, { identificacao: { nome: 'Ana' } });
      expect(servico.declaracaoCorrente?.identificacao).toEqual({ nome: 'Ana Maria' });
      responder(rede.expectOne(recurso()), { identificacao: { nome: 'Ana Maria' }, resumo: {} });
      // Compares identity, not content: the caller receives the very object that has become
      // current, built from the second answer.
      expect(colhido.valor).toBe(servico.declaracaoCorrente);
    });

    // The server's own message is passed on for 403 but not for 404, and an HTML page from a
    // gateway gives way to a general text. With status 200, valid JSON is not enough: null, an
    // empty object and a plain string all count as no declaration.
    it.each([
      [404, '{"message":"x"}', "'Erro no processamento.\nDeclaração não encontrada."],
      [403, '{"message":"A sessão não dá acesso."}', 'A sessão não dá acesso.'],
      [502, '<html>nginx</html>', 'Ocorreu um erro no servidor. Tente novamente mais tarde!'],
      [200, 'null', 'Declaração não encontrada.'],
      [200, '{}', 'Declaração não encontrada.'],
      [200, '"x"', 'Declaração não encontrada.'],
    ])('answered %i keeps what was loaded and says why', (status, corpo, texto) => {
      carregar();
      const antes = servico.declaracaoCorrente;
      const colhido = colher(servico.obterDeclaracao(sessao()));
      rede.expectOne(recurso()).flush(corpo, { status, statusText: 'x' });
      expect(colhido.falha?.message).toBe(texto);
      expect(servico.declaracaoCorrente).toBe(antes);
    });
  });

  describe('saving', () => {
    // Runs after the outer setup, so the services and the token are ready. The void keeps the
    // loaded result from being returned to the test runner, which gives a meaning to some values
    // returned by hooks.
    beforeEach(() => void carregar({ identificacao: { nome: 'Ana' }, bens: [{ id: '1' }] }));

    it('creates a record from a copy without empty texts and gives it its id', () => {
      const eventos: unknown[] = [];
      // The window is shared by the tests, so the listener removes itself after the first event.
      window.addEventListener('zefo-analytics', (evento) => eventos.push((evento as CustomEvent).detail), { once: true });
      const bem: Registro = { tipo: 'BemDireito', codigo: '11', discriminacao: '', local: { pais: '' } };
      const colhido = colher(servico.atualizarFichaDeclaracao({ nome: 'bens', conteudo: bem }, false, true));
      const pedido = rede.expectOne({ method: 'POST', url: `${recurso()}/conteudo/bens` });
      // Empty texts are dropped at every depth shown here: discriminacao disappears, and local
      // stays as an empty object once pais is gone.
      expect(pedido.request.body).toEqual({ tipo: 'BemDireito', codigo: '11', local: {} });
      pedido.flush('{"id":"7"}');
      expect(colhido.valor?.id).toBe('7');
      // The cleaning and the new id apply to a copy; the object passed by the caller, perhaps
      // still bound to a form, keeps its empty texts and gets no id.
      expect(bem).toEqual({ tipo: 'BemDireito', codigo: '11', discriminacao: '', local: { pais: '' } });
      // A created record is not added to the list in memory, which still holds just the record
      // loaded before.
      expect(servico.declaracaoCorrente?.bens).toEqual([{ id: '1' }]);
      expect(eventos).toEqual([{ nome: 'Inclusão_Bens_e_Dívidas_via_atalho', ano: 2023, codigo: '11' }]);
    });

    it.each([
      ['a record of a list', { nome: 'bens', conteudo: { id: '1' } }, 'bens/1'],
      ['a single record', { nome: 'identificacao', conteudo: { nome: 'Bia' } }, 'identificacao'],
    ] as const)('replaces %s', (_, ficha, caminho) => {
      // The row is read again below, so the service gets a clone it may change freely. The cast is
      // needed because the rows are readonly and of two different shapes.
      colher(servico.atualizarFichaDeclaracao(structuredClone(ficha) as never, true));
      const pedido = rede.expectOne({ method: 'PUT', url: `${recurso()}/conteudo/${caminho}` });
      expect(pedido.request.body).not.toBeInstanceOf(Array);
      pedido.flush('{}');
      // A single record takes effect in memory as soon as the save is confirmed, while a replaced
      // list record leaves the list as it was loaded.
      expect(servico.declaracaoCorrente?.bens).toEqual([{ id: '1' }]);
      expect(servico.declaracaoCorrente?.identificacao?.nome).toBe(ficha.nome === 'bens' ? 'Ana' : 'Bia');
    });

    // A 400 gets its status appended to the text, and the other rows do not. An HTML body yields
    // an empty message, so no markup reaches the taxpayer, and the status is still readable from
    // the failure.
    it.each([
      [400, '{"message":"Valor inválido."}', 'Valor inválido. Erro: 400'],
      [400, 'x', 'x. Erro: 400'],
      [404, '{"message":"O registro não existe mais."}', 'O registro não existe mais.'],
      [500, 'Erro interno.', 'Erro interno.'],
      [503, '<!DOCTYPE html>', ''],
    ])('that fails with %i %s changes nothing and tells the reason once', (status, corpo, texto) => {
      const colhido = colher(servico.atualizarFichaDeclaracao({ nome: 'identificacao', conteudo: { nome: 'Bia' } }, true));
      falhar(rede.expectOne(`${recurso()}/conteudo/identificacao`), status, corpo);
      expect([colhido.falha?.message, statusDe(colhido.falha)]).toEqual([texto, status]);
      expect(servico.declaracaoCorrente?.identificacao?.nome).toBe('Ana');
      // An error may come from a gateway, while the back end has saved it.
      expect(rede.match(recurso())).toHaveLength(status < 500 ? 0 : 1);
      // match above has already taken the reload off the pending list, so this fails if anything
      // else was sent, such as a second attempt at the save.
      rede.verify();
    });

    it('does not take a new record for saved when the answer can’t be read', () => {
      const colhido = colher(servico.atualizarFichaDeclaracao({ nome: 'bens', conteudo: { tipo: 'BemDireito' } }));
      // The status is 200, but the text is not JSON and so holds no id for the new record.
      // Reporting success would leave the caller with a record it cannot address later.
      rede.expectOne(`${recurso()}/conteudo/bens`).flush('saved');
      expect(colhido.falha).toBeInstanceOf(SyntaxError);
    });

    it('sends an import once more when its answer is lost', () => {
      const colhido = colher(servico.importarCarneLeao(CPF));
      // A ProgressEvent stands for a broken connection: there is no HTTP answer and the status is
      // 0. The repeat goes out at once, without a timer, and the caller sees only its result.
      rede.expectOne(`${recurso()}/atualiza-conteudo`).error(new ProgressEvent('error'));
      rede.expectOne(`${recurso()}/atualiza-conteudo`).flush('{"rendimentosPF":9}');
      expect(colhido).toMatchObject({ valor: { body: { rendimentosPF: 9 } } });
    });

    it('sends a single record twice; then without an answer asks the back end how things stand, quietly and until it knows', () => {
      vi.useFakeTimers();
      const salvar = () => {
        const colhido = colher(servico.atualizarFichaDeclaracao({ nome: 'identificacao', conteudo: { nome: 'Bia' } }, true));
        rede.expectOne(`${recurso()}/conteudo/identificacao`).error(new ProgressEvent('error'));
        // The first loss is kept from the caller, since a second attempt is already pending.
        expect(colhido.falha).toBeUndefined();
        const segundo = rede.expectOne(`${recurso()}/conteudo/identificacao`);
        return { colhido, segundo };
      };
      const perder = () => {
        const { colhido, segundo } = salvar();
        segundo.error(new ProgressEvent('error'));
        return colhido;
      };
      const repetida = salvar();
      repetida.segundo.flush('{}');
      expect(repetida.colhido).toMatchObject({ valor: { nome: 'Bia' } });
      // Only when both attempts are lost does the caller get a failure, with status 0. The save
      // may have reached the back end all the same, so the declaration is asked for straight away.
      expect(statusDe(perder().falha)).toBe(0);
      responder(rede.expectOne(recurso()), { identificacao: { nome: 'Bia' } });
      expect(servico.declaracaoCorrente?.identificacao?.nome).toBe('Bia');
      perder();
      rede.expectOne(recurso()).error(new ProgressEvent('error'));
      expect(servico.declaracaoCorrente?.identificacao?.nome).toBe('Bia');
      // The waits double from 2 to 64 seconds, 126 seconds in total, and each one brings exactly
      // one new request. The fake clock runs the timers that fall due before the next line.
      for (const segundos of [2, 4, 8, 16, 32, 64]) {
        vi.advanceTimersByTime(segundos * 1000);
        rede.expectOne(recurso()).error(new ProgressEvent('error'));
      }
      // The wait stays at 64 seconds instead of growing to 128. After the answer below, another 64
      // seconds pass without a request, so the polling has ended.
      vi.advanceTimersByTime(64_000);
      responder(rede.expectOne(recurso()), { identificacao: { nome: 'Bia Souza' } });
      vi.advanceTimersByTime(64_000);
      rede.expectNone(recurso());
      expect(servico.declaracaoCorrente?.identificacao?.nome).toBe('Bia Souza');
      vi.useRealTimers();
    });

    it('asks again once the line is back where a saved change could not be loaded: the tax is still that of before', () => {
      const perder = () => rede.expectOne(recurso()).error(new ProgressEvent('error'));
      colher(servico.atualizarFichaDeclaracao({ nome: 'identificacao', conteudo: {} }, true));
      rede.expectOne(`${recurso()}/conteudo/identificacao`).flush('{}');
      // The save above went through, but its effects have not been loaded yet. That is why a lost
      // load is followed by another request here, and why the online event starts one more after
      // the second loss.
      colher(servico.obterDeclaracao(sessao(2023)));
      perder();
      perder();
      window.dispatchEvent(new Event('online'));
      responder(rede.expectOne(recurso()), { opcaoTributacao: 'S' });
      expect(servico.declaracaoCorrente?.opcaoTributacao).toBe('S');
      // Nothing saved is missing now.
      colher(servico.obterDeclaracao(sessao(2023)));
      // With everything saved also loaded, the same loss leads to no further request.
      perder();
      rede.expectNone(recurso());
    });

    // The flag is false before the call and also after the observable is created, because nothing
    // is sent until someone subscribes. It stays true while one of two overlapping saves is still
    // open, and a failure ends a save just as a success does.
    it('knows for how long something is still being saved', () => {
      carregar({ identificacao: {} });
      const gravando = [servico.gravando];
      const pedido = servico.atualizarFichaDeclaracao({ nome: 'identificacao', conteudo: {} }, true);
      gravando.push(servico.gravando);
      colher(pedido);
      colher(servico.alterarOpcaoTributacao('S'));
      rede.expectOne(`${recurso()}/conteudo/identificacao`).flush('{}');
      gravando.push(servico.gravando);
      falhar(rede.expectOne(`${recurso()}/opcao-tributacao`), 500);
      expect([...gravando, servico.gravando]).toEqual([false, false, true, false]);
    });

    it('shows what others have made of the declaration when that is why a change is refused', () => {
      const colhido = colher(servico.atualizarFichaDeclaracao({ nome: 'bens', conteudo: { tipo: 'BemDireito' } }));
      falhar(rede.expectOne(`${recurso()}/conteudo/bens`), 409, '{"message":"Entregue em outra tela."}');
      expect(statusDe(colhido.falha)).toBe(409);
      // The caller still gets its 409. The reload comes on top of it, so that the screen shows the
      // state that caused the refusal.
      responder(rede.expectOne(recurso()), { bens: [{ id: '7' }] });
      expect(servico.declaracaoCorrente?.bens).toEqual([{ id: '7' }]);
    });

    it('never puts a record into the declaration of somebody else', () => {
      colher(servico.atualizarFichaDeclaracao({ nome: 'identificacao', conteudo: { nome: 'Bia' } }, true));
      const pedido = rede.expectOne(`${recurso()}/conteudo/identificacao`);
      // The current declaration becomes 2022 while a save to 2023 is open. The confirmed record
      // belongs to the one it was sent to, so it must not be merged into whatever is current when
      // the answer comes.
      carregar({ identificacao: { nome: 'Ana em 2022' } }, 2022);
      pedido.flush('{}');
      expect(servico.declaracaoCorrente?.identificacao?.nome).toBe('Ana em 2022');
    });

    it('sends nothing once the session has ended', async () => {
      await TestBed.inject(AutenticacaoService).finalizarSessao();
      // The call fails through its observable and does not throw, so callers need just one way to
      // handle errors. No request may be left pending afterwards.
      expect(colher(servico.atualizarFichaDeclaracao({ nome: 'bens', conteudo: {} })).falha).toBeInstanceOf(Error);
      rede.verify();
    });

    it('says with each change which declaration was seen, and sends again what holds whatever others have made of it', () => {
      const versao = (nome: string) => ({ headers: { 'Versao-Declaracao': nome } });
      const corpo = JSON.stringify({ cpf: CPF });
      colher(servico.obterDeclaracao(sessao(2023)));
      rede.expectOne(recurso()).flush(corpo, versao('vista'));
      const vistas: (string | null)[] = [];
      // Takes the pending request and notes the version it was sent with, so the list at the end
      // shows the versions in the order of sending.
      const pedido = (caminho: string) => {
        const enviado = rede.expectOne(`${recurso()}/${caminho}`);
        vistas.push(enviado.request.headers.get('Versao-Declaracao'));
        return enviado;
      };
      const inclusao = colher(servico.atualizarFichaDeclaracao({ nome: 'bens', conteudo: {} }));
      falhar(pedido('conteudo/bens'), 412);
      // That one may be there already: its page looks first.
      expect(statusDe(inclusao.falha)).toBe(412);
      // Deleting a given id means the same whatever else has changed. After the 412 the service
      // loads the declaration, learns the version "nova" and repeats the deletion with it, and the
      // caller sees only the final result. The creation above is not repeated, as that could add
      // the record twice.
      const exclusao = colher(servico.excluirItemFichaDeclaracao({ nome: 'bens', item: { id: '1' } }));
      falhar(pedido('conteudo/bens/1'), 412);
      rede.expectOne(recurso()).flush(corpo, versao('nova'));
      pedido('conteudo/bens/1').flush('{"bens":[]}');
      expect(exclusao.valor).toEqual({ bens: [] });
      colher(servico.alterarOpcaoTributacao('S'));
      pedido('opcao-tributacao').flush('{}');
      expect(vistas).toEqual(['vista', 'vista', 'nova', 'nova']);
    });

    it('keeps what was saved while the back end reads from a copy that is behind, and believes it in the end', () => {
      vi.useFakeTimers();
      // Shadows the outer helper of the same name in this test, because each answer here needs a
      // name and a version.
      const responder = (nome: string, versao: string) =>
        rede
          .expectOne(recurso())
          .flush(JSON.stringify({ cpf: CPF, identificacao: { nome } }), { headers: { 'Versao-Declaracao': versao } });
      const nome = () => servico.declaracaoCorrente?.identificacao?.nome;
      colher(servico.obterDeclaracao(sessao(2023)));
      responder('antes', '1');
      colher(servico.atualizarFichaDeclaracao({ nome: 'identificacao', conteudo: { nome: 'depois' } }, true));
      rede.expectOne(`${recurso()}/conteudo/identificacao`).flush('{}', { headers: { 'Versao-Declaracao': '2' } });
      const carga = colher(servico.obterDeclaracao(sessao(2023)));
      responder('antes', '1');
      // The save was confirmed as version 2, so an answer of version 1 is older than what is
      // known. It is neither shown nor given to the caller, who goes on waiting until the question
      // is repeated within 500 ms.
      expect([nome(), carga.valor]).toEqual(['depois', undefined]);
      vi.advanceTimersByTime(500);
      responder('depois, e calculado', '2');
      expect([nome(), carga.valor]).toEqual(['depois, e calculado', expect.anything()]);

      // Holding out against older versions has a limit. By 15 seconds later the same answer of
      // version 1 is accepted, so a back end that really went back to it is believed.
      vi.advanceTimersByTime(15_000);
      colher(servico.obterDeclaracao(sessao(2023)));
      responder('antes', '1');
      expect(nome()).toBe('antes');

      // Right after a creation, a 404 may also come from a copy that is behind, so it is not taken
      // as final and the question is repeated within a second.
      colher(TestBed.inject(DeclaracaoRestService).postDeclaracao(CPF, '', 2023, { operacao: 1 }));
      rede.expectOne(recurso()).flush('{}');
      colher(servico.obterDeclaracao(sessao(2023)));
      falhar(rede.expectOne(recurso()), 404);
      vi.advanceTimersByTime(1000);
      responder('nova', '3');
      expect(nome()).toBe('nova');
      vi.useRealTimers();
    });

    it('deletes records, and takes an empty answer for a failure', () => {
      const um = colher(servico.excluirItemFichaDeclaracao({ nome: 'bens', item: { id: '1' } }));
      rede.expectOne({ method: 'DELETE', url: `${recurso()}/conteudo/bens/1` }).flush('{"bens":[]}');
      expect(um.valor).toEqual({ bens: [] });
      const varios = colher(servico.excluirItensFichaDeclaracao({ nome: 'bens', conteudo: [{ id: '2' }, { id: '1' }] }));
      const pedido = rede.expectOne(`${recurso()}/conteudo/bens/solicitacao-exclusao`);
      // The ids go in the order given by the caller, in a single request for all the records.
      expect(pedido.request.body).toEqual(['2', '1']);
      // The status is 200, but null does not say what is left of the list, so the caller gets a
      // failure with a text that names the kind of record.
      pedido.flush('null');
      expect(varios.falha?.message).toBe('Erro no processamento.\nNão foi possível excluir os bens da declaração.');
    });
  });

  it('names what goes with a family member, with every typed name escaped', () => {
    const ana: Terceiro = { id: '1', tipo: 'Dependente', nome: '<i>Ana</i> Lima' };
    // Tied to Ana by idTerceiro and named as the recipient in the pensions of rra. Deleting Ana
    // therefore takes this person along and, through them, both pensions, one line for each of the
    // two incomes.
    const semNome: Terceiro = { id: '2', tipo: 'Alimentando', idTerceiro: '1' };
    const rra = { tipo: 'RendimentoRRA', pensaoAlimenticia: [{ idTerceiro: '2' }] };
    carregar({ terceiros: [ana, semNome], rendimentos: [{ idTerceiro: '1' }, rra, rra], bens: [{ idTerceiro: '1' }] });
    const pensao = 'FAMILIAR SEM NOME INFORMADO - Pensão Alimentícia (RRA)';
    // The lines show just the first name, while the question itself has the full one. Both are
    // escaped, because the text is built as HTML and the names are typed by the taxpayer.
    const linhasDeAna = [
      '&lt;i&gt;Ana&lt;/i&gt; - Rendimentos',
      '&lt;i&gt;Ana&lt;/i&gt; - Bens e Direitos',
      '&lt;i&gt;Ana&lt;/i&gt; - Alimentando',
      pensao,
      pensao,
    ]
      .map((linha) => `<br/><b>${linha}</b>`)
      .join('');
    expect(perguntaExclusaoTerceiro(servico.declaracaoCorrente, ana)).toEqual([
      'Deseja realmente excluir?',
      `A exclusão do familiar &lt;i&gt;Ana&lt;/i&gt; Lima, removerá os registros associados abaixo:${linhasDeAna}` +
        '<br/><br/>Deseja excluir mesmo assim?',
    ]);
    expect(montaListaParaExclusao(servico.declaracaoCorrente, semNome)).toEqual([pensao, pensao]);
    const [, mensagem] = perguntaExclusaoTerceiros(servico.declaracaoCorrente, [semNome, ana]);
    // Asked about separately, the two would give two and five lines. Together they give four, so
    // the joint question is more than both lists put one after the other. The lazy pattern makes
    // each line count by itself.
    expect(mensagem.match(/<b>.*?<\/b>/g)).toHaveLength(4);
    expect(perguntaExclusaoTerceiro(servico.declaracaoCorrente, { id: '3', tipo: 'Conjuge' })).toEqual([
      'Exclusão',
      'Deseja excluir esse(s) familiar(es)?',
    ]);
  });

  // An empty 403 gets a fixed text, a plain text gets the advice to try later, an errorKey leads
  // to a dotted text key instead of a sentence, and a mensagem is shown as it stands.
  it.each([
    [403, '', 'Declaração já iniciada. Tente novamente!'],
    [500, 'Sem espaço', 'Sem espaço. Tente novamente mais tarde!'],
    [400, '{"errorKey":"x"}', 'erros.autenticacao.naoIdentificadoTenteNovamente'],
    [400, '{"mensagem":"Motivo"}', 'Motivo'],
  ])('tells why a declaration is not created: %i %s', async (status, corpo, mensagem) => {
    entrar();
    // firstValueFrom subscribes at once, so the request is pending before the next line. The catch
    // turns the rejection into a value that can be awaited after the flush.
    const fim = firstValueFrom(TestBed.inject(CriacaoDeclaracaoService).criarDeclaracao({ operacao: 1 })).catch((falha) => falha);
    rede.expectOne({ method: 'POST' }).flush(corpo, { status, statusText: 'x' });
    expect((await fim).message).toBe(mensagem);
  });
});
