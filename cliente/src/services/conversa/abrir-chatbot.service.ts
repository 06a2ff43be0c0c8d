/*
 * Leads the user to the virtual assistant in two steps under one loading indicator. It first asks
 * the back end whether the chat is blocked, and only then fetches a captcha and pushes its page,
 * with 'chatbot' as the action. Each step catches the failure of its own request and reports it
 * there, so a caller learns of none.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { Navegador } from '@services/navegacao/navegador';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { statusDe } from '@services/rest/erro-rest';
import { falhaAvisada } from '@services/rest/texto-falha';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

import { ChatBotRestService } from './chat-bot-rest.service';

/** The way to the virtual assistant: it must be at work, and whoever asks must be a person. */
@Injectable({ providedIn: 'root' })
export class AbrirChatbotService {
  private readonly rest = inject(ChatBotRestService);
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly textos = inject(ProcessamentoSemExercicioRestService);
  private readonly navegador = inject(Navegador);
  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);

  async abrir(): Promise<void> {
    const fechar = this.carregando.showLoadingIndicator();
    try {
      if (await this.atende()) {
        await this.pedirCaptcha();
      }
    } finally {
      // Runs after a refusal as well as after the captcha page was pushed, so the indicator does
      // not stay on the screen.
      fechar();
    }
  }

  private async atende(): Promise<boolean> {
    try {
      const { bloqueado } = await firstValueFrom(this.rest.chatBloqueado());
      // Only an explicit false lets the user through: an answer without this member counts as
      // blocked.
      if (bloqueado === false) {
        return true;
      }
      this.notificacao.exibirMensagem(this.textos.texto('chatbot', 'texto-bloqueio') ?? 'SERVIÇO INDISPONÍVEL', 'Atenção!');
    } catch (falha) {
      // A failure that falhaAvisada recognises gets no second message here; it still ends in
      // false, like a block.
      if (!falhaAvisada(falha)) {
        this.notificacao.exibirMensagem(statusDe(falha) === 404 ? 'SERVIÇO NÃO ENCONTRADO' : 'SERVIÇO INDISPONÍVEL');
      }
    }
    return false;
  }

  /**
   * A failed request and a failed push of the page end in the same message.
   */
  private async pedirCaptcha(): Promise<void> {
    try {
      const captcha = await firstValueFrom(this.autenticacao.obterCaptcha());
      await this.navegador.ativa.push('CaptchaPage', { captcha, acao: 'chatbot' });
    } catch {
      this.notificacao.exibirMensagem('Erro ao tentar abrir o Captcha. Favor tente novamente mais tarde!');
    }
  }
}
