/*
 * Builds the question that is asked before family members are deleted, with the records that go
 * with them. Both question builders take their lines from `montaListaParaExclusao`, which matches
 * the `idTerceiro` of records with the person's `id`; when it finds nothing, they ask a plain
 * question instead. The lines stay plain text until `listar` escapes them and puts them into
 * markup, so they must not be escaped before.
 */
import { escaparMarcacao } from '@services/texto/marcacao';

import { Declaracao, Registro, Terceiro } from './declaracao';

/** Title and message of a question; the message holds simple markup, the names in it are escaped. */
type Pergunta = [titulo: string, mensagem: string];

const SEM_NOME = 'FAMILIAR SEM NOME INFORMADO';
const SEM_VINCULOS = 'Deseja excluir esse(s) familiar(es)?';

/** What goes with a dependant or alimony recipient when he is deleted, one line for each kind of record. */
export function montaListaParaExclusao(declaracao: Declaracao | null, terceiro?: Terceiro | null): string[] {
  if (!declaracao || (terceiro?.tipo !== 'Dependente' && terceiro?.tipo !== 'Alimentando')) {
    return [];
  }
  const { id, tipo } = terceiro;
  const { rendimentos, pagamentos, bens, rendaVariavel, terceiros } = declaracao;
  // Without `membros` one record of the person is enough, since `every` holds for an empty list; a
  // list that is absent counts as empty.
  const possui = (lista?: Registro[], membros: Registro = {}) =>
    !!lista?.some((item) => item.idTerceiro === id && Object.entries(membros).every(([nome, valor]) => item[nome] === valor));
  const pensoes = (rendimentos ?? []).filter((item) => item.tipo === 'RendimentoRRA' && possui(item.pensaoAlimenticia));
  // His debts stay: none names its debtor.
  const vinculos: [boolean, string][] = [
    [possui(rendimentos), 'Rendimentos'],
    [possui(pagamentos), 'Pagamentos'],
    [possui(bens), 'Bens e Direitos'],
    [possui(rendaVariavel, { tipoOcorrencia: 'ComumDayTrade' }), 'Renda Variável - Comum / DayTrade'],
    [possui(rendaVariavel, { tipoOcorrencia: 'Imobiliario' }), 'Renda Variável - Imobiliário'],
    [tipo === 'Dependente' && possui(terceiros, { tipo: 'Alimentando' }), 'Alimentando'],
    ...pensoes.map((): [boolean, string] => [tipo === 'Alimentando', 'Pensão Alimentícia (RRA)']),
  ];
  const nome = terceiro.nome?.split(' ')[0] || SEM_NOME;
  // With a dependant go those who have alimony from him, and what is theirs.
  const alimentandos = tipo === 'Dependente' ? (terceiros ?? []).filter(({ idTerceiro }) => idTerceiro === id) : [];
  // The recursion ends after one level, because `alimentandos` is filled for a dependant only. If
  // Rui has an income and his recipient Ana a payment, the lines are "Rui - Rendimentos", "Rui -
  // Alimentando" and "Ana - Pagamentos".
  return [
    ...vinculos.filter(([existe]) => existe).map(([, texto]) => `${nome} - ${texto}`),
    ...alimentandos.flatMap((alimentando) => montaListaParaExclusao(declaracao, alimentando)),
  ];
}

export function perguntaExclusaoTerceiro(declaracao: Declaracao | null, terceiro?: Terceiro | null): Pergunta {
  const vinculos = montaListaParaExclusao(declaracao, terceiro);
  if (!vinculos.length) {
    return ['Exclusão', SEM_VINCULOS];
  }
  const nome = escaparMarcacao(terceiro?.nome || SEM_NOME);
  return [
    'Deseja realmente excluir?',
    `A exclusão do familiar ${nome}, removerá os registros associados abaixo:${listar(vinculos)}`,
  ];
}

export function perguntaExclusaoTerceiros(declaracao: Declaracao | null, terceiros: Terceiro[]): Pergunta {
  // The set drops equal lines: when a dependant is chosen together with his own alimony recipient,
  // the recipient's lines come from both calls.
  const vinculos = new Set(terceiros.flatMap((terceiro) => montaListaParaExclusao(declaracao, terceiro)));
  const mensagem = vinculos.size
    ? `A exclusão do(s) familiar(es) removerá os registros associados abaixo:${listar([...vinculos].sort())}`
    : SEM_VINCULOS;
  return ['Exclusão', mensagem];
}

const listar = (vinculos: string[]) =>
  `${vinculos.map((linha) => `<br/><b>${escaparMarcacao(linha)}</b>`).join('')}<br/><br/>Deseja excluir mesmo assim?`;
