/**
 * A copy without its empty texts, at any depth. In a list the place of one stays empty, which JSON writes as null, so that the
 * others keep their positions.
 */
export function removeEmptyStrings<T>(valor: T): T {
  if (valor === null || typeof valor !== 'object') {
    return valor;
  }
  const copia = (Array.isArray(valor) ? new Array(valor.length) : {}) as Record<string, unknown>;
  for (const [chave, membro] of Object.entries(valor)) {
    if (membro !== '') {
      copia[chave] = removeEmptyStrings(membro);
    }
  }
  return copia as T;
}

/** For searches: "ação" is found by "acao". */
export const removeAccents = (texto: string): string =>
  texto
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/Æ/g, 'A')
    .replace(/æ/g, 'a')
    .replace(/[×Ø]/g, 'O')
    .replace(/[÷ø]/g, 'o');
