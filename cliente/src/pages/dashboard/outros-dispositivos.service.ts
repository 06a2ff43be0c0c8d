import { DestroyRef, inject, Injectable, Injector, Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { merge, take } from 'rxjs';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ForaDaTela } from '@services/dispositivo/fora-da-tela.service';
import { PaginaMenu } from '@services/formulario/pagina-menu';
import { FabricaPaginas } from '@services/navegacao/fabrica-paginas';
import { PaginaAberta, PaginaDestino } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { OnlineOfflineDetectionService } from '@services/rede/online-offline-detection.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

import { CargaDeclaracao } from './carga-declaracao.service';
import { manterLinha, manterRolagem } from './leitura';
import { TelaFicha } from './tela-ficha';

/** The dashboard's record pages. */
export interface Fichas {
  readonly pilha: Pilha;
  readonly tela: Signal<TelaFicha>;
  /** The pages of the record stack, the one on top last. */
  readonly abertas: readonly PaginaAberta[];
  /** Another page is on its way, or the taxpayer is being asked whether this one may go. */
  readonly atendendo: boolean;
  destino: (entrada: PaginaMenu) => { pagina: PaginaDestino };
  mostrar: (entrada: PaginaMenu) => Promise<boolean>;
}

/** Others may change the declaration while it is open here: its pages follow, and move nothing that is being read or used. */
@Injectable()
export class OutrosDispositivos {
  private readonly carga = inject(CargaDeclaracao);
  private readonly paginas = inject(FabricaPaginas);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly foraDaTela = inject(ForaDaTela);
  private readonly rede = inject(OnlineOfflineDetectionService);
  private readonly sessoes = inject(AutenticacaoStorage);
  private readonly injetor = inject(Injector);
  private readonly destruicao = inject(DestroyRef);
  private fichas!: Fichas;
  /** The taxpayer has come back to an open record: the pages below it show the declaration of before. */
  private atrasada = false;

  acompanhar(fichas: Fichas): void {
    this.fichas = fichas;
    // A device that wakes up has no connection yet.
    merge(this.foraDaTela.volta, this.rede.onConnect)
      .pipe(takeUntilDestroyed(this.destruicao))
      .subscribe(() => this.seguir());
    this.sessoes.abertura.pipe(takeUntilDestroyed(this.destruicao)).subscribe(() => (this.atrasada = true));
  }

  /** The record that had to be waited for has been left. */
  async aoAbrir(pagina: PaginaAberta): Promise<void> {
    if (this.atrasada && !this.emRegistro && (await this.fichas.pilha.ativa()) === pagina) {
      this.seguir();
    }
  }

  /** The page shows the declaration at hand. What others have changed comes later. */
  async atualizar(entrada: PaginaMenu, emSilencio = false): Promise<void> {
    const { pilha } = this.fichas;
    const aberta = await pilha.ativa();
    if (!aberta) {
      return;
    }
    const { instancia, elemento, classe } = aberta;
    // A list draws itself again, now.
    const lista = this.declaracaoService.subjectRecarregar
      .pipe(take(1), takeUntilDestroyed(this.destruicao))
      .subscribe(() => manterLinha(elemento, this.injetor));
    let usada = false;
    elemento.addEventListener('click', () => (usada = true), { capture: true, once: true });
    const mudou = await this.carga.atualizar(this.destruicao, emSilencio).finally(() => lista.unsubscribe());
    const emUso = usada || instancia.isFormAlterado?.() || elemento.contains(document.activeElement);
    if (!mudou || emUso || this.fichas.atendendo || (await pilha.ativa()) !== aberta) {
      return;
    }
    const { classe: pedida } = await this.paginas.resolver(this.fichas.destino(entrada).pagina);
    if (!instancia.sempreAtual || pedida !== classe) {
      await manterRolagem(elemento, async () =>
        (await this.fichas.mostrar(entrada)) ? (await pilha.ativa())?.elemento : undefined,
      );
    }
  }

  /** A record that is being typed is set against the changes of others when it is saved. */
  private seguir(): void {
    if (this.notificacao.entregando || this.notificacao.conferirEntrega) {
      // The open page finds out what has become of the delivery, and would go with what it knows.
      return;
    }
    const { entrada } = this.fichas.tela();
    this.atrasada = this.emRegistro;
    if (this.atrasada) {
      this.declaracaoService.conferirSessao().subscribe();
    } else if (entrada && this.fichas.abertas.length === 1) {
      void this.atualizar(entrada, true);
    } else {
      void this.carga.atualizar(this.destruicao, true);
    }
  }

  private get emRegistro(): boolean {
    return this.fichas.abertas.some(({ instancia }) => instancia['modalLike']);
  }
}
