import { inject, Injectable, InjectionToken, Injector, Type } from '@angular/core';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

/** Carries one kind of action out, after the back end has allowed it. */
export interface Acao {
  validarPermissoes(sessao: TokenSessao, declaracao: DeclaracaoExtrato): void;
}

export type TabelaAcoes = Partial<Record<TipoAcao, () => Promise<Type<Acao>>>>;

/** Which class carries each action out; the application provides it. */
export const TABELA_ACOES = new InjectionToken<TabelaAcoes>('TABELA_ACOES');

@Injectable({ providedIn: 'root' })
export class AcaoFactory {
  private readonly tabela = inject(TABELA_ACOES);
  private readonly injetor = inject(Injector);
  private readonly carregando = inject(LoadingIndicator);

  /** Nothing for a code without an action. */
  async get(codigo: TipoAcao): Promise<Acao | null> {
    const buscar = this.tabela[codigo];
    return buscar ? this.injetor.get(await buscar()) : null;
  }

  /**
   * Starts an action; false for a code without one. The page is covered from the press on, not only once the action itself covers it:
   * its code may have to be fetched, and another press meanwhile would run it twice.
   */
  async executar(codigo: TipoAcao, sessao: TokenSessao, declaracao: DeclaracaoExtrato): Promise<boolean> {
    const fechar = this.carregando.showLoadingIndicator();
    try {
      const acao = await this.get(codigo);
      acao?.validarPermissoes(sessao, declaracao);
      return acao !== null;
    } finally {
      fechar();
    }
  }
}
