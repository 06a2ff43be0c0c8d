/*
 * Lets the store drive a stack of pages inside this page and shows the state that results. A press
 * calls the facade; the facade carries the navigation out through a function that this page
 * registers once its view exists, and that function changes the inner stack. The signals then show
 * the facade's streams. Two stacks are in play: the inner one from the view, and the injected one,
 * which only `voltar` uses.
 */
import { JsonPipe } from '@angular/common';
import { AfterViewInit, Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  IonButton,
  IonButtons,
  IonContent,
  IonHeader,
  IonIcon,
  IonMenu,
  IonSplitPane,
  IonTitle,
  IonToolbar,
} from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronBackOutline, menuOutline } from 'ionicons/icons';
import { take } from 'rxjs';

import { PilhaComponent } from '@components/pilha/pilha.component';
import { NavegacaoFacade } from '@services/estado/navegacao-facade';
import { Pilha } from '@services/navegacao/pilha';

/** For developers, who open it by its address: navigates through the store, and shows what the store makes of it. */
@Component({
  selector: 'page-test',
  imports: [
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonMenu,
    IonSplitPane,
    IonTitle,
    IonToolbar,
    JsonPipe,
    PilhaComponent,
  ],
  templateUrl: './test.page.html',
  styles: `
    zefo-pilha {
      position: relative;
      flex: 1;
    }
    dl {
      margin: 0;
      padding: var(--q-4) var(--q-5);
      font-size: var(--q-text-sm);
    }
    dd {
      margin: 0 0 var(--q-3);
      white-space: pre-wrap;
      overflow-wrap: anywhere;
    }
  `,
  host: { class: 'ion-page' },
})
export class TestPage implements AfterViewInit {
  protected readonly facade = inject(NavegacaoFacade);
  private readonly pilha = inject(Pilha);
  private readonly destruicao = inject(DestroyRef);
  private readonly paginas = viewChild.required(PilhaComponent);

  protected readonly alvos = [
    { title: 'Página 1', page: 'Pagina1Page' },
    { title: 'Página 2', page: 'Pagina2Page' },
  ];
  protected readonly menuAoLado = signal(false);
  /**
   * These signals are undefined until their stream emits, and their subscriptions end with the
   * page.
   */
  protected readonly confirmacaoPendente = toSignal(this.facade.confirmacaoPendente$);
  protected readonly bloqueiosNavegacao = toSignal(this.facade.bloqueiosNavegacao$);
  protected readonly navegacaoEmAndamento = toSignal(this.facade.navegacaoEmAndamento$);
  protected readonly paginaAtual = toSignal(this.facade.paginaAtual$);

  constructor() {
    addIcons({ chevronBackOutline, menuOutline });
  }

  /**
   * The inner stack belongs to a child of the view, and reading a required `viewChild` before the
   * view exists throws.
   */
  ngAfterViewInit(): void {
    const { pilha } = this.paginas();
    // Must be read before the next call replaces it, since it is put back when the page is
    // destroyed. Otherwise the facade would go on steering a stack that has gone.
    const anterior = this.facade.efetivarNavegacao;
    // Resolves with the request itself, and only after `setRoot` has finished.
    this.facade.setEfetivarNavegacaoFn(async (solicitacao) => {
      await pilha.setRoot(solicitacao.paginaAlvo.nome, solicitacao.paginaAlvo.parametros);
      return solicitacao;
    });
    this.destruicao.onDestroy(() => this.facade.setEfetivarNavegacaoFn(anterior));
    // Only the first change of the inner stack is reported from here, to tell the facade where it
    // starts.
    pilha.mudou
      .pipe(take(1), takeUntilDestroyed(this.destruicao))
      .subscribe(({ classe }) => this.facade.definirPaginaAtual(classe));
  }

  /**
   * `page` is the name that the registered function hands to `setRoot`. The parameters are fixed,
   * so that the target has something to show.
   */
  protected navegarParaPagina({ page, title }: { page: string; title: string }): void {
    this.facade.navegarPara({ paginaAlvo: { nome: page, titulo: title, parametros: { param1: 1, param2: 2 } } });
  }

  /**
   * Passes the same two arguments as `desbloquearNavegacao`, so the pair of buttons acts on one
   * block.
   */
  protected definirBloqueio(): void {
    this.facade.bloquearNavegacao('Dashboard.consultaCEP', 'consulta');
  }

  protected desbloquearNavegacao(): void {
    this.facade.desbloquearNavegacao('Dashboard.consultaCEP', 'consulta');
  }

  protected voltar(): void {
    void this.pilha.pop();
  }
}
