/*
 * Turns the incomes of the declaration into rows with an icon, a title, people and amounts.
 * montarLista first makes entries of the records, and descreverItem then picks one of two layouts,
 * since entries of type RendimentoPFAgrupado have a row and a page of their own. Rows that belong
 * to the system are locked and get a button that explains their value. Deletion is shaped at two
 * points: the question asked before it, and a look afterwards at what the deleted incomes leave
 * behind.
 */
import { Component, inject } from '@angular/core';
import {
  barChartOutline,
  briefcaseOutline,
  lockClosedOutline,
  personOutline,
  timeOutline,
  trendingUpOutline,
  walletOutline,
  warningOutline,
} from 'ionicons/icons';

import { ListaComponent } from '@components/lista/lista.component';
import { MesesRendimentoPFService } from '@components/month-proxy/meses-rendimento-pf.service';
import { FontePagadoraPipe } from '@pipes/fonte-pagadora.pipe';
import { NomeTiposPipe } from '@pipes/nome-tipos.pipe';
import { TipoDominioPipe } from '@pipes/tipo-dominio.pipe';
import { TitularRendimentoPipe } from '@pipes/titular-rendimento.pipe';
import { ValorMonetarioPipe } from '@pipes/valor-monetario.pipe';
import { Registro, Rendimento } from '@services/declaracao/declaracao';
import { excedenteDe, quantiaDe } from '@services/declaracao/excedentes';
import { CONFERIR_EXCEDENTE, encheuLimite } from '@services/declaracao/excesso-da-parcela';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { TabelaDominio } from '@services/dominio/tabelas-dominio';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { provideLista } from '@services/formulario/ficha.providers';
import { LinhaRegistro } from '@services/formulario/linha-registro';
import { ListaBasePage, PerguntaExclusao } from '@services/formulario/lista-base.page';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { ehDoSistema } from '@services/validacao/registros-do-sistema';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { ehDaFamilia, entradasDe, Ocorrencia } from './entradas-rendimentos';

/**
 * A type without an entry, such as RendimentoPJ, gets the briefcase in descreverRendimento.
 */
const ICONES: Record<string, string> = {
  RendimentoIsento: walletOutline,
  RendimentoTribExclusiva: trendingUpOutline,
  RendimentoPFAgrupado: personOutline,
  RendimentoRRA: timeOutline,
};

/**
 * The field that a row shows as its amount; for a type without an entry descreverRendimento reads
 * 'valor'.
 */
const VALORES: Record<string, string> = {
  RendimentoPJ: 'rendimentoRecebidoPJ',
  RendimentoPJExigibilidadeSuspensa: 'rendimentoTributavelExigibilidadeSuspensa',
};

/**
 * Being a key here also changes the row in descreverRendimento: the name is asked for with its
 * code, and the person is shown unless SEM_PESSOA lists the income.
 */
const TABELAS: Record<string, TabelaDominio> = {
  RendimentoIsento: 'tipos-rendimento-isento',
  RendimentoTribExclusiva: 'tipos-rendimento-trib-exclusiva',
};

/** Their descriptions say whose they are. */
const SEM_PESSOA = ['01', '07', '08', '09'].map((codigo) => `RendimentoTribExclusiva ${codigo}`);

/**
 * These texts are functions so that they fit into explicacoes beside those of textoInformativo,
 * which are likewise called when the button is pressed.
 */
const DO_13O = () => 'Este valor vem dos rendimentos recebidos de pessoas jurídicas. Para mudá-lo, informe neles o 13º salário.';
const DOS_ACUMULADOS = () =>
  'Este valor vem dos rendimentos recebidos acumuladamente com tributação exclusiva na fonte. Para mudá-lo, informe-os aqui.';
/** No page of the exercise has what it follows from. */
const DE_FORA = () => 'Este valor foi calculado em outro programa e não pode ser alterado aqui.';

/**
 * In earlier exercises perguntaExclusao ignores chaveBem and adds no question about assets.
 */
const COM_BENS_DESDE = 2022;
const UM_DO_BEM =
  'O registro selecionado está associado a Bens e Direitos, a exclusão do rendimento será refletida no registro do Bem. Deseja remover este rendimento?';
const VARIOS_DE_BENS =
  'Um ou mais registro(s) selecionado(s) está(ão) associado(s) a Bens e Direitos, a exclusão do rendimento será refletida no registro do Bem. Deseja remover este(s) rendimento(s)?';

const EXCEDENTE_FICA = 'Em "Recebidos de Pessoas Jurídicas" ainda está o que passou da parcela isenta que você excluiu:';

/** Everything that the taxpayer and his dependants received. */
@Component({
  selector: 'page-rendimentos',
  imports: [ListaComponent],
  providers: [provideLista('rendimentos')],
  template: `<zefo-lista [pagina]="this" />`,
  host: { class: 'ion-page' },
})
export class RendimentosPage extends ListaBasePage {
  readonly title = 'Rendimentos';
  protected override readonly configParams = {
    pagina: this,
    filtrar: [
      { label: 'Recebidos de Pessoas Jurídicas', value: 'RendimentoPJ' },
      { label: 'Tributação Exclusiva', value: 'RendimentoTribExclusiva' },
      { label: 'Exigibilidade Suspensa', value: 'RendimentoPJExigibilidadeSuspensa' },
      { label: 'Isentos e Não Tributáveis', value: 'RendimentoIsento' },
      { label: 'Recebidos de Pessoas Físicas', value: 'RendimentoPFAgrupado' },
      { label: 'Recebidos Acumuladamente', value: 'RendimentoRRA' },
    ],
  };

