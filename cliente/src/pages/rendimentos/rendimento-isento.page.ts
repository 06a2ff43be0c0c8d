import { Component, inject } from '@angular/core';
import type Decimal from 'decimal.js';

import { DA_FONTE_PAGADORA } from '@components/cpf-cnpj/fonte-pagadora';
import { Registro } from '@services/declaracao/declaracao';
import { Excedente, excedenteDe, marcaDoExcedente, quantiaDe, temExcedenteSolto } from '@services/declaracao/excedentes';
import { encheuLimite, excessoDaParcela, noLimite, Parcela, parcelaDe } from '@services/declaracao/excesso-da-parcela';
import { CODIGO_PARCELA_ISENTA, dinheiroDe, ehParcelaIsenta, mesmaPessoa } from '@services/declaracao/parcela-isenta';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { provideFicha } from '@services/formulario/ficha.providers';
import { OpcoesFecharTela } from '@services/formulario/zefo-list-form-base.component';
import { FabricaPaginas } from '@services/navegacao/fabrica-paginas';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { formatarDinheiro } from '@services/texto/dinheiro';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { conferirTributados } from './parcela-alterada';
import { IMPORTS_COM_CODIGO, RendimentoComCodigoPage } from './rendimento-com-codigo.page';
import { talvezNaoPasse } from './talvez-nao-passe';

/** Before, the rules refuse what passes the limit. */
const DIVIDE_PARCELA_DESDE = 2021;
/** The field explains the exempt part; later only a pension without amounts brings that text. */
const EXPLICA_NO_CAMPO_ATE = 2022;
/** Asks about a pension without 13th salary. */
const CONFIRMA_SEM_DECIMO_TERCEIRO = 2022;

/** Takes what is to be taxed, above the list. */
const PAGINA_TRIBUTAVEL = 'RendimentoPJPage';
const PAGINA_LISTA = 'RendimentosPage';

const DA_PESSOA = ['rendimentoDe', 'idTerceiro', 'cpfCnpjFontePagadora', ...DA_FONTE_PAGADORA];

const ehNada = ({ valor, decimoTerceiroSalario }: Parcela): boolean => valor.plus(decimoTerceiroSalario).isZero();

const semZero = (valor: Decimal): string => (valor.isZero() ? '' : formatarDinheiro(valor));

const ALTERADO_DEPOIS =
  'A parcela isenta mudou, e com ela o excedente que está neste rendimento. O valor dele foi alterado depois, e por isso ficou como estava: confira se ainda está certo.';

/** Nobody here knows what has become of an earlier excess. */
const JA_TRIBUTADO =
  'Se você já tinha posto em "Recebidos de Pessoas Jurídicas" o que passou desta parcela isenta, salve este registro e exclua lá só o que ele substitui. O que o informe traz como tributável fica.';

/** Income on which no tax is due. What passes the exempt part of an old person's pension becomes income from a company. */
@Component({
  selector: 'page-rendimento-isento',
  imports: IMPORTS_COM_CODIGO,
  providers: [provideFicha('rendimentoIsento', 'rendimentos')],
  templateUrl: './rendimento-com-codigo.page.html',
  host: { class: 'ion-page' },
})
export class RendimentoIsentoPage extends RendimentoComCodigoPage {
  readonly title = 'Isentos e Não Tributáveis';
  private readonly exercicio = this.declaracaoCorrente!.exercicio;
  private readonly valores = inject(VigiloValidator).valoresDo(this.exercicio);
  private readonly paginas = inject(FabricaPaginas);
  private readonly textoParcela = textoInformativo('rendimento-isento', 'parcela-isenta');
  private readonly textoLimiteAnual = textoInformativo('rendimento-isento', 'limite-parcela-isenta');
  private readonly textoLimiteDecimoTerceiro = textoInformativo('rendimento-isento', 'limite-decimo-terceiro');

  /** As it was sent: the form keeps what was typed, also what was left out. */
  private salvo: Registro = {};
  /** The amounts that somebody has typed, maybe as they were stored. */
  private digitados: string[] = [];
  /** Leaves with the page, to be taxed. */
  private tributavel?: Parcela;
  /** Passed the limit, and is not to be saved. */
  private deixado?: Parcela;
  private nadaSalvo = false;
  /** Stays stored until the income that it becomes is saved. */
  private substituido?: Registro;
  /** What passed the limit before the figure was put right: it takes the new amount, and keeps its withheld tax. */
  private anterior?: Excedente;
  /** There may be one that another device has saved. */
  private porConferir?: boolean;

  private get ehParcela(): boolean {
    return this.codigo === CODIGO_PARCELA_ISENTA && this.exercicio >= DIVIDE_PARCELA_DESDE;
  }

