/*
 * Tests the assembled server over real HTTP: refusals, logging, headers, allowed hosts and
 * origins, and repeated requests. One server is started and logged in before the first test and
 * closed after the last, so the tests share its folder and session, and what one of them writes is
 * still there for the next.
 */
import { mkdirSync } from 'node:fs';
import { get } from 'node:http';

import { afterAll, beforeAll, expect, it, vi } from 'vitest';

import { CPF, ServidorDeTeste } from '../testes/servidor-de-teste';
import { exercicioAtual } from './sessao/exercicios';

let servidor: ServidorDeTeste;

beforeAll(async () => {
  servidor = await ServidorDeTeste.abrir();
  await servidor.logar();
});
afterAll(() => servidor.fechar());

const permissoes = 'api/autenticacao/permissoes/declaracao-acao';

// Columns: what is sent, method, path, body, expected status. The 50 MB body goes past the
// server's limit of 16 MB, hence 413. In `..%2f..%2fx` the slashes are encoded, so the whole stays
// one path segment and reaches the route as its year. "2022.5" does convert to a number, so a
// check for NaN alone would let it through.
it.each([
  ['malformed JSON', 'POST', `${permissoes}/2023`, '{"cpf": ', 400],
  ['a body that is no object', 'POST', `${permissoes}/2023`, [1], 400],
  ['a wrong type', 'POST', `${permissoes}/2023`, { cpf: CPF, acao: 'tudo' }, 400],
  ['a body of 50 MB', 'POST', `${permissoes}/2023`, `"${'x'.repeat(50 * 1024 * 1024)}"`, 413],
  ['a year that is none', 'POST', `${permissoes}/..%2f..%2fx`, { cpf: CPF, acao: 1 }, 404],
  ['another such year', 'GET', `listar/contribuintes/${CPF}/declaracoes/x`, undefined, 404],
  ['a year still to come', 'POST', `${permissoes}/${exercicioAtual + 1}`, { cpf: CPF, acao: 1 }, 404],
  ['half a year', 'GET', `listar/contribuintes/${CPF}/declaracoes/2022.5`, undefined, 404],
  ['a number named like a built-in', 'GET', 'sistema/endereco/ceps/constructor', undefined, 404],
  ['an unknown path', 'GET', 'api/nada', undefined, 404],
  ['a way out of the served files', 'GET', '/..%2f..%2fpackage.json', undefined, 404],
  ['a broken escape', 'GET', '/%E0%A4%A', undefined, 400],
] as const)('answers %s with a clear refusal', async (_, metodo, caminho, corpo, status) => {
  const resposta = await servidor.pedir(metodo, caminho, corpo);
  // Status and body are compared as one pair, so a failure shows the body next to a wrong status.
  expect([resposta.status, resposta.corpo]).toEqual([status, expect.objectContaining({ message: expect.any(String) })]);
});

// Forces a failure inside the back end and looks at what reaches `console.error`: the pattern of
// the route has to be there, but not the CPF, the token in the query or the session's token.
it('keeps numbers, tokens and queries of a request that breaks out of the log', async () => {
  const registro = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  // A folder in the place of the declaration: reading it fails inside the back end.
  mkdirSync(`${servidor.pasta}/declaracoes/${CPF}-2020.json`, { recursive: true });
  const resposta = await servidor.pedir('GET', `listar/contribuintes/${CPF}/declaracoes/2020?tokenTransmissao=segredo`);
  expect(resposta).toMatchObject({ status: 500, cabecalhos: { 'content-type': expect.stringContaining('text/plain') } });
  const texto = registro.mock.calls.flat().join('\n');
  // The calls are collected before this, since restoring also clears them. Restoring before the
  // assertions keeps the console from staying mute when one of them fails.
  registro.mockRestore();
  expect(texto).toContain('/zefoonline/listar/contribuintes/:cpf/declaracoes/:ano');
  // The end of the session's token is enough to look for: it would also turn up if the log had cut
  // off the beginning.
  expect(texto).not.toMatch(new RegExp(`${CPF}|segredo|${servidor.token!.slice(-10)}`));
});

