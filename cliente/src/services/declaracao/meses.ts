/** The months as records keep them, and their names. */
export const MESES: readonly { value: string; label: string }[] = [
  { value: 'JAN', label: 'Janeiro' },
  { value: 'FEV', label: 'Fevereiro' },
  { value: 'MAR', label: 'Março' },
  { value: 'ABR', label: 'Abril' },
  { value: 'MAI', label: 'Maio' },
  { value: 'JUN', label: 'Junho' },
  { value: 'JUL', label: 'Julho' },
  { value: 'AGO', label: 'Agosto' },
  { value: 'SET', label: 'Setembro' },
  { value: 'OUT', label: 'Outubro' },
  { value: 'NOV', label: 'Novembro' },
  { value: 'DEZ', label: 'Dezembro' },
];

export function getNomeMes(mes?: string): string | undefined {
  return MESES.find(({ value }) => value === mes)?.label;
}

/** The month and its own year: the exercise declares the year before it. */
export const mesDoAno = (mes: unknown, exercicio: number): string => `${mes} / ${exercicio - 1}`;
