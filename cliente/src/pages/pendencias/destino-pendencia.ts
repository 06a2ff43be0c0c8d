import { paginaDoTipo } from '@services/formulario/pagina-do-tipo';
import { configDaEntrada, PaginaMenu } from '@services/formulario/pagina-menu';
import { PaginaDestino } from '@services/navegacao/pagina';
import { ErroValidacao } from '@services/validacao/erro-validacao';

/** Where a pendência can be put right. */
interface DestinoPendencia {
  pagina: PaginaDestino;
  /** The page belongs to a list: it opens above it, and returns to it. */
  deLista: boolean;
  parametros: Record<string, unknown>;
}

/** Lists whose menu entry has a name of its own. */
const ENTRADAS: Record<string, string> = { rendaVariavel: 'rendaVariavelMes', opcaoTributacao: 'resumo' };

/** Nothing for what comes with the declaration, and is typed nowhere. */
export async function destinoDaPendencia(
  menu: PaginaMenu[],
  ficha: string,
  erro: ErroValidacao,
): Promise<DestinoPendencia | undefined> {
  const { colecao = ficha, indiceItem } = erro;
  const nome = ENTRADAS[colecao] ?? colecao;
  const entrada = menu.find(({ name }) => name === nome);
  if (!entrada) {
    return undefined;
  }
  const comuns = { indiceItem, navegaPendencia: true };
  // A record of a kind that nobody knows can only be deleted, in its list.
  if (!entrada.params?.tipos || ficha === colecao) {
    return { pagina: entrada.component!, deLista: false, parametros: { ...comuns, ...configDaEntrada(entrada, menu) } };
  }
  const tipo = ficha.charAt(0).toUpperCase() + ficha.slice(1);
  return {
    pagina: await paginaDoTipo(entrada.params, { id: tipo, indiceItem }),
    deLista: true,
    parametros: {
      ...comuns,
      tipo,
      isTelaCadastro: true,
      viewCtrl: { component: entrada.component },
      params: configDaEntrada(entrada, menu),
    },
  };
}
