export interface BotaoIcone {
  /** Drawing, from `ionicons/icons`. */
  icone: string;
  rotulo: string;
  /** Takes the press, where a box may open. */
  acao: (evento: Event) => void;
}

/** The drawings of a list whose records say by their code what they are: a row for all codes that share one. */
export const iconesPorCodigo = (linhas: [icone: string, ...codigos: string[]][]): Partial<Record<string, string>> =>
  Object.fromEntries(linhas.flatMap(([icone, ...codigos]) => codigos.map((codigo) => [codigo, icone])));

/** How a list shows one record. */
export interface LinhaRegistro {
  /** Drawing at the start of the line, from `ionicons/icons`. */
  icone: string;
  titulo: string;
  /** Who paid, who received, whose record it is; empty lines are left out. */
  linhas: (string | undefined)[];
  /** Money texts, "R$" included; several need names. */
  valores: { nome?: string; valor: string }[];
  /** The back end made it, or it stands for several records: it can be neither chosen nor deleted. */
  fixo?: boolean;
  /** Nor can it be opened. */
  bloqueado?: boolean;
  /** A button beside the record. */
  botao?: BotaoIcone;
}
