/*
 * Turns the two results in the declaration's summary into a situation, a label and an amount, and
 * says which option serves the taxpayer better. Everything is worked out anew from the current
 * declaration on each read; no result is kept here. The situation comes first: label and amount
 * both depend on it, and the comparison of the options rests on the two together.
 */
import { inject, Injectable } from '@angular/core';

import { OpcaoTributacao } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { impostoCobrado } from './imposto-cobrado';

export enum SituacaoResumo {
  Pagar,
  Restituir,
  SemSaldo,
  /** There is no declaration. */
  Invalido,
}

const LABELS: Record<SituacaoResumo, string | undefined> = {
  [SituacaoResumo.Pagar]: 'Imposto a pagar',
  [SituacaoResumo.Restituir]: 'Imposto a restituir',
  [SituacaoResumo.SemSaldo]: 'Sem saldo de imposto',
  [SituacaoResumo.Invalido]: undefined,
};

const ZERO = '0,00';

export const NOMES_OPCOES: Record<OpcaoTributacao, string> = { S: 'Desconto Simplificado', C: 'Deduções Legais' };

/** What the declaration comes to under each taxation option, as the back end has worked it out. */
@Injectable({ providedIn: 'root' })
export class QuadroResumoService {
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly regras = inject(VigiloValidator);

  situacaoAtualResumo(simplificada: boolean): SituacaoResumo {
    const { declaracaoCorrente } = this.declaracaoService;
    if (!declaracaoCorrente) {
      return SituacaoResumo.Invalido;
    }
    const { impostoPagar, impostoRestituir } = this.valores(simplificada) ?? {};
    // A missing result counts as Pagar, with no amount. Otherwise the minimum for the
    // declaration's year decides: were it 10,00, then '10,00' would be to pay and '9,99' would go
    // on to the check of the refund.
    if (!impostoPagar || impostoCobrado(impostoPagar, this.regras.valoresDo(declaracaoCorrente.exercicio))) {
      return SituacaoResumo.Pagar;
    }
    return impostoRestituir === ZERO ? SituacaoResumo.SemSaldo : SituacaoResumo.Restituir;
  }

  obterLabelResumo(simplificada: boolean): string | undefined {
    return LABELS[this.situacaoAtualResumo(simplificada)];
  }

  obterValorResumo(simplificada: boolean): string | undefined {
    const situacao = this.situacaoAtualResumo(simplificada);
    // Tax below the minimum shows as zero: '5,00' to pay under a minimum of 10,00, with '0,00' to
    // refund, gives '0,00' and not '5,00'.
    return situacao === SituacaoResumo.SemSaldo
      ? ZERO
      : this.valores(simplificada)?.[situacao === SituacaoResumo.Restituir ? 'impostoRestituir' : 'impostoPagar'];
  }

  /** With equal results no option is the better one. */
  get exibirTextosMaisMenosBenefica(): boolean {
    // Label and amount are compared together, so 100,00 to pay differs from 100,00 to be refunded.
    // Without a declaration both texts are the same and the answer is false.
    return this.descreverResultado(true) !== this.descreverResultado(false);
  }

  /** What the declaration would come to with the other option, where that is the better one. */
  get resultadoMelhor(): { opcao: string; resultado: string } | undefined {
    const opcao = this.declaracaoService.declaracaoCorrente?.opcaoTributacao;
    const outra = opcao === 'S' ? 'C' : 'S';
    // `outra` is 'S' also when no option is set, so `opcao` has to be checked first.
    return opcao && this.isMaisBenefica(outra) && this.exibirTextosMaisMenosBenefica
      ? { opcao: NOMES_OPCOES[outra], resultado: this.descreverResultado(outra === 'S') }
      : undefined;
  }

  private descreverResultado(simplificada: boolean): string {
    // The no-break space keeps the amount on the line of its currency sign.
    return `${this.obterLabelResumo(simplificada)}: R$\u00a0${this.obterValorResumo(simplificada)}`;
  }

  isMaisBenefica(opcao?: OpcaoTributacao): boolean {
    return this.resumo?.opcaoTributacaoMaisVantajosa === opcao;
  }

  /** What there is to say about the declaration's option. */
  get mensagemOpcaoTributacaoSelecionado(): string | undefined {
    const opcao = this.declaracaoService.declaracaoCorrente?.opcaoTributacao;
    return opcao && this.exibirTextosMaisMenosBenefica
      ? `Opção ${this.isMaisBenefica(opcao) ? 'mais' : 'menos'} benéfica selecionada`
      : undefined;
  }

  private valores(simplificada: boolean) {
    return this.resumo?.[simplificada ? 'simplificada' : 'completa'];
  }

  private get resumo() {
    return this.declaracaoService.declaracaoCorrente?.resumo;
  }
}
