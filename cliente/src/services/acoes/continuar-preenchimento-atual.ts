import { Injectable } from '@angular/core';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { DeclaracaoAcao } from './declaracao-acao';

/** Opens the declaration that is being filled in. */
@Injectable({ providedIn: 'root' })
export class ContinuarPreenchimentoAtual extends DeclaracaoAcao {
  protected readonly tipo = TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL;
  protected readonly permissoes = [PermissaoSessao.ACESSAR_DECLARACAO];

  protected textoRecusa({ exercicio }: DeclaracaoExtrato): string {
    return `Contribuinte não possui permissão para continuar o preenchimento da declaração ${exercicio}.`;
  }

  protected override executar(): Promise<boolean> {
    return this.fluxo.irParaDashboard();
  }
}