  private readonly nomeTipo = inject(NomeTiposPipe);
  private readonly fontePagadora = inject(FontePagadoraPipe);
  private readonly titular = inject(TitularRendimentoPipe);
  private readonly tipoDominio = inject(TipoDominioPipe);
  private readonly dinheiro = inject(ValorMonetarioPipe);
  private readonly meses = inject(MesesRendimentoPFService);
  private readonly dominios = inject(DominioRestService);
  /**
   * Limits of the page's exercise, by which aposExcluir tells whether a deleted exempt part had
   * filled its own.
   */
  private readonly limites = inject(VigiloValidator).valoresDo(this.exercicio);

  /**
   * Can be undefined, for which montarLista puts in an empty array.
   */
  private readonly ocorrencias = this.dominios.obter<Ocorrencia[]>('codigos-ocorrencia-rendimento-pf');
  /**
   * Keyed by the type of the record, so that a type without a table finds no description and its
   * row is titled with the type's name.
   */
  private readonly codigos: Record<string, ItemDominio[] | undefined> = {
    RendimentoIsento: this.dominios.obter(TABELAS['RendimentoIsento']),
    RendimentoTribExclusiva: this.dominios.obter(TABELAS['RendimentoTribExclusiva']),
  };
  /** Where the amounts come from that nobody can change here. */
  private readonly explicacoes: Record<string, () => string | undefined> = {
    'RendimentoIsento 22': textoInformativo('rendimento-isento', 'texto-recuperacao-prejuizo-renda-var'),
    'RendimentoIsento 27': textoInformativo('rendimento-isento', 'texto-informativo-juros-rra'),
    'RendimentoTribExclusiva 05': textoInformativo('rendimento-trib-exclusiva', 'texto-informativo-vinculo-rra'),
    'RendimentoTribExclusiva 01': DO_13O,
    'RendimentoTribExclusiva 08': DO_13O,
    'RendimentoTribExclusiva 07': DOS_ACUMULADOS,
    'RendimentoTribExclusiva 09': DOS_ACUMULADOS,
  };

  protected override montarLista(rendimentos: Registro[]): Registro[] {
    return entradasDe(rendimentos, this.ocorrencias ?? []);
  }

  /** Whoever has entered one income of a dependant often has another. */
  async ionViewDidEnter(): Promise<void> {
    // The dependant's id goes along to the page of types, so the choice of person isn't lost
    // between two incomes. Without an id nothing opens.
    const idTerceiro = await this.oferecerOutro('Rendimento de dependente incluído com sucesso!');
    if (idTerceiro) {
      await this.exibirPaginaTipos({ idTerceiro });
    }
  }

  descreverItem(item: Registro): LinhaRegistro {
    return item.tipo === 'RendimentoPFAgrupado' ? this.descreverMeses(item) : this.descreverRendimento(item);
  }

  override async exibirFormulario(item: Registro): Promise<void> {
    // An entry of months opens the month page, with parameters made from the entry and the
    // configured types; the other types keep the form of the base class.
    if (item.tipo === 'RendimentoPFAgrupado') {
      await this.pilha.push('MonthProxyPage', this.meses.parametros(item, this.tiposConfig));
    } else {
      await super.exibirFormulario(item);
    }
  }

  protected override perguntaExclusao(itens: Registro[]): PerguntaExclusao {
    // One income with a chaveBem is enough for the question about assets, but the wording follows
    // the size of the whole selection: two incomes, one of them tied to an asset, get the plural
    // text. The empty array brings no title or text of its own.
    const deBem = this.exercicio >= COM_BENS_DESDE && itens.some(({ chaveBem }) => chaveBem);
    return deBem ? ['Exclusão', itens.length > 1 ? VARIOS_DE_BENS : UM_DO_BEM] : [];
  }

