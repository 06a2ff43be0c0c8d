import { randomBytes } from 'node:crypto';

import type { DocumentoExercicio, Entrega } from '../armazem/documento-exercicio';
import { resultadoDa } from '../calculo/resultado';
import { concluir } from '../declaracao/edicao';
import { Recusa } from '../recusa';
import type { Regras } from '../regras';
import { calcularMulta, mesesDeAtraso } from './multa';
import { contarPendencias } from './pendencias';
import { novoRecibo } from './recibo';

/** The declaration as it may be delivered now, or the reasons why it may not. */
export function prepararEntrega(documento: DocumentoExercicio, regras: Regras) {
  if (!documento.emPreenchimento) {
    throw new Recusa(404, 'Não há declaração em preenchimento neste exercício.');
  }
  const declaracao = concluir(documento.emPreenchimento);
  const quantidade = contarPendencias(regras, declaracao);
  if (quantidade) {
    throw new Recusa(422, `A declaração tem ${quantidade} pendência(s) e não pode ser entregue. Corrija e tente novamente.`);
  }
  return declaracao;
}

/** Takes the declaration out of the taxpayer's hands: from now on only an amending one can change it. */
export function entregar(
  documento: DocumentoExercicio,
  regras: Regras,
  agora: Date,
  { simularMAED = false, restrita }: { simularMAED?: boolean; restrita?: boolean },
): Entrega {
  const declaracao = prepararEntrega(documento, regras);
  // An amending declaration is never late: the original was, and what that one owes stays due.
  const { multa, auxilioADevolver } = documento.entregas.at(-1) ?? {};
  const atraso = declaracao.tipo === 'O' ? mesesDeAtraso(documento.exercicio, agora) : 0;
  const meses = Math.max(atraso, simularMAED ? 1 : 0);
  const entrega: Entrega = {
    declaracao,
    recibo: novoRecibo(),
    dataHora: agora.toISOString(),
    tokenTransmissao: randomBytes(24).toString('hex'),
    multa: meses > 0 ? calcularMulta(resultadoDa(declaracao).impostoDevido, meses, agora) : multa,
    auxilioADevolver,
    ...(restrita && { restrita }),
  };
  documento.entregas.push(entrega);
  delete documento.emPreenchimento;
  delete documento.situacao;
  return entrega;
}
