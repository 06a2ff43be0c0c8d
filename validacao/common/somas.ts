import { Decimal } from 'decimal.js';

import { paraDecimal } from './common-functions';
import { porLista } from './listas';
import type { Registro } from './tipos';

interface Parcela {
  valor: unknown;
  /** Names of the sums that it is part of. */
  somas: string[];
}

/** Sums by name. */
class Somas {
  private readonly totais = new Map<string, Decimal>();

  constructor(parcelas: Iterable<Parcela>) {
    for (const { valor, somas } of parcelas) {
      somas.forEach((nome) => this.totais.set(nome, this.de(nome).plus(paraDecimal(valor))));
    }
  }

  /** Zero for a sum without parts. */
  de(nome: string): Decimal {
    return this.totais.get(nome) ?? new Decimal(0);
  }

  tem(nome: string): boolean {
    return this.totais.has(nome);
  }
}

/** The sums of a list of records; a record brings its parts, or none. */
export const somasDe = (parcelas: (registro: Registro) => Parcela[]) => porLista((lista) => new Somas(lista.flatMap(parcelas)));

/** Whose income it is, as part of a sum's name: the taxpayer's, or that of one dependant. */
export const pessoaDe = ({ rendimentoDe, idTerceiro }: Registro): string => (rendimentoDe === 'D' ? `D ${idTerceiro}` : 'T');
