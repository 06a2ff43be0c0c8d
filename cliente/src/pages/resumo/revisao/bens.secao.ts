/*
 * Turns assets and debts into records, each an array of lines ready to be shown. blocos decides
 * whether there is anything to show and in which order, descrever writes the lines of one record,
 * and nomear supplies the first of them. The papel flag selects the wording for the printed copy.
 */
import { inject, Injectable } from '@angular/core';

import { NomeTiposPipe } from '@pipes/nome-tipos.pipe';
import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { Bem, Declaracao } from '@services/declaracao/declaracao';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { DescricoesService } from '@services/resumo/descricoes.service';

import { blocoDe, BlocoRevisao, ordenar, SecaoRevisao, semVazias } from './secao';

/** Assets, then debts: nothing where this session may not see them. */
@Injectable({ providedIn: 'root' })
export class BensSecao implements SecaoRevisao {
  private readonly dashboard = inject(DashboardService);
  private readonly descricoes = inject(DescricoesService);
  private readonly nomeTipos = inject(NomeTiposPipe);
  private readonly dinheiro = inject(ValorMonetarioPipe);

  blocos({ bens, exercicio }: Declaracao, _nomes?: unknown, papel = false): BlocoRevisao[] {
    const visiveis = this.dashboard.ocultaFichaBens() ? [] : ordenar(bens, 'tipo');
    return blocoDe(visiveis.map((bem) => this.descrever(bem, exercicio, papel)));
  }

  private descrever(bem: Bem, exercicio: number, papel: boolean): string[] {
    // On screen the type picks the word, 'Valor' for an asset and 'Saldo' for a debt. On paper the
    // presence of a figure picks it, whatever the type.
    const comValor = (texto: unknown) => (papel ? !!texto : bem.tipo === 'BemDireito');
    // An empty figure reads '0,00', so both years are always told: an exercicio of 2024 gives 'em
    // 2022' and then 'em 2023'.
    const valor = (ano: number, texto: unknown) =>
      `${comValor(texto) ? 'Valor' : 'Saldo'} em ${ano}: ${this.dinheiro.transform(texto || '0,00')}`;
    // On paper an asset with a group gets its own type as a second line, since nomear has used up
    // the first line for the group.
    return semVazias([
      this.nomear(bem),
      papel && bem.grupoBem && this.descricoes.tipos('tipos-bens-direitos', bem.codigo, { grupo: bem['grupoBem'] as string }),
      this.nomeTipos.transform(bem),
      bem['discriminacao'],
      valor(exercicio - 2, bem['situacaoAnoCalendarioAnterior']),
      valor(exercicio - 1, bem['situacaoAnoCalendario']),
    ]);
  }

  /** Since assets have groups, the group is what names them. */
  private nomear({ tipo, codigo, grupoBem }: Bem): string {
    // Debts have a table of their own, so they leave before the group is looked at.
    if (tipo === 'DividaOnus') {
      return this.descricoes.tipos('tipos-dividas-onus', codigo);
    }
    return grupoBem ? this.descricoes.tipos('grupo-bens', grupoBem) : this.descricoes.tipos('tipos-bens-direitos', codigo);
  }
}
