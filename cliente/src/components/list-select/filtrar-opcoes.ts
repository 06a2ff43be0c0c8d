import { OpcaoLista } from '@services/formulario/opcao-lista';
import { removeAccents } from '@services/texto/texto';

/** What counts of a text when somebody looks for it. */
export const simplificar = (texto: string): string => removeAccents(texto.toLowerCase());

/**
 * The options whose label or description holds the text, whatever its accents and capitals. Headings without options go; they are not
 * searched.
 */
export function filtrarOpcoes<T extends OpcaoLista>(lista: readonly T[], busca: string): readonly T[] {
  // The keyboards of phones add a blank after each word.
  const procurado = simplificar(busca).trim();
  const passa = ({ label, descricao = '' }: OpcaoLista) =>
    [label, descricao].some((texto) => simplificar(texto).includes(procurado));
  if (!procurado) {
    return lista;
  }
  return lista[0]?.subItens
    ? lista
        .map((grupo) => ({ ...grupo, subItens: grupo.subItens?.filter(passa) ?? [] }))
        .filter(({ subItens }) => subItens.length > 0)
    : lista.filter(passa);
}

/** The choice that Enter takes: the only one left, or the one whose code or name was typed. Others may speak of "21 anos", too. */
export function opcaoProcurada(lista: readonly OpcaoLista[], busca: string): OpcaoLista | undefined {
  const procurado = simplificar(busca).trim();
  const achadas = filtrarOpcoes(lista, busca).flatMap((opcao) => opcao.subItens ?? opcao);
  const exatas = achadas.filter(({ label }) => [label, ...label.split(' - ')].map(simplificar).includes(procurado));
  return [achadas, exatas].find(({ length }) => length === 1)?.[0];
}
