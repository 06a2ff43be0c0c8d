/*
 * Registers the routes that create, replace and delete records of a declaration. Before a handler
 * runs, one hook checks the types in the body and another may refuse changes to assets. The
 * handler then gives `editor.editar` a function that changes the declaration, and gets back that
 * function's result and the new version, which goes out in the `VERSAO` header.
 */
import type { FastifyReply, FastifyRequest } from 'fastify';

import type { Area } from '../contexto';
import { ocultaBens, recusaPorRestricao } from '../entrega/restricao';
import { camposAlheios, conferirTipos } from './conferir-tipos';
import type { Declaracao, Registro } from './declaracao';
import { excluirRegistros, incluirRegistro, substituirFicha, substituirRegistro } from './edicao';
import { Editor, VERSAO } from './editor';
import { conferirLista, conferirRegistro, ehFichaUnica, LIMITE_REGISTRO } from './fichas';

/**
 * On the paths without `:id` this member is undefined at run time, which is what lets the default
 * in `substituir` apply.
 */
interface ParametrosFicha {
  nome: string;
  id: string;
}

/** The client says when a record was made. */
const momentoDo = ({ body }: FastifyRequest) => (body as { dataAtualizacao?: string } | null)?.dataAtualizacao;

/** Records of the declaration being filled in. */
export const fichas: Area = async (servidor, contexto) => {
  const editor = new Editor(contexto);
  const caminho = '/api/contribuintes/:cpf/declaracoes/:exercicio';
  const acessar = { config: { permissao: 'acessar-declaracao' } } as const;
  // Only the routes that store a record have this limit; the deletions keep the server's general
  // one.
  const gravar = { ...acessar, bodyLimit: LIMITE_REGISTRO };
  const alheios = (registro?: Registro) => camposAlheios(contexto.regras, registro);
  servidor.addHook('preHandler', async ({ body }) => conferirTipos(contexto.regras, body));

  // Reading passes, and so do the other lists. Where no document is stored, the hook lets the
  // request go on to its handler.
  servidor.addHook('preHandler', async ({ sessao, method, params }) => {
    if (method !== 'GET' && (params as ParametrosFicha).nome === 'bens') {
      const documento = await contexto.armazem.lerExercicio(sessao.sub, sessao.exercicio);
      if (documento && ocultaBens(sessao, documento)) {
        throw recusaPorRestricao();
      }
    }
  });

  servidor.post<{ Params: ParametrosFicha }>(
    `${caminho}/conteudo/:nome`,
    { ...gravar, config: { ...acessar.config, umaVez: momentoDo } },
    async (pedido, resposta) => {
      // The list is checked inside the edit because the lists that exist depend on the year of the
      // declaration; an unknown name ends it with 404.
      const { resultado: id, versao } = await editor.editar(pedido, (declaracao) =>
        incluirRegistro(declaracao, conferirLista(pedido.params.nome, declaracao), pedido.body),
      );
      return resposta.code(201).header(VERSAO, versao).send({ id });
    },
  );

  // A list's record may come without its `id` in the path: then it stands in the record.
  const substituir = async (pedido: FastifyRequest<{ Params: ParametrosFicha }>, resposta: FastifyReply) => {
    const { params, body } = pedido;
    // The default is worked out only when the path has no id. It then also refuses a body that is
    // not a proper record.
    const { nome, id = conferirRegistro(body).id } = params;
    const mudanca = (declaracao: Declaracao) =>
      ehFichaUnica(nome)
        ? substituirFicha(declaracao, nome, body, alheios)
        : substituirRegistro(declaracao, conferirLista(nome, declaracao), String(id), body, alheios);
    const { versao } = await editor.editar(pedido, mudanca);
    return resposta.header(VERSAO, versao).send({});
  };
  servidor.put<{ Params: ParametrosFicha }>(`${caminho}/conteudo/:nome`, gravar, substituir);
  servidor.put<{ Params: ParametrosFicha }>(`${caminho}/conteudo/:nome/:id`, gravar, substituir);

  /** Answers the list as it is after the deletion. */
  const excluir = async (pedido: FastifyRequest<{ Params: ParametrosFicha }>, resposta: FastifyReply, ids: string[]) => {
    // The edit hands back only the name of the list. The records are taken from the declaration
    // that `editar` returns, so the answer has the form `{ rendimentos: [...] }`.
    const {
      resultado: lista,
      declaracao,
      versao,
    } = await editor.editar(pedido, (declaracao) => {
      const lista = conferirLista(pedido.params.nome, declaracao);
      excluirRegistros(declaracao, lista, ids);
      return lista;
    });
    return resposta.header(VERSAO, versao).send({ [lista]: declaracao[lista] });
  };
  servidor.delete<{ Params: ParametrosFicha }>(`${caminho}/conteudo/:nome/:id`, acessar, (pedido, resposta) =>
    excluir(pedido, resposta, [pedido.params.id]),
  );
  // Deletes several records in one edit. The body is the list of their ids, and the schema refuses
  // an empty one before the handler runs.
  servidor.post<{ Params: ParametrosFicha; Body: string[] }>(
    `${caminho}/conteudo/:nome/solicitacao-exclusao`,
    { ...acessar, schema: { body: { type: 'array', minItems: 1, items: { type: 'string' } } } },
    (pedido, resposta) => excluir(pedido, resposta, pedido.body),
  );
};
