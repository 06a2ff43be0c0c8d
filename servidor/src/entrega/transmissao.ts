import { randomBytes } from 'node:crypto';

import type { DocumentoExercicio, Entrega } from '../armazem/documento-exercicio';
import type { CadastroPessoas } from '../cadastros/cadastro-pessoas';
import { escrever } from '../calculo/dinheiro';
import { resultadoDa } from '../calculo/resultado';
import { consultarPessoas } from '../declaracao/consultar-pessoas';
import type { Declaracao } from '../declaracao/declaracao';
import { concluir } from '../declaracao/edicao';
import { emMaos, versaoDe } from '../declaracao/editor';
import { Recusa } from '../recusa';
import type { Regras } from '../regras';
import type { Sessao } from '../sessao/sessao';
import { pagoPeloBanco } from './debito';
import { calcularMulta, mesesDeAtraso } from './multa';
import { listarPendencias } from './pendencias';
import { novoRecibo } from './recibo';

function preenchida(emPreenchimento?: Declaracao): Declaracao {
  if (!emPreenchimento) {
    throw new Recusa(404, 'Não há declaração em preenchimento neste exercício.');
  }
  return emPreenchimento;
}

/**
 * Comes before the delivery and is kept if that is refused: the taxpayer then finds the pendência of a person. With `versao` he has agreed
 * to deliver that one, and no other.
 */
export async function atualizarPessoas(
  documento: DocumentoExercicio,
  sessao: Sessao,
  cadastro: CadastroPessoas,
  versao?: string,
): Promise<void> {
  const declaracao = preenchida(emMaos(sessao, documento));
  if (versao && versao !== versaoDe(declaracao)) {
    throw new Recusa(412, 'A declaração foi alterada em outro lugar. Confira os dados antes de entregar.');
  }
  documento.emPreenchimento = await consultarPessoas(declaracao, cadastro);
}

/** The declaration as it may be delivered now, or the reasons why it may not. */
export function prepararEntrega(documento: DocumentoExercicio, regras: Regras, agora: Date): Declaracao {
  const declaracao = concluir(preenchida(documento.emPreenchimento));
  const anterior = documento.entregas.at(-1);
  if (anterior) {
    // What it amends is no matter of what was typed.
    declaracao.identificacao['numeroReciboAnterior'] = anterior.recibo;
  }
  const pendencias = listarPendencias(regras, declaracao, agora);
  if (pendencias.length) {
    throw new Recusa(422, ['A declaração tem pendências e não pode ser entregue.', ...pendencias].join('\n'));
  }
  return declaracao;
}

/** Takes the declaration out of the taxpayer's hands: from now on only an amending one can change it. */
export function entregar(
  documento: DocumentoExercicio,
  regras: Regras,
  agora: Date,
  { simularMAED = false, restrita, certificada }: { simularMAED?: boolean } & Pick<Entrega, 'restrita' | 'certificada'>,
): Entrega {
  const declaracao = prepararEntrega(documento, regras, agora);
  // An amending declaration is never late: the original was, and what that one owes stays due.
  const anterior = documento.entregas.at(-1);
  const { multa, auxilioADevolver } = anterior ?? {};
  const atraso = declaracao.tipo === 'O' ? mesesDeAtraso(documento.exercicio, agora) : 0;
  const meses = Math.max(atraso, simularMAED ? 1 : 0);
  const entrega: Entrega = {
    declaracao,
    recibo: novoRecibo(),
    dataHora: agora.toISOString(),
    tokenTransmissao: randomBytes(24).toString('hex'),
    multa: meses > 0 ? calcularMulta(resultadoDa(declaracao).impostoDevido, meses, agora) : multa,
    auxilioADevolver,
    ...(anterior && { pagoPeloBanco: escrever(pagoPeloBanco(anterior, agora)) }),
    ...(restrita && { restrita }),
    ...(certificada && { certificada }),
  };
  documento.entregas.push(entrega);
  delete documento.emPreenchimento;
  delete documento.situacao;
  // This one holds only what can be amended here.
  delete documento.temRegistrosNaoPermitidos;
  return entrega;
}
