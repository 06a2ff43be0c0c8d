/*
 * Drives the session routes over HTTP: the ways to log in, what a request needs to be let through,
 * acting for another taxpayer, captchas, and the login by birth date. One server serves all the
 * tests, and its clock and the token it last handed out carry over from one step to the next. The
 * order of calls within a test therefore matters, and a test that moves the clock sets it back at
 * its end.
 */
import { linkSync, readFileSync } from 'node:fs';

import { afterAll, beforeAll, describe, expect, test } from 'vitest';

import { CPF as ANA, ServidorDeTeste } from '../../testes/servidor-de-teste';
import { exercicioAtual } from './exercicios';
import { Tokens } from './tokens';

const JOAO = '88899900078';
let servidor: ServidorDeTeste;

beforeAll(async () => {
  servidor = await ServidorDeTeste.abrir();
});
afterAll(() => servidor.fechar());

describe('logging in', () => {
  test.each([
    ['ouro', { nivelAcesso: 'certificado', nivelAcessoGov: 'ouro' }],
    ['prata', { nivelAcesso: 'certificado', nivelAcessoGov: 'prata' }],
    ['bronze', { nivelAcesso: 'palavra-chave', nivelAcessoGov: 'bronze' }],
    ['codigo-acesso', { nivelAcesso: 'codigo-acesso' }],
  ] as const)('with %s', async (nivel, claims) => {
    const sessao = await servidor.logar(ANA, nivel);
    expect(sessao).toMatchObject({
      sub: ANA,
      exercicio: exercicioAtual,
      state: 'abc',
      permissions: ['listar-declaracoes'],
      ...claims,
    });
    // Checked apart, since toMatchObject lets additional claims pass: a login by access code must
    // carry no account level at all.
    expect('nivelAcessoGov' in sessao).toBe(nivel !== 'codigo-acesso');
  });

  test('through the identity provider, once for each code and with its state', async () => {
    const { corpo } = await servidor.pedir('GET', 'autenticacao/authorize?nonce=1&state=meu');
    const pagina = await (await fetch(corpo.url)).text();
    // Takes the first link named "prata", which belongs to the first taxpayer on the list. The
    // link is relative, so it is resolved against the server's address.
    const volta = new URL(/href="([^"]+)">prata/.exec(pagina)![1], servidor.endereco);
    const code = volta.searchParams.get('code');
    expect(new URL(corpo.url).searchParams.get('redirect_uri')).toBe(servidor.endereco + volta.pathname);
    // The wrong state comes first on purpose: the next call shows that this refusal has not used
    // up the code.
    expect((await servidor.pedir('POST', 'autenticacao/token', { code, state: 'outro' })).status).toBe(403);
    const { sessao, corpo: credencial } = await servidor.pedir('POST', 'autenticacao/token', { code, state: 'meu' });
    expect(sessao).toMatchObject({ sub: ANA, state: 'meu', nivelAcessoGov: 'prata' });
    expect((await servidor.pedir('GET', `listar/avatar/${credencial.gact}`)).corpo).toMatch(/^data:image/);
    // Code and state are the same that worked above; only their second use is refused.
    expect((await servidor.pedir('POST', 'autenticacao/token', { code, state: 'meu' })).status).toBe(403);
  });

  test('from a portal, once for each statement token', async () => {
    const { tokenExtrato } = (await servidor.pedir('POST', '/desenvolvimento/token-extrato', { cpf: ANA, modoAcesso: 'web' }))
      .corpo;
    const entrar = () => servidor.pedir('POST', 'autenticacao/token-extrato', { tokenExtrato, state: 'um' });
    expect((await entrar()).sessao).toMatchObject({ sub: ANA, state: 'um', modoAcesso: 'web' });
    expect(await entrar()).toMatchObject({ status: 403, corpo: { mensagem: expect.stringContaining('expirou') } });
    // A valid token of another kind, here the session's own, does not pass for a statement token.
    const outro = { tokenExtrato: servidor.token, state: 'tres' };
    expect((await servidor.pedir('POST', 'autenticacao/token-extrato', outro)).status).toBe(403);
  });

  test('a CPF that is nobody’s is refused in words', async () => {
    const resposta = await servidor.pedir('POST', 'autenticacao/mocado', {
      cpf: '12345678900',
      modoAcesso: 'app',
      nivelAcessoGov: 'ouro',
      state: 'a',
    });
    expect(resposta).toMatchObject({ status: 404, corpo: { mensagem: expect.stringContaining('CPF') } });
    expect(resposta.sessao).toBeUndefined();
  });
});

