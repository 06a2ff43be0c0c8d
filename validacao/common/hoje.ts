/** The current day. The client may set `Vigilo.hoje`, so that a development back end's date holds for the rules too. */
export const hoje = (): Date => (globalThis as { Vigilo?: { hoje?: () => Date } }).Vigilo?.hoje?.() ?? new Date();
