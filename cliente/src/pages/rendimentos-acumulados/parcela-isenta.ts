import Decimal from 'decimal.js';

import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { lerMarca, marcar } from '@services/declaracao/marca';
import { dinheiroDe as dinheiro, ehParcelaIsenta, mesmaPessoa, somar } from '@services/declaracao/parcela-isenta';
import { formatarDinheiro, lerDinheiro } from '@services/texto/dinheiro';
import { ValoresExercicio } from '@services/validacao/vigilo-validator';

/** What passed the limit stands in the income since; `antes` is what the taxpayer had typed. */
export interface Movido {
  antes: Registro;
  corrigido: Registro;
}

const PARCELAS = ['valor', 'parcelaIsenta'];

export const mesmasParcelas = (um: Registro, outro: Registro): boolean => PARCELAS.every((nome) => um[nome] === outro[nome]);

/** Kept with the record: the forms of taxation are compared by saving each, and figures are put right on another day or device. */
export const marcaDoMovido = ({ antes, corrigido }: Movido): string =>
  marcar([antes, corrigido].flatMap((valores) => PARCELAS.map((nome) => valores[nome])));

export function movidoDe(registro: Registro): Movido | undefined {
  const [valor, parcelaIsenta, ...corrigido] = lerMarca(registro);
  return corrigido.length === PARCELAS.length
    ? { antes: { valor, parcelaIsenta }, corrigido: { valor: corrigido[0], parcelaIsenta: corrigido[1] } }
    : undefined;
}

/** At its source the exempt part is taxed with the rest. */
export function valorTributavel(rendimento: Registro): string {
  const parcela = rendimento['opcaoTributacao'] === 'E' ? dinheiro(rendimento, 'parcelaIsenta') : 0;
  return formatarDinheiro(dinheiro(rendimento, 'valor').plus(parcela));
}

/**
 * What passed the limit was moved into the income, or pushed out another exempt part: both may be wrong once this one is put right. It
 * may have been moved under the other option, which the taxpayer has only tried.
 */
export function estavaNoLimite(declaracao: Declaracao, antes: Registro, limites: ValoresExercicio): boolean {
  const parcela = dinheiro(antes, 'parcelaIsenta');
  const passa = (opcaoTributacao: string, centavos: string) => {
    const parcelaIsenta = formatarDinheiro(parcela.plus(centavos));
    return corrigirParcela(declaracao, { ...antes, opcaoTributacao, parcelaIsenta }, limites) !== undefined;
  };
  return parcela.gt(0) && ['A', 'E'].some((opcao) => passa(opcao, '0.01') && !passa(opcao, '0'));
}

/** Moves into the income what passes the limits of its exempt part; nothing when none does. At its source only the year has one. */
export function corrigirParcela(
  { rendimentos = [] }: Declaracao,
  rendimento: Registro,
  { limiteAnualParcelaIsenta, limiteMensalParcelaIsenta }: ValoresExercicio,
): Registro | undefined {
  const outros = rendimentos.filter((outro) => outro.id !== rendimento.id && mesmaPessoa(outro, rendimento));
  const acumulados = outros.filter(({ tipo }) => tipo === 'RendimentoRRA');
  const doMes = acumulados.filter(({ mes, opcaoTributacao }) => mes === rendimento['mes'] && opcaoTributacao === 'A');
  const parcela = dinheiro(rendimento, 'parcelaIsenta');
  const noAno = lerDinheiro(limiteAnualParcelaIsenta)
    .minus(somar(outros.filter(ehParcelaIsenta), 'valor'))
    .minus(somar(acumulados, 'parcelaIsenta'));
  const noMes = lerDinheiro(limiteMensalParcelaIsenta).minus(somar(doMes, 'parcelaIsenta'));
  const cabe = rendimento['opcaoTributacao'] === 'E' ? noAno : Decimal.min(noAno, noMes);
  const resto = Decimal.max(0, Decimal.min(parcela, cabe));
  const corrigido = {
    valor: formatarDinheiro(dinheiro(rendimento, 'valor').plus(parcela).minus(resto)),
    parcelaIsenta: formatarDinheiro(resto),
  };
  return resto.lt(parcela) ? { ...corrigido, valorTributavel: valorTributavel({ ...rendimento, ...corrigido }) } : undefined;
}
