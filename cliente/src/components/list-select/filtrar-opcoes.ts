import { OpcaoLista } from '@services/formulario/opcao-lista';
import { removeAccents } from '@services/texto/texto';

const simples = (texto: string) => removeAccents(texto.toLowerCase());

/** The options whose label holds the text, whatever its accents and capitals. Headings without options go; they are not searched. */
export function filtrarOpcoes(lista: readonly OpcaoLista[], busca: string): readonly OpcaoLista[] {
  const procurado = simples(busca);
  const passa = ({ label }: OpcaoLista) => simples(label).includes(procurado);
  if (!procurado) {
    return lista;
  }
  return lista[0]?.subItens
    ? lista
        .map((grupo) => ({ ...grupo, subItens: grupo.subItens?.filter(passa) ?? [] }))
        .filter(({ subItens }) => subItens.length > 0)
    : lista.filter(passa);
}
