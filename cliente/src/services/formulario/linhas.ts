import { formatarDinheiro, somarDinheiro } from '@services/texto/dinheiro';

type Linha = Record<string, unknown>;

/** A row in which nothing was typed; its `id` comes from the back end. */
export const isVazia = (linha: Linha): boolean => Object.entries(linha).every(([nome, valor]) => nome === 'id' || !valor);

/** Sum of the rows' `valor`, as money text. */
export function totalDasLinhas(linhas: Linha[]): string {
  const valores = linhas.map(({ valor }) => String(valor ?? '')).filter((valor) => /^[\d.]+(,\d+)?$/.test(valor));
  return formatarDinheiro(somarDinheiro(valores));
}
