import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent, IonFab, IonFabButton, IonFabList, IonIcon } from '@ionic/angular';
import { Platform } from '@ionic/angular/platform';
import { addIcons } from 'ionicons';
import { addOutline, chevronUpOutline, closeOutline, trashOutline } from 'ionicons/icons';
import { Subscription } from 'rxjs';

import { Registro } from '@services/declaracao/declaracao';
import { LinhaRegistro } from '@services/formulario/linha-registro';
import { ListaBasePage } from '@services/formulario/lista-base.page';
import { aposPintura } from '@services/navegador/pintura';

import { ListItemComponent } from '../list-item/list-item.component';
import { PressaoLongaDirective } from '../pressao-longa/pressao-longa.directive';
import { RegistrosDistantesComponent } from './registros-distantes.component';

/** What a record takes of the screen at least. */
const ALTURA = 96;
/** What chooses a record for deletion, in every row that can be deleted. */
const ESCOLHA = 'button.lead:first-child';

/** The records of a list page, and the buttons that add and delete them. */
@Component({
  selector: 'zefo-lista',
  imports: [
    IonContent,
    IonFab,
    IonFabButton,
    IonFabList,
    IonIcon,
    ListItemComponent,
    PressaoLongaDirective,
    RegistrosDistantesComponent,
  ],
  templateUrl: './lista.component.html',
  styles: ':host { display: contents }',
  host: { '(keydown.escape)': 'terminarEscolha()' },
})
export class ListaComponent implements OnInit {
  readonly pagina = input.required<ListaBasePage>();
  private readonly destruicao = inject(DestroyRef);
  private readonly injetor = inject(Injector);
  private readonly elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly plataforma = inject(Platform);

  /** Records are being chosen for deletion. */
  protected escolhendo = false;
  private voltar?: Subscription;
  protected readonly descrever = (item: Registro): LinhaRegistro => this.pagina().descreverItem(item);

  protected readonly itens = computed(() => this.pagina().mostrados);
  /** Records that are drawn together: a screenful, and the half below it that counts as near. */
  private readonly porcao = Math.ceil((1.5 * innerHeight) / ALTURA);
  protected readonly porcoes = computed(() =>
    Array.from({ length: Math.ceil(this.itens().length / this.porcao) }, (_, n) => ({
      inicio: n * this.porcao,
      itens: this.itens().slice(n * this.porcao, (n + 1) * this.porcao),
    })),
  );
  /** Portions that have come near the screen: a row is dear to draw, and lists may be very long. */
  protected readonly desenhadas = new Set([0]);
  /** The text of the records far below can wait until those on the screen are there. */
  protected readonly pintada = signal(false);

  private readonly botoes = viewChild<unknown, ElementRef<HTMLIonFabElement>>('botoes', { read: ElementRef });

  constructor() {
    addIcons({ addOutline, chevronUpOutline, closeOutline, trashOutline });
    effect(() => {
      // Whoever comes back finds the buttons unfolded.
      const visitas = this.pagina().visitas();
      Object.assign(this.botoes()?.nativeElement ?? {}, { activated: true });
      this.contarDesdobrados();
      if (visitas === 1) {
        void aposPintura().then(() => this.pintada.set(true));
      }
    });
  }

  ngOnInit(): void {
    this.controller.itemExcluido.pipe(takeUntilDestroyed(this.destruicao)).subscribe(() => this.terminarEscolha());
    this.destruicao.onDestroy(() => this.voltar?.unsubscribe());
  }

  protected get controller() {
    return this.pagina().listController;
  }

  /** Ionic reads what its button tells a screen reader only once. */
  protected contarDesdobrados(): void {
    setTimeout(() => {
      const botoes = this.botoes()?.nativeElement;
      const principal = botoes?.querySelector('ion-fab-button')?.shadowRoot?.querySelector('button');
      principal?.setAttribute('aria-expanded', String(botoes?.activated));
    });
  }

  protected iniciarEscolha(): void {
    this.controller.desselecionarTodos();
    this.mudarEscolha(true);
  }

  /** The first record chosen starts the choice, the last one given up ends it. */
  protected escolher(item: Registro): void {
    if (this.controller.isSelecionado(item)) {
      this.controller.desselecionarItem(item);
    } else {
      this.controller.selecionarItem(item);
    }
    this.mudarEscolha(this.controller.getSelecionados().length > 0);
  }

  protected escolherPressionado(alvo: Element): void {
    const lugar = Number(alvo.closest('zefo-list-item')?.getAttribute('aria-posinset'));
    const item = this.itens()[lugar - 1];
    if (item && !this.descrever(item).fixo) {
      this.escolher(item);
    }
  }

  /** Nobody deletes what a filter hides from him. */
  protected excluirEscolhidos(): void {
    const { escolhiveis = this.itens() } = this.pagina();
    const escolhidos = escolhiveis.filter((item) => this.controller.isSelecionado(item));
    if (escolhidos.length > 0) {
      this.pagina().excluirItems(escolhidos);
    } else {
      this.terminarEscolha();
    }
  }

  protected terminarEscolha(): void {
    this.controller.desselecionarTodos();
    this.mudarEscolha(false);
  }

  /** While records are being chosen, "back" only ends that; a page above the list closes first. */
  private mudarEscolha(escolhendo: boolean): void {
    if (escolhendo === this.escolhendo) {
      return;
    }
    this.escolhendo = escolhendo;
    this.levarTeclado();
    this.voltar?.unsubscribe();
    this.voltar = escolhendo
      ? this.plataforma.backButton.subscribeWithPriority(1, (seguir) =>
          this.elemento.closest('.ion-page-hidden') ? seguir() : this.terminarEscolha(),
        )
      : undefined;
  }

  /** The buttons change with the choice: the keyboard goes on in the row where it was, else in the nearest to the top of the screen. */
  private levarTeclado(): void {
    const linhas = [...this.elemento.querySelectorAll<HTMLElement>('zefo-list-item')].filter((linha) =>
      linha.querySelector(ESCOLHA),
    );
    const { top = 0 } = this.elemento.querySelector('ion-content')?.getBoundingClientRect() ?? {};
    const linha =
      linhas.find((uma) => uma.contains(document.activeElement)) ??
      linhas.find((uma) => uma.getBoundingClientRect().top >= top) ??
      linhas.at(-1);
    afterNextRender(() => linha?.querySelector<HTMLElement>(ESCOLHA)?.focus(), { injector: this.injetor });
  }
}
