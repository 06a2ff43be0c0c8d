/*
 * Turns the declaration's `RendimentoPF` records into a report for each person. They are grouped
 * by owner first; then `periodo` sums a group for the year and for its months, choosing the
 * records of each figure by occurrence code.
 */
import { escrever, ler, somar } from '../calculo/dinheiro';
import { MESES } from '../calculo/renda-variavel';
import type { Declaracao, Registro } from './declaracao';

/** Occurrence codes behind each figure of the report. */
const RENDIMENTOS = { trabalhoNaoAssalariado: ['01'], alugueis: ['02'], outros: ['03', '04'] };
const DEDUCOES = { previdenciaOficial: ['05'], dependentes: ['06'], pensaoAlimenticia: ['07'], livroCaixa: ['08'] };

/**
 * Codes are compared as text, and a record without one matches no figure.
 */
const soma = (registros: Registro[], codigos: string[]) =>
  somar(registros.filter(({ codigoOcorrencia }) => codigos.includes(String(codigoOcorrencia))).map(({ valor }) => ler(valor)));

/**
 * The total is summed from the records again, since the figures are already text by then.
 */
const grupo = (registros: Registro[], figuras: Record<string, string[]>) => ({
  ...Object.fromEntries(Object.entries(figuras).map(([nome, codigos]) => [nome, escrever(soma(registros, codigos))])),
  total: escrever(soma(registros, Object.values(figuras).flat())),
});

const periodo = (registros: Registro[]) => ({
  rendimentos: grupo(registros, RENDIMENTOS),
  deducoes: grupo(registros, DEDUCOES),
  impostoPago: escrever(soma(registros, ['09'])),
});

/** Income from individuals of each person: the whole year first, then the months that have any. */
export function consolidarRendimentosPF({ rendimentos }: Declaracao) {
  const pessoas = new Map<string, Registro[]>();
  for (const registro of rendimentos.filter(({ tipo }) => tipo === 'RendimentoPF')) {
    // The taxpayer has the empty key, which is read as 'T' below. A record without `rendimentoDe`
    // lands there, too.
    const chave = registro['rendimentoDe'] === 'D' ? String(registro['idTerceiro']) : '';
    const registros = pessoas.get(chave) ?? [];
    pessoas.set(chave, registros);
    registros.push(registro);
  }
  // People come in the order of their first record. A record whose `mes` is not in `MESES` counts
  // only in the year.
  return [...pessoas].map(([idTerceiro, registros]) => ({
    ...(idTerceiro ? { rendimentoDe: 'D', idTerceiro } : { rendimentoDe: 'T' }),
    itens: [
      { periodo: 'A', ...periodo(registros) },
      ...MESES.map((mes) => ({ mes, doMes: registros.filter((registro) => registro['mes'] === mes) }))
        .filter(({ doMes }) => doMes.length)
        .map(({ mes, doMes }) => ({ periodo: 'M', mes, ...periodo(doMes) })),
    ],
  }));
}
