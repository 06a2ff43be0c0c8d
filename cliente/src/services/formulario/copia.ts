type Objeto = Record<string, unknown>;

const isObjeto = (valor: unknown): valor is Objeto => typeof valor === 'object' && valor !== null && !Array.isArray(valor);

/** A deep copy of plain data; several times faster than the browser's own, and every validation makes one. */
export function copiar<T>(valor: T): T {
  if (Array.isArray(valor)) {
    return valor.map(copiar) as T;
  }
  if (isObjeto(valor)) {
    const copia: Objeto = {};
    for (const chave of Object.keys(valor)) {
      copia[chave] = copiar(valor[chave]);
    }
    return copia as T;
  }
  return valor;
}

/** Puts values over a record, member by member and row by row; absent values leave what is there. */
export function mesclar(destino: unknown, valores: unknown): unknown {
  if (valores === undefined) {
    return destino;
  }
  if (Array.isArray(valores) && Array.isArray(destino)) {
    valores.forEach((valor, indice) => (destino[indice] = mesclar(destino[indice], valor)));
    return destino;
  }
  if (isObjeto(valores) && isObjeto(destino)) {
    for (const [chave, valor] of Object.entries(valores)) {
      destino[chave] = mesclar(destino[chave], valor);
    }
    return destino;
  }
  return copiar(valores);
}
