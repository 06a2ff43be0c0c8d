import { DeclaracaoExtrato, emPreenchimento, SituacaoProcessamento as S } from '@services/declaracao/declaracao-extrato';
import { NivelAcessoGov } from '@services/sessao/niveis';

/** How a declaration's situation shows: its icon, and the classes that colour the icon and the head of the card. */
interface AparenciaSituacao {
  icone: string;
  classeIcone: string;
  classeCard: string;
}

const alerta = (cor: string): AparenciaSituacao => ({
  icone: 'warning',
  classeIcone: `fa-solid fa-triangle-exclamation ${cor}`,
  classeCard: `card-header ${cor}`,
});
const INFORMACAO = {
  icone: 'information-circle',
  classeIcone: 'fa fa-circle-info ico-status',
  classeCard: 'card-header blue',
};
const CONCLUIDA = { icone: 'checkmark-circle', classeIcone: 'fa-solid fa-circle-check', classeCard: 'card-header green' };
const SEM_SINAL = { icone: '', classeIcone: '', classeCard: '' };

const tabela = (...linhas: [AparenciaSituacao, S[]][]) =>
  new Map(linhas.flatMap(([aparencia, situacoes]) => situacoes.map((situacao) => [situacao, aparencia] as const)));

/** The agency asks for something: no account may take it for done. */
const EM_EXAME: [AparenciaSituacao, S[]][] = [
  [alerta('yellow'), [S.COM_PENDENCIA, S.INTIMACAO_EMITIDA, S.NOTIFICACAO_EMITIDA]],
  [alerta('black'), [S.TRATAMENTO_MANUAL]],
];

const TODAS = tabela(
  [
    INFORMACAO,
    [
      S.RECEPCIONADA,
      S.EM_PROCESSAMENTO,
      S.AGUARDANDO_ANALISE,
      S.CANCELADA,
      S.AGUARDANDO_PROCESSAMENTO,
      S.EM_REPROCESSAMENTO,
      S.COMO_DEPENDENTE,
      S.NAO_ENTREGUE,
    ],
  ],
  [alerta('red'), [S.OMISSO_ENTREGA]],
  ...EM_EXAME,
  [CONCLUIDA, [S.PROCESSADA, S.FILA_RESTITUICAO]],
);

/** An account of the lowest level learns little more than whether a declaration was delivered. */
const BRONZE = tabela([INFORMACAO, [S.CANCELADA, S.OMISSO_ENTREGA, S.COMO_DEPENDENTE, S.NAO_ENTREGUE]], ...EM_EXAME);

export const aparenciaSituacao = (situacao: S, nivel?: NivelAcessoGov): AparenciaSituacao =>
  nivel === NivelAcessoGov.BRONZE ? (BRONZE.get(situacao) ?? CONCLUIDA) : (TODAS.get(situacao) ?? SEM_SINAL);

/** Only then may a message say that all is well. `aPagar`: what may be left to pay. */
export const semPendencias = (declaracao: DeclaracaoExtrato, aPagar: unknown[]): boolean =>
  TODAS.get(declaracao.situacaoProcessamento.codigo) === CONCLUIDA && !emPreenchimento(declaracao) && !aPagar.length;
