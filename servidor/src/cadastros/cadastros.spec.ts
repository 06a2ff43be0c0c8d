/*
 * Drives the registry routes through one running test server, checking status and body, and calls
 * the check-digit functions directly. The tests share that server and its login. Compared birth
 * dates are counted per taxpayer, so the test that uses up the allowance logs in as somebody else
 * and logs back in at its end.
 */
import { afterAll, beforeAll, expect, it, test } from 'vitest';

import { contribuintes } from '../amostra/contribuintes';
import { ServidorDeTeste } from '../../testes/servidor-de-teste';
import { cnpjValido, cpfValido } from './digitos';
import { familiares } from './pessoas';

let servidor: ServidorDeTeste;

beforeAll(async () => {
  servidor = await ServidorDeTeste.abrir();
  await servidor.logar();
});
afterAll(() => servidor.fechar());

const obter = (caminho: string) => servidor.pedir('GET', caminho);

test('check digits', () => {
  // 123456789 weighs 210, remainder 1, so its first check digit is 0; with that the sum is 255,
  // remainder 2, which gives 9. Eleven ones pass the sums too and fail only for repeating one
  // digit.
  expect(['12345678909', '12345678908', '11111111111', '1234567890'].map(cpfValido)).toEqual([true, false, false, false]);
  expect(['11222333000181', '11222333000182', '00000000000000'].map(cnpjValido)).toEqual([true, false, false]);
  expect([...contribuintes, ...familiares].filter(({ cpf }) => !cpfValido(cpf))).toEqual([]);
});

// 77766655500 gets its 500 from the hook in rotas.ts, before any look-up.
it.each([
  ['api/cpfs/12345678909', 200, { nome: 'ANA BEATRIZ MOURA', situacaoCadastral: '0', codigoRetorno: '00' }],
  // Named by the sample declarations.
  ['api/cpfs/51940382670', 200, { nome: 'TOMAS DUARTE FALCAO', hashDataNascimento: expect.any(String) }],
  ['api/cpfs/60670780820', 200, { situacaoCadastral: '8' }],
  ['api/cpfs/70780890906', 200, { situacaoCadastral: '3', anoObito: '2015' }],
  ['api/cpfs/11122233396', 404, { mia: true }],
  ['api/cpfs/12345678900', 404, { mia: false }],
  ['api/cpfs/77766655500', 500, expect.any(String)],
  ['api/cnpjs/11222333000181', 200, { nome: 'TECELAGEM SERRA AZUL LTDA', codigoRetorno: '00' }],
  ['api/cnpjs/32100200000102', 200, { nome: 'FUNDO NACIONAL DA CRIANCA E DO ADOLESCENTE' }],
  ['api/cnpjs/40506070000130', 404, {}],
  ['api/cnpjs/50607080000116', 500, expect.any(String)],
  ['api/cnpjs/20304050000170/fapi', 200, true],
  ['api/cnpjs/11222333000181/funpresp', 200, false],
  ['sistema/endereco/ceps/90010000', 200, { siglaUF: 'RS', codigoMunicipio: '8801', tipoLogradouro: 'AVENIDA' }],
  ['sistema/endereco/ceps/99999001', 404, {}],
  ['sistema/endereco/ceps/99999002', 500, expect.any(String)],
  ['sistema/endereco/ceps/99999003', 200, {}],
])('%s answers %i', async (caminho, status, corpo) => {
  const resposta = await obter(caminho);
  expect(resposta.status).toBe(status);
  // A plain object names just the fields that matter, so {} accepts any object; matchers, booleans
  // and text are compared as they stand.
  expect(resposta.corpo).toEqual(
    typeof corpo === 'object' && !('asymmetricMatch' in corpo) ? expect.objectContaining(corpo) : corpo,
  );
});

test('the right birth date has the digest that the registry gives', async () => {
  const { hashDataNascimento } = (await obter('api/cpfs/30340450509')).corpo;
  // The registry holds 14/06/2012, which is turned round to 20120614 before hashing, so both
  // routes hash the same text.
  expect((await obter('api/hashes/20120614')).corpo).toEqual({ hash: hashDataNascimento });
  expect((await obter('api/hashes/20120615')).corpo).not.toEqual({ hash: hashDataNascimento });
});

test('one taxpayer learns too few digests to find a birth date by trying, however often he logs in', async () => {
  // Counting up soon leaves the calendar (19500150), but the route asks only for eight digits.
  const status = async (dia: number) => (await obter(`api/hashes/${19500101 + dia}`)).status;
  await servidor.logar('10120230364');
  for (let dia = 0; dia < 50; dia++) {
    expect(await status(dia)).toBe(200);
  }
  await servidor.logar('10120230364');
  // The 51st new date is refused, while one compared earlier still gets its digest.
  expect([await status(50), await status(3)]).toEqual([429, 200]);
  await servidor.logar();
});

test('people and companies are told to nobody without a session', async () => {
  expect((await servidor.enviar('GET', 'api/cpfs/12345678909')).status).toBe(401);
  expect((await servidor.enviar('GET', 'sistema/endereco/ceps/90010000')).status).toBe(401);
});
