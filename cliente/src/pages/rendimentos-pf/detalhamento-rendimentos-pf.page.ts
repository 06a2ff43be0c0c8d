/*
 * Shows the records of one person for one month and steps between the months that have any. One
 * private method works out the month, its two neighbours and the rows from the service;
 * construction, reload, deletion, each entrance and each arrow go through it. The rows lie in a
 * signal behind `data`, while the list component gets the page itself. Adding and editing push the
 * form page, which can send this one to another month as it closes.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { cashOutline, chevronBackOutline, chevronForwardOutline } from 'ionicons/icons';

import { ListaComponent } from '@components/lista/lista.component';
import { MesesRendimentoPFService, PessoaRendimento } from '@components/month-proxy/meses-rendimento-pf.service';
import { TipoDominioPipe } from '@pipes/tipo-dominio.pipe';
import { TitularRendimentoPipe } from '@pipes/titular-rendimento.pipe';
import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { Registro } from '@services/declaracao/declaracao';
import { getNomeMes, MESES } from '@services/declaracao/meses';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { provideLista } from '@services/formulario/ficha.providers';
import { LinhaRegistro } from '@services/formulario/linha-registro';
import { ListaBasePage, PerguntaExclusao } from '@services/formulario/lista-base.page';
import { ordenarPorAtualizacao } from '@services/formulario/listas';

/** What a person received from individuals in one month, with arrows to the other months that have anything. */
@Component({
  selector: 'detalhamento-rendimentos-pf',
  imports: [IonButton, IonIcon, ListaComponent],
  providers: [provideLista('rendimentos')],
  template: `
    <zefo-lista [pagina]="this">
      <div class="column month-steps">
        <p class="quiet">{{ cabecalhoRendimentoDe }}</p>
        <ion-button
          fill="outline"
          [disabled]="!mesAntes"
          [attr.aria-label]="nomeMes(mesAntes) ?? 'Nenhum mês anterior'"
          (click)="irPara(mesAntes!)"
        >
          <ion-icon slot="icon-only" name="chevron-back-outline" aria-hidden="true" />
        </ion-button>
        <h2>{{ nomeMes(mes) }}</h2>
        <ion-button
          fill="outline"
          [disabled]="!mesDepois"
          [attr.aria-label]="nomeMes(mesDepois) ?? 'Nenhum mês posterior'"
          (click)="irPara(mesDepois!)"
        >
          <ion-icon slot="icon-only" name="chevron-forward-outline" aria-hidden="true" />
        </ion-button>
      </div>
    </zefo-lista>
  `,
  styles: `
    .month-steps {
      margin-block-end: var(--q-4);
    }
  `,
  host: { class: 'ion-page' },
})
export class DetalhamentoRendimentosPfPage extends ListaBasePage {
  private readonly meses = inject(MesesRendimentoPFService);
  private readonly titular = inject(TitularRendimentoPipe);
  private readonly dinheiro = inject(ValorMonetarioPipe);
  private readonly tipoDominio = inject(TipoDominioPipe);
  private readonly ocorrencias = inject(DominioRestService).obter<ItemDominio[]>('codigos-ocorrencia-rendimento-pf');

  /**
   * Whoever opens this page must pass `rendimentoDe` and `mes`: both are read here and asserted to
   * be there. `cabecalhos` may be missing, and the line above the month is then empty.
   */
  private readonly rendimentoDe = this.parametros.get<PessoaRendimento>('rendimentoDe')!;
  protected readonly cabecalhoRendimentoDe = this.parametros.get<{ value: string }[]>('cabecalhos')?.[0]?.value;
  protected readonly nomeMes = getNomeMes;
  protected mes = this.parametros.get<string>('mes')!;
  /** The nearest months in which the person has records. */
  protected mesAntes?: string;
  /**
   * Undefined when no later month has records, which disables the arrow and gives it the fallback
   * label.
   */
  protected mesDepois?: string;
  private readonly doMes = signal<Registro[]>([]);
  private jaExibida = false;

  constructor() {
    super();
    addIcons({ chevronBackOutline, chevronForwardOutline });
    this.carregarListaRendimentos();
    // takeUntilDestroyed() without an argument works only in an injection context, so both
    // subscriptions belong in the constructor.
    this.declaracaoService.subjectRecarregar.pipe(takeUntilDestroyed()).subscribe(() => this.carregarListaRendimentos());
    this.listController.itemExcluido.pipe(takeUntilDestroyed()).subscribe(async () => {
      // Reloaded before the await, so that the rows are right even when another page is on top and
      // going back is left out.
      this.carregarListaRendimentos();
      // Somebody may be typing the next record already.
      if ((await this.pilha.ativa())?.instancia === (this as unknown)) {
        this.voltarSeVazia();
      }
    });
  }

