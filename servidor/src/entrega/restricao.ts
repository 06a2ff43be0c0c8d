import type { DocumentoExercicio } from '../armazem/documento-exercicio';
import { emMalha } from '../extrato/situacoes';
import { Recusa } from '../recusa';
import type { Sessao } from '../sessao/sessao';

// Held for review, a declaration may be amended with nothing but an access code. Assets and debts stay out of sight then, and what is
// delivered so can't be printed.

export const retificaSemProva = ({ nivelAcesso }: Sessao, { situacao }: DocumentoExercicio) =>
  nivelAcesso === 'codigo-acesso' && emMalha(situacao);

/** Also after such a delivery, which ends the review. */
export const comRestricao = ({ situacao, entregas }: DocumentoExercicio) =>
  emMalha(situacao) || entregas.at(-1)?.restrita === true;

export const ocultaBens = ({ nivelAcesso }: Sessao, documento: DocumentoExercicio) =>
  nivelAcesso === 'codigo-acesso' && comRestricao(documento);

export const recusaPorRestricao = () =>
  new Recusa(422, 'Com o código de acesso não é possível ver Bens e Dívidas desta declaração, nem imprimi-la.');
