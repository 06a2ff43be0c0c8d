import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { Declaracao, OpcaoTributacao } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { explicarFalha } from '@services/notificacao/explicar-falha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { foiRecusado } from '@services/rest/erro-rest';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

/**
 * The taxation option that the taxpayer chooses. A choice counts once the back end has taken it; until then the panels show it as
 * chosen and not yet saved. Changes go out one after the other, so that the last one stays, also when its panel has closed.
 */
@Injectable({ providedIn: 'root' })
export class EscolhaTributacaoService {
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly validador = inject(ValidadorDeclaracaoService);
  /** Choices on their way, by declaration: the next one may be open before the answer comes. */
  private readonly pedidas = new Map<string, OpcaoTributacao>();
  private gravacao = Promise.resolve(false);

  get opcao(): OpcaoTributacao | undefined {
    return this.pedidas.get(this.chave) ?? this.declaracao?.opcaoTributacao;
  }

  get salvando(): boolean {
    return this.pedidas.has(this.chave);
  }

  /** Tells whether the declaration has another option now. */
  async escolher(opcao: OpcaoTributacao): Promise<boolean> {
    const { salvando } = this;
    this.pedidas.set(this.chave, opcao);
    if (salvando) {
      return false;
    }
    return (this.gravacao = this.gravarUltima());
  }

  /** Before the declaration closes: a choice that has not gone out by then is lost. Tells whether the chosen option is saved. */
  async concluir(): Promise<boolean> {
    const escolhida = this.opcao;
    if (this.salvando) {
      const fechar = this.carregando.showLoadingIndicator('Salvando...');
      await this.gravacao.finally(fechar);
    }
    return escolhida === this.opcao;
  }

  private async gravarUltima(): Promise<boolean> {
    const { chave } = this;
    const anterior = this.declaracao?.opcaoTributacao;
    try {
      while (chave === this.chave && this.opcao !== this.declaracao?.opcaoTributacao) {
        await this.gravar(this.opcao!);
      }
    } catch (falha) {
      explicarFalha(this.notificacao, falha, 'Atenção!', 'Não foi possível alterar a opção de tributação.');
    } finally {
      this.pedidas.delete(chave);
    }
    return chave === this.chave && this.declaracao?.opcaoTributacao !== anterior;
  }

  private async gravar(opcao: OpcaoTributacao): Promise<void> {
    try {
      await firstValueFrom(this.declaracaoService.alterarOpcaoTributacao(opcao));
    } catch (falha) {
      // Unless the back end has refused it, it may have been saved.
      if (!foiRecusado(falha)) {
        await firstValueFrom(this.declaracaoService.atualizarDeclaracao(), { defaultValue: undefined });
      }
      if (this.declaracao?.opcaoTributacao !== opcao) {
        throw falha;
      }
    }
    this.validador.validar(this.declaracao);
    this.notificacao.eventoItemAlterouTributacao.next(opcao);
  }

  private get declaracao(): Declaracao | null {
    return this.declaracaoService.declaracaoCorrente;
  }

  private get chave(): string {
    return `${this.declaracao?.cpf}/${this.declaracao?.exercicio}`;
  }
}
