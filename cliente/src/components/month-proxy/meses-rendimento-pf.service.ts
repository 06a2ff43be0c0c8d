import { inject, Injectable } from '@angular/core';

import { TitularRendimentoPipe } from '@pipes/titular-rendimento.pipe';
import { Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';

/** Whose monthly income a page is about. */
export interface PessoaRendimento {
  tipo: 'T' | 'D';
  idTerceiro?: string;
}

/** The monthly income from individuals of one person: its records, and the grid of its months. */
@Injectable({ providedIn: 'root' })
export class MesesRendimentoPFService {
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly titular = inject(TitularRendimentoPipe);

  registros({ tipo, idTerceiro }: PessoaRendimento): Registro[] {
    return (this.declaracaoService.declaracaoCorrente?.rendimentos ?? []).filter(
      (registro) =>
        registro.tipo === 'RendimentoPF' &&
        registro['rendimentoDe'] === tipo &&
        (tipo === 'T' || registro.idTerceiro === idTerceiro),
    );
  }

  /** What `MonthProxyPage` needs to show the months of the person to whom a record belongs; `params` are those of the list. */
  parametros(registro: Registro, params: unknown): Record<string, unknown> {
    const tipo = registro['rendimentoDe'] as PessoaRendimento['tipo'];
    const rendimentoDe: PessoaRendimento = tipo === 'T' ? { tipo } : { tipo, idTerceiro: registro.idTerceiro };
    return {
      params,
      rendimentoDe,
      meses: () => this.registros(rendimentoDe).map(({ mes }) => mes),
      cabecalhos: [{ value: this.titular.transform(registro) }],
      targetPage: 'DetalhamentoRendimentosPfPage',
    };
  }
}
