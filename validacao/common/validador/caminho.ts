const identificador = /^[A-Za-z_$][\w$]*$/;

function trecho(chave: string): string {
  if (/^\d+$/.test(chave)) {
    return `[${chave}]`;
  }
  return identificador.test(chave) ? `.${chave}` : `['${chave}']`;
}

/**
 * Turns the validator's pointer into the client's dotted path: `/terceiros/2/cpf` gives `.terceiros[2].cpf`.
 * The two addresses of the identification, admitted by name pattern, stand in brackets: the client counts on it.
 */
export function caminhoDados(ponteiro: string): string {
  return ponteiro
    .split('/')
    .slice(1)
    .map((chave) => trecho(chave.replace(/~1/g, '/').replace(/~0/g, '~')))
    .join('')
    .replace(/^\.identificacao\.(endereco[A-Za-z]+)/, ".identificacao['$1']");
}
