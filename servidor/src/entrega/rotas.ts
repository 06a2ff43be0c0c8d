import type { FastifyRequest } from 'fastify';

import type { Area } from '../contexto';
import { VERSAO } from '../declaracao/editor';
import { escreverDataHora } from '../relogio';
import type { Sessao } from '../sessao/sessao';
import { escreverArquivoDeclaracao } from './arquivo-declaracao';
import { ocultaBens, recusaPorRestricao } from './restricao';
import { atualizarPessoas, entregar, prepararEntrega } from './transmissao';

/** Delivery of the declaration being filled in. Refusals are shown as they come: plain text. */
export const entrega: Area = async (servidor, { armazem, pessoas, regras, relogio }) => {
  const config = { permissao: ['acessar-declaracao' as const, 'informar-palavra-chave' as const], recusaEmTexto: true };
  /** The one that is being made, or the last one where nothing is left to deliver. */
  const qualEntrega = async ({ sessao }: FastifyRequest) => {
    const documento = await armazem.lerExercicio(sessao.sub, sessao.exercicio);
    return String((documento?.entregas.length ?? 0) + (documento?.emPreenchimento ? 1 : 0));
  };
  const consultar = (sessao: Sessao, versao?: string) =>
    armazem.alterarExercicio(sessao.sub, sessao.exercicio, (documento) => atualizarPessoas(documento, sessao, pessoas, versao));

  servidor.post<{ Body: { simularMAED?: boolean } | null }>(
    '/transmissao/:exercicio',
    {
      config: { ...config, umaVez: qualEntrega },
      schema: { body: { type: ['object', 'null'], properties: { simularMAED: { type: 'boolean' } } } },
    },
    async ({ sessao, body, headers }) => {
      const { sub: cpf, exercicio } = sessao;
      // Not awaited here: the delivery stands right behind it in the queue, and no change comes between them.
      const consulta = consultar(sessao, headers[VERSAO]?.toString());
      const { recibo, dataHora, tokenTransmissao } = await armazem.alterarExercicio(cpf, exercicio, async (documento) => {
        await consulta;
        const certificada = sessao.nivelAcesso === 'certificado';
        return entregar(documento, regras, relogio.agora(), { ...body, restrita: ocultaBens(sessao, documento), certificada });
      });
      return { recibo, dataHoraTransmissao: escreverDataHora(dataHora), tokenTransmissao };
    },
  );

  // Only the file: nothing is delivered, so there is no receipt and no token.
  servidor.post('/transmissao/:exercicio/dec', { config }, async ({ sessao }) => {
    const { sub: cpf, exercicio } = sessao;
    await consultar(sessao);
    const documento = (await armazem.lerExercicio(cpf, exercicio)) ?? { cpf, exercicio, entregas: [] };
    if (ocultaBens(sessao, documento)) {
      throw recusaPorRestricao();
    }
    return { dec: escreverArquivoDeclaracao(prepararEntrega(documento, regras, relogio.agora())) };
  });
};
