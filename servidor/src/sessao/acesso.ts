import type { Area } from '../contexto';
import { lerArquivoDeclaracao } from '../entrega/arquivo-declaracao';
import { exigirRetificavel } from '../extrato/situacoes';
import { Recusa } from '../recusa';
import { abrirSessao } from './abrir-sessao';
import { entregarSessao } from './autorizacao';
import { Acao, concessoesDe, pedeTokenTransmissao } from './concessoes';

const texto = { type: 'string' };

interface RespostaCaptcha {
  respostaCaptcha: string;
  tokenCaptcha: string;
}

/** Captcha, login by CPF and birth date, and the permission for one action on one declaration. */
export const acesso: Area = async (servidor, { armazem, captchas, tokens }) => {
  const publica = { config: { publica: true } };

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
      exigirCaptcha(body);
      const sessao = abrirSessao(body.cpf, 'codigo-acesso', 'web', 'passo1');
      if (!sessao) {
        throw new Recusa(404, 'CPF não encontrado.', { errorKey: 'cpf.inexistente' });
      }
      if (sessao.dataNascimento.replaceAll('/', '') !== body.dataNascimento) {
        throw new Recusa(400, 'A data de nascimento não confere.', { errorKey: 'dataNascimentoTitular.divergente' });
      }
      await entregarSessao(resposta, tokens, sessao);
      return {};
    },
  );

  servidor.post<{
    Params: { ano: string };
    Body: { cpf: string; acao: Acao; tokenTransmissao?: string; conteudoArquivoDec?: string };
  }>(
    '/api/autenticacao/permissoes/declaracao-acao/:ano',
    {
      schema: {
        body: {
          type: 'object',
          required: ['cpf', 'acao'],
          properties: {
            cpf: texto,
            acao: { type: 'integer', enum: Object.values(Acao).filter(Number.isInteger) },
            tokenTransmissao: texto,
            conteudoArquivoDec: texto,
          },
        },
      },
    },
    async ({ params: { ano }, body, sessao }, resposta) => {
      if (body.cpf !== sessao.sub) {
        throw new Recusa(403, 'A sessão não dá acesso a este contribuinte.');
      }
      const documento = await armazem.lerExercicio(sessao.sub, ano);
      if (body.acao === Acao.Retificar) {
        exigirRetificavel(documento?.situacao);
      }
      if (body.conteudoArquivoDec) {
        // Refuses a file of another taxpayer or exercise.
        const exercicio = body.acao === Acao.IniciarAnoAnterior ? Number(ano) - 1 : Number(ano);
        lerArquivoDeclaracao(Buffer.from(body.conteudoArquivoDec, 'base64').toString('latin1'), { cpf: sessao.sub, exercicio });
      }
      const provou =
        sessao.nivelAcesso === 'certificado' ||
        !pedeTokenTransmissao(body.acao) ||
        (body.acao === Acao.Retificar && !!body.conteudoArquivoDec) ||
        documento?.entregas.some(({ tokenTransmissao }) => tokenTransmissao === body.tokenTransmissao);
      await entregarSessao(
        resposta,
        tokens,
        { ...sessao, exercicio: Number(ano), tipo: documento?.emPreenchimento?.tipo ?? 'O' },
        provou ? concessoesDe(body.acao, documento) : [],
      );
      return {};
    },
  );
};
