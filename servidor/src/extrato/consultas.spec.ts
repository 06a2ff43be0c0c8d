/*
 * Runs the questions of the screens against a real test server over HTTP, first for a taxpayer
 * with a declaration to show, then for one who has nothing pre-filled.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';

import { CPF, ServidorDeTeste } from '../../testes/servidor-de-teste';

let servidor: ServidorDeTeste;
beforeAll(async () => {
  servidor = await ServidorDeTeste.abrir();
});
afterAll(() => servidor.fechar());

it('answers what the screens ask before they act', async () => {
  const pedir = await servidor.entrar();
  const perguntar = async (pergunta: string) =>
    (await pedir('GET', `api/contribuintes/${CPF}/declaracoes/2023/${pergunta}`)).corpo;
  expect(await perguntar('malha')).toEqual({ malha: false });
  expect(await perguntar('token-transmissao/null')).toBe(false);
  expect(await perguntar('verifica-registros-nao-permitidos')).toEqual({ 'registros-permitidos': false });
  const { 'dados-declaracao': dados } = await perguntar('acao/3/dados-declaracao');
  // `dependentes` is the number 0, not a text: the counting helper hands a zero back as it is and
  // words only larger counts.
  expect(dados).toMatchObject({ rendimentos: '1 registro', dependentes: 0, declaracao: { exercicio: 2023 } });
  const { url } = await perguntar('avaliacao?protocolo=1&canalAvaliacao=1&canalPrestacao=8');
  expect(await (await fetch(url)).text()).toContain('Avalie este serviço');
});

it('says in plain text that nothing is pre-filled', async () => {
  const karina = await servidor.entrar({ sub: '10120230364' });
  const caminho = 'api/contribuintes/10120230364/declaracoes/2023/acao/3/acessar-dados-declaracao';
  // The body is a bare string, not an object with a message, because these routes set
  // `recusaEmTexto`.
  expect(await karina('GET', caminho)).toMatchObject({ status: 404, corpo: expect.stringMatching(/^Não há/) });
});
