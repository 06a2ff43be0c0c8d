/*
 * Registers the routes under /autenticacao that log a taxpayer in, log him out and switch his
 * session to somebody he acts for. The login routes build an Identidade and pass it to iniciar,
 * which opens the session and delivers it on the reply. Codes and statement tokens are closed
 * before iniciar runs, so they are spent even when the login then fails. The switch needs a
 * session that still holds and carries its token number into the next one, so that one logout ends
 * both.
 */
import type { FastifyReply } from 'fastify';

import { soDigitos } from '../cadastros/digitos';
import { obterPessoa } from '../cadastros/pessoas';
import type { Area } from '../contexto';
import { Recusa } from '../recusa';
import { type ModoAcesso, type Nivel, abrirSessao, niveis } from './abrir-sessao';
import { entregarSessao, lerToken } from './autorizacao';
import { enderecosProvedor } from './provedor';
import { representacaoDe } from './representacoes';
import type { Sessao } from './sessao';

/** What the provider's code and a portal's statement token say of the one who logged in. */
export interface Identidade {
  /**
   * May also hold a number of 14 characters, for a company's account; the code route turns that
   * one away before a session is opened.
   */
  cpf: string;
  nivel: Nivel;
  modoAcesso: ModoAcesso;
  /** Only in a code: the state of the request that led to it. */
  state?: string;
}

const texto = { type: 'string' };
/**
 * Builds the schema for a body whose fields are all required strings: corpo('code', 'state')
 * requires both names and maps each to the same string type. A body with optional or nested fields
 * needs its schema written out, as further down.
 */
const corpo = (...campos: string[]) => ({
  body: { type: 'object', required: campos, properties: Object.fromEntries(campos.map((campo) => [campo, texto])) },
});

