import { ehDoSistema } from '@services/validacao/registros-do-sistema';
import { Decimal } from 'decimal.js';

import { Declaracao, Registro } from '../declaracao/declaracao';
import { novoId } from '../declaracao/identificador';
import { escrever, ler, ZERO } from './dinheiro';
import { baseRRA } from './imposto';
import { ganhoLiquido, prejuizoCompensado } from './renda-variavel';

/** An income that follows from other records: the list shows it, the taxpayer cannot change it. */
export interface Derivado {
  tipo: 'RendimentoIsento' | 'RendimentoTribExclusiva';
  codigo: string;
  rendimentoDe: 'T' | 'D';
  idTerceiro?: string;
  valor: Decimal;
}

interface Regra {
  tipo: Derivado['tipo'];
  codigo: { T: string; D: string };
  desde: number;
  /** Kind of the records that it follows from. */
  de: string;
  valor: (registro: Registro) => Decimal;
}

const REGRAS: Regra[] = [
  {
    tipo: 'RendimentoTribExclusiva',
    codigo: { T: '01', D: '08' },
    desde: 2018,
    de: 'RendimentoPJ',
    valor: (registro) => ler(registro['decimoTerceiroSalario']),
  },
  {
    tipo: 'RendimentoTribExclusiva',
    codigo: { T: '07', D: '09' },
    desde: 2018,
    de: 'RendimentoRRA',
    // Only income taxed at source has a tax of its own.
    valor: (registro) => (registro['impostoDevidoRRA'] ? baseRRA(registro).minus(ler(registro['impostoDevidoRRA'])) : ZERO),
  },
  { tipo: 'RendimentoTribExclusiva', codigo: { T: '05', D: '05' }, desde: 2021, de: 'RendaVariavel', valor: ganhoLiquido },
  { tipo: 'RendimentoIsento', codigo: { T: '22', D: '22' }, desde: 2021, de: 'RendaVariavel', valor: prejuizoCompensado },
  {
    tipo: 'RendimentoIsento',
    codigo: { T: '27', D: '27' },
    desde: 2022,
    de: 'RendimentoRRA',
    valor: (registro) => ler(registro['valorAcaoJudicial']),
  },
];

const chave = ({ tipo, codigo, rendimentoDe, idTerceiro }: Registro | Derivado) =>
  [tipo, codigo, rendimentoDe, idTerceiro].join('|');

export function calcularDerivados({ exercicio, rendimentos, rendaVariavel = [] }: Declaracao): Derivado[] {
  const regras = REGRAS.filter(({ desde }) => exercicio >= desde);
  const totais = new Map<string, Derivado>();
  for (const registro of [...rendimentos, ...rendaVariavel]) {
    for (const { de, tipo, codigo, valor: calcular } of regras) {
      const valor = de === registro.tipo ? calcular(registro) : ZERO;
      if (valor.lte(0)) {
        continue;
      }
      const rendimentoDe = (registro['rendimentoDe'] ?? registro['rendaVariavelDe']) === 'D' ? 'D' : 'T';
      const item: Derivado = { tipo, codigo: codigo[rendimentoDe], rendimentoDe, valor };
      // What a dependant earned names him. 13th salary and accumulated income must not: they would count twice in his income limit.
      if (rendimentoDe === 'D' && (tipo === 'RendimentoIsento' || de === 'RendaVariavel')) {
        item.idTerceiro = registro['idTerceiro'] as string | undefined;
      }
      const anterior = totais.get(chave(item));
      totais.set(chave(item), anterior ? { ...anterior, valor: anterior.valor.plus(valor) } : item);
    }
  }
  return [...totais.values()];
}

/** Other programs may leave out whose a computed record is. */
const segueDe = (derivados: Derivado[]) => (registro: Registro) =>
  ehDoSistema(registro) &&
  derivados.some(({ valor: _, ...derivado }) =>
    Object.entries(derivado).every(([campo, dado]) => (registro[campo] ?? dado) === (dado ?? registro[campo])),
  );

/**
 * Takes the amounts out of the records that follow from others, before a change to these: what they follow from then fills them again,
 * or they go.
 */
export const esvaziarDerivados = (rendimentos: Registro[], derivados: Derivado[]): Registro[] => {
  const segue = segueDe(derivados);
  return rendimentos.map((registro) => (segue(registro) ? { ...registro, valor: undefined } : registro));
};

/**
 * Puts the derived records in place of the stored ones; a record that stays keeps its `id`. What another program has computed from records
 * that aren't here stays as it is: nothing could bring it back.
 */
export function substituirDerivados(rendimentos: Registro[], derivados: Derivado[]): Registro[] {
  const ids = new Map(rendimentos.filter(ehDoSistema).map((registro) => [chave(registro), registro.id]));
  const segue = segueDe(derivados);
  return [
    ...rendimentos.filter((registro) => !ehDoSistema(registro) || (registro['valor'] && !segue(registro))),
    ...derivados.map((derivado) => ({
      ...derivado,
      id: ids.get(chave(derivado)) ?? novoId(),
      valor: escrever(derivado.valor),
    })),
  ];
}
