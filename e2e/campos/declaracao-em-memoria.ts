/*
 * Plays the server for one declaration kept in module variables, so changes last until the page is
 * reloaded. The address selects list and record, the method what happens to them.
 */
import { HttpRequest } from '@angular/common/http';

import type { Registro } from '../../validacao/common/tipos';
import { exemplo } from '../../validacao/exemplos';

const declaracao = exemplo(2022);
let criados = 0;

/** Answers for the records of one declaration; nothing for any other request. */
export function responderDeclaracao({ method, url, body }: HttpRequest<unknown>): unknown {
  const [, conteudo] = /\/declaracoes\/2022(.*)$/.exec(url) ?? [];
  if (conteudo === undefined) {
    return undefined;
  }
  // The text begins with a slash, so '/a/terceiros/7' splits into '', 'a', 'terceiros' and '7';
  // the first two are skipped.
  const [, , lista, alvo] = conteudo.split('/');
  if (!lista) {
    // A copy, so that changes made by the receiver don't reach the stored declaration.
    return structuredClone(declaracao);
  }
  const registros: Registro[] = declaracao[lista];
  if (method === 'POST' && alvo !== 'solicitacao-exclusao') {
    const id = `criado-${++criados}`;
    // The new id comes last and wins over one in the body.
    registros.push({ ...(body as Registro), id });
    return { id };
  }
  if (method === 'PUT') {
    registros[registros.findIndex((registro) => registro['id'] === alvo)] = body as Registro;
    return {};
  }
  // Removal takes a list of ids from a POST body, or the single id in the address.
  const excluidos = method === 'POST' ? (body as string[]) : [alvo];
  declaracao[lista] = registros.filter((registro) => !excluidos.includes(registro['id']));
  return { [lista]: declaracao[lista] };
}
