import { formatarDinheiro, somarDinheiro } from '@services/texto/dinheiro';

type Linha = Record<string, unknown>;

/** A row in which nothing was typed; its `id` comes from the back end. */
export const isVazia = (linha: Linha): boolean => Object.entries(linha).every(([nome, valor]) => nome === 'id' || !valor);

/** An editor of rows has one more than was typed. */
export const semLinhasVazias = (registro: Linha): Linha =>
  Object.fromEntries(
    Object.entries(registro).map(([nome, valor]) => [
      nome,
      Array.isArray(valor) ? valor.filter((linha: Linha) => !isVazia(linha)) : valor,
    ]),
  );

/** Sum of the rows' `valor`, as money text. */
export function totalDasLinhas(linhas: Linha[]): string {
  const valores = linhas.map(({ valor }) => String(valor ?? '')).filter((valor) => /^[\d.]+(,\d+)?$/.test(valor));
  return formatarDinheiro(somarDinheiro(valores));
}
