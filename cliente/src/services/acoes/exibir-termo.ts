/*
 * Finds the address of the terms among the links of an exercise and opens it in a browser window.
 * It implements `Acao` directly, without the authorisation run of `DeclaracaoAcao`, so the session
 * it receives is ignored. A missing link, an unannounced failure and an unacceptable address all
 * end in the same quick alert.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import type { Acao } from '@services/fluxo/acao-factory';
import { WindowOpennerService } from '@services/navegador/window-openner.service';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { falhaAvisada } from '@services/rest/texto-falha';
import { TokenSessao } from '@services/sessao/token-sessao';

/** Opens the terms of use of an exercise, which everybody may read. */
@Injectable({ providedIn: 'root' })
export class ExibirTermo implements Acao {
  private readonly processamento = inject(ProcessamentoComExercicioRestService);
  private readonly janelas = inject(WindowOpennerService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly analytics = inject(AnalyticsService);
  private readonly carregando = inject(LoadingIndicator);

  async validarPermissoes(_sessao: TokenSessao, { exercicio }: { exercicio: number }): Promise<void> {
    const links = this.processamento.obter('links', exercicio).pipe(this.carregando.durante());
    let url: string | undefined;
    try {
      // The first entry of the section `termos-condicoes` wins; without one, `url` stays
      // undefined.
      url = (await firstValueFrom(links))['outros-links'].find(({ secao }) => secao === 'termos-condicoes')?.url;
    } catch (falha) {
      // What the taxpayer has already been told is not told twice. Any other failure leaves `url`
      // undefined and falls through to the alert below.
      if (falhaAvisada(falha)) {
        return;
      }
    }
    // What the taxpayer agrees to must come from who it says it does.
    if (!url || (AMBIENTE === 'production' && !url.startsWith('https:'))) {
      // In production an address that starts with "http:" ends here just like a missing one, while
      // other environments open it.
      this.notificacao.exibirAlertaRapido('Não foi possível abrir o link');
      return;
    }
    this.janelas.abrirJanelaNavegador(url);
    void this.analytics.logEvent(TipoAcaoAnalytics.EXIBIR_TERMOS_E_CONDICOES, exercicio);
  }
}
