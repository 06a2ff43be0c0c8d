import { Declaracao, Registro } from '../declaracao/declaracao';
import { calcularDerivados, substituirDerivados } from './derivados';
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

/** Computes afresh all that follows from the records; runs after every write, whatever the client sent. */
export function recalcular(declaracao: Declaracao): Declaracao {
  const calculada = {
    ...declaracao,
    rendimentos: declaracao.rendimentos.map((registro) => comImpostoRRA(registro, declaracao.exercicio)),
  };
  if (declaracao.rendaVariavel) {
    calculada.rendaVariavel = calcularRendaVariavel(declaracao.rendaVariavel);
  }
  const derivados = calcularDerivados(calculada);
  calculada.rendimentos = substituirDerivados(calculada.rendimentos, derivados);
  calculada.resumo = calcularResumo(calculada, derivados);
  if (!calculada.contribuinteSelecionouOpcaoTributacao) {
    const doa = declaracao.pagamentos.some(({ tipo }) => DOACOES_NA_DECLARACAO.includes(String(tipo)));
    calculada.opcaoTributacao = doa ? 'C' : calculada.resumo.opcaoTributacaoMaisVantajosa;
  }
  return calculada;
}
