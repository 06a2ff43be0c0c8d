/*
 * Checks, over HTTP and on seeded sample data, what the statement shows of each declaration and
 * which permissions a session gains when it asks for an action. A test logs in first, then asks
 * through `autorizar`, which reads the taxpayer from the current token, and compares the
 * permissions of the session that comes back. Server and stored data are shared by the whole run,
 * so a change made to the store in one test is still there in the later ones.
 */
import { afterAll, beforeAll, describe, expect, it } from 'vitest';

import { ServidorDeTeste } from '../../testes/servidor-de-teste';
import { semear } from '../amostra/semear';
import { Armazem } from '../armazem/armazem';
import { exercicios } from '../../../validacao/exemplos';
import { escreverArquivoDeclaracao } from '../entrega/arquivo-declaracao';
import type { Nivel } from '../sessao/abrir-sessao';

const [ANA, BRUNO, CARLA, DIEGO, ELISA, GISELE, LAURO] = [
  ...['12345678909', '98765432100', '11144477735', '22233344405', '33344455508', '55566677720', '20230340431'],
];
let servidor: ServidorDeTeste;

beforeAll(async () => {
  servidor = await ServidorDeTeste.abrir();
  // The store is opened on the server's own folder, so what is written here is what the server
  // reads.
  await semear(new Armazem(servidor.pasta));
});
afterAll(() => servidor.fechar());

const extrato = async (cpf: string, mais = '') =>
  (await servidor.pedir('GET', `listar/contribuintes/${cpf}/declaracoes${mais}`)).corpo;
/**
 * Needs a login before it: the `sub` is taken from the token's middle part, which is base64url
 * JSON. `mais` is spread last, so it can add a proof of delivery or replace the `cpf`.
 */
const autorizar = async (acao: number, mais: object = {}, exercicio = 2023) => {
  const { sub } = JSON.parse(Buffer.from(servidor.token!.split('.')[1], 'base64url').toString());
  return servidor.pedir('POST', `api/autenticacao/permissoes/declaracao-acao/${exercicio}`, {
    cpf: sub,
    exercicio,
    acao,
    ...mais,
  });
};

describe('the statement', () => {
  it.each([
    [ANA, 1, 16, undefined],
    [BRUNO, 2, 16, undefined],
    [CARLA, 3, 10, { resultadoImposto: { sigla: 'IAP' }, valor: '2.418,75' }],
    [DIEGO, 3, 12, { resultadoImposto: { sigla: 'IAR' }, valor: '1.932,10' }],
    [ELISA, 4, 10, { resultadoImposto: { sigla: 'SSI' }, valor: '0,00', dataHoraTransmissao: '17/04/2023 às 14:32:10' }],
  ])('of %s: status %i, situation %i', async (cpf, status, situacao, declaracaoTransmitida) => {
    await servidor.logar(cpf);
    const lista = await extrato(cpf);
    expect(lista.map(({ exercicio }: { exercicio: number }) => exercicio)).toEqual(exercicios.toReversed());
    const uma = await extrato(cpf, '/2023');
    // The answer for a single year must equal that year's entry in the list.
    expect(lista).toContainEqual(uma);
    expect(uma).toMatchObject({ statusPreenchimento: { codigo: status }, situacaoProcessamento: { codigo: situacao } });
    // For rows with `undefined` the transmitted declaration is not checked.
    if (declaracaoTransmitida) {
      expect(uma.declaracaoTransmitida).toMatchObject(declaracaoTransmitida);
    }
  });

  it('leads to the form that pays emergency aid back', async () => {
    await servidor.logar(LAURO);
    const { darfAuxilioEmergencial } = (await extrato(LAURO, '/2021')).darf;
    // Turns the session to 2021 and asks for the permission of action 15 before the forms of that
    // year are read.
    await autorizar(15, {}, 2021);
    expect((await servidor.pedir('GET', `salvar-recuperar/darfs/${LAURO}/2021`)).corpo).toMatchObject({ darfAuxilioEmergencial });
    const [{ url }] = darfAuxilioEmergencial;
    expect((await servidor.pedir('GET', `${url}?token=${servidor.token}`)).corpo).toMatch(/^%PDF-/);
  });

  it('lets a bronze account use only what its device delivered', async () => {
    await servidor.logar(CARLA, 'bronze');
    const { tokenTransmissao } = (await new Armazem(servidor.pasta).lerExercicio(CARLA, 2023))!.entregas[0];
    const habilitadas = async (mais: string) => {
      const { acoes } = (await extrato(CARLA, mais)).find(({ exercicio }: { exercicio: number }) => exercicio === 2023);
      // The set reduces the actions to their distinct values: `{false}` means that none is
      // enabled, `{true}` that all are.
      return new Set(acoes.map(({ habilitada }: { habilitada: boolean }) => habilitada));
    };
    expect(await habilitadas('?tokensTransmissao=2023|null')).toEqual(new Set([false]));
    // The parameter lists year and token pairs, parted by commas; the useless pair for 2022 does
    // not spoil the one for 2023.
    expect(await habilitadas(`?uuid=null&tokensTransmissao=2022|x,2023|${tokenTransmissao}`)).toEqual(new Set([true]));
    expect((await autorizar(14)).sessao?.permissions).toEqual(['listar-declaracoes']);
    expect((await autorizar(14, { tokenTransmissao })).sessao?.permissions).toContain('baixar-arquivo');
  });
});

