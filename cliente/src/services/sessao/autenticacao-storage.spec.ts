/*
 * Checks when the session storage reloads a page, counts a new session or turns down a renewed
 * token. Each test makes its own instance on the browser's real `sessionStorage`. The made-up
 * tokens carry readable claims, because the storage compares owners and permissions rather than
 * whole tokens.
 */
import { AutenticacaoStorage } from './autenticacao-storage';

it('shows nobody the page of somebody who has left, although the browser has kept it', () => {
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  // `persisted` marks a page that the browser brings back from memory with its old variables.
  const voltar = () => dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  new AutenticacaoStorage().setToken('da Ana');
  voltar();
  expect(reload).not.toHaveBeenCalled();
  // Another page of the tab has ended her session.
  sessionStorage.clear();
  // The instance still holds 'da Ana' while `sessionStorage` has nothing, and that difference
  // triggers the reload.
  voltar();
  expect(reload).toHaveBeenCalledOnce();
  vi.unstubAllGlobals();
});

const token = (claims: object) => `x.${btoa(JSON.stringify({ sub: '12345678909', exercicio: 2023, ...claims }))}.y`;

// The number is the growth of `sessao`. A new `iat` alone adds nothing; another `exercicio`, `sub`
// or `cpfAutorizador` adds one. The renewed token is kept in each case.
it.each([
  [{}, 0],
  [{ exercicio: 2022 }, 1],
  [{ sub: '98765432100' }, 1],
  [{ cpfAutorizador: '98765432100' }, 1],
])('takes a renewed token for the next session only where it is of somebody or something else: %o', (mudanca, sessoes) => {
  const storage = new AutenticacaoStorage();
  storage.setToken(token({ iat: 1 }));
  const antes = storage.sessao;
  storage.renovarToken(token({ iat: 2, ...mudanca }), antes);
  expect([storage.sessao - antes, storage.getToken()]).toEqual([sessoes, token({ iat: 2, ...mudanca })]);
});

it('keeps what was granted while a slower answer renewed the token before', () => {
  const storage = new AutenticacaoStorage();
  const lista = ['listar-declaracoes'];
  const [antes, depois] = [token({ permissions: lista }), token({ permissions: [...lista, 'acessar-declaracao'] })];
  storage.setToken(antes);
  const { sessao } = storage;
  // Answers to two requests that went out with the first one.
  storage.renovarToken(depois, sessao, antes);
  // Sent with `antes`, which is no longer the current token, and granting no more than it did: the
  // answer is ignored, although its `iat` is new.
  storage.renovarToken(token({ permissions: lista, iat: 2 }), sessao, antes);
  expect(storage.getToken()).toBe(depois);
});
