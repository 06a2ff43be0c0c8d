import { inject, Injectable } from '@angular/core';

import { DeclaracaoExtrato, emPreenchimento } from '@services/declaracao/declaracao-extrato';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TokenSessao } from '@services/sessao/token-sessao';

import { InicioDeclaracao } from './inicio-declaracao';
import { Limpar } from './limpar';

/** Starts an empty declaration. */
@Injectable({ providedIn: 'root' })
export class IniciarZerada extends InicioDeclaracao {
  private readonly limpar = inject(Limpar);
  protected readonly tipo = TipoAcao.INICIAR_ZERADA;

  protected textoRecusa({ exercicio }: DeclaracaoExtrato): string {
    return `Contribuinte não possui permissão para iniciar a declaração ${exercicio}.`;
  }

  /** A declaration that exists would only be opened again, with all its content: that has to go first. */
  override async validarPermissoes(_sessao: TokenSessao, declaracao: DeclaracaoExtrato): Promise<void> {
    if (!emPreenchimento(declaracao) || (await this.limpar.excluirConteudo(declaracao))) {
      await this.autorizar(declaracao);
    }
  }

  protected override executar(declaracao: DeclaracaoExtrato): Promise<void> {
    return this.criar(declaracao, TipoAcaoAnalytics.INICIAR_DECLARACAO);
  }
}
