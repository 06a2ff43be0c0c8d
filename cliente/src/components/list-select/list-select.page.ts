import { NgTemplateOutlet } from '@angular/common';
import { AfterViewInit, ChangeDetectorRef, Component, ElementRef, inject, OnDestroy, viewChild } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { checkmarkOutline } from 'ionicons/icons';
import { Subject } from 'rxjs';

import { OpcaoLista } from '@services/formulario/opcao-lista';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

import { BuscaComponent } from '../busca/busca.component';
import { CabecalhoComponent } from '../cabecalho/cabecalho.component';
import { responder } from './escolher-opcao';
import { filtrarOpcoes, opcaoProcurada } from './filtrar-opcoes';
import { darAVolta, Iniciais, percorrer } from './percorrer';
import { abrirFichaEscolhida, tipoComSelecao } from './selecao-de-tipo';

/** Offers a list, with or without headings, and hands the choice to the field that asked, or opens a new record with it. */
@Component({
  selector: 'app-list-select',
  imports: [NgTemplateOutlet, IonIcon, BuscaComponent, CabecalhoComponent],
  templateUrl: './list-select.page.html',
  host: {
    class: 'ion-page',
    '(keydown.arrowdown)': 'andar($event, 1)',
    '(keydown.arrowup)': 'andar($event, -1)',
    '(keydown.escape)': 'desistir($event)',
    '(keydown.enter)': 'aceitar($event)',
    '(keydown)': 'teclar($event)',
  },
})
export class ListSelectPage implements CicloPagina, AfterViewInit, OnDestroy {
  readonly deEscolha = true;
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  private readonly elemento: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly tipo = tipoComSelecao(this.parametros);
  private readonly mudancas = inject(ChangeDetectorRef);
  private readonly busca = viewChild(BuscaComponent);
  private readonly iniciais = new Iniciais(
    () => this.linhas,
    () => this.itemsList.flatMap(({ label, subItens }) => subItens?.map((opcao) => opcao.label) ?? label),
  );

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

  /** At once, not when the page has come to rest: the next key is meant for it already, and so are the letters that have opened it. */
  ngAfterViewInit(): void {
    (this.selecionada ?? this.linhas[0])?.focus({ preventScroll: true });
    const digitado = this.parametros.get<() => string>('digitado')?.() ?? '';
    if (this.showSearch) {
      this.busca()?.comecar(digitado);
    } else {
      this.iniciais.comecar(digitado);
    }
  }

  ionViewDidEnter(): void {
    this.selecionada?.scrollIntoView({ block: 'center' });
  }

  private get linhas(): NodeListOf<HTMLElement> {
    return this.elemento.querySelectorAll('.escolhas .row');
  }

  private get selecionada(): HTMLElement | null {
    return this.elemento.querySelector<HTMLElement>('[aria-current]');
  }

  ngOnDestroy(): void {
    this.itemSelected?.complete();
  }

  /** The next key may come before the next frame, and is meant for what is left. */
  protected buscar(texto: string): void {
    this.applyFilter(texto);
    this.mudancas.detectChanges();
  }

  private applyFilter(busca = ''): void {
    const doTipo = this.tipo?.opcoes?.(this.parametros.get('idTerceiro'));
    this.itemsList = filtrarOpcoes(doTipo ?? this.parametros.get<OpcaoLista[]>('itemsList') ?? [], busca);
  }

  protected currentItemIsSelected({ value }: OpcaoLista): boolean {
    return value === this.parametros.get('selectedItemValue');
  }

  async selectItem(opcao: OpcaoLista): Promise<void> {
    if (this.tipo) {
      await abrirFichaEscolhida(this.pilha, this.parametros, this.tipo, opcao);
    } else {
      await responder(this.pilha, this.itemSelected, opcao);
    }
  }

  protected andar(evento: Event, passo: number): void {
    percorrer(evento, this.linhas, passo);
  }

  /** Where there is a search, letters are meant for it. */
  protected teclar(tecla: KeyboardEvent): void {
    darAVolta(tecla, this.elemento.querySelectorAll<HTMLElement>('input, .escolhas .row'));
    if (!this.showSearch) {
      this.iniciais.teclar(tecla);
    }
  }

  /** Who has typed what he looks for need not go to it. The record below would take the key as meant for "Salvar". */
  protected aceitar(evento: Event): void {
    const { target } = evento;
    const opcao = target instanceof HTMLInputElement && opcaoProcurada(this.itemsList, target.value);
    evento.stopPropagation();
    if (opcao) {
      void this.selectItem(opcao);
    }
  }

  /** As in any other list of choices; in the search box the key first empties it. */
  protected desistir(evento: Event): void {
    if (!(evento.target as HTMLInputElement).value) {
      void responder(this.pilha, this.itemSelected);
    }
  }
}
