const CPF = /^(\d{3})(\d{3})(\d{3})(\d{2})$/;
const CNPJ = /^(\d{2})(\d{3})(\d{3})(\d{4})(\d{2})$/;
/** The schema asks for this one in figures. */
const documento = /^(cpf(?!UltimoAcesso)|cnpj)/;

/** Rules compare persons and companies by the texts of their numbers: each has one, with its mask. */
function escrito(chave: string, valor: unknown): unknown {
  return typeof valor === 'string' && [11, 14].includes(valor.length) && documento.test(chave)
    ? valor.replace(CPF, '$1.$2.$3-$4').replace(CNPJ, '$1.$2.$3/$4-$5')
    : valor;
}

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
      copia[chave] = escrito(chave, removerVazios(membro));
    }
  }
  return copia as T;
}
