/** How a list shows one record. */
export interface LinhaRegistro {
  /** Drawing at the start of the line, from `ionicons/icons`. */
  icone: string;
  titulo: string;
  /** Who paid, who received, whose record it is; empty lines are left out. */
  linhas: (string | undefined)[];
  /** Money texts, "R$" included; several need names. */
  valores: { nome?: string; valor: string }[];
  /** A button beside the record, with a drawing of its own. */
  botao?: { icone: string; rotulo: string; acao: (evento: Event) => void };
}
