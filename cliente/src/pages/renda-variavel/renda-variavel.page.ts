/*
 * Shows one person's year of stock market results, and leads from there to a month's form, another
 * person or the yearly summary. `idDependente` decides whose records are looked up, and the
 * amounts are read from the service's current declaration at each call instead of being copied
 * here. Changing the person, coming back from another page and deleting stray records each close
 * the open month and load the declaration again. The first entry doesn't load; it looks for
 * records that no month can show and offers to delete them.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton, IonContent, IonIcon, IonPopover } from '@ionic/angular';
import { addIcons } from 'ionicons';
import {
  calculatorOutline,
  checkmarkCircle,
  chevronDownOutline,
  chevronForwardOutline,
  chevronUpOutline,
  ellipsisVertical,
  personAddOutline,
  personOutline,
} from 'ionicons/icons';
import { firstValueFrom } from 'rxjs';

import { Caixas } from '@components/button-trigger/caixas';
import { ExpandableComponent } from '@components/expandable/expandable.component';
import { DeclaranteComponent } from '@components/periodos/declarante.component';
import { Declarante, dependentes, titular } from '@components/periodos/declarantes';
import { telaCelular } from '@services/ambiente/tela-celular';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { getNomeMes, MESES } from '@services/declaracao/meses';
import { ouAvisar } from '@services/declaracao/ou-avisar';
import { BotaoIcone } from '@services/formulario/linha-registro';
import { CicloPagina, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { escaparMarcacao } from '@services/texto/marcacao';

import { registroDoMes, semLugar, temValores, TipoOcorrencia } from './registro-do-mes';
import { DependentesRendaVariavelComponent } from './dependentes-renda-variavel.component';

/**
 * One row of a month. Two rows may share a kind, as both share rows do: they read different fields
 * of one record.
 */
interface Linha {
  rotulo: string;
  ocorrencia: TipoOcorrencia;
  campo: string;
}

/** What a person gained or lost on the stock market, month by month. The taxpayer and each dependant have a year of their own. */
@Component({
  selector: 'page-renda-variavel',
  imports: [IonButton, IonContent, IonIcon, IonPopover, DeclaranteComponent, ExpandableComponent],
  templateUrl: './renda-variavel.page.html',
  host: { class: 'ion-page' },
})
export class RendaVariavelPage implements CicloPagina {
  readonly sempreAtual = true;
  private readonly pilha = inject(Pilha);
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly notificacao = inject(NotificacaoService);
  private readonly indicador = inject(LoadingIndicator);
  private readonly janelas = inject(Caixas).modal;

  protected readonly celular = telaCelular();
  /**
   * With an `exercicio` of 2025 the page shows 2024. The getter behind this needs
   * `declaracaoService`, so that field must stay above, and the page can't be created without a
   * current declaration.
   */
  protected readonly anoCalendario = this.declaracao!.exercicio - 1;
  protected readonly semestres = [MESES.slice(0, 6), MESES.slice(6)];
  /**
   * These rows also decide which kinds `comDados` looks at, and which amounts the question about
   * stray records names.
   */
  protected readonly linhas: readonly Linha[] = [
    { rotulo: 'Ações Comuns:', ocorrencia: 'ComumDayTrade', campo: 'ganhoPerdaComumAcoes' },
    { rotulo: 'Ações Day-Trade:', ocorrencia: 'ComumDayTrade', campo: 'ganhoPerdaDayTradeAcoes' },
    { rotulo: 'Fundos Imobiliários:', ocorrencia: 'Imobiliario', campo: 'ganhoPerdaImobiliario' },
  ];

  /** The press that opened the choices which a phone has no room for on the page. */
  protected readonly opcoes = signal<Event | undefined>(undefined);
  readonly botaoCabecalho: BotaoIcone = {
    icone: ellipsisVertical,
    rotulo: 'Mais opções',
    acao: (evento) => this.opcoes.set(evento),
  };

  /** The month whose results show. */
  protected readonly aberto = signal<string | undefined>(undefined);
  /** The dependant whose year is on the page; none while it is the taxpayer's. */
  private idDependente?: string;
  /**
   * Tells the first entry from a return to the page.
   */
  private jaExibida = false;

  constructor() {
    addIcons({
      calculatorOutline,
      checkmarkCircle,
      chevronDownOutline,
      chevronForwardOutline,
      chevronUpOutline,
      personAddOutline,
      personOutline,
    });
    const parametros = inject(ParametrosPagina);
    // Must run before the next line, because it sets `idDependente` in either case, to undefined
    // as well. In the other order it would wipe out the person passed as a parameter.
    this.mostrarPendencia(parametros.get<number>('indiceItem'));
    // Fills the gap only: a dependant found through the pending record wins over the parameter.
    this.idDependente ??= parametros.get<Declarante>('declarante')?.id;
  }

  /** The menu has just loaded the declaration; after a change on another page only the back end knows the losses carried on. */
  ionViewWillEnter(): void {
    if (this.jaExibida) {
      this.consultarItensRendaVariavel();
    } else {
      // Runs on the first entry alone, so a refused question doesn't come up again at each return.
      // It isn't awaited; the page goes on showing meanwhile.
      void this.excluirSemLugar();
    }
    this.jaExibida = true;
  }

  protected get declarante(): Declarante {
    // An `id` that the declaration doesn't list falls back to the taxpayer. The `id` is kept, so a
    // dependant just added appears once the loaded declaration has him.
    const dependente = this.idDependente && dependentes(this.declaracao).find(({ id }) => id === this.idDependente);
    return dependente || titular(this.sessao.getTokenSessao()!);
  }

  protected get possuiDependente(): boolean {
    return dependentes(this.declaracao).length > 0;
  }

