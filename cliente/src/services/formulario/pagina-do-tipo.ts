import { PaginaDestino } from '@services/navegacao/pagina';
import { AppError } from '@services/rest/app-error';

import { DescritorTipo, TiposConfig } from './tipos-config';

/** The page that adds or edits a record of a type, or lets the user choose something first. */
export async function paginaDoTipo({ tipos }: TiposConfig, descritor: DescritorTipo): Promise<PaginaDestino> {
  if (!tipos) {
    throw new Error('Não foram encontrados tipos. Verifique se foram passados como parâmetro ao carregar a página TiposPage');
  }
  const tipo = Object.hasOwn(tipos, descritor.id ?? '') ? tipos[descritor.id!] : undefined;
  const pagina = tipo?.pageFactory ? await tipo.pageFactory(descritor) : tipo?.page;
  if (!pagina) {
    throw new AppError(`Não foi encontrada uma página para o tipo '${descritor.id}'`);
  }
  return pagina;
}
