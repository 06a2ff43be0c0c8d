import type { Declaracao } from '../declaracao/declaracao';
import type { Regras } from '../regras';
import { impedeEntrega } from '../sistema/mensagens/impede-entrega';

/** How many faults keep a declaration from being delivered. */
export function contarPendencias(regras: Regras, { dadosAnteriores: _, ...declaracao }: Declaracao): number {
  return regras.validar(declaracao).filter((regra) => impedeEntrega(regra, declaracao.exercicio)).length;
}