describe('the permission for an action', () => {
  // The last column holds what is added to `listar-declaracoes`. An empty list still expects a
  // session in the answer, only without any further permission.
  it.each([
    [ANA, 1, ['criar-palavra-chave']],
    [ANA, 4, []],
    [BRUNO, 3, ['acessar-declaracao']],
    [BRUNO, 8, ['excluir-declaracao']],
    [CARLA, 7, ['retificar']],
    [CARLA, 15, ['acessar-darf']],
    [ELISA, 4, ['acessar-declaracao']],
    [ELISA, 13, ['baixar-arquivo']],
  ])('%s, action %i: %j', async (cpf, acao, permissoes) => {
    await servidor.logar(cpf);
    const { sessao } = await autorizar(acao);
    expect(sessao).toMatchObject({ sub: cpf, exercicio: 2023, permissions: ['listar-declaracoes', ...permissoes] });
  });

  it('takes back nothing that the same declaration allowed before', async () => {
    await servidor.logar(ELISA);
    await autorizar(4);
    await autorizar(13);
    const { sessao } = await autorizar(15);
    expect(sessao?.permissions).toEqual(['listar-declaracoes', 'acessar-declaracao', 'baixar-arquivo', 'acessar-darf']);
    // Moving to another exercise drops what was gathered for 2023, leaving the base permission
    // alone.
    expect((await autorizar(14, {}, 2022)).sessao?.permissions).toEqual(['listar-declaracoes']);
  });

  it('to go on is taken back once there is nothing to go on with', async () => {
    await servidor.logar(BRUNO);
    expect((await autorizar(4)).sessao?.permissions).toContain('acessar-declaracao');
    // The change goes past the server straight to the store, and the same action, asked again in
    // the same session, must notice it.
    await new Armazem(servidor.pasta).alterarExercicio(BRUNO, 2023, (documento) => void delete documento.emPreenchimento);
    expect((await autorizar(4)).sessao?.permissions).toEqual(['listar-declaracoes']);
  });

  it('to amend is given for the file of the delivery, to who has no stronger login', async () => {
    const { declaracao, recibo } = (await new Armazem(servidor.pasta).lerExercicio(CARLA, 2023))!.entregas[0];
    await servidor.logar(CARLA, 'codigo-acesso');
    const comArquivo = async (numero: string) => {
      // Written as latin1, each character becomes one byte before the base64 step; UTF-8 would
      // turn accented letters into two.
      const conteudoArquivoDec = Buffer.from(escreverArquivoDeclaracao(declaracao, numero), 'latin1').toString('base64');
      return (await autorizar(7, { conteudoArquivoDec })).sessao?.permissions;
    };
    expect(await comArquivo('')).toEqual(['listar-declaracoes']);
    expect(await comArquivo('1234567890')).toEqual(['listar-declaracoes']);
    // Only the first ten characters of the receipt go into the file; an empty or a different
    // number was refused just above.
    expect(await comArquivo(recibo.slice(0, 10))).toEqual(['listar-declaracoes', 'retificar']);
  });

  it('to go on with an amending declaration is given as for the delivered one', async () => {
    const { declaracao, recibo, tokenTransmissao } = (await new Armazem(servidor.pasta).lerExercicio(ELISA, 2023))!.entregas[0];
    const conteudoArquivoDec = Buffer.from(escreverArquivoDeclaracao(declaracao, recibo.slice(0, 10)), 'latin1').toString(
      'base64',
    );
    const permissoes = async (nivel: Nivel, acao: number, prova?: object) => {
      await servidor.logar(ELISA, nivel);
      // Drops `listar-declaracoes`, which stands first, so that an empty array means nothing was
      // granted.
      return (await autorizar(acao, prova)).sessao!.permissions.slice(1);
    };
    for (const nivel of ['bronze', 'codigo-acesso'] as const) {
      for (const acao of [4, 5, 6, 8]) {
        // Each call logs in anew, so no proof shown earlier can help this one.
        expect(await permissoes(nivel, acao)).toEqual([]);
      }
      expect(await permissoes(nivel, 4, { tokenTransmissao })).toEqual(['acessar-declaracao']);
    }
    // This login is the last one of the test: the call after it shows no file and relies on the
    // session opened here.
    expect(await permissoes('codigo-acesso', 4, { conteudoArquivoDec })).toEqual(['acessar-declaracao']);
    // Shown once, the file counts for the session.
    expect((await autorizar(8)).sessao!.permissions).toContain('excluir-declaracao');
  });

  it('turns the session to the exercise, and is refused while the agency looks at the declaration', async () => {
    await servidor.logar(CARLA);
    expect((await autorizar(13, {}, 2022)).sessao).toMatchObject({ exercicio: 2022 });
    // The session now stands at 2022, so a request for 2023 is refused although the declaration is
    // the taxpayer's own.
    expect((await servidor.pedir('GET', `api/contribuintes/${CARLA}/declaracoes/2023`)).status).toBe(403);
    await servidor.logar(GISELE);
    expect(await autorizar(7)).toMatchObject({ status: 422, corpo: { mensagem: expect.stringContaining('análise') } });
  });

  it('is given for one’s own declarations only', async () => {
    await servidor.logar(ANA);
    // The `cpf` passed here replaces the one from the token, so the body names someone other than
    // the session does.
    expect((await autorizar(4, { cpf: BRUNO })).status).toBe(403);
    expect((await autorizar(99)).status).toBe(400);
  });
});
