/**
 * A deep copy without empty texts and nulls: a field that holds nothing is an absent field for every rule, and an answer that was
 * never asked for does not become "no". Elements of a list keep their places.
 */
export function removerVazios<T>(valor: T): T {
  if (Array.isArray(valor)) {
    const copia = new Array(valor.length);
    valor.forEach((item, indice) => {
      if (item !== '') {
        copia[indice] = removerVazios(item);
      }
    });
    return copia as T;
  }
  if (valor === null || typeof valor !== 'object') {
    return valor;
  }
  const copia: Record<string, unknown> = {};
  for (const [chave, membro] of Object.entries(valor)) {
    if (membro !== '' && membro !== null) {
      copia[chave] = removerVazios(membro);
    }
  }
  return copia as T;
}
