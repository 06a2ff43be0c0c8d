import { inject, Injectable } from '@angular/core';
import { skipUntil } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';
import { SecureLocalStorageService } from '@services/dispositivo/secure-local-storage.service';

import { AutenticacaoStorage } from './autenticacao-storage';

const CHAVE = 'zefo-rascunho';

/** Tells this run of the client from all others. */
const EXECUCAO = `${CHAVE}-${performance.timeOrigin}`;

/** Who has typed a record, maybe for somebody else, and into whose declaration. */
export interface DonoRascunho {
  pessoa: string;
  cpf: string;
  exercicio: number;
  /** Missing while the record is new. */
  registro?: string;
}

/** Names a stored record among those of its declaration. */
export const chaveDoRegistro = (ficha: string, id = ''): string => `${ficha}/${id}`;

/**
 * Keeps the record that somebody was typing when the client left the screen: in a browser as long as its tab, on a phone where its
 * secrets are. It waits for who typed it, and ends when he logs out or anybody else logs in.
 */
@Injectable({ providedIn: 'root' })
export class RascunhoStorage {
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly lugar = inject(Plataforma).is('nativo') ? inject(SecureLocalStorageService) : sessionStorage;
  private presenca?: Promise<unknown>;

  constructor() {
    const { abertura, limpeza } = this.sessao;
    abertura.subscribe(() => {
      const { pessoa } = this.dono;
      void this.excluirSe((dono) => dono.pessoa !== pessoa);
    });
    // A client that starts anew ends the session that it finds: nobody has logged out by that.
    limpeza.pipe(skipUntil(abertura)).subscribe(() => void this.excluir());
  }

  /** Of what is typed in the present session. */
  get dono(): DonoRascunho {
    const { sub, cpfAutorizador, exercicio } = this.sessao.getTokenSessao()!;
    return { pessoa: cpfAutorizador || sub, cpf: sub, exercicio: Number(exercicio) };
  }

  /** In a browser it is there when the call returns: the page may be going. */
  async guardar<T extends DonoRascunho>(rascunho: T): Promise<void> {
    // For the copy that somebody may make of the tab.
    this.presenca ??= navigator.locks?.request(EXECUCAO, () => new Promise(() => undefined)).catch(() => undefined);
    try {
      await this.lugar.setItem(CHAVE, JSON.stringify({ ...rascunho, execucao: EXECUCAO }));
    } catch {
      // Full, or forbidden.
    }
  }

  async obter<T extends DonoRascunho>(): Promise<T | undefined> {
    const texto = await this.lugar.getItem(CHAVE);
    const { execucao, ...rascunho } = JSON.parse(texto ?? '{}') as T & { execucao?: string };
    const { held = [] } = (execucao && (await navigator.locks?.query())) || {};
    if (held.some(({ name }) => name === execucao)) {
      // It is still open in the tab from which this one was copied.
      await this.excluir();
      return undefined;
    }
    return execucao ? (rascunho as unknown as T) : undefined;
  }

  async excluir(): Promise<void> {
    try {
      await this.lugar.removeItem(CHAVE);
    } catch {
      // The phone refuses: it goes with the next one.
    }
  }

  /** The record has been saved: an older draft of it has nothing left, or was given up. */
  esquecer(registro: string): void {
    const sessao = this.sessao.getTokenSessao();
    const daSessao = ({ cpf, exercicio }: DonoRascunho) => cpf === sessao?.sub && exercicio === Number(sessao.exercicio);
    void this.excluirSe((dono) => dono.registro === registro && daSessao(dono));
  }

  async excluirSe(condicao: (dono: DonoRascunho) => boolean): Promise<void> {
    const rascunho = await this.obter();
    if (rascunho && condicao(rascunho)) {
      await this.excluir();
    }
  }
}
