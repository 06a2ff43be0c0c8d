import { ErroValidacao } from './erro-validacao';

/** The pendências of one item of a list, or of a single record, which has no index. */
interface PendenciasItem {
  indiceItem?: number;
  erros: ErroValidacao[];
}

/** The pendências of one kind of record, in the order in which the validation met them. */
export interface PendenciasFicha {
  ficha: string;
  itens: PendenciasItem[];
}

/** Of several pendências of one field the one of the lowest `prioridade` stays, the first where they are equal. */
export function umaPorCampo(erros: ErroValidacao[]): ErroValidacao[] {
  const campos = new Map<string, ErroValidacao>();
  for (const erro of erros) {
    const campo = `${erro.ficha}[${erro.indiceItem}]${erro.dataPath}`;
    const atual = campos.get(campo);
    if (!atual || erro.mensagem!.prioridade < atual.mensagem!.prioridade) {
      campos.set(campo, erro);
    }
  }
  return [...campos.values()];
}

export function agruparPorFicha(erros: ErroValidacao[]): PendenciasFicha[] {
  return agrupar(erros, (erro) => erro.ficha).map(([ficha, daFicha]) => ({
    ficha,
    itens: agrupar(daFicha, (erro) => erro.indiceItem).map(([indiceItem, doItem]) => ({ indiceItem, erros: doItem })),
  }));
}

function agrupar<C>(erros: ErroValidacao[], chave: (erro: ErroValidacao) => C): [C, ErroValidacao[]][] {
  const grupos = new Map<C, ErroValidacao[]>();
  for (const erro of erros) {
    const grupo = grupos.get(chave(erro));
    if (grupo) {
      grupo.push(erro);
    } else {
      grupos.set(chave(erro), [erro]);
    }
  }
  return [...grupos];
}
