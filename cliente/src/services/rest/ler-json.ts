/** What an answer says. A member without a value may come as `null`: it is left out here, as defaults stand in for nothing else. */
export function lerJson<T>(texto: string | null): T {
  const json = texto ?? '';
  // Looking at each member takes several times as long as reading them, and tables are large.
  const semNulos = json.includes('null') ? (_: string, valor: unknown) => valor ?? undefined : undefined;
  return (JSON.parse(json, semNulos) ?? null) as T;
}
