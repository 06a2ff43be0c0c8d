/*
 * Shows the month grid in one of two situations. When a field asks, its `itemSelected` subject
 * comes in the parameters and the chosen month is handed to `responder` with it. When a new record
 * is being started, `tipoComSelecao` finds a type in the parameters and the choice goes on to that
 * type's form instead. The presence of `itemSelected` also turns off the marks and the import
 * button.
 */
import { AfterViewInit, Component, ElementRef, inject, OnDestroy, viewChild } from '@angular/core';
import { Subject } from 'rxjs';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { getNomeMes } from '@services/declaracao/meses';
import { OpcaoLista } from '@services/formulario/opcao-lista';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

import { CabecalhoComponent } from '../cabecalho/cabecalho.component';
import { responder } from '../list-select/escolher-opcao';
import { darAVolta } from '../list-select/percorrer';
import { abrirFichaEscolhida, tipoComSelecao } from '../list-select/selecao-de-tipo';
import { GradeMesesComponent } from './grade-meses.component';

/** Asks for a month, for a field or for a new record. */
@Component({
  selector: 'zefo-month-select',
  imports: [CabecalhoComponent, GradeMesesComponent],
  template: `
    <zefo-cabecalho [titulo]="title" />
    <div class="escolhas">
      <zefo-grade-meses
        [destacado]="isMesHabilitado"
        [importavel]="!itemSelected"
        [pessoa]="pessoa"
        (escolhido)="selecionar($event)"
      />
    </div>
  `,
  host: { class: 'ion-page', '(keydown.escape)': 'desistir()', '(keydown)': 'teclar($event)' },
})
export class MonthSelectPage implements AfterViewInit, OnDestroy {
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  private readonly declaracaoService = inject(DeclaracaoService);
  /** Of the field that asks: its record is open below, and an import would put the list in its place. */
  protected readonly itemSelected = this.parametros.get<Subject<OpcaoLista>>('itemSelected');
  /** Of whom the new record will be, where that is settled. */
  private readonly idTerceiro = this.parametros.get<string>('idTerceiro');
  /**
   * The grid passes this on to the import page as its initial values. Without `idTerceiro` the
   * person is still open, so nothing is filled in beforehand.
   */
  protected readonly pessoa = this.idTerceiro ? { rendimentoDe: 'D', idTerceiro: this.idTerceiro } : undefined;
  readonly title = 'Selecione o mês';
  private readonly elemento: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly grade = viewChild.required(GradeMesesComponent);

  /** Before a new record those months stand out in which this person, or anybody, has some already. */
  protected readonly isMesHabilitado = (mes: string): boolean =>
    !this.itemSelected &&
    (this.declaracaoService.declaracaoCorrente?.rendimentos ?? []).some(
      (outro) =>
        outro.tipo === 'RendimentoPF' && outro['mes'] === mes && (!this.idTerceiro || outro.idTerceiro === this.idTerceiro),
    );

  /**
   * Focus needs the grid's buttons, which exist only once the view is made. The focus is set
   * before the typed text is handed over, so that what `comecar` does comes after the starting
   * place is set. `digitado` is a function, called only now, so it can include keys typed while
   * the page was opening.
   */
  ngAfterViewInit(): void {
    this.grade().focar(this.parametros.get('selectedItemValue'));
    this.grade().iniciais.comecar(this.parametros.get<() => string>('digitado')?.() ?? '');
  }

  async selecionar(value: string): Promise<void> {
    // Where no name is known for the value, the value itself serves as the label, so the option
    // has a text in either case.
    const opcao = { value, label: getNomeMes(value) ?? value };
    const tipo = tipoComSelecao(this.parametros);
    if (tipo) {
      await abrirFichaEscolhida(this.pilha, this.parametros, tipo, opcao);
    } else {
      await responder(this.pilha, this.itemSelected, opcao);
    }
  }

  protected teclar(tecla: KeyboardEvent): void {
    // Looks for both kinds of button, so the grid's import button counts here although the arrow
    // keys pass it by. The header lies outside `.escolhas` and is left out.
    darAVolta(tecla, this.elemento.querySelectorAll<HTMLElement>('.escolhas :is(button, ion-button)'));
  }

  /**
   * Answers without an option, which tells leaving apart from choosing a month.
   */
  protected desistir(): void {
    void responder(this.pilha, this.itemSelected);
  }

  ngOnDestroy(): void {
    // Runs however the page goes away, so whoever listens to the subject sees it end even if no
    // month was chosen.
    this.itemSelected?.complete();
  }
}
