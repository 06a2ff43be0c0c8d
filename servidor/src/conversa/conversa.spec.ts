/*
 * Sends texts to the chat routes of one running server, shared by all the cases. A case opens a
 * conversation, posts its text under the new uuid and compares the whole reply with the shape
 * expected.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';

import { ServidorDeTeste } from '../../testes/servidor-de-teste';

let servidor: ServidorDeTeste;

beforeAll(async () => {
  servidor = await ServidorDeTeste.abrir();
});
afterAll(() => servidor.fechar());

it.each([
  ['INITIALMESSAGE1', { text: expect.stringContaining('Olá') }],
  ['Até que data?', [{ text: expect.any(String), faqs: expect.arrayContaining([{ question: expect.any(String) }]) }]],
  ['minha restituição', [{ text: expect.any(String) }, { text: expect.any(String), options: expect.any(Array) }]],
  ['xyz', { text: expect.any(String) }],
  ['Dislike', { text: expect.stringContaining('Obrigado') }],
])('replies to "%s" in a form that the chat shows, without a login', async (text, resposta) => {
  const { uuid } = (await servidor.pedir('POST', 'api/iniciar-conversa', {})).corpo;
  const { corpo } = await servidor.pedir('POST', 'api/mensagem', { conversationId: uuid, text, extra: false });
  // `texto` is itself a string holding JSON, so it needs parsing of its own before the comparison.
  expect(JSON.parse(corpo.texto)).toEqual(resposta);
});