it('sends the page with its policy, however its address is written', async () => {
  // Four spellings of one page: %69 is an encoded "i", and the double slash is merged by the
  // router option `ignoreDuplicateSlashes`. An address that slipped past to plain file serving
  // could come without the policy.
  for (const caminho of ['/', '/index.html', '//index.html', '/%69ndex.html']) {
    const { status, cabecalhos } = await servidor.enviar('GET', caminho);
    expect([caminho, status, cabecalhos['content-security-policy']]).toEqual([caminho, 200, expect.stringContaining('nonce-')]);
  }
});

it('answers to no other name than its own', async () => {
  const pedir = (host: string) =>
    new Promise((resolve) => get(`${servidor.endereco}/zefoonline/sistema/exercicio-atual`, { headers: { host } }, resolve));
  // The port in the header isn't the server's, and need not be: the check compares `hostname`,
  // which leaves the port out.
  expect(await pedir('localhost:1')).toMatchObject({ statusCode: 200 });
  expect(await pedir('outro.exemplo')).toMatchObject({ statusCode: 403 });
});

it('lets the phone shell in, whose page has another origin, and no other page', async () => {
  const pedir = async (method: string, origin: string) => {
    // False for other methods, and spreading false adds no headers. A browser sends these two in
    // its preflight, before the real request.
    const preflight = method === 'OPTIONS' && {
      'access-control-request-method': 'PUT',
      'access-control-request-headers': 'authorization',
    };
    const { status, headers } = await fetch(`${servidor.endereco}/zefoonline/listar/contribuintes/${CPF}/declaracoes`, {
      method,
      headers: { origin, ...preflight },
    });
    // Status and headers become one flat object, so that a single matcher covers both. Header
    // names arrive in lower case.
    return { status, ...Object.fromEntries(headers) };
  };
  for (const casca of ['https://localhost', 'capacitor://localhost']) {
    expect(await pedir('OPTIONS', casca)).toMatchObject({
      status: 204,
      'access-control-allow-origin': casca,
      'access-control-allow-methods': expect.stringContaining('PUT'),
      'access-control-allow-headers': 'authorization',
    });
    // Also a refusal can be read.
    expect(await pedir('GET', casca)).toMatchObject({
      status: 401,
      'access-control-allow-origin': casca,
      'access-control-expose-headers': 'authorization, date, versao-declaracao',
    });
  }
  // The request isn't refused here. What keeps another page out is the missing header, without
  // which its browser won't hand over the answer.
  expect(await pedir('GET', 'https://outro.exemplo')).not.toHaveProperty('access-control-allow-origin');
});

it('does once what a browser sends again when its line breaks, and answers both times', async () => {
  const declaracao = `api/contribuintes/${CPF}/declaracoes/2023`;
  const pedir = await servidor.entrar();
  await pedir('POST', declaracao, { operacao: 1 });
  const registro = { tipo: 'Alimentando', nome: 'LIA', dataAtualizacao: 'Mon Apr 10 2023 10:15:00 GMT-0300' };
  const incluir = (corpo: object) => pedir('POST', `${declaracao}/conteudo/terceiros`, corpo);
  // The elements are awaited one after the other, so the first answer is already stored when the
  // same body comes again. The third differs in `nome` and counts as a new request. Three requests
  // therefore leave two records, with the ids of the first and the third.
  const [um, outra, dois] = [await incluir(registro), await incluir(registro), await incluir({ ...registro, nome: 'BIA' })];
  expect(outra).toMatchObject({ status: um.status, corpo: um.corpo });
  const { terceiros } = (await pedir('GET', declaracao)).corpo;
  expect(terceiros.map(({ id }: { id: string }) => id)).toEqual([um.corpo.id, dois.corpo.id]);
});
