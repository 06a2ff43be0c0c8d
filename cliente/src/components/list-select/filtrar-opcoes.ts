import { OpcaoLista } from '@services/formulario/opcao-lista';
import { removeAccents } from '@services/texto/texto';

/** What counts of a text when somebody looks for it. */
export const simplificar = (texto: string): string => removeAccents(texto.toLowerCase());

/** Where it stands, whatever its accents and capitals. The keyboards of phones add a blank after each word. */
function comTexto(busca: string): (texto: string) => boolean {
  const procurado = simplificar(busca).trim();
  return (texto) => simplificar(texto).includes(procurado);
}

/** "Hospital" is in "Hospitais", and "psicóloga" means "Psicólogos": words have the same beginning, whatever lies between them. */
function comPalavras(busca: string): (texto: string) => boolean {
  const palavras = simplificar(busca).match(/[a-z]{3,}/g) ?? [];
  const inicios = palavras.map((palavra) => new RegExp(`\\b${palavra.slice(0, Math.max(4, palavra.length - 3))}`));
  return (texto) => {
    const simples = simplificar(texto);
    return inicios.length > 0 && inicios.every((inicio) => inicio.test(simples));
  };
}

/** Headings without options go; they are not searched. */
function filtrar<T extends OpcaoLista>(lista: readonly T[], tem: (texto: string) => boolean): readonly T[] {
  const passa = ({ label, descricao = '' }: OpcaoLista) => [label, descricao].some(tem);
  return lista[0]?.subItens
    ? lista
        .map((grupo) => ({ ...grupo, subItens: grupo.subItens?.filter(passa) ?? [] }))
        .filter(({ subItens }) => subItens.length > 0)
    : lista.filter(passa);
}

/** The options whose label or description holds the text; where none does, those that have its words in another form. */
export function filtrarOpcoes<T extends OpcaoLista>(lista: readonly T[], busca: string): readonly T[] {
  if (!busca.trim()) {
    return lista;
  }
  const achadas = filtrar(lista, comTexto(busca));
  return achadas.length > 0 ? achadas : filtrar(lista, comPalavras(busca));
}

/** The choice that Enter takes: the only one with the text, or the one whose code or name was typed. Others may speak of "21 anos", too. */
export function opcaoProcurada(lista: readonly OpcaoLista[], busca: string): OpcaoLista | undefined {
  const procurado = simplificar(busca).trim();
  const achadas = filtrar(lista, comTexto(busca)).flatMap((opcao) => opcao.subItens ?? opcao);
  const exatas = achadas.filter(({ label }) => [label, ...label.split(' - ')].map(simplificar).includes(procurado));
  return [achadas, exatas].find(({ length }) => length === 1)?.[0];
}
