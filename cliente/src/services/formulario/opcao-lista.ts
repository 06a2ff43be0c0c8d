/** One choice of a field or of a selection page. */
export interface OpcaoLista {
  /** What the record keeps. */
  value: unknown;
  label: string;
  /** What the option is found by as well, where its label is short. */
  descricao?: string;
  /** The option is the heading of these. */
  subItens?: OpcaoLista[];
}

/** Answers to a question that has none of its own. */
export const SIM_NAO: readonly OpcaoLista[] = [
  { value: true, label: 'Sim' },
  { value: false, label: 'Não' },
];

/** The options that can be chosen, without their headings. */
export function opcoesEscolhiveis(lista: readonly OpcaoLista[]): readonly OpcaoLista[] {
  return lista[0]?.subItens ? lista.flatMap(({ subItens }) => subItens ?? []) : lista;
}
