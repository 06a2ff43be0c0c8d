/** The current day. The client sets `Vigilo.hoje`, so that its clock holds for the rules too. */
export const hoje = (): Date => (globalThis as { Vigilo?: { hoje?: () => Date } }).Vigilo?.hoje?.() ?? new Date();
