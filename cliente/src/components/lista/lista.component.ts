import { Component, DestroyRef, effect, ElementRef, inject, input, OnInit, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent, IonFab, IonFabButton, IonFabList, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { addOutline, chevronUpOutline, trashOutline } from 'ionicons/icons';
import { takeWhile, timer } from 'rxjs';

import { Registro } from '@services/declaracao/declaracao';
import { LinhaRegistro } from '@services/formulario/linha-registro';
import { ListaBasePage } from '@services/formulario/lista-base.page';

import { ListItemComponent } from '../list-item/list-item.component';
import { PressaoLongaDirective } from '../pressao-longa/pressao-longa.directive';

const PRIMEIROS = 16;
const PORCAO = 60;
const DEPOIS_DE_ABRIR = 400;
const ENTRE_PORCOES = 50;

/** The records of a list page, and the buttons that add and delete them. */
@Component({
  selector: 'zefo-lista',
  imports: [IonContent, IonFab, IonFabButton, IonFabList, IonIcon, ListItemComponent, PressaoLongaDirective],
  templateUrl: './lista.component.html',
  styles: ':host { display: contents }',
})
export class ListaComponent implements OnInit {
  readonly pagina = input.required<ListaBasePage>();
  private readonly destruicao = inject(DestroyRef);

  /** Records are being chosen for deletion. */
  protected escolhendo = false;
  protected readonly descrever = (item: Registro): LinhaRegistro => this.pagina().descreverItem(item);

  /** How many records are drawn. */
  private limite = PRIMEIROS;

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
    this.desenharRestantes();
    this.controller.itemExcluido.pipe(takeUntilDestroyed(this.destruicao)).subscribe(() => this.terminarEscolha());
  }

  protected get controller() {
    return this.pagina().listController;
  }

  protected get itens(): Registro[] {
    const { filtrados } = this;
    return filtrados.length > this.limite ? filtrados.slice(0, this.limite) : filtrados;
  }

  private get filtrados(): Registro[] {
    const { data, configuracaoPlataforma } = this.pagina();
    const tipo = configuracaoPlataforma.opcaoFiltro();
    return tipo ? data.filter((item) => item.tipo === tipo) : data;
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
    const indice = alvo.closest<HTMLElement>('zefo-list-item')?.dataset['indice'];
    const item = indice && this.itens[Number(indice)];
    if (item && !this.descrever(item).fixo) {
      this.escolher(item);
    }
  }

  /** Nobody deletes what a filter hides from him. */
  protected excluirEscolhidos(): void {
    const escolhidos = this.filtrados.filter((item) => this.controller.isSelecionado(item));
    if (escolhidos.length > 0) {
      this.pagina().excluirItems(escolhidos);
    } else {
      this.terminarEscolha();
    }
  }

  /** The screen fills at once; the rest of a long list follows in portions, between which the taxpayer can act. */
  private desenharRestantes(): void {
    timer(DEPOIS_DE_ABRIR, ENTRE_PORCOES)
      .pipe(
        takeWhile(() => this.limite < this.pagina().data.length),
        takeUntilDestroyed(this.destruicao),
      )
      .subscribe({ next: () => (this.limite += PORCAO), complete: () => (this.limite = Infinity) });
  }

  private terminarEscolha(): void {
    this.controller.desselecionarTodos();
    this.escolhendo = false;
  }
}
