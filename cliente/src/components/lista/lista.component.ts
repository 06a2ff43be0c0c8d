import {
  Component,
  computed,
  DestroyRef,
  DoCheck,
  effect,
  ElementRef,
  inject,
  input,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent, IonFab, IonFabButton, IonFabList, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { addOutline, chevronUpOutline, trashOutline } from 'ionicons/icons';

import { Registro } from '@services/declaracao/declaracao';
import { LinhaRegistro } from '@services/formulario/linha-registro';
import { ListaBasePage } from '@services/formulario/lista-base.page';

import { ListItemComponent } from '../list-item/list-item.component';
import { PressaoLongaDirective } from '../pressao-longa/pressao-longa.directive';
import { RegistrosDistantesComponent } from './registros-distantes.component';

/** Records that are drawn together; about as many as a screen shows. */
const PORCAO = 16;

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
})
export class ListaComponent implements OnInit, DoCheck {
  readonly pagina = input.required<ListaBasePage>();
  private readonly destruicao = inject(DestroyRef);

  /** Records are being chosen for deletion. */
  protected escolhendo = false;
  protected readonly descrever = (item: Registro): LinhaRegistro => this.pagina().descreverItem(item);

  private readonly data = signal<Registro[]>([]);
  protected readonly itens = computed(() => {
    const tipo = this.pagina().configuracaoPlataforma.opcaoFiltro();
    return tipo ? this.data().filter((item) => item.tipo === tipo) : this.data();
  });
  protected readonly porcoes = computed(() =>
    Array.from({ length: Math.ceil(this.itens().length / PORCAO) }, (_, n) => ({
      inicio: n * PORCAO,
      itens: this.itens().slice(n * PORCAO, (n + 1) * PORCAO),
    })),
  );
  /** Portions that have come near the screen: a row is dear to draw, and lists may be very long. */
  protected readonly desenhadas = new Set([0]);

  private readonly botoes = viewChild<unknown, ElementRef<HTMLIonFabElement>>('botoes', { read: ElementRef });

  constructor() {
    addIcons({ addOutline, chevronUpOutline, trashOutline });
    effect(() => {
      // Whoever comes back finds the buttons unfolded.
      this.pagina().visitas();
      Object.assign(this.botoes()?.nativeElement ?? {}, { activated: true });
    });
  }

  ngOnInit(): void {
    this.controller.itemExcluido.pipe(takeUntilDestroyed(this.destruicao)).subscribe(() => this.terminarEscolha());
  }

  ngDoCheck(): void {
    this.data.set(this.pagina().data);
  }

  protected get controller() {
    return this.pagina().listController;
  }

  protected iniciarEscolha(): void {
    this.controller.desselecionarTodos();
    this.escolhendo = true;
  }

  /** The first record chosen starts the choice, the last one given up ends it. */
  protected escolher(item: Registro): void {
    if (this.controller.isSelecionado(item)) {
      this.controller.desselecionarItem(item);
    } else {
      this.controller.selecionarItem(item);
    }
    this.escolhendo = this.controller.getSelecionados().length > 0;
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
    const escolhidos = this.itens().filter((item) => this.controller.isSelecionado(item));
    if (escolhidos.length > 0) {
      this.pagina().excluirItems(escolhidos);
    } else {
      this.terminarEscolha();
    }
  }

  private terminarEscolha(): void {
    this.controller.desselecionarTodos();
    this.escolhendo = false;
  }
}