  protected valor(mes: string, { ocorrencia, campo }: Linha): string {
    // `||` covers a month without a record, a record without the field and an empty amount alike.
    return String(this.registro(mes, ocorrencia)?.[campo] || '0,00');
  }

  protected comDados(mes: string): boolean {
    // One kind with values is enough for the month to count as filled in.
    return this.linhas.some(({ ocorrencia }) => temValores(this.registro(mes, ocorrencia)));
  }

  protected expandItem(mes: string): void {
    // A second press on the open month closes it, and another month takes its place, so at most
    // one is open.
    this.aberto.set(this.aberto() === mes ? undefined : mes);
  }

  protected async abrirPagina(mes: string, tipoOcorrencia: TipoOcorrencia): Promise<void> {
    // The getter builds the person anew at each read; taken once, the same one serves for all the
    // parameters below.
    const { declarante } = this;
    // `item` is undefined when the month has no record yet. `valoresIniciais` then says where the
    // new one belongs: a dependant gives `D` with his `id`, the taxpayer `T` without one.
    await this.pilha.push('ManterRendaVariavelPage', {
      declarante,
      item: this.registro(mes, tipoOcorrencia),
      valoresIniciais: {
        tipo: 'RendaVariavel',
        mes,
        tipoOcorrencia,
        rendaVariavelDe: declarante.id ? 'D' : 'T',
        idTerceiro: declarante.id,
      },
    });
  }

  protected async selecionarDependente(): Promise<void> {
    this.opcoes.set(undefined);
    const janela = await this.janelas.create({
      component: DependentesRendaVariavelComponent,
      htmlAttributes: { 'aria-label': 'Selecione outro declarante' },
    });
    await janela.present();
    const { data } = await janela.onDidDismiss<Declarante | undefined>();
    // "Voltar" gives no data and changes nothing. The taxpayer is an object without `id`, so he
    // passes this test and clears `idDependente`.
    if (data) {
      this.trocarDeclarante(data.id);
    }
  }

  protected async novoDependente(): Promise<void> {
    this.opcoes.set(undefined);
    await this.pilha.push('DependentePage', {
      tipo: 'Dependente',
      // The new dependant's year is shown as soon as his `id` comes in; a call without one goes to
      // the taxpayer's.
      terceiroIncluidoCallback: (id?: string) => this.trocarDeclarante(id),
    });
  }

  protected async resumoAnual(): Promise<void> {
    this.opcoes.set(undefined);
    if (this.declaracao?.rendaVariavel) {
      await this.pilha.push('ResumoRendaVariavelPage', { declarante: this.declarante });
    } else {
      this.notificacao.exibirAlertaRapido('Nenhuma renda variável cadastrada até o momento.');
    }
  }

  /** They count, and nobody could change them: who deletes them can enter them again where they belong. */
  private async excluirSemLugar(): Promise<void> {
    const conteudo = semLugar(this.declaracao);
    if (!conteudo.length) {
      return;
    }
    const valores = conteudo.map((registro) => {
      // An empty array drops a field without an amount. A record without a month name and with
      // 5,00 in common shares reads "Sem mês, Ações Comuns: 5,00".
      const ganhos = this.linhas.flatMap(({ rotulo, campo }) => (registro[campo] ? `${rotulo} ${String(registro[campo])}` : []));
      // Stored values go into markup here, so they are escaped first; the list tags are put around
      // them afterwards and stay tags.
      return `<li>${escaparMarcacao([getNomeMes(registro.mes) ?? 'Sem mês', ...ganhos].join(', '))}</li>`;
    });
    const texto = `Estes valores contam na declaração, mas não cabem em nenhum mês desta tela:<ul>${valores.join('')}</ul>Deseja excluí-los, para informá-los de novo?`;
    const excluir = await this.notificacao.perguntar((sim, nao) => AlertFactory.confirmacao('Atenção!', texto, sim, nao));
    // A refusal leaves the records where they are, and the question returns when the page is next
    // created.
    if (excluir) {
      const pedido = this.declaracaoService.excluirItensFichaDeclaracao({ nome: 'rendaVariavel', conteudo });
      // Waited for, so that the load below asks for the declaration after the deletion and not
      // during it.
      await firstValueFrom(pedido.pipe(this.indicador.durante(), ouAvisar(this.notificacao)));
      this.consultarItensRendaVariavel();
    }
  }

  /**
   * A getter and not a field, so that a declaration loaded later is used at the next read.
   */
  private get declaracao() {
    return this.declaracaoService.declaracaoCorrente;
  }

  private registro(mes: string, ocorrencia: TipoOcorrencia) {
    return registroDoMes(this.declaracao, this.declarante, mes, ocorrencia);
  }

  private trocarDeclarante(id?: string): void {
    // Set before loading, so the page turns to the other person without waiting for the answer.
    this.idDependente = id;
    this.consultarItensRendaVariavel();
  }

  /**
   * The subscription takes no value: what was loaded is read through `declaracaoCorrente`.
   */
  private consultarItensRendaVariavel(): void {
    this.aberto.set(undefined);
    this.declaracaoService
      .obterDeclaracao(this.sessao.getTokenSessao())
      .pipe(this.indicador.durante(), ouAvisar(this.notificacao))
      .subscribe();
  }

  /** Opens the month that has something to be put right. */
  private mostrarPendencia(indice = -1): void {
    // Without an index, -1 finds no element, and both the person and the open month end up
    // undefined. An index that points to a March record of dependant `d` selects his year and
    // opens March.
    const registro = this.declaracao?.rendaVariavel?.[indice];
    this.idDependente = registro?.rendaVariavelDe === 'D' ? registro.idTerceiro : undefined;
    this.aberto.set(registro?.['mes'] as string | undefined);
  }
}
