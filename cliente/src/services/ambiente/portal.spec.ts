/*
 * Checks how the address of the page, and for the web portal also that of the back end, tell which
 * portal the client runs in.
 */
import { isPortalIvex, isPortalWeb } from './portal';

const BASE = 'https://declara.exemplo:8443/zefoonline';

// The host taken from the base keeps its port, so the second address, without 8443, does not
// match. A relative base names no host: there acao or tokenExtrato in the query decides.
it.each([
  ['https://declara.exemplo:8443/', BASE, true],
  ['https://declara.exemplo/', BASE, false],
  ['https://declara.exemplo/', '/zefoonline', false],
  ['https://declara.exemplo/?origem=busca', '/zefoonline', false],
  ['https://declara.exemplo/?acao=iniciar&exercicio=2023&tokenExtrato=x', '/zefoonline', true],
  // After the end: the token has gone.
  ['https://declara.exemplo/?acao=iniciar&exercicio=2023#/inicio.page', '/zefoonline', true],
])('%s, with the back end at %s: the web portal, %s', (endereco, base, portal) =>
  expect(isPortalWeb(endereco, base)).toBe(portal),
);

it("the agency's portal is known by its address, whatever letters the token holds", () => {
  const enderecos = [
    'https://ivex.exemplo/?tokenExtrato=x',
    'https://a.exemplo/?tokenExtrato=aivxb&origem=ivx',
    'https://a.exemplo/?tokenExtrato=aivxb',
  ];
  // Token values are cut before the search, up to the next &: origem=ivx survives in the second
  // address, while the ivx inside the third one's token does not count.
  expect(enderecos.map((endereco) => isPortalIvex(endereco))).toEqual([true, true, false]);
});
