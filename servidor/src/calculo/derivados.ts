import { Decimal } from 'decimal.js';

import { Declaracao, Registro } from '../declaracao/declaracao';
import { novoId } from '../declaracao/identificador';
import { escrever, ler, ZERO } from './dinheiro';
import { impostoRRA } from './imposto';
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
  de: 'rendimentos' | 'rendaVariavel';
  valor: (registro: Registro) => Decimal;
}

const REGRAS: Regra[] = [
  {
    tipo: 'RendimentoTribExclusiva',
    codigo: { T: '01', D: '08' },
    desde: 2018,
    de: 'rendimentos',
    valor: (registro) => (registro.tipo === 'RendimentoPJ' ? ler(registro['decimoTerceiroSalario']) : ZERO),
  },
  {
    tipo: 'RendimentoTribExclusiva',
    codigo: { T: '07', D: '09' },
    desde: 2018,
    de: 'rendimentos',
    valor: (registro) => {
      const rra = registro.tipo === 'RendimentoRRA' && registro['opcaoTributacao'] === 'E' ? impostoRRA(registro) : undefined;
      return rra ? rra.base.minus(rra.imposto) : ZERO;
    },
  },
  { tipo: 'RendimentoTribExclusiva', codigo: { T: '05', D: '05' }, desde: 2021, de: 'rendaVariavel', valor: ganhoLiquido },
  { tipo: 'RendimentoIsento', codigo: { T: '22', D: '22' }, desde: 2021, de: 'rendaVariavel', valor: prejuizoCompensado },
  {
    tipo: 'RendimentoIsento',
    codigo: { T: '27', D: '27' },
    desde: 2022,
    de: 'rendimentos',
    valor: (registro) => (registro.tipo === 'RendimentoRRA' ? ler(registro['valorAcaoJudicial']) : ZERO),
  },
];

const CODIGOS = new Set([
  ...REGRAS.flatMap(({ tipo, codigo }) => [`${tipo}-${codigo.T}`, `${tipo}-${codigo.D}`]),
  'RendimentoIsento-88',
  'RendimentoIsento-89',
]);

export const ehDerivado = (registro: Registro) => CODIGOS.has(`${registro.tipo}-${registro['codigo']}`);

const chave = ({ tipo, codigo, rendimentoDe, idTerceiro }: Registro | Derivado) =>
  [tipo, codigo, rendimentoDe, idTerceiro].join('|');

export function calcularDerivados(declaracao: Declaracao): Derivado[] {
  const totais = new Map<string, Derivado>();
  for (const regra of REGRAS.filter(({ desde }) => declaracao.exercicio >= desde)) {
    for (const registro of declaracao[regra.de] ?? []) {
      const valor = regra.valor(registro);
      if (valor.lte(0)) {
        continue;
      }
      const rendimentoDe = (registro['rendimentoDe'] ?? registro['rendaVariavelDe']) === 'D' ? 'D' : 'T';
      const item: Derivado = { tipo: regra.tipo, codigo: regra.codigo[rendimentoDe], rendimentoDe, valor };
      // Exempt income must name its dependant. Exclusive income must not: it would count twice in his income limit.
      if (rendimentoDe === 'D' && regra.tipo === 'RendimentoIsento') {
        item.idTerceiro = registro['idTerceiro'] as string | undefined;
      }
      const anterior = totais.get(chave(item));
      totais.set(chave(item), anterior ? { ...anterior, valor: anterior.valor.plus(valor) } : item);
    }
  }
  return [...totais.values()];
}

/** Puts the derived records in place of the stored ones; a record that stays keeps its `id`. */
export function substituirDerivados(rendimentos: Registro[], derivados: Derivado[]): Registro[] {
  const ids = new Map(rendimentos.filter(ehDerivado).map((registro) => [chave(registro), registro.id]));
  return [
    ...rendimentos.filter((registro) => !ehDerivado(registro)),
    ...derivados.map((derivado) => ({
      ...derivado,
      id: ids.get(chave(derivado)) ?? novoId(),
      valor: escrever(derivado.valor),
    })),
  ];
}
