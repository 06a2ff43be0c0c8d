/*
 * Defines the transmit action of a declaration. It sends nothing itself: running it goes to the
 * dashboard with 'informacoesBancarias' and resolves to what that navigation answers. The base
 * class receives from here the action's type, its two permissions and a refusal text that names
 * the exercise.
 */
import { Injectable } from '@angular/core';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { DeclaracaoAcao } from './declaracao-acao';

/** Opens the declaration where it is delivered. */
@Injectable({ providedIn: 'root' })
export class Transmitir extends DeclaracaoAcao {
  protected readonly tipo = TipoAcao.TRANSMITIR;
  protected readonly permissoes = [PermissaoSessao.ACESSAR_DECLARACAO, PermissaoSessao.INFORMAR_PALAVRA_CHAVE];

  protected textoRecusa({ exercicio }: DeclaracaoExtrato): string {
    return `Contribuinte não possui permissão para transmitir a declaração ${exercicio}.`;
  }

  protected override executar(): Promise<boolean> {
    return this.fluxo.irParaDashboard(undefined, 'informacoesBancarias');
  }
}
