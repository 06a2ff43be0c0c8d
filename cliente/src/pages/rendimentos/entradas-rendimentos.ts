import { Registro } from '@services/declaracao/declaracao';
import { momentoDe } from '@services/declaracao/momento';
import { ehDerivado, valorTotal } from '@services/declaracao/rendimentos';
import { ItemDominio } from '@services/dominio/item-dominio';
import { formatarDinheiro, somarDinheiro } from '@services/texto/dinheiro';

const DA_FAMILIA = ['RendimentoIsento 22', 'RendimentoIsento 27', 'RendimentoTribExclusiva 05'];

/** Follows from records of all that the family has, though a part may be stored for each person. */
export const ehDaFamilia = ({ tipo, codigo }: Registro): boolean => DA_FAMILIA.includes(`${tipo} ${codigo}`);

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
        meses
          // The table may lack a code: the record tells it as well.
          .filter((mes) => (mes['tipoOcorrencia'] ?? tipos.get(String(mes['codigoOcorrencia']))) === tipo)
          .map(({ valor }) => valor as string),
      ),
    );
  const [{ id, rendimentoDe, idTerceiro }] = meses;
  const momento = (mes: Registro) => momentoDe(mes) || 0;
  const ultimo = meses.reduce((antes, este) => (momento(este) > momento(antes) ? este : antes));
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

/** What the list shows of the declaration's incomes: copies, with the months of each person, and what is the family's, in one entry. */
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
      const { tipo, codigo } = rendimento;
      const valor = valorTotal(rendimento);
      const outra = ehDaFamilia(rendimento) && entradas.find((entrada) => entrada.tipo === tipo && entrada.codigo === codigo);
      if (outra) {
        outra['valor'] = formatarDinheiro(somarDinheiro([outra['valor'], valor] as string[]));
      } else {
        entradas.push({ ...rendimento, valor });
      }
    }
  }
  return [...entradas, ...[...pessoas.values()].map((meses) => agrupar(meses, ocorrencias))];
}
