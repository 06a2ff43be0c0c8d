/*
 * Lists the sections of the declaration as rows to open, and makes a PDF file of the same
 * sections. Both ways ask each entry of SECOES for its blocks: the screen through computed signals
 * that follow the declaration, the copy once per tap and with papel set. compartilhar guards the
 * run and reports failure, while criaPdf collects the parts, has them drawn and hands over the
 * file.
 */
import { Component, computed, inject, Injector, signal } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronDownOutline, chevronUpOutline, downloadOutline, shareSocialOutline } from 'ionicons/icons';
import { finalize, from } from 'rxjs';

import { ExpandableComponent } from '@components/expandable/expandable.component';
import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { AnalyticsService } from '@services/dispositivo/analytics.service';
import { CompartilharArquivoService } from '@services/dispositivo/compartilhar-arquivo.service';
import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { DescricoesService } from '@services/resumo/descricoes.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

import { BlocosComponent } from './blocos.component';
import { gerarPdf } from './gerar-pdf';
import { SECOES } from './secoes';

/** The whole declaration to be read through, and the copy of it to keep. */
@Component({
  selector: 'zefo-resumo-outras-informacoes',
  imports: [BlocosComponent, ExpandableComponent, IonButton, IonIcon],
  template: `
    <div class="card">
      @for (parte of partes(); track parte.titulo) {
        <button class="row" type="button" [attr.aria-expanded]="aberta() === parte.titulo" (click)="expandItem(parte.titulo)">
          <span class="grow">{{ parte.titulo }}</span>
          <ion-icon [name]="aberta() === parte.titulo ? 'chevron-up-outline' : 'chevron-down-outline'" aria-hidden="true" />
        </button>
        <app-expandable [expanded]="aberta() === parte.titulo">
          @if (vistas().has(parte.titulo)) {
            <revisao-blocos [blocos]="parte.blocos()" />
          }
        </app-expandable>
      }
    </div>
    <div class="save-bar">
      <ion-button (click)="compartilhar()">
        <ion-icon slot="start" [name]="desktop ? 'download-outline' : 'share-social-outline'" aria-hidden="true" />
        {{ desktop ? 'Salvar esta tela' : 'Compartilhar esta tela' }}
      </ion-button>
    </div>
  `,
  styles: `
    [aria-expanded='true'] .grow {
      font-weight: var(--q-bold);
    }
  `,
  host: { class: 'column stack' },
})
export class ResumoOutrasInformacoesComponent {
  /**
   * Kept because the sections are looked up by class later, inside computed signals and after a
   * tap, where inject would not work.
   */
  private readonly injetor = inject(Injector);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly arquivos = inject(CompartilharArquivoService);
  private readonly analytics = inject(AnalyticsService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly indicador = inject(LoadingIndicator);
  /**
   * Decides the icon, the words on the button and the event that is logged; the file takes the
   * same way in both cases.
   */
  protected readonly desktop = inject(Plataforma).is('core');

  private readonly descricoes = inject(DescricoesService);
  private readonly nomes = computed(() => this.descricoes.obterDadosIdentificacao());
  private readonly declaracao = this.declaracaoService.acompanhar();
  /**
   * Title of the open part, undefined when all are closed. Titles are the keys here, in vistas and
   * in the track expression, so no two sections may share one.
   */
  protected readonly aberta = signal<string | undefined>(undefined);
  /** A part is read out when it is first opened, and stays in the page while it closes. */
  protected readonly vistas = signal<ReadonlySet<string>>(new Set());

  /**
   * The filter reads every inner signal, so a change in any section builds the list anew. Rows are
   * tracked by title and keep their elements, and the template gets the blocks that the filter has
   * already computed.
   */
  protected readonly partes = computed(() =>
    SECOES.map(({ titulo, secao }) => {
      const blocos = computed(() => this.injetor.get(secao).blocos(this.declaracao(), this.nomes()));
      return { titulo, blocos };
    }).filter(({ blocos }) => blocos().length > 0),
  );

  constructor() {
    addIcons({ chevronDownOutline, chevronUpOutline, downloadOutline, shareSocialOutline });
  }

  /** One part is open at a time. */
  protected expandItem(titulo: string): void {
    // A new Set is needed: a signal compares by identity, and one changed in place would notify
    // nobody.
    this.vistas.update((vistas) => new Set([...vistas, titulo]));
    // With A open, a tap on B gives B, and a second tap on B gives undefined.
    this.aberta.update((aberta) => (aberta === titulo ? undefined : titulo));
  }

  protected compartilhar(): void {
    // The waiting box stops taps, not keys.
    if (this.indicador.visivel) {
      return;
    }
    // The work starts right here, as from does not wait for a subscriber. Since criaPdf is async,
    // whatever it throws arrives as a rejection and ends in the alert. The open part is closed
    // after success and failure alike.
    from(this.criaPdf())
      .pipe(
        finalize(() => this.aberta.set(undefined)),
        this.indicador.durante('Processando...'),
      )
      .subscribe({ error: () => this.notificacao.exibirAlertaRapido('Erro ao gerar PDF. Tente novamente mais tarde') });
  }

  private async criaPdf(): Promise<void> {
    const { sub, exercicio } = this.sessao.getTokenSessao()!;
    // The parts are copied to a worker by postMessage, so they must stay plain data: strings,
    // booleans and arrays, no functions.
    const partes = SECOES.map(({ titulo, secao, comNomes = false }) => ({
      titulo,
      comNomes,
      blocos: this.injetor.get(secao).blocos(this.declaracao(), this.nomes(), true),
    }));
    // A part without blocks would still print its heading, so it is taken out first.
    const pdf = await gerarPdf(partes.filter(({ blocos }) => blocos.length > 0));
    // A falsy answer ends the run quietly: no event is logged and no alert appears.
    if (!(await this.arquivos.compartilhar(`RESUMO-DA-DECLARACAO_${sub}.pdf`, pdf, 'application/pdf'))) {
      return;
    }
    const { SALVAR_VISUALIZACAO_DECLARACAO, COMPARTILHAR_VISUALIZACAO_DECLARACAO } = TipoAcaoAnalytics;
    // Not awaited, so the waiting box does not last until the event is logged, and a rejection
    // there does not raise the alert about the PDF.
    void this.analytics.logEvent(this.desktop ? SALVAR_VISUALIZACAO_DECLARACAO : COMPARTILHAR_VISUALIZACAO_DECLARACAO, exercicio);
  }
}
