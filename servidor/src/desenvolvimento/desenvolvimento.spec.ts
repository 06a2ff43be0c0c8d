/*
 * Tests the development routes over HTTP against one test server that the whole file shares. A
 * failure is switched on with a POST, an ordinary request then runs into it, and the answer shows
 * what the failure did. Failures stay on the server between requests, so they are cleared after
 * each test. The clock is shared as well, which is why its test ends by setting it back.
 */
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';

import { ServidorDeTeste } from '../../testes/servidor-de-teste';
import type { Falha } from './falhas';

let servidor: ServidorDeTeste;

beforeAll(async () => {
  servidor = await ServidorDeTeste.abrir('2023-05-10');
});
// Clearing also ends delays that are still running, so no held request outlives a test that failed
// halfway.
afterEach(() => servidor.pedir('DELETE', '/desenvolvimento/falhas'));
afterAll(() => servidor.fechar());

const ligar = (falha: Falha) => servidor.pedir('POST', '/desenvolvimento/falhas', falha);
const textos = () => servidor.pedir('GET', 'sistema/processamento/mensagens');

test('a switched-on failure meets the requests it names, as often as it says', async () => {
  await ligar({ caminho: 'sistema/*/mensagens', metodo: 'GET', status: 401, corpo: { message: 'não' }, vezes: 1 });
  // Both failures fit the same request. The first in the list wins until its single use is spent,
  // so the answers are 401, then 503, and the 503 goes on until it is switched off.
  await ligar({ caminho: 'sistema/processamento/mensagens', status: 503 });
  expect(await textos()).toMatchObject({ status: 401, corpo: { message: 'não' } });
  expect(await textos()).toMatchObject({ status: 503, cabecalhos: { 'content-type': expect.stringContaining('text/plain') } });
  expect((await servidor.pedir('GET', 'sistema/exercicio-atual')).status).toBe(200);
  await servidor.pedir('DELETE', '/desenvolvimento/falhas');
  expect((await textos()).status).toBe(200);
});

test('an answer can come late, or never; a late one comes once its failure is switched off, and others stay on', async () => {
  await ligar({ caminho: '*mensagens', atraso: 80, vezes: 1 });
  const inicio = Date.now();
  expect((await textos()).status).toBe(200);
  // A little below the 80 ms asked for, since timers and the clock round differently.
  expect(Date.now() - inicio).toBeGreaterThanOrEqual(75);

  await ligar({ caminho: '*/mensagens', atraso: 600_000, vezes: 1 });
  await ligar({ caminho: 'nada', status: 500 });
  // Not awaited: the answer is held for up to ten minutes, and the test goes on meanwhile.
  const detidos = textos();
  const ligadas = async () => (await servidor.pedir('GET', '/desenvolvimento/falhas')).corpo;
  // Waits until the server has counted the held request; deleting earlier would leave it no
  // failure to meet. The first entry is spent but still listed, with its one encounter.
  await expect.poll(ligadas).toMatchObject([{ encontros: 1 }, { encontros: 1 }, { encontros: 0 }]);
  // The path is compared as plain text here, not as a pattern, so `*mensagens` stays although it
  // fits the same requests.
  await servidor.pedir('DELETE', '/desenvolvimento/falhas?caminho=*/mensagens');
  expect((await detidos).status).toBe(200);
  expect(await ligadas()).toMatchObject([{ caminho: '*mensagens' }, { caminho: 'nada' }]);

  await ligar({ caminho: '*mensagens', status: 0 });
  await expect(textos()).rejects.toThrow();
});

test('the clock starts at its setting, moves, and goes back to the machine’s', async () => {
  // Reads the date from the header of an ordinary answer, which shows that the clock acts on the
  // server as a whole.
  const data = async () => new Date((await fetch(`${servidor.endereco}/`)).headers.get('date')!).toISOString().slice(0, 10);
  expect(await data()).toBe('2023-05-10');
  await servidor.pedir('POST', '/desenvolvimento/relogio', { data: '2022-03-01' });
  expect(await data()).toBe('2022-03-01');
  expect((await servidor.pedir('POST', '/desenvolvimento/relogio', { data: 'ontem' })).status).toBe(400);
  // A body without a date takes the setting away.
  await servidor.pedir('POST', '/desenvolvimento/relogio', {});
  expect(await data()).toBe(new Date().toISOString().slice(0, 10));
});
