const CPF = /^(\d{3})(\d{3})(\d{3})(\d{2})$/;
const CNPJ = /^(\d{2})(\d{3})(\d{3})(\d{4})(\d{2})$/;
/** Members that hold such a number. Of the last access the schema asks for figures alone. */
const documento = /^(cpf(?!UltimoAcesso)|cnpj)/;

/** Rules compare persons and companies by the texts of their numbers: each has one, with its mask. */
function escrito(chave: string, valor: unknown): unknown {
  return typeof valor === 'string' && [11, 14].includes(valor.length) && documento.test(chave)
    ? valor.replace(CPF, '$1.$2.$3-$4').replace(CNPJ, '$1.$2.$3/$4-$5')
    : valor;
}

/**
 * The copy that the rules check. It has no empty texts and nulls: a field that holds nothing is an absent field for every rule, and an
 * answer that was never asked for does not become "no". Elements of a list keep their places.
 */
export function copiarDados<T>(valor: T): T {
  if (Array.isArray(valor)) {
    const copia = new Array(valor.length);
    valor.forEach((item, indice) => {
      if (item !== '') {
        copia[indice] = copiarDados(item);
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
      copia[chave] = escrito(chave, copiarDados(membro));
    }
  }
  return copia as T;
}
