/*
 * Creates and checks captchas, and opens a session for a CPF with its matching birth date. Both
 * POST routes pass through `exigirCaptcha` first, and the schemas make sure that the fields are
 * there before a handler reads them. Each refusal carries an `errorKey` that tells the client
 * which check failed.
 */
import type { Area } from '../contexto';
import { Recusa } from '../recusa';
import { abrirSessao } from './abrir-sessao';
import { entregarSessao } from './autorizacao';
import { Tentativas } from './tentativas';

const texto = { type: 'string' };

interface RespostaCaptcha {
  respostaCaptcha: string;
  tokenCaptcha: string;
}

/** Captcha, and login by CPF and birth date behind it. */
export const acesso: Area = async (servidor, { captchas, relogio, tokens }) => {
  const publica = { config: { publica: true } };
  // Created once when the area is registered, so the requests to this server share it.
  const datas = new Tentativas(relogio);

  function exigirCaptcha({ respostaCaptcha, tokenCaptcha }: RespostaCaptcha): void {
    if (!captchas.conferir(tokenCaptcha, respostaCaptcha)) {
      throw new Recusa(400, 'Os caracteres não conferem com a imagem.', { errorKey: 'captcha.incorreto' });
    }
  }

  servidor.get('/api/autenticacao/captcha', publica, async () => captchas.criar());

  servidor.post<{ Body: RespostaCaptcha }>(
    '/api/autenticacao/validar-captcha',
    {
      ...publica,
      schema: {
        body: {
          type: 'object',
          required: ['respostaCaptcha', 'tokenCaptcha'],
          properties: { respostaCaptcha: texto, tokenCaptcha: texto },
        },
      },
    },
    async ({ body }) => {
      exigirCaptcha(body);
      return { valido: true };
    },
  );

  servidor.post<{ Body: RespostaCaptcha & { cpf: string; dataNascimento: string } }>(
    '/api/autenticacao/passo1',
    {
      ...publica,
      schema: {
        body: {
          type: 'object',
          required: ['cpf', 'dataNascimento', 'respostaCaptcha', 'tokenCaptcha'],
          properties: { cpf: texto, dataNascimento: texto, respostaCaptcha: texto, tokenCaptcha: texto },
        },
      },
    },
    async ({ body }, resposta) => {
      // Comes before the lookup: without a solved captcha, the answer doesn't reveal whether a CPF
      // exists.
      exigirCaptcha(body);
      // The claims are built before the date is checked because they hold the birth date to
      // compare with. Until `entregarSessao` below, nothing of them leaves the back end.
      const sessao = abrirSessao(body.cpf, 'codigo-acesso', 'web', 'passo1');
      if (!sessao) {
        throw new Recusa(404, 'CPF não encontrado.', { errorKey: 'cpf.inexistente' });
      }
      // The slashes are dropped from the stored date only: 10/05/1980 is compared as 10051980, so
      // a body that brings slashes doesn't match. `conferir` is called for a match as well as for
      // a mismatch, and its result decides, not the comparison alone.
      if (!datas.conferir(sessao.sub, sessao.dataNascimento.replaceAll('/', '') === body.dataNascimento)) {
        throw new Recusa(400, 'A data de nascimento não confere.', { errorKey: 'dataNascimentoTitular.divergente' });
      }
      await entregarSessao(resposta, tokens, sessao);
      return {};
    },
  );
};
