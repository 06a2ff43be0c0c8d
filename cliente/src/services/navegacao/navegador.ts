import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

import type { PaginaAberta } from './pagina';
import { Pilha } from './pilha';

/** Gives access to the stacks: the root stack, and the innermost one on the screen. */
@Injectable({ providedIn: 'root' })
export class Navegador {
  /** A page has come to the front on any stack. */
  readonly mudou = new Subject<PaginaAberta>();
  private readonly pilhas: Pilha[] = [];

  get raiz(): Pilha {
    const [raiz] = this.pilhas;
    if (!raiz) {
      throw new Error('the root stack does not exist yet');
    }
    return raiz;
  }

  /** The innermost stack that is showing; the root stack when no other is. */
  get ativa(): Pilha {
    return this.pilhas.findLast((pilha) => pilha.visivel) ?? this.raiz;
  }

  registrar(pilha: Pilha): () => void {
    this.pilhas.push(pilha);
    const mudancas = pilha.mudou.subscribe((pagina) => this.mudou.next(pagina));
    return () => {
      mudancas.unsubscribe();
      this.pilhas.splice(this.pilhas.indexOf(pilha), 1);
    };
  }
}
