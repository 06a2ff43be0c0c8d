import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';

import { AppPreferencesPlugin } from '@nativo/app-preferences-plugin';
import { NativeStoragePlugin } from '@nativo/native-storage-plugin';
import { MensagemPush, PushPlugin } from '@nativo/push-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { LoggerFactory } from '@services/registro/logger-factory';

import { ZefoStorageService } from './zefo-storage.service';

/** Dictionary of the preferences that the agency's two apps share. */
const SUITE_PREFERENCIAS = 'qab';

const TOTAL_PUSHS = 'totalPushs';
const TOKEN_PUSH = 'token-push';
const TOKEN_PUSH_ANTERIOR = 'token-push-anterior';

/** News of a declaration that the taxpayer has not looked at yet. */
interface RegistroPush {
  cpf?: string;
  exercicio?: string | number;
  /** It concerns a quota of the tax to pay. */
  possuiCota: boolean;
  declaracaoRecebida: boolean;
}

export interface PushAtualizado extends Partial<RegistroPush> {
  lido: boolean;
}

interface TokenAtualizado {
  novoFCM: string;
  antigoFCM: string | null;
  legado: string | null;
}

/** Receives the agency's push messages on a phone and keeps what is unread. Elsewhere it receives nothing and has no tokens. */
@Injectable({ providedIn: 'root' })
export class CloudService {
  readonly onPushAtualizado = new Subject<PushAtualizado>();
  readonly onTokenAtualizado = new Subject<TokenAtualizado>();

  private readonly storage = inject(ZefoStorageService);
  private readonly preferencias = inject(AppPreferencesPlugin);
  private readonly nativeStorage = inject(NativeStoragePlugin);
  private readonly push = inject(PushPlugin);
  private readonly plataforma = inject(Plataforma);
  private readonly log = LoggerFactory('CloudService');
  private readonly nativo = this.plataforma.is('nativo');
  private readonly chaveLegado = this.plataforma.is('ios') ? 'registration_id' : 'TokenNotification';
  /** Changes of the list run one after another: messages may come in quick succession. */
  private fila: Promise<unknown> = Promise.resolve();

  constructor() {
    if (this.nativo) {
      this.push
        .iniciar({
          mensagem: (mensagem) => this.onMessageReceived(mensagem),
          token: (token) => this.onTokenRefresh(token),
          permissao: (resposta) => this.log(`Permissão para notificações: ${resposta}`),
        })
        .catch(() => this.log('As notificações não estão disponíveis.', 'error'));
    }
  }

  onMessageReceived(mensagem?: MensagemPush): void {
    if (mensagem) {
      this.registrarPush(mensagem);
    }
  }

  /** Settles at once; the entry is recorded afterwards. */
  async registrarPush({ cpf, exercicio, cota, operacao }: MensagemPush): Promise<void> {
    const novo: RegistroPush = {
      cpf,
      exercicio,
      possuiCota: cota != null,
      declaracaoRecebida: String(operacao).slice(5, 8) === '508',
    };
    this.alterarLista(async (lista) => {
      const registros = lista ?? [];
      const repetido = registros.some((registro) =>
        (Object.keys(novo) as (keyof RegistroPush)[]).every((campo) => registro[campo] === novo[campo]),
      );
      const atuais = repetido ? registros : [...registros, novo];
      await this.storage.set(TOTAL_PUSHS, atuais);
      await this.atualizaBadgeLauncher();
      if (!repetido) {
        this.onPushAtualizado.next({ ...novo, lido: false });
      }
      this.log(`TOTAL PUSHs NÃO LIDOS: ${atuais.length}`);
    });
  }

  /** Settles at once; the entries of that taxpayer and exercise go afterwards. */
  async removerPush(cpf: string, exercicio: number): Promise<void> {
    this.alterarLista(async (lista) => {
      if (!lista) {
        return;
      }
      if (lista.length) {
        const restantes = lista.filter((registro) => registro.cpf !== cpf || Number(registro.exercicio) !== exercicio);
        await this.storage.set(TOTAL_PUSHS, restantes).catch((falha) => this.log('ERRO removerPush', 'error', falha));
        this.onPushAtualizado.next({ cpf, exercicio, lido: true });
      }
      await this.atualizaBadgeLauncher();
    });
  }

  /** Whatever else stands under that name is no news. */
  async totalPushsNaoLidos(): Promise<RegistroPush[] | null> {
    const guardados = await this.storage.get<unknown>(TOTAL_PUSHS).catch(() => null);
    return Array.isArray(guardados) ? guardados.filter((push) => push !== null && typeof push === 'object') : null;
  }

  async getTokenPushFCM(): Promise<string | null> {
    return this.nativo ? this.preferencias.fetch(SUITE_PREFERENCIAS, TOKEN_PUSH) : null;
  }

  /** The token that an earlier generation of the app registered. */
  async getTokenPushLegado(): Promise<string | null> {
    return this.nativo ? this.nativeStorage.getItem(this.chaveLegado).catch(() => '') : null;
  }

  async onTokenRefresh(novoFCM: string): Promise<void> {
    try {
      const atual = await this.getTokenPushFCM();
      if (atual !== novoFCM) {
        if (atual) {
          await this.preferencias.store(SUITE_PREFERENCIAS, TOKEN_PUSH_ANTERIOR, atual);
        }
        await this.preferencias.store(SUITE_PREFERENCIAS, TOKEN_PUSH, novoFCM);
      }
      const legado = await this.getTokenPushLegado();
      const antigoFCM = await this.preferencias.fetch(SUITE_PREFERENCIAS, TOKEN_PUSH_ANTERIOR);
      this.onTokenAtualizado.next({ novoFCM, antigoFCM, legado });
    } catch (falha) {
      this.log(`Erro ao atualizar o token: ${(falha as Error).message}`, 'error');
    }
  }

  /** Only iOS keeps a number on the icon, and it would never go by itself. */
  private async atualizaBadgeLauncher(): Promise<void> {
    if (this.plataforma.is('ios')) {
      await this.push.limparBadge();
    }
  }

  private alterarLista(alterar: (lista: RegistroPush[] | null) => Promise<void>): void {
    this.fila = this.fila
      .then(async () => alterar(await this.totalPushsNaoLidos()))
      .catch(() => this.log('A lista de notificações não foi alterada.', 'error'));
  }
}
