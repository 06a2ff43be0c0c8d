/** A calendar day as the number YYYYMMDD: days compare as numbers, and whole years are a division. */
type Dia = number;

const numeroDoDia = (dia: number, mes: number, ano: number): Dia => ano * 10000 + mes * 100 + dia;

/** A year divisible by 4 and not by 100, or divisible by 400. */
export const ehBissexto = (ano: number) => (ano % 4 === 0 && ano % 100 !== 0) || ano % 400 === 0;

export const diasDoMes = (mes: number, ano: number) =>
  mes === 2 ? (ehBissexto(ano) ? 29 : 28) : [4, 6, 9, 11].includes(mes) ? 30 : 31;

function ler(padrao: RegExp, texto: unknown): Dia | undefined {
  const [, dia, mes, ano] = (padrao.exec(String(texto)) ?? []).map(Number);
  return dia >= 1 && mes >= 1 && mes <= 12 && dia <= diasDoMes(mes, ano) ? numeroDoDia(dia, mes, ano) : undefined;
}

/** The day that a text "DD/MM/YYYY" names, written exactly so; undefined for any other text and for days that don't exist. */
export const lerData = (texto: unknown) => ler(/^(\d{2})\/(\d{2})\/(\d{4})$/, texto);

/** As `lerData`, but one-digit days and months and other separators will do. */
export const lerDataTolerante = (texto: unknown) => ler(/^\s*(\d{1,2})\D+(\d{1,2})\D+(\d{1,4})/, texto);

/** 31 December of a year: the day on which ages count. */
export const fimDoAno = (ano: number) => numeroDoDia(31, 12, ano);

const emBrasilia = new Intl.DateTimeFormat('en-US', { timeZone: 'America/Sao_Paulo' });

/** The day that it is in Brasília at that moment: deadlines end there, wherever device or server stand. */
export function diaDe(momento: Date): Dia {
  const [mes, dia, ano] = emBrasilia.format(momento).split('/').map(Number);
  return numeroDoDia(dia, mes, ano);
}

/** Whole years from one day to another; negative when the second comes first. */
export const anosEntre = (inicio: Dia, fim: Dia) => Math.trunc((fim - inicio) / 10000);
