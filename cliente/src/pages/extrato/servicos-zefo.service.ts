/*
 * Opens the service that the taxpayer picked in a browser window. The section decides whether a
 * bronze account is refused and whether session data goes along with the address. Refusals, and
 * failures to reach the authorisation centre, end in a message. The session is read anew on each
 * call and must exist by then.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { completarLink } from '@services/declaracao/link-documento';
import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { LinkProcessamento } from '@services/dominio/processamento';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { WindowOpennerService } from '@services/navegador/window-openner.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoSelonService } from '@services/sessao/autenticacao-selon.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { NivelAcessoGov } from '@services/sessao/niveis';
import { semBearer } from '@services/sessao/token-sessao';
import { escaparMarcacao } from '@services/texto/marcacao';

/** Opens the agency's other services, as far as the taxpayer's account reaches. */
@Injectable()
export class ServicosZefoService {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly selon = inject(AutenticacaoSelonService);
  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly analytics = inject(AnalyticsService);
  private readonly janelas = inject(WindowOpennerService);

  async abrirServico({ secao, url }: LinkProcessamento): Promise<void> {
    const { sub, raw, nivelAcessoGov } = this.autenticacao.tokenSessao!;
    // Matters for the first two sections only; the others open whatever the level.
    const bronze = nivelAcessoGov === NivelAcessoGov.BRONZE;
    switch (secao) {
      case 'autorizacao':
        return bronze ? this.recusar(secao) : this.abrirCentralDeAutorizacao(semBearer(raw));
      case 'carne-leao':
        return bronze ? this.recusar(secao) : this.janelas.abrirJanelaNavegador(url);
      case 'consultar-restituicao':
        return this.janelas.abrirJanelaNavegador(completarLink(`${url}/`, { token: semBearer(raw), cpf: sub }));
      case 'comunicar-saida':
      case 'rra':
      case 'aliquota-efetiva':
        return this.janelas.abrirJanelaNavegador(url);
    }
  }

  /**
   * The fixed sentence steps in when no text is registered for the section. The section is escaped
   * because the message carries markup of its own.
   */
  private recusar(secao: string): void {
    this.notificacao.exibirMensagem(
      this.textos.texto('servicos-zefo', secao) ?? `Mensagem não cadastrada para o serviço <b>${escaparMarcacao(secao)}</b>`,
    );
  }

  /** Where the taxpayer lets others act for him. */
  private async abrirCentralDeAutorizacao(tokenQab: string): Promise<void> {
    // The try covers the request and the opening alike. firstValueFrom also rejects when the
    // stream ends without a value, so that case reaches the message too.
    try {
      const { url } = await firstValueFrom(this.selon.obterUrlCentralDeAutorizacao());
      this.janelas.abrirJanelaNavegador(completarLink(url, { tokenQab }));
    } catch (falha) {
      // With || instead of ??, an error whose message is empty still gives the taxpayer a sentence
      // to read.
      const { message } = falha as Error;
      this.notificacao.exibirMensagem(escaparMarcacao(message) || 'Não foi possível abrir a Central de Autorização');
      // Leaves before the analytics event, which thus counts only the visits that got as far as
      // opening the window.
      return;
    }
    void this.analytics.logEvent(TipoAcaoAnalytics.CENTRAL_DE_AUTORIZACAO);
  }
}
