/*
 * Shows a yearly and monthly summary of what one person received from individuals. On entering,
 * the page requests the report for the whole declaration, picks the entry of the person in the
 * 'rendimento' parameter and turns its items into periods for the periods component. The
 * rendimentos signal holds the result, and the template stays empty until it has entries. A
 * failure, or a report without items for that person, leads back to the previous page.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { dependentes, titular } from '@components/periodos/declarantes';
import { Periodo, PeriodosComponent, Tabela } from '@components/periodos/periodos.component';
import { Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { getNomeMes } from '@services/declaracao/meses';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { falhaAvisada, textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

type Valores = Record<string, string | undefined>;

interface ItemRelatorio {
  /** "A" is the whole year, anything else one month. */
  periodo: string;
  mes?: string;
  rendimentos: Valores;
  deducoes: Valores;
  impostoPago?: string;
}

interface Consolidacao {
  rendimentoDe: string;
  /**
   * May be absent; the entry is then matched by rendimentoDe alone.
   */
  idTerceiro?: string;
  itens: ItemRelatorio[];
}

/**
 * The keys are the names read from the report, and their order is the order of the rows.
 */
const RENDIMENTOS = {
  trabalhoNaoAssalariado: 'Trabalho não assalariado',
  alugueis: 'Aluguéis',
  outros: 'Outros Rendimentos',
  total: 'Total',
};
const DEDUCOES = {
  previdenciaOficial: 'Previdência Oficial',
  dependentes: 'Dependentes',
  pensaoAlimenticia: 'Pensão Alimentícia',
  livroCaixa: 'Livro Caixa',
  total: 'Total',
};

/**
 * Rows follow the labels, not the values: an amount missing from the report gives a blank row, and
 * one without a label is left out. The key 'total' marks the total row.
 */
const tabela = (titulo: string, rotulos: Record<string, string>, valores: Valores): Tabela => ({
  titulo,
  linhas: Object.entries(rotulos).map(([campo, rotulo]) => ({
    rotulo,
    valor: valores[campo] ?? '',
    total: campo === 'total',
  })),
});

/** What one person received from individuals: the whole year first, then each month, as the back end adds it up. */
@Component({
  selector: 'page-consolidacao-rendimento-pf',
  imports: [PeriodosComponent],
  template: `
    @if (rendimentos().length) {
      <zefo-periodos [pessoa]="pessoa" [periodos]="rendimentos()" />
    }
  `,
  host: { class: 'ion-page' },
})
export class ConsolidacaoRendimentoPfPage implements CicloPagina {
  private readonly destruicao = inject(DestroyRef);
  private readonly pilha = inject(Pilha);
  private readonly notificacao = inject(NotificacaoService);
  private readonly indicador = inject(LoadingIndicator);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly sessao = inject(AutenticacaoStorage).getTokenSessao()!;
  /**
   * Whoever opens the page must pass this parameter; mostrar and pessoa read it without a check.
   */
  private readonly agrupado = inject(ParametrosPagina).get<Registro>('rendimento')!;

  protected readonly rendimentos = signal<Periodo[]>([]);
  /**
   * Has to stay below the fields it reads, since initializers run in order. Where no dependant has
   * this idTerceiro, the taxpayer is shown.
   */
  protected readonly pessoa =
    dependentes(this.declaracaoService.declaracaoCorrente).find(({ id }) => id === this.agrupado.idTerceiro) ??
    titular(this.sessao);

  /**
   * This runs outside an injection context, so takeUntilDestroyed needs the DestroyRef handed to
   * it.
   */
  ionViewDidEnter(): void {
    this.declaracaoService
      .obterRelatorio<Consolidacao[]>('consolidacao-rendimento-pf')
      .pipe(this.indicador.durante('Processando...'), takeUntilDestroyed(this.destruicao))
      .subscribe({
        next: (consolidacoes) => this.mostrar(consolidacoes),
        // A failure that the user has already been told about passes an empty reason, so the page
        // closes without a second alert. A failure without a text of its own gets the general one.
        error: (falha) => this.desistir(falhaAvisada(falha) ? '' : textoFalha(falha) || SEM_RELATORIO),
      });
  }

  private mostrar(consolidacoes: Consolidacao[]): void {
    const { rendimentoDe, idTerceiro } = this.agrupado;
    const daPessoa = consolidacoes.find(
      (consolidacao) =>
        consolidacao.rendimentoDe === rendimentoDe && (!consolidacao.idTerceiro || consolidacao.idTerceiro === idTerceiro),
    );
    if (!daPessoa?.itens.length) {
      this.desistir(SEM_RELATORIO);
      return;
    }
    // The tax paid is a single amount beside the two groups, so it is wrapped in an object to go
    // through tabela like the rest. A month that getNomeMes doesn't know appears as it came.
    this.rendimentos.set(
      daPessoa.itens.map(({ periodo, mes = '', rendimentos, deducoes, impostoPago }) => {
        const ano = String(this.sessao.exercicio);
        return {
          nome: periodo === 'A' ? ano : (getNomeMes(mes) ?? mes),
          titulo: periodo === 'A' ? ano : mes,
          sigla: periodo === 'A' ? 'ANO' : mes,
          colunas: [
            [tabela('Rendimentos', RENDIMENTOS, rendimentos)],
            [tabela('Deduções', DEDUCOES, deducoes), tabela('Imposto Pago', { impostoPago: 'Imposto Pago' }, { impostoPago })],
          ],
        };
      }),
    );
  }

  /** Without figures there is nothing to stay for. */
  private desistir(motivo: string): void {
    if (motivo) {
      this.notificacao.exibirAlertaRapido(motivo);
    }
    void this.pilha.pop();
  }
}

/**
 * Declared after the class, which works because the methods read it when called, after the module
 * has loaded.
 */
const SEM_RELATORIO = 'Não foi possível obter o resumo anual. Tente novamente mais tarde.';
