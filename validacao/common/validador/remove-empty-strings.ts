/** A deep copy without empty texts: a blank field is an absent field for every rule. Elements of a list keep their places. */
export function removeEmptyStrings<T>(valor: T): T {
  if (Array.isArray(valor)) {
    const copia = new Array(valor.length);
    valor.forEach((item, indice) => {
      if (item !== '') {
        copia[indice] = removeEmptyStrings(item);
      }
    });
    return copia as T;
  }
  if (valor === null || typeof valor !== 'object') {
    return valor;
  }
  const copia: Record<string, unknown> = {};
  for (const [chave, membro] of Object.entries(valor)) {
    if (membro !== '') {
      copia[chave] = removeEmptyStrings(membro);
    }
  }
  return copia as T;
}