describe('a request', () => {
  const caminho = `listar/contribuintes/${ANA}/declaracoes`;

  test('without a session that holds gets a 401 that is not JSON', async () => {
    await servidor.logar(ANA);
    const [cabecalho, claims, assinatura] = servidor.token!.split('.');
    // Someone else's claims, to be put between the header and signature of a genuine token: the
    // signature no longer fits them.
    const outros = Buffer.from(JSON.stringify({ sub: JOAO, permissions: ['listar-declaracoes'] })).toString('base64url');
    // Keeps the genuine claims but declares that no signature is needed, and leaves that part
    // empty.
    const semAssinatura = `${Buffer.from('{"alg":"none"}').toString('base64url')}.${claims}.`;
    // A lifetime of minus one second makes this one expired from the start.
    const vencido = await new Tokens({ dados: servidor.pasta, chaveSessao: 'teste' }).assinar('sessao', { sub: ANA }, '-1s');
    for (const token of ['', 'nada', `${cabecalho}.${outros}.${assinatura}`, semAssinatura, vencido]) {
      const { status, cabecalhos } = await servidor.enviar('GET', caminho, undefined, token);
      expect([status, cabecalhos['content-type']]).toEqual([401, expect.not.stringContaining('json')]);
    }
  });

  test('in the name of a session that has logged out is refused, whichever of its tokens it brings', async () => {
    await servidor.logar(ANA);
    const primeiro = servidor.token;
    // Asking for a permission makes the server issue a new token, so this one login now has two.
    await servidor.pedir('POST', 'api/autenticacao/permissoes/declaracao-acao/2022', { cpf: ANA, acao: 1 });
    const renovado = servidor.token;
    // A second login of the same taxpayer, which the logout of the first must leave alone.
    await servidor.logar(ANA);
    expect((await servidor.enviar('GET', 'autenticacao/logout', undefined, primeiro)).corpo.url).toContain('logout');
    const status = (token?: string) => servidor.enviar('GET', caminho, undefined, token).then((resposta) => resposta.status);
    // Logging out with the first token also ends the renewed one, but not the later login: a
    // logout ends a login, not everything of that taxpayer.
    expect([await status(primeiro), await status(renovado), await status(servidor.token)]).toEqual([401, 401, 200]);
    // A new instance over the same folder behaves like a restarted server: it can know of the
    // logout only from what was stored.
    const aposReinicio = new Tokens({ dados: servidor.pasta, chaveSessao: 'teste' });
    expect(await aposReinicio.verificar('sessao', renovado!)).toBeUndefined();
  });

  test('stays refused when a kill interrupts the next logout', async () => {
    const sair = async () => {
      await servidor.logar(ANA);
      await servidor.pedir('GET', 'autenticacao/logout');
    };
    // The first logout has to come before the link, so that there is a file to link to.
    await sair();
    // Another name for the same file shows whether it is written over.
    const [arquivo, visto] = ['tokens-encerrados', 'visto'].map((nome) => `${servidor.pasta}/${nome}`);
    linkSync(arquivo, visto);
    const antes = readFileSync(visto, 'utf8');
    await sair();
    // Had the second logout written into the old file, its other name would show the new text. It
    // still shows the old one while the real name leads to a longer file, so a whole new file took
    // its place, and an interruption before that would leave the old one complete.
    expect(readFileSync(visto, 'utf8')).toBe(antes);
    expect(readFileSync(arquivo, 'utf8').length).toBeGreaterThan(antes.length);
  });

  test('is answered with nothing that a cache may keep', async () => {
    await servidor.logar(ANA);
    expect((await servidor.pedir('GET', caminho)).cabecalhos).toMatchObject({ 'cache-control': 'no-store' });
  });

  test('reaches no other taxpayer', async () => {
    await servidor.logar(JOAO);
    // The session is good, but the path names another CPF than its own: that gives 403, not the
    // 401 of a missing session.
    expect((await servidor.pedir('GET', caminho)).status).toBe(403);
  });
});

