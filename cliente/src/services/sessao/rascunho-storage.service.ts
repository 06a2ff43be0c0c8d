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
  nome: string;
  exercicio: number;
  /** Missing while the record is new. */
  registro?: string;
}

interface Guardado extends DonoRascunho {
  execucao: string;
  /** Nothing was typed later. */
  interrompido: boolean;
}

/** Names a stored record among those of its declaration. */
export const chaveDoRegistro = (ficha: string, id = ''): string => `${ficha}/${id}`;

const mesmaDeclaracao = (um: DonoRascunho) => (outro: DonoRascunho) =>
  (['pessoa', 'cpf', 'exercicio'] as const).every((parte) => um[parte] === outro[parte]);

/**
 * Keeps the record that somebody is typing, one for each declaration, for him alone: on a phone where its secrets are, in a browser as
 * long as its tab. There it ends when he logs out or anybody else logs in: many use a computer that isn't theirs.
 */
@Injectable({ providedIn: 'root' })
export class RascunhoStorage {
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly noCelular = inject(Plataforma).is('nativo');
  private readonly lugar = this.noCelular ? inject(SecureLocalStorageService) : sessionStorage;
  private rascunhos: Guardado[] = [];
  private readonly lidos = this.ler();
  private presenca?: Promise<unknown>;

  constructor() {
    if (this.noCelular) {
      return;
    }
    const { abertura, limpeza } = this.sessao;
    abertura.subscribe(() => {
      const { dono } = this;
      void this.excluirSe(({ pessoa }) => pessoa !== dono?.pessoa);
    });
    // A client that starts anew ends the session that it finds: nobody has logged out by that.
    limpeza.pipe(skipUntil(abertura)).subscribe(() => void this.excluirSe(() => true));
  }

  /** Of what is typed in the present session. */
  get dono(): DonoRascunho | undefined {
    const sessao = this.sessao.getTokenSessao();
    return sessao
      ? { pessoa: sessao.cpfAutorizador || sessao.sub, cpf: sessao.sub, nome: sessao.nome, exercicio: sessao.exercicio }
      : undefined;
  }

  /** In a browser it is there when the call returns: the page may be going. */
  guardar<T extends DonoRascunho>(rascunho: T): Promise<void> {
    // For the copy that somebody may make of the tab.
    this.presenca ??= navigator.locks?.request(EXECUCAO, () => new Promise(() => undefined)).catch(() => undefined);
    const mesma = mesmaDeclaracao(rascunho);
    const outros = this.rascunhos.filter((outro) => !mesma(outro)).map((outro) => ({ ...outro, interrompido: false }));
    return this.gravar([...outros, { ...rascunho, execucao: EXECUCAO, interrompido: true }]);
  }

  /** Nothing is kept there. */
  livre(dono: DonoRascunho): boolean {
    return !this.rascunhos.some(mesmaDeclaracao(dono));
  }

  async obter<T extends DonoRascunho>(dono: DonoRascunho): Promise<T | undefined> {
    await this.lidos;
    return this.rascunhos.find(mesmaDeclaracao(dono)) as T | undefined;
  }

  /** For whom this person was typing when the client ended, where it was for somebody else. Tells it once: later he may be at work elsewhere. */
  async representado(pessoa: string): Promise<DonoRascunho | undefined> {
    await this.lidos;
    const interrompido = this.rascunhos.findLast((rascunho) => rascunho.interrompido && rascunho.pessoa === pessoa);
    if (interrompido) {
      await this.gravar(this.rascunhos.map((um) => (um === interrompido ? { ...um, interrompido: false } : um)));
    }
    return interrompido?.cpf === pessoa ? undefined : interrompido;
  }

  excluir(dono: DonoRascunho): Promise<void> {
    return this.excluirSe(mesmaDeclaracao(dono));
  }

  /** The record has been saved: an older draft of it has nothing left, or was given up. Somebody else's isn't. */
  esquecer(registro: string): void {
    const { dono } = this;
    if (dono) {
      const mesma = mesmaDeclaracao(dono);
      void this.excluirSe((outro) => outro.registro === registro && mesma(outro));
    }
  }

  async excluirSe(condicao: (dono: DonoRascunho) => boolean): Promise<void> {
    await this.lidos;
    const restantes = this.rascunhos.filter((rascunho) => !condicao(rascunho));
    if (restantes.length < this.rascunhos.length) {
      await this.gravar(restantes);
    }
  }

  private async ler(): Promise<void> {
    const guardados = [JSON.parse((await this.lugar.getItem(CHAVE)) ?? '[]') as Guardado[]].flat();
    const { held = [] } = (guardados.length > 0 && (await navigator.locks?.query())) || {};
    // What is still open in the tab from which this one was copied belongs there.
    const abertos = new Set(held.map(({ name }) => name));
    this.rascunhos = [...guardados.filter(({ execucao }) => !abertos.has(execucao)), ...this.rascunhos];
  }

  private async gravar(rascunhos: Guardado[]): Promise<void> {
    this.rascunhos = rascunhos;
    try {
      await this.lugar.setItem(CHAVE, JSON.stringify(rascunhos));
    } catch {
      // Full, or forbidden.
    }
  }
}
