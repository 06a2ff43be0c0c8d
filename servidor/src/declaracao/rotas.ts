/*
 * Registers the HTTP routes through which a taxpayer's declaration is started, read, edited,
 * deleted and reported on. One Editor serves the handlers: reads go through ler, changes to the
 * content through editar, and a start or a whole replacement through iniciar, whose callback gets
 * the stored document and returns the new content. Deleting bypasses it and alters the exercise in
 * the store directly. Replies to a read, a configuration or a tax option carry the version in the
 * VERSAO header.
 */
import { escrever } from '../calculo/dinheiro';
import { impostoRRA } from '../calculo/imposto';
import type { Area } from '../contexto';
import { entregarSessao } from '../sessao/autorizacao';
import { permissoesMantidas } from '../sessao/concessoes';
import { importarCarneLeao } from './carne-leao';
import { configurar, type PedidoConfiguracao } from './configuracao';
import { conferirPermissao, conteudoInicial, exigirNaoIniciada, Operacao, type Origem } from './criacao';
import type { OpcaoTributacao } from './declaracao';
import { Editor, emMaos, exigirVista, foraDePreenchimento, VERSAO } from './editor';
import { conferirRegistro } from './fichas';
import { consolidarRendimentosPF } from './relatorio-pessoa-fisica';

/**
 * The handlers below don't read :cpf or :exercicio themselves; they work from the session, as the
 * delete does with sessao.sub and sessao.exercicio.
 */
const caminho = '/api/contribuintes/:cpf/declaracoes/:exercicio';
const acessar = { config: { permissao: 'acessar-declaracao' } } as const;
const texto = { type: ['string', 'null'] };

/**
 * Every property is required unless a second argument names fewer: the post below lists four but
 * demands operacao alone.
 */
const corpo = (properties: Record<string, unknown>, required = Object.keys(properties)) => ({
  schema: { body: { type: 'object', required, properties } },
});

/**
 * The keys also feed the enum of atualiza-conteudo, so an entry added here is accepted there at
 * once and handled as a replacement of the content.
 */
const DESTINOS: Record<string, Operacao> = {
  TipoAnoAnterior: Operacao.AnoAnterior,
  TipoPrePreenchida: Operacao.PrePreenchida,
};

export const declaracao: Area = async (servidor, contexto) => {
  const editor = new Editor(contexto);

  servidor.get(caminho, acessar, async ({ sessao }, resposta) => {
    const { declaracao, versao } = await editor.ler(sessao);
    return resposta.header(VERSAO, versao).send(declaracao);
  });

  servidor.post<{ Body: Origem }>(
    caminho,
    corpo({ operacao: { enum: [1, 2, 3, 7] }, arquivo: texto, tokenTransmissao: texto, substituir: { type: 'boolean' } }, [
      'operacao',
    ]),
    async (pedido, resposta) => {
      const { sessao, body } = pedido;
      // Both checks run before conteudoInicial, on the same document, so whatever they throw ends
      // the request before any content is built.
      const { tipo } = await editor.iniciar(pedido, (documento) => {
        conferirPermissao(sessao, body.operacao, documento);
        exigirNaoIniciada(documento, sessao, body);
        return conteudoInicial(contexto.armazem, sessao, documento, body);
      });
      // Comes after iniciar because the new session needs the tipo of the content just started; if
      // starting fails, the old session stays as it was.
      await entregarSessao(resposta, contexto.tokens, { ...sessao, tipo }, [
        ...permissoesMantidas(sessao),
        ...(['acessar-declaracao', 'excluir-declaracao'] as const),
      ]);
      return {};
    },
  );

  servidor.delete(caminho, { config: { permissao: 'excluir-declaracao' } }, async (pedido, resposta) => {
    const { sessao } = pedido;
    await contexto.armazem.alterarExercicio(sessao.sub, sessao.exercicio, (documento) => {
      // Without a draft both checks are skipped, the delete below changes nothing and the reply is
      // still 204, so repeating the request does no harm.
      if (documento.emPreenchimento && !emMaos(sessao, documento)) {
        throw foraDePreenchimento();
      }
      if (documento.emPreenchimento) {
        exigirVista(pedido, documento);
      }
      delete documento.emPreenchimento;
    });
    return resposta.code(204).send();
  });

  servidor.put<{ Body: { destino: string; arquivo?: unknown } }>(
    `${caminho}/atualiza-conteudo`,
    { ...acessar, ...corpo({ destino: { enum: ['TipoCarneLeao', ...Object.keys(DESTINOS)] } }) },
    async (pedido) => {
      const { sessao } = pedido;
      const { destino, arquivo } = pedido.body;
      // This import changes the declaration in place through editar and answers with its
      // resultado; the other destinations build the content anew and answer with an empty object.
      if (destino === 'TipoCarneLeao') {
        const importacao = conferirRegistro(arquivo);
        return (await editor.editar(pedido, (declaracao) => importarCarneLeao(declaracao, sessao, importacao))).resultado;
      }
      // The schema doesn't describe arquivo, so its type is checked here: null or an object
      // becomes undefined.
      const origem = { operacao: DESTINOS[destino], arquivo: typeof arquivo === 'string' ? arquivo : undefined };
      await editor.iniciar(pedido, async (documento) => {
        const declaracao = emMaos(sessao, documento);
        if (!declaracao) {
          throw foraDePreenchimento();
        }
        const { configuracao } = declaracao;
        // Spread last, the configuration of the draft in hand wins over one that conteudoInicial
        // brings, so it survives the replacement.
        return { ...(await conteudoInicial(contexto.armazem, sessao, documento, origem)), configuracao };
      });
      return {};
    },
  );

  servidor.put<{ Body: PedidoConfiguracao }>(
    `${caminho}/configuracao`,
    { ...acessar, ...corpo({ nomeConfiguracao: { type: 'string' }, valor: { type: 'object' } }) },
    async (pedido, resposta) => {
      const { versao } = await editor.editar(pedido, (declaracao) => configurar(declaracao, pedido.body));
      return resposta.header(VERSAO, versao).send({});
    },
  );

  // The summary and the bank record that come along are what the client loaded: stored ones may be newer.
  servidor.put<{ Body: { opcaoTributacao: OpcaoTributacao } }>(
    `${caminho}/opcao-tributacao`,
    { ...acessar, ...corpo({ opcaoTributacao: { enum: ['C', 'S'] } }) },
    async (pedido, resposta) => {
      const { opcaoTributacao } = pedido.body;
      // Object.assign writes into the declaration that editar hands over; the flag becomes true
      // for "C" and "S" alike.
      const { versao } = await editor.editar(pedido, (declaracao) =>
        Object.assign(declaracao, { opcaoTributacao, contribuinteSelecionouOpcaoTributacao: true }),
      );
      return resposta.header(VERSAO, versao).send({});
    },
  );

  servidor.get(`${caminho}/relatorios/consolidacao-rendimento-pf`, acessar, async ({ sessao }) =>
    consolidarRendimentosPF((await editor.ler(sessao)).declaracao),
  );

  servidor.post('/api/rra/calcular-imposto/:exercicio', acessar, async ({ body, sessao }) => {
    // Only calculates: the editor isn't involved and nothing is stored. A falsy result, zero
    // included, gives an empty object without impostoDevidoRRA.
    const calculado = impostoRRA(conferirRegistro(body), sessao.exercicio);
    return calculado ? { impostoDevidoRRA: escrever(calculado) } : {};
  });
};
