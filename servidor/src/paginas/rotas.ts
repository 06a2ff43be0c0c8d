/*
 * Serves short information pages out of a fixed table and builds the addresses that lead to them.
 * A request names a page, the name is looked up in `PAGINAS`, and `pagina` wraps the title and
 * text in HTML. The deadlines in the text of `cronograma` are worked out once, when the module
 * loads, so they don't change while the process runs. `NomePagina` is taken from the keys of the
 * table, which lets the compiler reject a link to a page that doesn't exist.
 */
import type { FastifyRequest } from 'fastify';

import { exercicios } from '../../../validacao/exemplos';
import type { Area } from '../contexto';
import { Recusa } from '../recusa';
import { datasDo } from '../sistema/por-exercicio';
import { pagina } from './pagina';

/** The newest first. */
const prazos = exercicios.map((exercicio) => datasDo(exercicio).dataHoraLimiteTransmissao + exercicio).reverse();

/** Pages of the agency that the client leads to: title, and what the taxpayer finds there. */
const PAGINAS = {
  agencia: ['Carvela do Brasil', 'A agência que recebe, confere e processa as declarações do ZEFO.'],
  'aliquota-efetiva': [
    'Alíquota efetiva',
    'Informe o rendimento do mês e veja quanto dele vira imposto, já descontadas as deduções.',
  ],
  assistente: ['Assistente virtual', 'Tire suas dúvidas sobre a declaração por mensagem.'],
  autorizacoes: ['Autorizar outra pessoa', 'Veja quem pode agir por você, até quando, e autorize ou retire a autorização.'],
  avaliacao: ['Avalie este serviço', 'Obrigado por usar a declaração online.'],
  'carne-leao': ['Carnê-leão', 'Lance mês a mês o que recebeu de pessoas físicas e do exterior, e emita a guia do imposto.'],
  cronograma: [
    'Cronograma',
    `O último dia para entregar a declaração e para pagar a primeira quota do imposto é o mesmo: ${prazos.join(', ')}. As restituições são pagas em cinco lotes, de maio a setembro.`,
  ],
  'debitos-zefo': ['Débitos, DARF e quotas', 'Consulte débitos, emita guias vencidas e altere o número de quotas.'],
  documentos: [
    'Documentos necessários',
    'Tenha à mão os informes de rendimentos, os recibos de despesas e o recibo da última declaração.',
  ],
  'extrato-zefo': ['Extrato do processamento', 'Acompanhe o processamento da declaração e veja o que falta corrigir.'],
  niveis: [
    'Níveis da conta Selon',
    'Bronze, prata e ouro dizem quanto sua identidade foi confirmada. Prata e ouro abrem todos os serviços.',
  ],
  pagar: [
    'Como pagar o imposto',
    'Pague a guia da quota única ou da primeira quota até o último dia do prazo de entrega. As outras vencem no fim de cada mês.',
  ],
  perguntas: ['Perguntas e respostas', 'O manual completo do ZEFO: rendimentos, deduções, bens e entrega.'],
  'quem-deve-declarar': [
    'Quem deve declarar',
    'Declara quem recebeu mais de R$ 28.559,70 em rendimentos tributáveis no ano, entre outros casos. Aqui só se faz a declaração anual, sem rendimentos do exterior, resultado da atividade rural nem ganho tributável na venda de bens.',
  ],
  restituicao: ['Restituição', 'Veja se a sua já foi paga e em que conta.'],
  retificar: [
    'Como retificar',
    'Abra o exercício no extrato das declarações e escolha Retificar. A nova declaração substitui a anterior.',
  ],
  rra: ['Rendimentos acumulados', 'Simule o imposto do que foi recebido de uma só vez e se refere a anos anteriores.'],
  saida: [
    'Comunicar saída do país',
    'Comunique a saída até o fim de fevereiro do ano seguinte e depois entregue a declaração de saída definitiva, que não é feita aqui.',
  ],
  termos: [
    'Termos e condições',
    'A declaração é de sua responsabilidade. Seus dados são usados só para calcular e conferir o imposto.',
  ],
} as const;

/**
 * Follows the table by itself: removing a page there breaks the compilation wherever its address
 * is still asked for.
 */
type NomePagina = keyof typeof PAGINAS;

/** Gives the address of a page on the origin that the client talks to. */
export type Enderecar = (nome: NomePagina) => string;

export const enderecarDe =
  ({ protocol, host }: FastifyRequest): Enderecar =>
  (nome) =>
    `${protocol}://${host}/zefoonline/paginas/${nome}`;

export const paginas: Area = async (servidor) => {
  const publica = { config: { publica: true } };
  // The client adds a slash before the token of who asks, or the way to a page below.
  for (const caminho of ['/paginas/:nome', '/paginas/:nome/*']) {
    // A parameter matches a single path segment, so the second pattern is needed for addresses
    // that go on after the name. What the wildcard catches is ignored: /paginas/termos/abc gives
    // the same page as /paginas/termos.
    servidor.get<{ Params: { nome: string } }>(caminho, publica, async ({ params: { nome } }, resposta) => {
      // Own keys only: with `in`, a name such as "constructor" would be found on the prototype and
      // pass. The cast to `NomePagina` below relies on this check.
      if (!Object.hasOwn(PAGINAS, nome)) {
        throw new Recusa(404, 'Página não encontrada.');
      }
      const [titulo, texto] = PAGINAS[nome as NomePagina];
      // `pagina` inserts both strings as they are, without escaping. They come from the table and
      // not from the request, so an entry may hold markup, but a literal < or & in it must be
      // written as an entity.
      return resposta.type('text/html; charset=utf-8').send(pagina(titulo, `<p>${texto}</p>`));
    });
  }
};
