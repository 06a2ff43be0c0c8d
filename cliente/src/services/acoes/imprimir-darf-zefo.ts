/*
 * Hands a delivered declaration over to 'DarfsPage', together with the name of the form that a
 * portal wants shown there. The portal's wish is read from the flow at the moment of opening; the
 * other members only supply the permission and the texts of a refusal.
 */
import { Injectable } from '@angular/core';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { AcaoPortal } from '@services/fluxo/acesso-portal';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { AcaoEntregue } from './acao-entregue';

/** Opens the payment forms of a delivered declaration; a portal asks for the tax's or for the fine's. */
@Injectable({ providedIn: 'root' })
export class ImprimirDarfZefo extends AcaoEntregue {
  protected readonly tipo = TipoAcao.IMPRIMIR_DARF_ZEFO;
  protected readonly permissoes = [PermissaoSessao.ACESSAR_DARF];
  protected readonly impedimento = '<br><br>Por isso não será possível acessar o DARF.';

  protected textoRecusa({ exercicio }: DeclaracaoExtrato): string {
    return `Contribuinte não possui permissão para acessar o DARF da declaração ${exercicio}.`;
  }

  protected override executar(declaracao: DeclaracaoExtrato): Promise<boolean> {
    // MAED is looked up first, so it wins should both parameters be present. With neither,
    // undefined goes along and the page is told of no particular form.
    const parametroExtrato = this.fluxo.possuiParametroExtrato(AcaoPortal.MAED)
      ? 'mostraDarfMaed'
      : this.fluxo.possuiParametroExtrato(AcaoPortal.DARF)
        ? 'mostraDarfZefo'
        : undefined;
    return this.navegador.raiz.push('DarfsPage', { declaracao, parametroExtrato });
  }
}
