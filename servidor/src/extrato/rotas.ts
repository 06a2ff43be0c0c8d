import { exercicios } from '../../../validacao/exemplos';
import type { DocumentoExercicio } from '../armazem/documento-exercicio';
import type { Area } from '../contexto';
import { entregouComToken } from '../entrega/comprovada';
import { Recusa } from '../recusa';
import type { Sessao } from '../sessao/sessao';
import { montarExtrato } from './montar-extrato';

/** The statement of declarations: every exercise that the client knows, begun or not. */
export const extrato: Area = async (servidor, { armazem, tokens }) => {
  const exigir = { config: { permissao: 'listar-declaracoes' as const } };

  /** A bronze account only reaches what this device delivered: it proves that with the token of the delivery. */
  const habilitada = ({ nivelAcesso }: Sessao, { entregas }: DocumentoExercicio, tokensTransmissao: string[]) =>
    nivelAcesso !== 'palavra-chave' ||
    entregas.length === 0 ||
    tokensTransmissao.some((token) => entregouComToken(entregas, token));

  servidor.get<{ Params: { cpf: string }; Querystring: { tokensTransmissao?: string } }>(
    '/listar/contribuintes/:cpf/declaracoes',
    exigir,
    async ({ params: { cpf }, query, sessao }) => {
      const documentos = await Promise.all(exercicios.toReversed().map((ano) => armazem.consultarExercicio(cpf, ano)));
      // Year, bar and token of each delivery, joined by commas.
      const informados = String(query.tokensTransmissao ?? '')
        .split(',')
        .map((par) => par.slice(par.indexOf('|') + 1));
      return documentos.map((documento) => montarExtrato(documento, habilitada(sessao, documento, informados)));
    },
  );

  servidor.get<{ Params: { cpf: string; ano: string }; Querystring: { tokenTransmissao?: string } }>(
    '/listar/contribuintes/:cpf/declaracoes/:ano',
    exigir,
    async ({ params: { cpf, ano }, query, sessao }) => {
      const documento = await armazem.consultarExercicio(cpf, Number(ano));
      return montarExtrato(documento, habilitada(sessao, documento, [String(query.tokenTransmissao)]));
    },
  );

  servidor.get<{ Params: { gact: string } }>('/listar/avatar/:gact', async ({ params: { gact }, sessao }, resposta) => {
    if (gact !== tokens.resumir(`gact ${sessao.sub}`)) {
      throw new Recusa(404, 'Não há foto deste contribuinte.');
    }
    return resposta.type('text/plain; charset=utf-8').send(desenharFoto(sessao.nome));
  });
};

/** A picture in place of the photo: a colour that follows from the name. */
function desenharFoto(nome: string): string {
  const matiz = [...nome].reduce((soma, letra) => soma + letra.charCodeAt(0), 0) % 360;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect width="64" height="64" fill="hsl(${matiz} 45% 80%)"/>
<g fill="hsl(${matiz} 45% 35%)"><circle cx="32" cy="25" r="12"/><path d="M10 64a22 22 0 0 1 44 0z"/></g></svg>`;
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;
}
