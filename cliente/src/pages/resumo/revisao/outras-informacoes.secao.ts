/*
 * Takes its two lists from the summary service, not from the declaration it is handed, and makes a
 * titled block of formatted amounts out of each. On paper only the capital letter of one heading
 * differs.
 */
import { inject, Injectable } from '@angular/core';

import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { LinhaResumo } from '@services/resumo/linhas-resumo';
import { ResumoService } from '@services/resumo/resumo.service';

import { blocoDe, BlocoRevisao, SecaoRevisao } from './secao';

/** The figures of the summary that say nothing about the tax. */
@Injectable({ providedIn: 'root' })
export class OutrasInformacoesSecao implements SecaoRevisao {
  private readonly resumo = inject(ResumoService);
  private readonly dinheiro = inject(ValorMonetarioPipe);

  blocos(_declaracao?: unknown, _nomes?: unknown, papel = false): BlocoRevisao[] {
    return [
      ...this.bloco(papel ? 'Evolução Patrimonial' : 'Evolução patrimonial', this.resumo.evolucaoPatrimonial()),
      ...this.bloco('Rendimentos e tributações', this.resumo.rendimentosTributacoes()),
    ];
  }

  private bloco(titulo: string, linhas: LinhaResumo[]): BlocoRevisao[] {
    const registros = linhas.map(({ label, valor }) => [label, this.dinheiro.transform(valor)!]);
    // blocoDe gives a list, so the mark is set on each block in it; valores makes the label small
    // and lets the amount stand out.
    return blocoDe(registros, titulo).map((bloco) => ({ ...bloco, valores: true }));
  }
}
