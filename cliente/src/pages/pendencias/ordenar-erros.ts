import { ErroValidacao } from '@services/validacao/erro-validacao';
import { PendenciasFicha } from '@services/validacao/pendencias';

/** Fields of a block inside a record come after the record's own. */
const BLOCO = 10_000;

/**
 * Puts the pendências of each record in the order of its fields on the screen; records and items keep the order in which the
 * validation met them. `camposDe` gives the fields of a record or block, in their order.
 */
export function ordenarErrosValidacao(pendencias: PendenciasFicha[], camposDe: (nome: string) => string[]): PendenciasFicha[] {
  const ordens = new Map<string, Map<string, number>>();
  const posicao = (ficha: string, campo = ''): number => {
    let ordem = ordens.get(ficha);
    if (!ordem) {
      ordens.set(ficha, (ordem = new Map(camposDe(ficha).map((nome, indice) => [nome, indice]))));
    }
    return ordem.get(campo) ?? -1;
  };
  const lugar = ({ ficha, subFicha, nome }: ErroValidacao) => (subFicha ? BLOCO + posicao(subFicha, nome) : posicao(ficha, nome));
  return pendencias.map(({ ficha, itens }) => ({
    ficha,
    itens: itens.map(({ indiceItem, erros }) => ({ indiceItem, erros: erros.toSorted((a, b) => lugar(a) - lugar(b)) })),
  }));
}
