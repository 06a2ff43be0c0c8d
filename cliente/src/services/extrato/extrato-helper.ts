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
  private readonly badgeAcompanhar = signal<Record<number, Badge>>({});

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
    const novidade = this.badgeAcompanhar()[exercicio]?.lido === 1;
    return novidade ? (indice === 0 ? 'badge-acompanhar-round' : 'badge-acompanhar-clear') : '';
  }

  /** Marks the action that leads to what the news is about. */
  getClassServicosExercicio(exercicio: number, acao: TipoAcao): string {
    const { lido, possuiCota, declaracaoRecebida } = this.badgeAcompanhar()[exercicio] ?? {};
    const marcada =
      (acao === TipoAcao.IMPRIMIR_RECIBO && declaracaoRecebida) ||
      (acao === TipoAcao.DEBITOS_ZEFO && possuiCota) ||
      (acao === TipoAcao.EXTRATO_ZEFO && lido === 1 && !possuiCota && !declaracaoRecebida);
    return marcada ? 'acao-badge' : '';
  }

  private anotar(pushs: PushAtualizado[]): void {
    const cpf = this.autenticacao.tokenSessao?.sub;
    const novos = pushs
      .filter((push) => push.cpf === cpf)
      .map(({ exercicio, lido, possuiCota, declaracaoRecebida }) => [
        Number(exercicio),
        { lido: lido ? 0 : 1, possuiCota, declaracaoRecebida },
      ]);
    this.badgeAcompanhar.update((atuais) => ({ ...atuais, ...Object.fromEntries(novos) }));
  }
}
