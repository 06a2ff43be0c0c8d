import { inject, Injectable } from '@angular/core';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { Resumo } from '@services/declaracao/resumo';
import { DashboardService } from '@services/fluxo/dashboard.service';
import { lerDinheiro } from '@services/texto/dinheiro';

import { LABELS_RESUMO_COMPLETO, LABELS_RESUMO_RESUMIDO, LabelsResumo } from './labels-resumo';
import { LinhaResumo, linhasResumo } from './linhas-resumo';

/** What the summary of the current declaration shows, and under which names. Every figure is the back end's own. */
@Injectable({ providedIn: 'root' })
export class ResumoService {
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly dashboard = inject(DashboardService);
  private readonly textosPadrao = inject(ConfiguracaoPlataforma).textosPadrao;

  /** Long or short, as the declaration's own setting says. The choice that a list offers for the moment changes nothing here. */
  obterLabels(): LabelsResumo {
    const { textosCompletoResumido } = this.declaracaoService.declaracaoCorrente?.configuracao ?? {};
    const textos = textosCompletoResumido?.opcaoCompletoResumido ?? this.textosPadrao;
    return textos === 'completo' ? LABELS_RESUMO_COMPLETO : LABELS_RESUMO_RESUMIDO;
  }

  /** The part of the summary that the chosen option looks at. */
  get opcao(): 'completa' | 'simplificada' {
    return this.declaracaoService.declaracaoCorrente?.opcaoTributacao === 'S' ? 'simplificada' : 'completa';
  }

  get figuras(): Resumo {
    return this.declaracaoService.declaracaoCorrente?.resumo ?? {};
  }

  possuiImpostoPago(): boolean {
    return positivo(this.figuras.impostoPago?.totalImpostoPago);
  }

  possuiRendimentosTributaveis(): boolean {
    return positivo(this.figuras.rendimentosTributaveis?.totalRendimentosTributaveis);
  }

  /** The declaration has records with amounts, taxable or not. */
  possuiValores(): boolean {
    const { rendimentos, pagamentos, bens, rendaVariavel } = this.declaracaoService.declaracaoCorrente ?? {};
    return [rendimentos, pagamentos, bens, rendaVariavel].some((lista) => lista?.length);
  }

  possuiDeducoes(): boolean {
    return positivo(this.figuras.completa?.deducoes?.totalDeducoes);
  }

  /** Assets and debts at the end of both years: nothing where this session may not see them. */
  evolucaoPatrimonial(): LinhaResumo[] {
    if (this.dashboard.ocultaFichaBens()) {
      return [];
    }
    const { exercicio = 0 } = this.declaracaoService.declaracaoCorrente ?? {};
    return comValor(linhasResumo(this.obterLabels().outrasInformacoes.evolucaoPatrimonial, this.figuras.outrasInformacoes)).map(
      (linha) => ({ ...linha, label: `${linha.label}${exercicio - (linha.nome.endsWith('Anterior') ? 2 : 1)}` }),
    );
  }

  /** Totals of what does not enter the tax base. */
  rendimentosTributacoes(): LinhaResumo[] {
    const { outrasInformacoes, rendaVariavel } = this.obterLabels().outrasInformacoes;
    const valores = this.figuras.outrasInformacoes;
    return comValor([...linhasResumo(outrasInformacoes, valores), ...linhasResumo(rendaVariavel, valores?.rendaVariavel)]);
  }
}

const positivo = (valor: string | undefined): boolean => lerDinheiro(valor).gt(0);

/** Without those that the exercise does not have. */
const comValor = (linhas: LinhaResumo[]): LinhaResumo[] => linhas.filter(({ valor }) => valor);
