import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { SituacaoProcessamento } from '@services/declaracao/declaracao-extrato';
import { CloudService, PushAtualizado } from '@services/dispositivo/cloud.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { aparenciaSituacao } from './aparencia-situacao';

/** News of an exercise; `lido` 1 while the taxpayer has not looked at it. */
interface Badge {
  lido: 0 | 1;
  possuiCota?: boolean;
  declaracaoRecebida?: boolean;
}

/** What the statement and the page of an exercise show alike. Each page provides its own, which follows the push messages. */
@Injectable()
export class ExtratoHelper {
  private readonly autenticacao = inject(AutenticacaoService);
  private readonly cloud = inject(CloudService);
  /** By taxpayer and exercise: the session may act for another one while the page is open. */
  private readonly badgeAcompanhar = signal<Record<string, Badge>>({});

  constructor() {
    this.cloud.onPushAtualizado.pipe(takeUntilDestroyed()).subscribe((push) => this.anotar([push]));
  }

  /** Reads what came while no page was there to hear it. */
  async atualizaBadges(): Promise<void> {
    const naoLidos = await this.cloud.totalPushsNaoLidos().catch(() => null);
    this.anotar((naoLidos ?? []).map((push) => ({ ...push, lido: false })));
  }

  aparencia(situacao: SituacaoProcessamento) {
    return aparenciaSituacao(situacao, this.autenticacao.tokenSessao?.nivelAcessoGov);
  }

  getClassExerciciosLista(exercicio: number, indice: number): string {
    const novidade = this.badge(exercicio)?.lido === 1;
    return novidade ? (indice === 0 ? 'badge-acompanhar-round' : 'badge-acompanhar-clear') : '';
  }

  /** Marks the action that leads to what the news is about. */
  getClassServicosExercicio(exercicio: number, acao: TipoAcao): string {
    const { lido, possuiCota, declaracaoRecebida } = this.badge(exercicio) ?? {};
    const marcada =
      (acao === TipoAcao.IMPRIMIR_RECIBO && declaracaoRecebida) ||
      (acao === TipoAcao.DEBITOS_ZEFO && possuiCota) ||
      (acao === TipoAcao.EXTRATO_ZEFO && lido === 1 && !possuiCota && !declaracaoRecebida);
    return marcada ? 'acao-badge' : '';
  }

  private badge(exercicio: number): Badge | undefined {
    return this.badgeAcompanhar()[chave(this.autenticacao.tokenSessao?.sub, exercicio)];
  }

  private anotar(pushs: PushAtualizado[]): void {
    const novos = pushs.map(({ cpf, exercicio, lido, possuiCota, declaracaoRecebida }) => [
      chave(cpf, exercicio),
      { lido: lido ? 0 : 1, possuiCota, declaracaoRecebida },
    ]);
    this.badgeAcompanhar.update((atuais) => ({ ...atuais, ...Object.fromEntries(novos) }));
  }
}

const chave = (cpf?: string, exercicio?: string | number): string => `${cpf} ${exercicio}`;
