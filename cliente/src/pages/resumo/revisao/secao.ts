import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { DadosIdentificacao } from '@services/resumo/descricoes.service';

/** A part of the declaration in lines: of each record the first one names it, the others say more. */
export interface BlocoRevisao {
  titulo?: string;
  registros: string[][];
  /** Values under their names, not records: the value is what counts. */
  valores?: boolean;
}

/** How a part of the declaration reads. Without blocks there is nothing to show. The printed copy words some lines in its own way. */
export interface SecaoRevisao {
  blocos(declaracao: Declaracao, nomes?: DadosIdentificacao, papel?: boolean): BlocoRevisao[];
}

export const blocoDe = (registros: string[][], titulo?: string): BlocoRevisao[] =>
  registros.length > 0 ? [{ titulo, registros }] : [];

/** A line of what there is: "CPF - name". */
export const unir = (...partes: unknown[]): string => partes.filter(Boolean).join(' - ');

export const semVazias = (linhas: unknown[]): string[] => linhas.filter(Boolean) as string[];

/** By the text of these fields. Records without it come last, equal ones stay in their order. */
export function ordenar<T extends Registro>(registros: readonly T[] = [], ...campos: string[]): T[] {
  const chaves = new Map(registros.map((registro) => [registro, campos.map((campo) => registro[campo] ?? '\uffff').join()]));
  return [...registros].sort((um, outro) => {
    const [chave, outra] = [chaves.get(um)!, chaves.get(outro)!];
    return chave === outra ? 0 : chave < outra ? -1 : 1;
  });
}
