/** What an answer says. A member without a value may come as `null`: it is left out here, as defaults stand in for nothing else. */
export const lerJson = <T>(texto: string | null): T =>
  (JSON.parse(texto ?? '', (_, valor: unknown) => valor ?? undefined) ?? null) as T;
