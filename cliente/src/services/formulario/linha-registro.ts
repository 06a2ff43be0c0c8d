/** How a list shows one record. */
export interface LinhaRegistro {
  /** Name of the icon at the start of the line. */
  icone: string;
  titulo: string;
  /** Who paid, who received, whose record it is; empty lines are left out. */
  linhas: (string | undefined)[];
  /** Money texts, "R$" included; several need names. */
  valores: { nome?: string; valor: string }[];
  /** A button beside the record. */
  botao?: { icone: string; rotulo: string; acao: (evento: Event) => void };
}
