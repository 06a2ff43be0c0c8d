/*
 * Hands out what was delivered, as data files or as printed PDFs. The first route returns a file's
 * name and content as JSON, or for a PDF the address where the second route serves it. Both find
 * the delivery through the same check, which also applies the restriction on documents that show
 * assets.
 */
import { soDigitos } from '../cadastros/digitos';
import type { Entrega } from '../armazem/documento-exercicio';
import type { Area } from '../contexto';
import { escreverArquivoDeclaracao } from '../entrega/arquivo-declaracao';
import { escreverArquivoRecibo } from '../entrega/arquivo-recibo';
import { entregaComprovada } from '../entrega/comprovada';
import { recusaPorRestricao } from '../entrega/restricao';
import type { Sessao } from '../sessao/sessao';
import { imprimirDeclaracao } from './declaracao';
import { imprimirRecibo } from './recibo';

/**
 * The keys are the values of `documento` in the address and also become the extension of the file.
 */
const ARQUIVOS: Record<string, (entrega: Entrega) => string> = {
  // The file holds the ten digits; who needs the check digits works them out.
  dec: ({ declaracao, recibo }) => escreverArquivoDeclaracao(declaracao, recibo.slice(0, 10)),
  rec: escreverArquivoRecibo,
};
const IMPRESSOS: Record<string, (entrega: Entrega) => Promise<Buffer>> = {
  declaracao: imprimirDeclaracao,
  recibo: imprimirRecibo,
};

/**
 * The documents that list the assets; the receipts don't, and stay available under a restriction.
 */
const COM_BENS = ['dec', 'declaracao'];

/**
 * For 2023 an original declaration gives the digits of the CPF followed by
 * `-ZEFO-A-2023-2022-ORIGI.DEC`.
 */
function nomeArquivo({ declaracao: { cpf, exercicio, tipo } }: Entrega, extensao: string): string {
  const versao = tipo === 'R' ? 'RETIF' : 'ORIGI';
  return `${[soDigitos(cpf), 'ZEFO', 'A', exercicio, exercicio - 1, versao].join('-')}.${extensao.toUpperCase()}`;
}

interface Pedido {
  Params: { documento: string };
  Querystring: { tokenTransmissao?: string };
}

/**
 * Limits `documento` to the given names, so the handlers can look up their function without
 * checking that it exists.
 */
const parametro = (nomes: object) => ({
  schema: { params: { type: 'object', properties: { documento: { enum: Object.keys(nomes) } } } },
});

/** Files and papers of what was delivered. */
export const documentos: Area = async (servidor, { armazem }) => {
  const config = { permissao: 'baixar-arquivo' as const, recusaEmTexto: true };
  // Finds the delivery from the session and the transmission token, not from the CPF and year in
  // the address. It throws when the document may not be shown.
  const entregaVisivel = async (sessao: Sessao, documento: string, tokenTransmissao?: string) => {
    const entrega = await entregaComprovada(armazem, sessao, tokenTransmissao);
    // All three must hold: a restricted delivery, a session opened with an access code, and a
    // document that lists assets.
    if (entrega.restrita && sessao.nivelAcesso === 'codigo-acesso' && COM_BENS.includes(documento)) {
      throw recusaPorRestricao();
    }
    return entrega;
  };

  servidor.get<Pedido>(
    '/salvar-recuperar/arquivo/:documento/:cpf/:exercicio',
    { config, ...parametro({ ...ARQUIVOS, ...IMPRESSOS }) },
    async ({ sessao, params: { documento }, query }) => {
      // Checked even when only an address is returned, so a refusal comes here and not first when
      // the PDF is opened.
      const entrega = await entregaVisivel(sessao, documento, query.tokenTransmissao);
      return documento in ARQUIVOS
        ? { nomeArquivo: nomeArquivo(entrega, documento), conteudo: ARQUIVOS[documento](entrega) }
        : { url: `/zefoonline/salvar-recuperar/impresso/${documento}/${sessao.sub}/${sessao.exercicio}` };
    },
  );

  // Accepts only the printed papers; `dec` and `rec` fail the check of the parameter.
  servidor.get<Pedido>(
    '/salvar-recuperar/impresso/:documento/:cpf/:exercicio',
    { config: { ...config, tokenNoEndereco: true }, ...parametro(IMPRESSOS) },
    async ({ sessao, params: { documento }, query }, resposta) => {
      // The address can be opened without the first route, so the check is made again.
      const entrega = await entregaVisivel(sessao, documento, query.tokenTransmissao);
      return resposta.type('application/pdf').send(await IMPRESSOS[documento](entrega));
    },
  );
};
