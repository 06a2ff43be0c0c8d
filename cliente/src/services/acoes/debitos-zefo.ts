/*
 * Sets up `PaginaAgencia` for the debts page with four constant fields: what is authorised, which
 * permission it takes, and the service and title used.
 */
import { Injectable } from '@angular/core';

import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { PaginaAgencia } from './pagina-agencia';

@Injectable({ providedIn: 'root' })
export class DebitosZefo extends PaginaAgencia {
  protected readonly tipo = TipoAcao.DEBITOS_ZEFO;
  protected readonly permissoes = [PermissaoSessao.DEBITOS_ZEFO];
  protected readonly servico = 'debitos-zefo';
  protected readonly nome = 'DÉBITOS, DARF E ALTERAR QUOTAS';
}
