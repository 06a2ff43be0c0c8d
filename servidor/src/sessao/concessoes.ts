import { type DocumentoExercicio, StatusPreenchimento, statusPreenchimento } from '../armazem/documento-exercicio';
import type { Permissao, Sessao } from './sessao';

/** Actions of the statement that need a permission, by their code. */
export enum Acao {
  IniciarEmBranco = 1,
  IniciarAnoAnterior = 2,
  IniciarPrePreenchida = 3,
  Continuar = 4,
  Reiniciar = 5,
  Transmitir = 6,
  Retificar = 7,
  Limpar = 8,
  Compartilhar = 11,
  ImprimirDeclaracao = 13,
  ImprimirRecibo = 14,
  ImprimirDarf = 15,
  Extrato = 18,
  Debitos = 19,
}

type Concessoes = Partial<Record<StatusPreenchimento, Permissao[]>>;

const aoIniciar: Concessoes = {
  [StatusPreenchimento.NaoIniciada]: ['criar-palavra-chave'],
  [StatusPreenchimento.OriginalEmPreenchimento]: ['acessar-declaracao'],
};
const emPreenchimento = (...permissoes: Permissao[]): Concessoes => ({
  [StatusPreenchimento.OriginalEmPreenchimento]: permissoes,
  [StatusPreenchimento.RetificadoraEmPreenchimento]: permissoes,
});
const entregue = (...permissoes: Permissao[]): Concessoes => ({
  [StatusPreenchimento.Transmitida]: permissoes,
  [StatusPreenchimento.RetificadoraEmPreenchimento]: permissoes,
});

/** What each action grants, by the state of the declaration; nothing where the action makes no sense. */
const concessoes: Record<Acao, Concessoes> = {
  [Acao.IniciarEmBranco]: aoIniciar,
  [Acao.IniciarAnoAnterior]: aoIniciar,
  [Acao.IniciarPrePreenchida]: aoIniciar,
  [Acao.Continuar]: emPreenchimento('acessar-declaracao'),
  [Acao.Reiniciar]: emPreenchimento('excluir-declaracao'),
  [Acao.Transmitir]: emPreenchimento('acessar-declaracao', 'informar-palavra-chave'),
  // Asked again while an amending declaration is being filled in, it means starting that one anew.
  [Acao.Retificar]: entregue('retificar'),
  [Acao.Limpar]: emPreenchimento('excluir-declaracao'),
  [Acao.Compartilhar]: entregue('baixar-arquivo'),
  [Acao.ImprimirDeclaracao]: entregue('baixar-arquivo'),
  [Acao.ImprimirRecibo]: entregue('baixar-arquivo'),
  [Acao.ImprimirDarf]: entregue('acessar-darf'),
  [Acao.Extrato]: entregue('extrato-zefo'),
  [Acao.Debitos]: entregue('debitos-zefo'),
};

/** Actions on what was delivered: without a certificate they need the token of that delivery. */
export const pedeTokenTransmissao = (acao: Acao) => concessoes[acao][StatusPreenchimento.Transmitida] !== undefined;

export function concessoesDe(acao: Acao, documento: DocumentoExercicio | undefined): Permissao[] {
  // This one makes the client ask first whether records may get lost.
  if (acao === Acao.Retificar && documento?.temRegistrosNaoPermitidos) {
    return ['criar-palavra-chave'];
  }
  return concessoes[acao][statusPreenchimento(documento)] ?? [];
}

/**
 * Permissions are for the declaration that they were given for. What follows another delivery is another one, and holds what this session
 * may never have proved a right to; a strong login has that to all of them.
 */
export const valePara = ({ exercicio, nivelAcesso, entregas }: Sessao, documento: DocumentoExercicio): boolean =>
  exercicio === documento.exercicio && (nivelAcesso === 'certificado' || entregas === documento.entregas.length);

/**
 * What a new token keeps of the old one: screens of the same declaration may still be open. What the action could grant is decided
 * anew each time, since the declaration may have been delivered or deleted elsewhere; so is how it may be begun, and the client creates
 * one only when the token doesn't also open one.
 */
export function permissoesMantidas({ permissions }: Sessao, acao?: Acao, concedidas: Permissao[] = []): Permissao[] {
  const decididas: Permissao[] = ['criar-palavra-chave', 'retificar'];
  if (acao) {
    decididas.push(...Object.values(concessoes[acao]).flat());
  }
  if (concedidas.includes('criar-palavra-chave')) {
    decididas.push('acessar-declaracao');
  }
  return permissions.filter((permissao) => !decididas.includes(permissao));
}
