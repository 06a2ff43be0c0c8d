/*
 * Serves the payment forms of a delivered declaration as a list, as barcode fields, as a PDF
 * inside JSON and as a PDF opened by link. Each handler gets the delivery through
 * `entregaComprovada`, from the session and an optional `tokenTransmissao`. Those for a single
 * form go through `escolher`, which picks it out of the forms computed anew for that moment.
 */
import type { FastifyRequest } from 'fastify';

import type { Entrega } from '../armazem/documento-exercicio';
import { soDigitos } from '../cadastros/digitos';
import type { Area } from '../contexto';
import { imprimirNotificacao } from '../documentos/recibo';
import { entregaComprovada } from '../entrega/comprovada';
import { mesesDeAtraso } from '../entrega/multa';
import { Recusa } from '../recusa';
import { linhaDigitavel } from './codigo-barras';
import { type Formulario, formulariosDa, type TipoDarf, tiposDarf } from './formularios';
import { imprimirFormulario } from './impressao';
import { listarFormularios } from './lista';

interface Pedido {
  Params: { tipo: TipoDarf; doacao?: string };
  Querystring: { tokenTransmissao?: string; idDoacao?: string; cnpjFundo?: string; valorDarf?: string };
}

/** Payment forms of what was delivered. Amounts and names that a request brings along are not read: the delivery has them. */
export const darfs: Area = async (servidor, { armazem, relogio }) => {
  const config = { permissao: 'acessar-darf' as const, recusaEmTexto: true };
  // Fastify refuses a type outside `tiposDarf` before the handler runs.
  const schema = { params: { type: 'object', properties: { tipo: { enum: tiposDarf } } } };

  // Returns the delivery along with the form, since the barcode needs its receipt number and the
  // PDF its declaration.
  async function escolher({ sessao, params, query }: FastifyRequest<Pedido>): Promise<[Formulario, Entrega]> {
    const entrega = await entregaComprovada(armazem, sessao, query.tokenTransmissao);
    // An `idDoacao` in the query goes before the one in the path.
    const { idDoacao = params.doacao, cnpjFundo, valorDarf } = query;
    // Older clients name a donation by its fund and amount.
    const procurada = ({ valor, doacao }: Formulario) =>
      idDoacao
        ? doacao?.id === idDoacao
        : soDigitos(doacao?.['cnpjBeneficiario']) === soDigitos(cnpjFundo) &&
          (valorDarf === undefined || valor.toNumber() === Number(valorDarf));
    // Quota, fine and aid are matched by type alone, as they have no `doacao`. The first match
    // wins: asked by fund and amount, two donations of 100,00 to one fund give the form of the
    // earlier, and only the `id` reaches the later.
    const formulario = formulariosDa(entrega, relogio.agora()).find(
      (um) => um.tipo === params.tipo && (!um.doacao || procurada(um)),
    );
    // Also the case for a form whose amount is zero, because `formulariosDa` leaves it out.
    if (!formulario) {
      throw new Recusa(404, 'Não há DARF deste tipo para a declaração.');
    }
    return [formulario, entrega];
  }

  servidor.get<Pedido>('/salvar-recuperar/darfs/:cpf/:exercicio', { config }, async ({ sessao, query }) => ({
    ehPeriodoEntregaDeclaracao: mesesDeAtraso(sessao.exercicio, relogio.agora()) === 0,
    ...listarFormularios(await entregaComprovada(armazem, sessao, query.tokenTransmissao), relogio.agora()),
  }));

  servidor.get<Pedido>('/salvar-recuperar/codBarras/:cpf/:exercicio/:tipo', { config, schema }, async (pedido) => {
    const [formulario, { recibo }] = await escolher(pedido);
    const linha = linhaDigitavel(formulario, recibo);
    return Object.fromEntries(linha.map((campo, indice) => [`codBarraCampo${indice + 1}`, campo]));
  });

  servidor.get<Pedido>('/salvar-recuperar/pdf/:cpf/:exercicio/:tipo', { config, schema }, async (pedido) => {
    const [formulario, entrega] = await escolher(pedido);
    const pdf = await imprimirFormulario(formulario, entrega);
    return { pdf: pdf.toString('base64'), nomeArquivo: `DARF-${formulario.tipo.toUpperCase()}-${pedido.sessao.exercicio}.pdf` };
  });

  // Opened as plain links.
  const link = { ...config, tokenNoEndereco: true };
  // `notificacao` is no `TipoDarf`, so it needs a route of its own; the router prefers this fixed
  // segment to the `:tipo` below.
  servidor.get<Pedido>(
    '/salvar-recuperar/impresso-darf/notificacao/:cpf/:exercicio',
    { config: link },
    async (pedido, resposta) =>
      resposta
        .type('application/pdf')
        .send(await imprimirNotificacao(await entregaComprovada(armazem, pedido.sessao, pedido.query.tokenTransmissao))),
  );
  // The longer path ends in the donation's `id`, as `enderecoDarf` writes it.
  for (const caminho of ['/:tipo/:cpf/:exercicio', '/:tipo/:cpf/:exercicio/:doacao']) {
    servidor.get<Pedido>(`/salvar-recuperar/impresso-darf${caminho}`, { config: link, schema }, async (pedido, resposta) =>
      resposta.type('application/pdf').send(await imprimirFormulario(...(await escolher(pedido)))),
    );
  }
};