/** Everything that opens a session or changes for whom it acts. */
export const trocas: Area = async (servidor, { tokens, relogio }) => {
  const publica = { config: { publica: true } };

  // Common end of the login routes. A CPF for which abrirSessao gives nothing ends in 404 before
  // anything is delivered. The `gact` it returns is a keyed digest of the CPF, so it stays the
  // same from login to login for as long as the key does.
  async function iniciar(resposta: FastifyReply, { cpf, nivel, modoAcesso }: Identidade, state: string) {
    const sessao = abrirSessao(cpf, nivel, modoAcesso, state);
    if (!sessao) {
      throw new Recusa(404, 'CPF não encontrado no cadastro da Carvela.');
    }
    await entregarSessao(resposta, tokens, sessao);
    return { gact: tokens.resumir(`gact ${cpf}`) };
  }

  servidor.get<{ Querystring: { state?: string } }>('/autenticacao/authorize', publica, async ({ query, protocol, host }) => ({
    url: enderecosProvedor(`${protocol}://${host}`).entrar(query.state ?? ''),
  }));
  // Answers with the provider's logout address whether or not a session was found, so that
  // somebody whose session has expired can still leave.
  servidor.get('/autenticacao/logout', publica, async (pedido) => {
    const sessao = await tokens.verificar<Sessao>('sessao', lerToken(pedido) ?? '');
    if (sessao) {
      tokens.encerrar(sessao);
    }
    return { url: enderecosProvedor(`${pedido.protocol}://${pedido.host}`).sair };
  });
  servidor.get('/autenticacao/central-autorizacao', publica, async ({ protocol, host }) => ({
    url: enderecosProvedor(`${protocol}://${host}`).central,
  }));

  servidor.post<{ Body: { code: string; state: string } }>(
    '/autenticacao/token',
    { ...publica, schema: corpo('code', 'state') },
    async ({ body }, resposta) => {
      const identidade = await tokens.verificar<Identidade>('codigo', body.code);
      // The order matters: a wrong state fails before encerrar is reached and leaves the code
      // usable. Two requests with one code may both get past verificar; encerrar looks up and
      // records the number without waiting in between, so just one of them gets true.
      if (!identidade || identidade.state !== body.state || !tokens.encerrar(identidade)) {
        throw new Recusa(403, 'O código de acesso não vale mais. Entre novamente.');
      }
      if (identidade.cpf.length === 14) {
        // The one refusal that speaks JSON with 401: the client tells it from an expired session by the address.
        return resposta.code(401).send({ mensagem: 'O acesso com conta de pessoa jurídica não é permitido.' });
      }
      return iniciar(resposta, identidade, body.state);
    },
  );

  // Good for one start: the address that held it stays in the browser's history.
  servidor.post<{ Body: { tokenExtrato: string; state: string } }>(
    '/autenticacao/token-extrato',
    { ...publica, schema: corpo('tokenExtrato', 'state') },
    async ({ body }, resposta) => {
      const identidade = await tokens.verificar<Identidade>('extrato', body.tokenExtrato);
      if (!identidade || !tokens.encerrar(identidade)) {
        throw new Recusa(403, 'O acesso pelo portal expirou. Entre novamente no portal.');
      }
      return iniciar(resposta, identidade, body.state);
    },
  );

  servidor.post<{ Body: { cpf: string; modoAcesso: ModoAcesso; nivelAcessoGov: Nivel; state: string } }>(
    '/autenticacao/mocado',
    {
      ...publica,
      schema: {
        body: {
          type: 'object',
          required: ['cpf', 'modoAcesso', 'nivelAcessoGov', 'state'],
          properties: {
            cpf: texto,
            modoAcesso: { enum: ['app', 'web', 'ivex'] },
            nivelAcessoGov: { enum: niveis },
            state: texto,
          },
        },
      },
    },
    ({ body }, resposta) => iniciar(resposta, { ...body, nivel: body.nivelAcessoGov }, body.state),
  );

  servidor.post<{
    Body: { tokenJWTQAB: { raw: string }; state: string; cpfContribuinte: string; retornarPerfil: boolean; obterDados: boolean };
  }>(
    '/autenticacao/tokenAutorizacao',
    {
      ...publica,
      schema: {
        body: {
          type: 'object',
          required: ['tokenJWTQAB', 'state', 'cpfContribuinte'],
          properties: {
            tokenJWTQAB: { type: 'object', required: ['raw'], properties: { raw: texto } },
            state: texto,
            cpfContribuinte: texto,
            retornarPerfil: { type: 'boolean', default: false },
            obterDados: { type: 'boolean', default: false },
          },
        },
      },
    },
    async ({ body }, resposta) => {
      // The claims beside `raw` are the client's own words: only the signed text counts.
      const sessao = await tokens.verificar<Sessao>('sessao', body.tokenJWTQAB.raw.replace(/^Bearer /, ''));
      if (!sessao) {
        throw new Recusa(403, 'A sessão expirou. Entre novamente.');
      }
      const cpf = soDigitos(body.cpfContribuinte);
      // On a first switch the authoriser is the session's own holder; later he is carried along.
      // If A acts for B and now asks for C, the representation is looked up between C and A, not
      // B. The old representadoPor is taken out so that it can't leak into the next session, while
      // `propria` keeps the rest, the token number included.
      const { cpfAutorizador = sessao.sub, nomeAutorizador = sessao.nome, representadoPor: _, ...propria } = sessao;
      const pessoa = obterPessoa(cpf);
      // Any other login proves too little of who he is. Everybody may return to himself.
      const autorizacao =
        sessao.nivelAcesso === 'certificado' ? representacaoDe(cpf, cpfAutorizador, relogio.agora()) : undefined;
      // Asking for one's own CPF isn't enough: the client must also set retornarPerfil, which is
      // false by default.
      const voltando = body.retornarPerfil && cpf === cpfAutorizador;
      if (!pessoa || !(autorizacao || voltando)) {
        throw new Recusa(403, 'troca-perfil-nao-autorizada');
      }
      // Only shows what the switch would give; no session is delivered, and the current one goes
      // on.
      if (body.obterDados && autorizacao) {
        const { dataExpiracao, representadoPor } = autorizacao;
        return { nome: pessoa.nome, dataExpiracao, representadoPor, cpf };
      }
      // Without an authorisation the last spread adds nothing, so on a return the authoriser's
      // fields vanish and the session is the holder's own again.
      await entregarSessao(resposta, tokens, {
        ...propria,
        sub: cpf,
        nome: pessoa.nome,
        dataNascimento: pessoa.dataNascimento,
        state: body.state,
        ...(autorizacao && { cpfAutorizador, nomeAutorizador, representadoPor: autorizacao.representadoPor }),
      });
      return {};
    },
  );
};
