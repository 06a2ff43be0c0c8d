import { Declaracao, Registro } from '../declaracao/declaracao';
import { calcularDerivados, esvaziarDerivados, substituirDerivados } from './derivados';
import { escrever } from './dinheiro';
import { impostoRRA } from './imposto';
import { calcularRendaVariavel } from './renda-variavel';
import { calcularResumo } from './resumo';

function comImpostoRRA(registro: Registro, exercicio: number): Registro {
  if (registro.tipo !== 'RendimentoRRA') {
    return registro;
  }
  const { impostoDevidoRRA: _, ...informado } = registro;
  const calculado = registro['opcaoTributacao'] === 'E' ? impostoRRA(registro, exercicio) : undefined;
  return calculado ? { ...informado, impostoDevidoRRA: escrever(calculado) } : informado;
}

/** They count with the legal deductions only: another option that nobody chose would make them a pendência. */
const DOACOES_NA_DECLARACAO = ['DoacaoECA', 'DoacaoIdoso'];
export const temDoacoes = ({ pagamentos }: Declaracao) =>
  pagamentos.some(({ tipo }) => DOACOES_NA_DECLARACAO.includes(String(tipo)));

/** With the figures inside its records. */
function comFiguras(declaracao: Declaracao): Declaracao {
  return {
    ...declaracao,
    rendimentos: declaracao.rendimentos.map((registro) => comImpostoRRA(registro, declaracao.exercicio)),
    ...(declaracao.rendaVariavel && { rendaVariavel: calcularRendaVariavel(declaracao.rendaVariavel) }),
  };
}

/** Comes before a change to the records, and `recalcular` after it. */
export function prepararMudanca(declaracao: Declaracao): void {
  declaracao.rendimentos = esvaziarDerivados(declaracao.rendimentos, calcularDerivados(comFiguras(declaracao)));
}

/** Computes afresh all that follows from the records; runs after every write, whatever the client sent. */
export function recalcular(declaracao: Declaracao): Declaracao {
  const calculada = comFiguras(declaracao);
  calculada.rendimentos = substituirDerivados(calculada.rendimentos, calcularDerivados(calculada));
  calculada.resumo = calcularResumo(calculada);
  if (!calculada.contribuinteSelecionouOpcaoTributacao) {
    calculada.opcaoTributacao = temDoacoes(declaracao) ? 'C' : calculada.resumo.opcaoTributacaoMaisVantajosa;
  }
  return calculada;
}
