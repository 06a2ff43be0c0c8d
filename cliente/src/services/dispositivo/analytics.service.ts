import { inject, Injectable, InjectionToken } from '@angular/core';

import { isDesenvolvimento } from '@services/ambiente/ambiente';
import { Relogio } from '@services/ambiente/relogio';
import { LoggerFactory } from '@services/registro/logger-factory';

import { EventoAnalytics } from './tipo-acao-analytics';

export interface ParametrosEvento {
  ano: number | string;
  codigo?: string;
}

/** Where events go. An installation that has an analytics service provides its client here. */
export interface ClienteAnalytics {
  logEvent(nome: string, parametros: ParametrosEvento): void | Promise<void>;
}

/** Development builds hand events to whoever listens on the page; without a client nothing leaves the machine. */
export const CLIENTE_ANALYTICS = new InjectionToken<ClienteAnalytics | null>('CLIENTE_ANALYTICS', {
  providedIn: 'root',
  factory: () => (AMBIENTE !== 'production' && isDesenvolvimento() ? { logEvent: anunciarNaPagina } : null),
});

const anunciarNaPagina: ClienteAnalytics['logEvent'] = (nome, parametros) => {
  window.dispatchEvent(new CustomEvent('zefo-analytics', { detail: { nome, ...parametros } }));
};

/** Reports what taxpayers do, by events of `TipoAcaoAnalytics`. It never fails and never holds a caller up. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly cliente = inject(CLIENTE_ANALYTICS);
  private readonly relogio = inject(Relogio);
  private readonly log = LoggerFactory('AnalyticsService');

  async logEvent(acao: EventoAnalytics | undefined, ano?: number | string, codigo: string | number = ''): Promise<void> {
    if (!this.cliente) {
      this.log('O analytics não está configurado.', 'error');
      return;
    }
    if (!acao) {
      return;
    }
    const parametros: ParametrosEvento = { ano: ano ?? String(this.relogio.hoje().getFullYear()) };
    if (codigo !== '') {
      parametros.codigo = String(codigo);
    }
    try {
      await this.cliente.logEvent(acao.replaceAll(' ', '_'), parametros);
    } catch (falha) {
      this.log('O evento não foi enviado.', 'error', falha);
    }
  }
}