  protected override get falta(): boolean {
    return this.tributavel !== undefined;
  }

  /** Its page opens after the save. */
  override get aPerder(): string {
    const { tributavel } = this;
    return tributavel
      ? `O que passou da parcela isenta (${quantiaDe(this.paraTributar(tributavel))}) ainda não foi salvo em "Recebidos de Pessoas Jurídicas".`
      : '';
  }

  /** Only alimony comes from persons alone. */
  protected override get nomePagador(): string {
    return this.documento === 'cpf' ? 'CPF do alimentante (quem pagou a pensão alimentícia)' : super.nomePagador;
  }

  protected override get nomeValor(): string {
    return this.ehParcela ? 'Parcela Isenta 65 anos' : super.nomeValor;
  }

  protected override get aviso(): string {
    return super.aviso || (this.ehParcela && this.exercicio <= EXPLICA_NO_CAMPO_ATE && this.textoParcela()) || '';
  }

  /** The form keeps what was typed: after a failed save all of it is looked at anew. */
  override async atualizarDados(rendimento: Registro): Promise<boolean> {
    this.tributavel = undefined;
    this.conferir = '';
    this.salvo = rendimento;
    this.digitados = ['valor', 'decimoTerceiroSalario'].filter((nome) => this.form.controls[nome].dirty);
    this.deixado = undefined;
    return !this.ehParcela || ((await this.confirmarParcela(rendimento)) && this.dividir(rendimento));
  }

  protected override async aposSalvar(): Promise<void> {
    const antes = this.getDadoItem();
    // What passes the limit again opens the page of the income that it becomes.
    if (!antes || this.tributavel) {
      return;
    }
    const alteracao = { antes, depois: this.salvo, deixado: this.deixado, digitados: this.digitados };
    const aConferir = conferirTributados(this.declaracaoCorrente!, alteracao, this.valores);
    if (aConferir.length > 0) {
      await this.notificacaoService.exibirMensagem(aConferir.join('<br><br>'), 'Atenção!').onDescartado;
    }
  }

  override fecharTela(opcoes: OpcoesFecharTela = {}): Promise<boolean> {
    if (!this.tributavel) {
      return super.fecharTela(opcoes);
    }
    const { registro } = this.formService;
    const { anterior } = this;
    const excedente = this.paraTributar(this.tributavel);
    const params = this.parametros.get('params');
    return this.pilha.setPaginas([
      [PAGINA_LISTA, { params }],
      [
        PAGINA_TRIBUTAVEL,
        {
          params,
          viewCtrl: { component: PAGINA_LISTA },
          tipo: 'RendimentoPJ',
          isTelaCadastro: true,
          idTerceiro: registro.idTerceiro,
          vindoDeRendimentoIsento: true,
          ...(anterior && { item: anterior.registro }),
          conferir: anterior?.inteiro === false ? ALTERADO_DEPOIS : this.porConferir ? JA_TRIBUTADO : undefined,
          valoresIniciais: {
            ...Object.fromEntries(DA_PESSOA.map((nome) => [nome, registro[nome]])),
            ...excedente,
            ...marcaDoExcedente(excedente, registro.id),
          },
          substituido: this.substituido,
        },
      ],
    ]);
  }

  private paraTributar({ valor, decimoTerceiroSalario }: Parcela): Registro {
    return { rendimentoRecebidoPJ: formatarDinheiro(valor), decimoTerceiroSalario: semZero(decimoTerceiroSalario) };
  }

  protected override getParametrosLista(): Record<string, unknown> {
    return { ...super.getParametrosLista(), ...(this.nadaSalvo && { idTerceiro: undefined }) };
  }

  private async confirmarParcela(rendimento: Registro): Promise<boolean> {
    const informado = parcelaDe(rendimento);
    const texto = this.textoParcela() ?? '';
    if (ehNada(informado)) {
      this.notificacaoService.exibirCaixaMensagem(AlertFactory.avisoCampo(texto, 'Atenção!'));
      return false;
    }
    if (this.exercicio !== CONFIRMA_SEM_DECIMO_TERCEIRO || !informado.decimoTerceiroSalario.isZero()) {
      return true;
    }
    const salvar = await this.notificacaoService.perguntar((sim, nao) =>
      AlertFactory.confirmacao('Atenção', texto, sim, nao, 'Salvar assim mesmo', 'Voltar', 'tela-confirmacao'),
    );
    return salvar === true;
  }