describe('acting for someone else', () => {
  // The claims beside the raw token always name the taxpayer to be represented, whoever is logged
  // in, so a server that believed them would fail the refusals below. The CPF is sent with its
  // punctuation; fields in `mais` come last and replace the defaults.
  const trocar = (mais: object) =>
    servidor.pedir('POST', 'autenticacao/tokenAutorizacao', {
      tokenJWTQAB: { sub: JOAO, raw: `Bearer ${servidor.token}` },
      state: 'novo',
      cpfContribuinte: '888.999.000-78',
      ...mais,
    });

  test('needs his leave, and leads back', async () => {
    await servidor.logar(ANA, 'prata');
    // With `obterDados` the body tells who would be represented and by what right; the switch
    // itself is the next call.
    expect((await trocar({ obterDados: true })).corpo).toMatchObject({ cpf: JOAO, representadoPor: 'Procuração' });
    const { sessao } = await trocar({});
    expect(sessao).toMatchObject({
      sub: JOAO,
      dataNascimento: '28/02/1963',
      cpfAutorizador: ANA,
      representadoPor: 'Procuração',
      nivelAcessoGov: 'prata',
    });
    // Sent with the token of the session that acts for the other, whose cpfAutorizador names the
    // one to go back to.
    const volta = await trocar({ cpfContribuinte: ANA, retornarPerfil: true });
    expect(volta.sessao).toMatchObject({ sub: ANA, nome: 'ANA BEATRIZ MOURA' });
    // A leftover claim would slip through toMatchObject, and podeAgir would go on asking for a
    // leave.
    expect(volta.sessao).not.toHaveProperty('cpfAutorizador');
  });

  // The first row has a strong account but no entry among the leaves. The other two are the very
  // taxpayer who has one, so there only the kind of login can be the reason for the refusal.
  test.each([
    ['everyone else, whatever the claims beside the token say', '10120230364', 'ouro'],
    ['an access code', ANA, 'codigo-acesso'],
    ['a bronze account', ANA, 'bronze'],
  ] as const)('is refused to %s', async (_, cpf, nivel) => {
    await servidor.logar(cpf, nivel);
    // The second variant asks to return to a profile that this session never came from; that must
    // not open it either.
    for (const mais of [{}, { cpfContribuinte: JOAO, retornarPerfil: true }]) {
      expect(await trocar(mais)).toMatchObject({ status: 403, corpo: { mensagem: 'troca-perfil-nao-autorizada' } });
    }
  });

  test('ends with the day of the leave', async () => {
    const relogio = (data?: string) => servidor.pedir('POST', '/desenvolvimento/relogio', { data });
    const extrato = async () => (await servidor.pedir('GET', `listar/contribuintes/${JOAO}/declaracoes`)).status;
    // An hour before midnight, local time, on the last day of the leave: the comparison is by day
    // and includes that day.
    await relogio('2030-12-31T23:00:00-03:00');
    await servidor.logar(ANA);
    // The switch must run first, since the statement is then read with the token that it brings.
    expect([(await trocar({})).status, await extrato()]).toEqual([200, 200]);
    await relogio('2031-01-01T00:00:00-03:00');
    // One hour later the session that was already open stops with 401, and a new switch is refused
    // with 403.
    expect([await extrato(), (await trocar({})).status]).toEqual([401, 403]);
    // The tests after this one run on the same clock.
    await relogio('2023-04-10');
  });
});

test('a captcha takes one answer', async () => {
  const { corpo: captcha } = await servidor.pedir('GET', 'api/autenticacao/captcha?ts=1');
  expect(captcha.letras).toHaveLength(10);
  // The test can't read the picture, so a development route tells the answer.
  const { corpo: certa } = await servidor.pedir('GET', `/desenvolvimento/captcha/${captcha.token}`);
  const responder = (respostaCaptcha: string) =>
    servidor.pedir('POST', 'api/autenticacao/validar-captcha', { respostaCaptcha, tokenCaptcha: captcha.token });
  expect((await responder(certa.resposta)).status).toBe(200);
  // The same right answer again: checking it the first time removed the token.
  expect(await responder(certa.resposta)).toMatchObject({ status: 400, corpo: { errorKey: 'captcha.incorreto' } });
});

describe('CPF and birth date', () => {
  const entrar = async (dataNascimento: string, cpf = ANA, respostaCaptcha?: string) => {
    // Each attempt fetches a new captcha, because one is used up by any answer. Unless a test
    // passes its own answer, the right one is sent, so that only CPF and date decide.
    const { token } = (await servidor.pedir('GET', 'api/autenticacao/captcha')).corpo;
    const { resposta } = (await servidor.pedir('GET', `/desenvolvimento/captcha/${token}`)).corpo;
    const corpo = { cpf, dataNascimento, respostaCaptcha: respostaCaptcha ?? resposta, tokenCaptcha: token };
    return servidor.pedir('POST', 'api/autenticacao/passo1', corpo);
  };

  test('open a session behind a captcha', async () => {
    expect((await entrar('12031985')).sessao).toMatchObject({ sub: ANA, nivelAcesso: 'codigo-acesso' });
    expect(await entrar('13031985')).toMatchObject({ status: 400, corpo: { errorKey: 'dataNascimentoTitular.divergente' } });
    // This can't be right by chance: an answer has no letter twice, and D is not among the letters
    // drawn.
    expect(await entrar('12031985', ANA, 'ERRAD')).toMatchObject({ status: 400 });
  });

  test('can’t be found out by trying: after ten wrong dates the right one is refused, too, until the next day', async () => {
    // Ten different dates, from the 10th to the 19th, none of them the right one; each still gets
    // the ordinary 400.
    for (let dia = 10; dia < 20; dia++) {
      expect(await entrar(`${dia}021963`, JOAO)).toMatchObject({ status: 400 });
    }
    // Another taxpayer still gets in, so the wrong dates count against the CPF they were tried on
    // and not against everybody.
    const { sessao: outro } = await entrar('12031985');
    const recusa = await entrar('28021963', JOAO);
    expect(recusa).toMatchObject({ status: 422, corpo: { mensagem: expect.stringContaining('amanhã') } });
    expect([outro?.sub, recusa.sessao]).toEqual([ANA, undefined]);
    // Moving the clock to the next day is enough for the same date to be accepted.
    await servidor.pedir('POST', '/desenvolvimento/relogio', { data: '2023-04-11' });
    expect((await entrar('28021963', JOAO)).sessao).toMatchObject({ sub: JOAO });
    await servidor.pedir('POST', '/desenvolvimento/relogio', { data: '2023-04-10' });
  });
});
