import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { helpCircleOutline } from 'ionicons/icons';
import { firstValueFrom, from, map, merge, switchMap } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { Pilha } from '@services/navegacao/pilha';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

/** What the dashboard and the record pages hand to the pages they open, as far as it tells about help. */
interface DadosPagina {
  /** Key of the page in the table of help texts. */
  ficha?: string;
  params?: { ficha?: string; mostraAjuda?: boolean };
  /** The menu, on the pages that it opens itself. */
  pages?: { name: string; mostraAjuda?: boolean; params?: { mostraAjuda?: boolean } }[];
  mostraAjuda?: boolean;
  isTelaCadastro?: boolean;
  item?: unknown;
}

const SEM_AJUDA = 'Não foi possível mostrar a ajuda desta tela! Tente novamente mais tarde.';

/** Explains the record page that is open in a stack. Forms opened above a list have no help of their own. */
@Component({
  selector: 'zefo-ajuda',
  imports: [IonButton, IonIcon],
  template: `
    @if (isMostraAjuda()) {
      <ion-button aria-label="Ajuda" (click)="abrirAjuda()">
        <ion-icon slot="icon-only" name="help-circle-outline" aria-hidden="true" />
      </ion-button>
    }
  `,
})
export class AjudaComponent {
  readonly menuNav = input.required<Pilha>();

  private readonly notificacao = inject(NotificacaoService);
  private readonly carregando = inject(LoadingIndicator);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly textos = inject(ProcessamentoComExercicioRestService);
  private readonly campoTexto = inject(Plataforma).is('core') ? 'textoAjuda' : 'textoAjudaMobile';
  private readonly dados = toSignal(
    toObservable(this.menuNav).pipe(
      // A title bar made for a page that comes back is late for `entrando`, and too early for `ativa`.
      switchMap((pilha) => merge(from(pilha.ativa()), pilha.entrando, pilha.mudou)),
      map((pagina): DadosPagina => pagina?.parametros.data ?? {}),
    ),
    { initialValue: {} as DadosPagina },
  );

  readonly isMostraAjuda = computed(() => {
    const { pages, ficha, params, mostraAjuda, isTelaCadastro, item } = this.dados();
    if (pages) {
      const entrada = pages.find(({ name }) => name === ficha);
      return !!(entrada?.mostraAjuda || entrada?.params?.mostraAjuda);
    }
    return !!(mostraAjuda || (!isTelaCadastro && !item && params?.mostraAjuda));
  });

  constructor() {
    addIcons({ helpCircleOutline });
  }

  async abrirAjuda(): Promise<void> {
    const { ficha, params } = this.dados();
    const pedido = this.textos.obter('ajuda', this.declaracaoService.declaracaoCorrente?.exercicio);
    const textos = await firstValueFrom(pedido.pipe(this.carregando.durante())).catch(() => undefined);
    this.notificacao.exibirCaixaMensagem({
      title: 'Ajuda',
      message: textos?.[ficha ?? params?.ficha ?? '']?.[this.campoTexto] ?? SEM_AJUDA,
      cssClass: 'caixa-ajuda',
      buttons: [{ text: 'Ok', cssClass: 'primary' }],
    });
  }
}
