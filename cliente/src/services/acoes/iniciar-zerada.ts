/*
 * Creates an original declaration without content. One that is already being filled in is not
 * overwritten straight away: the taxpayer is asked first, and a yes brings the action through
 * authorisation a second time, now with substituir set.
 */
import { Injectable } from '@angular/core';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { CredenciaisInicio, InicioDeclaracao } from './inicio-declaracao';

/** Starts an empty declaration. */
@Injectable({ providedIn: 'root' })
export class IniciarZerada extends InicioDeclaracao {
  protected readonly tipo = TipoAcao.INICIAR_ZERADA;

  protected textoRecusa({ exercicio }: DeclaracaoExtrato): string {
    return `Contribuinte não possui permissão para iniciar a declaração ${exercicio}.`;
  }

  /** One that amends begins with what was delivered, and must not be deleted for this. */
  override async validarPermissoes(_sessao: TokenSessao, declaracao: DeclaracaoExtrato): Promise<void> {
    if (declaracao.tipo === 'O') {
      await this.autorizar(declaracao);
    } else {
      this.recusar(declaracao);
    }
  }

  protected override async executar(
    declaracao: DeclaracaoExtrato,
    _autorizada: TokenSessao,
    { substituir }: CredenciaisInicio,
  ): Promise<void> {
    // The flag must be tested first. After the yes the old declaration is still there, so
    // substitui would answer true again and the question would come back; with substituir: true
    // the second pass goes directly to criar.
    if (!substituir && (await this.substitui(declaracao))) {
      void this.recomecar(declaracao);
    } else {
      await this.criar(declaracao, TipoAcaoAnalytics.INICIAR_DECLARACAO, { substituir });
    }
  }
}
