/*
 * Sets up `PaginaAgencia` for the statement of the declaration; the run itself is inherited, and
 * only the four constants below differ from `DebitosZefo`.
 */
import { Injectable } from '@angular/core';

import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { PaginaAgencia } from './pagina-agencia';

@Injectable({ providedIn: 'root' })
export class ExtratoZefo extends PaginaAgencia {
  protected readonly tipo = TipoAcao.EXTRATO_ZEFO;
  protected readonly permissoes = [PermissaoSessao.EXTRATO_ZEFO];
  protected readonly servico = 'extrato-zefo';
  protected readonly nome = 'EXTRATO DA DECLARAÇÃO';
}
