/*
 * Registers the routes that serve reference data: the current exercise, messages, dates, help,
 * links and domain tables. What depends on the exercise goes through one table of getters, from
 * which a loop makes the routes, so they share one check of the year and one refusal.
 */
import type { Area } from '../contexto';
import { type Enderecar, enderecarDe } from '../paginas/rotas';
import { Recusa } from '../recusa';
import { ehExercicio, exercicioAtual } from '../sessao/exercicios';
import { nomesDominios, obterDominio } from './dominios/dominios';
import { mensagensGerais } from './mensagens/gerais';
import { mensagensDo } from './mensagens/por-exercicio';
import { ajudaDo, datasDo, linksDo } from './por-exercicio';
import { mensagensProcessamento } from './processamento';

/** Texts and tables that the screens show and the declaration doesn't hold. */
export const sistema: Area = async (servidor) => {
  const publica = { config: { publica: true } };
  // The key is the middle part of the path, and `undefined` from a getter means that the exercise
  // has no such data. Domain getters leave out the second parameter because their tables hold no
  // page addresses to build.
  const porExercicio: Record<string, (exercicio: number, pagina: Enderecar) => object | undefined> = {
    'processamento/ajuda': ajudaDo,
    'processamento/datas': datasDo,
    'processamento/links': linksDo,
    mensagens: mensagensDo,
    ...Object.fromEntries(
      nomesDominios.map((nome) => [`dominios/${nome}`, (exercicio: number) => obterDominio(nome, exercicio)]),
    ),
  };

  servidor.get('/sistema/exercicio-atual', publica, async () => exercicioAtual);
  servidor.get('/sistema/processamento/mensagens', publica, async (pedido) => mensagensProcessamento(enderecarDe(pedido)));
  // This fixed path wins over `/sistema/mensagens/:ano`, registered below, because the router
  // prefers a literal segment to a parameter; 'gerais' is never taken for a year.
  servidor.get('/sistema/mensagens/gerais', publica, async () => mensagensGerais);
  for (const [caminho, obter] of Object.entries(porExercicio)) {
    servidor.get<{ Params: { ano: string } }>(`/sistema/${caminho}/:ano`, publica, async (pedido) => {
      const { ano } = pedido.params;
      // The text is checked before `Number` converts it, and `&&` keeps the getter from running
      // for a year that is refused. An unknown year gives `false` and a missing table `undefined`,
      // as with `grupo-bens` in 2021; both end in the same 404.
      const dados = ehExercicio(ano) && obter(Number(ano), enderecarDe(pedido));
      if (!dados) {
        throw new Recusa(404, 'Não há dados deste exercício.');
      }
      return dados;
    });
  }
  // The caller's own version comes back as `commit_tag`, or an empty text when the query doesn't
  // name one.
  servidor.get<{ Querystring: { versaoFrontend?: string } }>('/sistema/versao/v2', publica, async ({ query }) => ({
    atualizada: true,
    commit_tag: query.versaoFrontend ?? '',
  }));
  servidor.post('/sistema/processamento/notificacao/:cpf/:plataforma/:token', async () => ({}));
};