  /** Leaves in the record what is exempt. The taxpayer decides what becomes of the rest; who decides nothing goes on typing. */
  private async dividir(rendimento: Registro): Promise<boolean> {
    const informado = parcelaDe(rendimento);
    const excesso = this.excessoDe(rendimento);
    if (ehNada(excesso)) {
      return true;
    }
    const valor = informado.valor.minus(excesso.valor);
    const decimoTerceiroSalario = informado.decimoTerceiroSalario.minus(excesso.decimoTerceiroSalario);
    const nadaIsento = ehNada({ valor, decimoTerceiroSalario });
    const texto =
      (excesso.valor.isZero() ? this.textoLimiteDecimoTerceiro() : this.textoLimiteAnual()) || 'MENSAGEM NÃO CADASTRADA';
    const fora = formatarDinheiro(excesso.valor.plus(excesso.decimoTerceiroSalario));
    const senao = nadaIsento ? 'o que você digitou não será salvo' : `R$ ${fora} ficarão fora da declaração`;
    const avisos = [...talvezNaoPasse(this.declaracaoCorrente!, rendimento, excesso), texto];
    const pergunta = [...avisos, `Se você responder "Não", ${senao}.`].join('<br><br>');
    const tributar = await this.notificacaoService.perguntar((sim, nao) =>
      AlertFactory.confirmacaoComTresBotoes('Aviso', pergunta, sim, nao),
    );
    if (tributar === undefined) {
      return false;
    }
    const antes = this.getDadoItem();
    const anterior = tributar && antes ? this.lembrado(antes) : undefined;
    // What was added to it since is its former owner's.
    const ficaComOutra = anterior?.inteiro === false && !mesmaPessoa(antes!, rendimento);
    this.anterior = ficaComOutra ? undefined : anterior;
    // What was stored above the limit has not been taxed yet.
    this.porConferir =
      ficaComOutra ||
      (!anterior &&
        (temExcedenteSolto(rendimento, this.listController.getLista()) ||
          (antes && ehNada(this.excessoDe(antes)) && encheuLimite(this.declaracaoCorrente!, antes, this.valores))));
    if (tributar) {
      // Fetched before anything is saved: without these pages the rest would be lost.
      await Promise.all([PAGINA_LISTA, PAGINA_TRIBUTAVEL].map((pagina) => this.paginas.resolver(pagina)));
    }
    const tributavel = tributar ? this.juntarAnterior(excesso, informado) : undefined;
    this.deixado = tributar ? undefined : excesso;
    const ficouFora = tributar ? '' : `R$ ${fora} não foram salvos. Confira se já estão na declaração.`;
    if (nadaIsento) {
      await this.sairSemSalvar(tributavel);
      if (ficouFora) {
        this.notificacaoService.exibirAlertaRapido(ficouFora, { botao: 'OK', fecharAoMudarPagina: true });
      }
      return false;
    }
    this.conferir = ficouFora;
    this.tributavel = tributavel;
    rendimento['valor'] = semZero(valor);
    rendimento['decimoTerceiroSalario'] = semZero(decimoTerceiroSalario);
    return true;
  }

  /** An amount that wasn't changed now was split before, unless it is below its limit: what passed that then comes on top. */
  private juntarAnterior(excesso: Parcela, informado: Parcela): Parcela {
    const anterior = this.anterior?.inteiro ? this.anterior.registro : undefined;
    const guardado = this.getDadoItem()!;
    const antes = anterior && ehParcelaIsenta(guardado) ? parcelaDe(guardado) : undefined;
    const dividido = (nome: keyof Parcela) => noLimite(this.declaracaoCorrente!, guardado, nome, this.valores);
    const parte = (nome: keyof Parcela, noAnterior: string) =>
      antes?.[nome].eq(informado[nome]) && dividido(nome) ? excesso[nome].plus(dinheiroDe(anterior!, noAnterior)) : excesso[nome];
    return {
      valor: parte('valor', 'rendimentoRecebidoPJ'),
      decimoTerceiroSalario: parte('decimoTerceiroSalario', 'decimoTerceiroSalario'),
    };
  }

  private excessoDe(rendimento: Registro): Parcela {
    return excessoDaParcela(this.declaracaoCorrente!, rendimento, this.valores);
  }

  private lembrado(antes: Registro): Excedente | undefined {
    return excedenteDe(antes, this.listController.getLista());
  }

  /** Nothing of it is exempt. */
  private async sairSemSalvar(tributavel?: Parcela): Promise<void> {
    const { registro } = this.formService;
    const guardado = this.inEditionMode && this.listController.getLista().some(({ id }) => id === registro.id);
    this.substituido = guardado ? registro : undefined;
    this.tributavel = tributavel;
    this.nadaSalvo = true;
    this.form.markAsPristine();
    await this.fecharTela({ redirecionar: true });
  }
}
