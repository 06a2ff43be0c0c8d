import { inject, Injectable, Injector, Type } from '@angular/core';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { TipoAcao } from '@services/declaracao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

/** Carries one kind of action out, after the back end has allowed it. */
export interface Acao {
  validarPermissoes(sessao: TokenSessao, declaracao: DeclaracaoExtrato): void;
}

/** Each action's code is fetched on its first use. */
const ACOES: Partial<Record<TipoAcao, () => Promise<Type<Acao>>>> = {
  [TipoAcao.INICIAR_ZERADA]: () => import('./iniciar-zerada').then((m) => m.IniciarZerada),
  [TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL]: () =>
    import('./continuar-preenchimento-atual').then((m) => m.ContinuarPreenchimentoAtual),
};

@Injectable({ providedIn: 'root' })
export class AcaoFactory {
  private readonly injetor = inject(Injector);

  /** Nothing for a code without an action. */
  async get(codigo: TipoAcao): Promise<Acao | null> {
    const classe = await ACOES[codigo]?.();
    return classe ? this.injetor.get(classe) : null;
  }
}
