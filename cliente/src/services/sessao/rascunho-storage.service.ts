import { inject, Injectable } from '@angular/core';
import { skipUntil } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';
import { SecureLocalStorageService } from '@services/dispositivo/secure-local-storage.service';

import { AutenticacaoStorage } from './autenticacao-storage';

const CHAVE = 'zefo-rascunho';

/** Tells this run of the client from all others. */
const EXECUCAO = `${CHAVE}-${performance.timeOrigin}`;

/** Whose half-typed record it is, and of which declaration. */
export interface DonoRascunho {
  /** Who is logged in, maybe to act for the taxpayer. */
  pessoa: string;
  cpf: string;
  exercicio: number;
}

/**
 * Keeps the record that somebody was typing when the client left the screen: in a browser as long as its tab, on a phone where its
 * secrets are. It waits for who typed it, and ends when he logs out or anybody else logs in.
 */
@Injectable({ providedIn: 'root' })
export class RascunhoStorage {
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly seguro = inject(Plataforma).is('nativo') ? inject(SecureLocalStorageService) : null;
  private presenca?: Promise<unknown>;

  constructor() {
    const { abertura, limpeza } = this.sessao;
    abertura.subscribe(() => void this.excluirSe(({ pessoa }) => pessoa !== this.dono.pessoa));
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
    const texto = JSON.stringify({ ...rascunho, execucao: EXECUCAO });
    try {
      await (this.seguro ? this.seguro.setItem(CHAVE, texto) : sessionStorage.setItem(CHAVE, texto));
    } catch {
      // Full, or forbidden.
    }
    // For the copy that somebody may make of the tab.
    this.presenca ??= navigator.locks?.request(EXECUCAO, () => new Promise(() => undefined));
  }

  async obter<T extends DonoRascunho>(): Promise<T | undefined> {
    const texto = this.seguro ? await this.seguro.getItem(CHAVE) : sessionStorage.getItem(CHAVE);
    const rascunho = texto ? (JSON.parse(texto) as T & { execucao: string }) : undefined;
    const { held = [] } = (rascunho && (await navigator.locks?.query())) ?? {};
    if (held.some(({ name }) => name === rascunho!.execucao)) {
      // It is still open in the tab from which this one was copied.
      await this.excluir();
      return undefined;
    }
    return rascunho;
  }

  async excluir(): Promise<void> {
    await (this.seguro ? this.seguro.removeItem(CHAVE) : sessionStorage.removeItem(CHAVE));
  }

  async excluirSe(condicao: (dono: DonoRascunho) => boolean): Promise<void> {
    const rascunho = await this.obter();
    if (rascunho && condicao(rascunho)) {
      await this.excluir();
    }
  }
}
