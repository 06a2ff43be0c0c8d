import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { DeclaracaoExtrato } from '@services/declaracao/declaracao-extrato';
import { TipoAcao } from '@services/declaracao/tipo-acao';
import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { statusDe } from '@services/rest/erro-rest';
import { PermissaoSessao } from '@services/sessao/permissao-sessao';

import { DeclaracaoAcao } from './declaracao-acao';
import { palavraChave } from './palavra-chave';

/** Starts an empty declaration. */
@Injectable({ providedIn: 'root' })
export class IniciarZerada extends DeclaracaoAcao {
  private readonly analytics = inject(AnalyticsService);
  protected readonly tipo = TipoAcao.INICIAR_ZERADA;
  protected readonly permissoes = [PermissaoSessao.CRIAR_PALAVRA_CHAVE, PermissaoSessao.ACESSAR_DECLARACAO];

  protected textoRecusa = ({ exercicio }: DeclaracaoExtrato) =>
    `Contribuinte não possui permissão para iniciar a declaração ${exercicio}.`;

  protected async executar({ exercicio }: DeclaracaoExtrato): Promise<void> {
    let nova = true;
    try {
      await firstValueFrom(this.autenticacao.criarDeclaracao({ exercicio, operacao: this.tipo, ...palavraChave(exercicio) }));
    } catch (falha) {
      // It was started before: opened as it is.
      if (statusDe(falha) !== 403) {
        throw falha;
      }
      nova = false;
    }
    await this.fluxo.irParaDashboard(undefined, undefined, undefined, () => {
      if (nova) {
        void this.analytics.logEvent(TipoAcaoAnalytics.INICIAR_DECLARACAO, exercicio);
      }
    });
  }
}