  /** What a pension had beyond its exempt part is an income of its own, and would be taxed without the pension. */
  protected override async aposExcluir(itens: Registro[]): Promise<void> {
    const declaracao = this.declaracaoService.declaracaoCorrente!;
    const lista = this.listController.getLista();
    // A surplus that is only part of a record isn't offered for deletion, because the rest of that
    // record is income in its own right; only those marked inteiro are collected.
    const excedentes = itens.flatMap((item) => {
      const excedente = excedenteDe(item, lista);
      return excedente?.inteiro ? [excedente.registro] : [];
    });
    // Incomes of type RendimentoPJ can be deleted in the same go, but they are not put to the test
    // of the limit.
    const isentos = itens.filter(({ tipo }) => tipo !== 'RendimentoPJ') as Rendimento[];
    const outros = (declaracao.rendimentos ?? []).filter((rendimento) => !excedentes.includes(rendimento));
    // The deleted incomes are no longer in the declaration, so the limit is tested on a copy that
    // has them again. The surplus records found above stay out of it, as the question further down
    // deals with them. The declaration itself isn't changed.
    const antes = { ...declaracao, rendimentos: [...outros, ...isentos] };
    if (isentos.some((item) => encheuLimite(antes, item, this.limites))) {
      // Waits until the message is closed; otherwise the question about the surplus would come up
      // while it is still open.
      await this.notificacaoService.exibirMensagem(CONFERIR_EXCEDENTE, 'Atenção!').onDescartado;
    }
    // The surplus isn't removed along with its exempt part: it goes through excluirItems with a
    // text that names the amounts, two of them joined by ' e '.
    if (excedentes.length > 0) {
      this.excluirItems(excedentes, `${EXCEDENTE_FICA} ${excedentes.map(quantiaDe).join(' e ')}.<br><br>`);
    }
  }

  private descreverRendimento(item: Registro): LinhaRegistro {
    const { tipo = '', codigo = '', rendimentoDe } = item;
    // Type and code with a space between them, as in 'RendimentoIsento 22', are the form of the
    // keys in explicacoes and SEM_PESSOA, so the three must change together.
    const chave = `${tipo} ${codigo}`;
    const nome = this.nomeTipo.transform(item, { exibirCodigo: tipo in TABELAS });
    // Stays undefined for a type without a table, for a table that isn't there and for a code that
    // it doesn't have. The type's name then moves up to the title, and the line below it is left
    // empty.
    const descricao = this.codigos[tipo]?.find((outro) => outro.codigo === codigo);
    const doSistema = ehDoSistema(item);
    const daFamilia = ehDaFamilia(item);
    // With a table, the person shows unless the key is in SEM_PESSOA: RendimentoTribExclusiva 05
    // names one, 01 doesn't. Without a table, only an income that isn't the taxpayer's own does,
    // so a RendimentoPJ with 'T' names nobody. An income of the whole family gets its fixed text
    // before this is looked at.
    const comPessoa = tipo in TABELAS ? !SEM_PESSOA.includes(chave) : rendimentoDe !== 'T';
    // Under another opcaoTributacao, or when the pipe gives nothing for the amount, this is falsy
    // and the row has a single value.
    const isenta = item['opcaoTributacao'] === 'A' && this.dinheiro.transform(item['parcelaIsenta']);
    return {
      icone: doSistema ? lockClosedOutline : (ICONES[tipo] ?? briefcaseOutline),
      titulo: descricao ? this.tipoDominio.transform(descricao) : nome,
      linhas: [
        descricao && nome,
        this.fontePagadora.transform(item),
        daFamilia ? 'Titular e Dependente(s)' : comPessoa ? this.titular.transform(item) : undefined,
      ],
      valores: [
        { valor: this.dinheiro.transform(item[VALORES[tipo] ?? 'valor']) ?? '' },
        ...(isenta ? [{ nome: 'Parcela isenta 65 anos:', valor: isenta }] : []),
      ],
      fixo: doSistema,
      bloqueado: doSistema,
      botao: doSistema
        ? {
            icone: warningOutline,
            rotulo: 'Informação',
            acao: () => this.explicar(descricao ? this.explicacoes[chave] : DE_FORA),
          }
        : undefined,
    };
  }

  private descreverMeses(item: Registro): LinhaRegistro {
    // Without descricaoCompleta the labels shrink, from 'Total Rendimentos anual:' to 'Total Rend.
    // anual:'.
    const [rendimentos, deducoes] = this.descricaoCompleta ? ['Rendimentos', 'Deduções'] : ['Rend.', 'Deduc.'];
    // The title is looked up under RendimentoPF rather than the entry's grouped type. A person is
    // named only for 'D', so the taxpayer's own months have no line below the title.
    return {
      icone: ICONES['RendimentoPFAgrupado'],
      titulo: this.nomeTipo.transform({ tipo: 'RendimentoPF' }),
      linhas: [item['rendimentoDe'] === 'D' ? this.titular.transform(item) : undefined],
      valores: [
        { nome: `Total ${rendimentos} anual:`, valor: this.dinheiro.transform(item['totalRendimentos'])! },
        { nome: `Total ${deducoes} anual:`, valor: this.dinheiro.transform(item['totalDeducoes'])! },
      ],
      fixo: true,
      botao: {
        icone: barChartOutline,
        rotulo: 'Resumo anual',
        // The entry itself is handed over, so the summary page starts from the same totals as the
        // row.
        acao: () => void this.pilha.push('ConsolidacaoRendimentoPfPage', { rendimento: item }),
      },
    };
  }

  private explicar(explicacao: () => string | undefined): void {
    // Asked for on the click and not when the row is built, so the text is the one available at
    // that moment. An empty or undefined text gives way to the fallback.
    const texto = explicacao() || 'Mensagem não cadastrada!';
    this.notificacaoService.exibirCaixaMensagem(AlertFactory.avisoCampo(texto, 'Informação'));
  }
}
