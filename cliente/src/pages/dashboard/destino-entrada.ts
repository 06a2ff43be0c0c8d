import { Declaracao, NomeLista } from '@services/declaracao/declaracao';
import { configDaEntrada, PaginaMenu } from '@services/formulario/pagina-menu';
import { PaginaDestino } from '@services/navegacao/pagina';

/** What a menu entry opens: a list without records starts with the choice of what to add. */
export function destinoDaEntrada(
  entrada: PaginaMenu,
  menu: readonly PaginaMenu[],
  declaracao: Declaracao | null,
): { pagina: PaginaDestino; parametros: Record<string, unknown> } {
  const { name, list, component } = entrada;
  const vazia = list && !declaracao?.[name as NomeLista]?.length;
  return {
    pagina: vazia ? 'TiposPage' : component!,
    parametros: { ...configDaEntrada(entrada, menu), viewCtrl: list ? { component } : undefined },
  };
}