  /** A month without records starts with a new one; who gives that up goes back. */
  ionViewDidEnter(): void {
    this.carregarListaRendimentos();
    if (this.jaExibida) {
      this.voltarSeVazia();
    } else if (this.data.length === 0) {
      void this.exibirPaginaTipos();
    }
    // Set last, because the branches above ask about earlier entrances: the first one without
    // records opens the form, a later one leaves the page.
    this.jaExibida = true;
  }

  override get data(): Registro[] {
    return this.doMes();
  }

  /**
   * Covers the months of the person and not just the one on screen, so a choice can span several
   * of them; hence the month names in the question below.
   */
  override get escolhiveis(): Registro[] {
    return this.meses.registros(this.rendimentoDe);
  }

  protected override perguntaExclusao(itens: Registro[]): PerguntaExclusao {
    // Going through MESES and not through the records names each month once and in calendar order:
    // records of April, March and March become "Março, Abril".
    const meses = MESES.filter(({ value }) => itens.some(({ mes }) => mes === value)).map(({ label }) => label);
    return [undefined, `Deseja excluir esse(s) rendimento(s) de ${meses.join(', ')}?`];
  }

  /** The button takes the name of the month after that, which a screen reader may say instead. */
  protected irPara(mes: string): void {
    this.carregarListaRendimentos(mes);
    this.notificacaoService.falado.next(getNomeMes(mes)!);
  }

  /** The record above has been saved there. */
  mostrarMes(mes: string): void {
    // For the same month nothing is announced; its rows are read again when the page is entered.
    if (mes !== this.mes) {
      this.irPara(mes);
    }
  }

  private carregarListaRendimentos(mes = this.mes): void {
    const registros = this.meses.registros(this.rendimentoDe);
    const comDados = (outros: typeof MESES) =>
      outros.find(({ value }) => registros.some((registro) => registro['mes'] === value));
    // `mes` must be a value of MESES: the index splits the year into before and after, and a -1
    // would cut it in the wrong place.
    const lugar = MESES.findIndex(({ value }) => value === mes);
    this.mes = mes;
    // Reversed so that find meets the nearest month first: with records in January, March and
    // June, June gets March and not January. slice has made a copy, so the shared MESES keeps its
    // order.
    this.mesAntes = comDados(MESES.slice(0, lugar).reverse())?.value;
    this.mesDepois = comDados(MESES.slice(lugar + 1))?.value;
    // filter makes a new array, which can be sorted in place without touching the one from the
    // service.
    const doMes = registros.filter((registro) => registro['mes'] === mes);
    ordenarPorAtualizacao(doMes);
    this.doMes.set(doMes);
  }

  /** Adds a record of this month and person. */
  override async exibirPaginaTipos(): Promise<void> {
    await this.abrir();
  }

  override async exibirFormulario(item: Registro): Promise<void> {
    await this.abrir(item);
  }

  descreverItem(item: Registro): LinhaRegistro {
    const ocorrencia = this.ocorrencias?.find(({ codigo }) => codigo === item['codigoOcorrencia']);
    return {
      icone: cashOutline,
      titulo: ocorrencia ? this.tipoDominio.transform(ocorrencia) : '',
      linhas: [this.titular.transform(item)],
      valores: [{ valor: this.dinheiro.transform(item['valor']) ?? '' }],
    };
  }

  private async abrir(item?: Registro): Promise<void> {
    const { tipo: rendimentoDe, idTerceiro } = this.rendimentoDe;
    // Passed for a stored record too: the form takes the presence of `valoresIniciais` as the sign
    // that it was opened from a month, and then closes with a pop back to here.
    const valoresIniciais = { mes: this.mes, rendimentoDe, idTerceiro };
    const tipo = 'RendimentoPF';
    await this.pilha.push('RendimentoPFPage', { item, tipo, valoresIniciais, params: this.tiposConfig, isTelaCadastro: true });
  }

  /** To the months of the person, or to the list of incomes when he has none any more. */
  private voltarSeVazia(): void {
    if (this.data.length > 0) {
      return;
    }
    if (this.meses.registros(this.rendimentoDe).length > 0) {
      // The way back to this page is not at its end yet, and would count as this one too.
      void this.pilha.pop({ semPerguntar: true });
    } else if (this.listController.getLista().length > 0) {
      // Reached when the person has no record in any month but the list still holds others; with
      // that list empty too, nothing is done here.
      this.notificacaoService.abrirPagina.next('rendimentos');
    }
  }
}
