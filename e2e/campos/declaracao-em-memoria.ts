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
  const [, , lista, id] = conteudo.split('/');
  if (!lista) {
    return structuredClone(declaracao);
  }
  const registros: Registro[] = declaracao[lista];
  if (method === 'POST' && id !== 'solicitacao-exclusao') {
    criados++;
    registros.push({ ...(body as Registro), id: `criado-${criados}` });
    return `criado-${criados}`;
  }
  if (method === 'PUT') {
    registros[registros.findIndex((registro) => registro['id'] === id)] = body as Registro;
    return {};
  }
  const excluidos = method === 'POST' ? (body as string[]) : [id];
  declaracao[lista] = registros.filter((registro) => !excluidos.includes(registro['id']));
  return { [lista]: declaracao[lista] };
}
