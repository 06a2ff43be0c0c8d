import type { Decimal } from 'decimal.js';

import type { Declaracao, Registro } from '../declaracao/declaracao';
import { ler, naoNegativo, somar, ZERO } from './dinheiro';

export type Filtro = (registro: Registro) => boolean;

export const daPessoa = (letra: 'T' | 'D') => (registro: Registro) => registro['rendimentoDe'] === letra;
export const codigos = (...lista: string[]) => {
  const conjunto = new Set<unknown>(lista);
  return (registro: Registro) => conjunto.has(registro['codigo']);
};
export const ocorrencias = (...lista: string[]) => {
  const conjunto = new Set<unknown>(lista);
  return (registro: Registro) => conjunto.has(registro['codigoOcorrencia']);
};

/** What a payment or donation counts: the amount without its non-deductible part, which never raises it. */
export const liquido = (registro: Registro) =>
  naoNegativo(ler(registro['valorPago']).minus(naoNegativo(ler(registro['parcelaNaoDedutivel']))));

/** Accumulated income that joins the year's other income; the rest is taxed at its source. */
export const ajusteAnual: Filtro = (registro) => registro['opcaoTributacao'] === 'A';
/** Income of the seriously ill: exempt, though tax may have been withheld. */
export const doencaGrave = codigos('11');

/** The records of a declaration by kind, so that each sum looks at its own only. */
export class Registros {
  private readonly porTipo = new Map<unknown, Registro[]>();
  private readonly cpfs: Map<unknown, unknown>;

  constructor({ terceiros, pagamentos, rendimentos, bens, rendaVariavel = [] }: Declaracao) {
    this.cpfs = new Map(terceiros?.map(({ id, cpf }) => [id, cpf]));
    for (const registro of [terceiros, pagamentos, rendimentos, bens, rendaVariavel].flat()) {
      const grupo = this.porTipo.get(registro.tipo);
      if (grupo) {
        grupo.push(registro);
      } else {
        this.porTipo.set(registro.tipo, [registro]);
      }
    }
  }

  do(tipo: string, ...filtros: Filtro[]): Registro[] {
    return (this.porTipo.get(tipo) ?? []).filter((registro) => filtros.every((filtro) => filtro(registro)));
  }

  /** Adds up `valor` for each person. A child may be a dependant and get alimony in the same year, as two records. */
  porPessoa(registros: Registro[], letra: string, valor: (registro: Registro) => Decimal): Map<unknown, Decimal> {
    const totais = new Map<unknown, Decimal>();
    for (const registro of registros) {
      const { idTerceiro = '' } = registro;
      const pessoa = this.cpfs.get(idTerceiro) || `${registro[letra]}|${idTerceiro}`;
      totais.set(pessoa, (totais.get(pessoa) ?? ZERO).plus(valor(registro)));
    }
    return totais;
  }

  soma(campo: string, tipo: string, ...filtros: Filtro[]): Decimal {
    return somar(this.do(tipo, ...filtros).map((registro) => ler(registro[campo])));
  }

  somaLiquida(tipo: string, ...filtros: Filtro[]): Decimal {
    return somar(this.do(tipo, ...filtros).map(liquido));
  }
}
