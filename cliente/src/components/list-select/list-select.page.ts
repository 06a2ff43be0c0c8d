import { NgTemplateOutlet } from '@angular/common';
import { Component, ElementRef, inject, OnDestroy } from '@angular/core';
import { IonContent, IonIcon, IonToolbar } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmarkOutline } from 'ionicons/icons';
import { Observable, of, Subject, take } from 'rxjs';

import { OpcaoLista } from '@services/formulario/opcao-lista';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

import { BuscaComponent } from '../busca/busca.component';
import { CabecalhoComponent } from '../cabecalho/cabecalho.component';
import { filtrarOpcoes } from './filtrar-opcoes';
import { percorrer } from './percorrer';
import { abrirFichaEscolhida, tipoComSelecao } from './selecao-de-tipo';

/** Offers a list, with or without headings, and hands the choice to the field that asked, or opens a new record with it. */
@Component({
  selector: 'app-list-select',
  imports: [NgTemplateOutlet, IonContent, IonIcon, IonToolbar, BuscaComponent, CabecalhoComponent],
  templateUrl: './list-select.page.html',
  host: {
    class: 'ion-page',
    '(keydown.arrowdown)': 'andar($event, 1)',
    '(keydown.arrowup)': 'andar($event, -1)',
    '(keydown.escape)': 'desistir($event)',
  },
})
export class ListSelectPage implements CicloPagina, OnDestroy {
  readonly deEscolha = true;
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  private readonly elemento: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly tipo = tipoComSelecao(this.parametros);

  /** Takes the choice to the field that asked; ends without one when the page is left. */
  private readonly itemSelected = this.parametros.get<Subject<OpcaoLista>>('itemSelected');
  readonly title = this.tipo?.title ?? this.parametros.get<string>('title') ?? 'Selecione';
  protected readonly showSearch = this.tipo?.showSearch ?? this.parametros.get<boolean>('showSearch') ?? true;
  protected readonly isPrioritized = this.parametros.get('prioritzedList') === true;
  protected itemsList: readonly OpcaoLista[] = [];

  constructor() {
    addIcons({ checkmarkOutline });
  }

  /** A page with nothing to offer does not open. */
  podeEntrar(): boolean {
    this.applyFilter();
    return this.itemsList.length > 0;
  }

  ionViewDidEnter(): void {
    const escolhida = this.elemento.querySelector<HTMLElement>('[aria-current]');
    escolhida?.scrollIntoView({ block: 'center' });
    (escolhida ?? this.elemento.querySelector<HTMLElement>('ion-content button'))?.focus({ preventScroll: true });
  }

  ngOnDestroy(): void {
    this.itemSelected?.complete();
  }

  protected applyFilter(busca = ''): void {
    this.opcoes()
      .pipe(take(1))
      .subscribe((opcoes) => (this.itemsList = filtrarOpcoes(opcoes, busca)));
  }

  protected currentItemIsSelected({ value }: OpcaoLista): boolean {
    return value === this.parametros.get('selectedItemValue');
  }

  async selectItem(opcao: OpcaoLista): Promise<void> {
    if (this.tipo) {
      await abrirFichaEscolhida(this.pilha, this.parametros, this.tipo, opcao);
    } else {
      this.itemSelected?.next(opcao);
      await this.pilha.pop();
    }
  }

  protected andar(evento: Event, passo: number): void {
    percorrer(evento, this.elemento.querySelectorAll<HTMLElement>('ion-content .row'), passo);
  }

  /** As in any other list of choices; in the search box the key first empties it. */
  protected desistir(evento: Event): void {
    if (!(evento.target as HTMLInputElement).value) {
      void this.pilha.pop();
    }
  }

  private opcoes(): Observable<readonly OpcaoLista[]> {
    const doTipo = this.tipo?.itemsListObservable?.(this.parametros.get('idTerceiro'));
    return doTipo ?? of(this.parametros.get<OpcaoLista[]>('itemsList') ?? []);
  }
}
