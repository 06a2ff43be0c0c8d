import { Registro } from '@services/declaracao/declaracao';
import { ehDerivado, valorTotal } from '@services/declaracao/rendimentos';
import { ItemDominio } from '@services/dominio/item-dominio';
import { momentoDe } from '@services/formulario/listas';
import { formatarDinheiro, somarDinheiro } from '@services/texto/dinheiro';

const pessoaDe = ({ rendimentoDe, idTerceiro }: Registro) => (rendimentoDe === 'T' ? 'T' : `D ${idTerceiro}`);

export interface Ocorrencia extends ItemDominio {
  tipo: 'Rendimento' | 'Deducao' | 'CarneLeao';
}

/** The months of one person's income from individuals as one entry, which is never stored. */
function agrupar(meses: Registro[], ocorrencias: Ocorrencia[]): Registro {
  const tipos = new Map(ocorrencias.map(({ codigo, tipo }) => [codigo, tipo]));
  const total = (tipo: Ocorrencia['tipo']) =>
    formatarDinheiro(
      somarDinheiro(
        meses.filter((mes) => tipos.get(String(mes['codigoOcorrencia'])) === tipo).map(({ valor }) => valor as string),
      ),
    );
  const [{ id, rendimentoDe, idTerceiro }] = meses;
  const ultimo = meses.reduce((antes, este) => (momentoDe(este) > momentoDe(antes) ? este : antes));
  return {
    tipo: 'RendimentoPFAgrupado',
    id,
    rendimentoDe,
    ...(rendimentoDe === 'D' && { idTerceiro }),
    totalRendimentos: total('Rendimento'),
    totalDeducoes: total('Deducao'),
    dataAtualizacao: ultimo['dataAtualizacao'],
  };
}

/** What the list shows of the declaration's incomes: copies, with the months of each person folded into one entry. */
export function entradasDe(rendimentos: Registro[], ocorrencias: Ocorrencia[]): Registro[] {
  const pessoas = new Map<string, Registro[]>();
  const entradas: Registro[] = [];
  for (const rendimento of rendimentos) {
    if (rendimento.tipo === 'RendimentoPF') {
      const pessoa = pessoaDe(rendimento);
      const meses = pessoas.get(pessoa) ?? [];
      pessoas.set(pessoa, meses);
      meses.push(rendimento);
    } else if (!ehDerivado(rendimento)) {
      entradas.push({ ...rendimento, valor: valorTotal(rendimento) });
    }
  }
  return [...entradas, ...[...pessoas.values()].map((meses) => agrupar(meses, ocorrencias))];
}
