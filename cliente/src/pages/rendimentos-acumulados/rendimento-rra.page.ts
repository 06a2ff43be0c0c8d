import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular';
import { firstValueFrom, lastValueFrom, startWith } from 'rxjs';

import { ButtonTriggerComponent } from '@components/button-trigger/button-trigger.component';
import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { DA_FONTE_PAGADORA } from '@components/cpf-cnpj/fonte-pagadora';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { Registro } from '@services/declaracao/declaracao';
import { dinheiroDe } from '@services/declaracao/parcela-isenta';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { CamposDependentes } from '@services/formulario/campos-dependentes';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { totalDasLinhas } from '@services/formulario/linhas';
import { TransformadorPreValidacao } from '@services/formulario/zefo-form.service';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { formatarDinheiro } from '@services/texto/dinheiro';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { ImpostoRra } from './imposto-rra';
import { OpcaoDeTodos } from './opcao-de-todos.service';
import { valorTributavel } from './parcela-isenta';
import { ParcelaIsentaRra } from './parcela-isenta-rra.service';

const AJUSTE_ANUAL =
  'A opção Ajuste Anual implica que os rendimentos recebidos acumuladamente deixarão de ser tributados exclusivamente na fonte e serão adicionados aos demais rendimentos sujeitos ao ajuste anual.';
const OUTROS_COMO_ESTAVAM =
  'Este rendimento foi salvo, mas ainda há outros desta pessoa com a forma de tributação anterior. Abra-os e altere-a.';
const SEM_MESES =
  'Informe também o número de meses dos outros rendimentos acumulados desta pessoa: sem ele, o resultado da declaração não conta o imposto deles.';

/** Before, the rules take no number of months with the annual adjustment. Later it waits there for the other option. */
const MESES_EM_QUALQUER_OPCAO = 2020;
/** The number of months can be typed before an option is chosen. */
const MESES_SEM_OPCAO = 2021;
/** From this exercise on each person has alimony recipients of his own. */
const PENSAO_POR_DEPENDENTE = 2022;
/** The only one that explains the interest of a lawsuit. */
const EXPLICA_JUROS = 2022;
const SEM_EXPLICACAO = 'Mensagem de texto para acão judicial não cadastrada.';
/** What has a field of its own. */
const A_PARTE = { parcelaIsenta: 'sem a parcela isenta', valorAcaoJudicial: 'sem os juros' };
const SEM_PENSAO_SALVA = 'A pensão alimentícia só é salva com este rendimento, e ainda não foi salva.';
const SEM_PENSAO = 'A pensão alimentícia informada era de outra pessoa:';

/** Income of several months that was paid at once. It joins the year's other income ("A") or is taxed at its source ("E"). */
@Component({
  selector: 'page-rendimento-rra',
  imports: [IonContent, ButtonTriggerComponent, CampoComponent, CpfCnpjComponent, RendimentoDeComponent],
  providers: [provideFicha('rendimentoRRA', 'rendimentos'), ImpostoRra, OpcaoDeTodos, ParcelaIsentaRra],
  templateUrl: './rendimento-rra.page.html',
  host: { class: 'ion-page' },
})
export class RendimentoRraPage extends FormItemBasePage {
  readonly title = 'Recebidos Acumuladamente';
  protected override camposDependentes: CamposDependentes = {
    impostoRetido: { descricao: 'Imposto Retido na Fonte', campos: [{ nome: 'valor', descricao: 'valor de Rendimento' }] },
  };

  private readonly imposto = inject(ImpostoRra);
  private readonly deTodos = inject(OpcaoDeTodos);
  protected readonly parcela = inject(ParcelaIsentaRra);
  private readonly exercicio = this.declaracaoCorrente!.exercicio;
  private readonly explicacaoJuros = textoInformativo('rendimento-rra', 'texto-valor-acao-judicial');
  protected readonly avisoParcela = inject(TradutorMensagensService).obterTexto('rendimentoRRA.parcelaIsenta.avisoParcelaIsenta');

  protected readonly opcoesTributacao = [
    { value: 'A', label: 'Ajuste Anual' },
    { value: 'E', label: 'Exclusiva na Fonte' },
  ];
  protected readonly daFonte = DA_FONTE_PAGADORA;
  private pensaoSomada?: string;
  /** As last given: the other option doesn't ask for them. */
  private meses?: Registro;

  protected get exclusiva(): boolean {
    return this.form.value['opcaoTributacao'] === 'E';
  }

  protected get comMeses(): boolean {
    return this.exclusiva || (!this.form.value['opcaoTributacao'] && this.exercicio >= MESES_SEM_OPCAO);
  }

  protected get avisoValor(): string {
    const aParte = Object.entries(A_PARTE).flatMap(([campo, texto]) => (campo in this.form.controls ? texto : []));
    const partes = new Intl.ListFormat('pt').format([...aParte, 'sem o que pagou ao advogado por este valor']);
    return `Informe o valor bruto ${partes}. O que ele cobrou pela parte isenta não se desconta. Informe o advogado também em Pagamentos.`;
  }

  protected get avisoJuros(): string {
    return this.exercicio === EXPLICA_JUROS ? this.explicacaoJuros() || SEM_EXPLICACAO : '';
  }

  protected get donoDaPensao(): string | undefined {
    return this.exercicio >= PENSAO_POR_DEPENDENTE ? this.form.value['idTerceiro'] : undefined;
  }

  protected get faltaDependente(): boolean {
    return this.exercicio >= PENSAO_POR_DEPENDENTE && this.form.value['rendimentoDe'] === 'D' && !this.donoDaPensao;
  }

  /** Its own page has a "Salvar", too. */
  override get aPerder(): string {
    return this.form.controls['pensaoAlimenticia']?.dirty ? SEM_PENSAO_SALVA : '';
  }

  protected override get falta(): boolean {
    return this.deTodos.aMudar().length > 0;
  }

  override inicializar(): void {
    super.inicializar();
    this.parcela.iniciar();
    this.meses = this.getDadoItem();
    this.form.valueChanges.pipe(startWith(null), takeUntilDestroyed(this.destruicao)).subscribe(() => {
      if (this.comMeses && this.form.controls['numeroMeses']?.valid) {
        this.meses = { numeroMeses: this.form.value['numeroMeses'] };
      }
      // Records that did not come from this page may lack the sum.
      this.somarPensao();
      this.calcularTributavel();
    });
    this.imposto.acompanhar(this.campoComponent('impostoDevidoRRA'));
  }

  protected readonly podeMudarOpcao = async (opcao: unknown): Promise<boolean> => {
    const explicar = opcao === 'A' && this.getDadoItem()?.['opcaoTributacao'] === 'E';
    const perguntar = () =>
      this.notificacaoService.perguntar((sim, nao) => AlertFactory.confirmacao('Confirmação', AJUSTE_ANUAL, sim, nao));
    return (!explicar || (await perguntar()) === true) && this.deTodos.perguntar(opcao);
  };

  /** The person may have been chosen after the option. */
  override async adicionarItem(): Promise<void> {
    await this.deTodos.perguntar(this.form.value['opcaoTributacao']);
    await super.adicionarItem();
  }

  override getTransformadorPreValidacao(): TransformadorPreValidacao {
    const incluir = super.getTransformadorPreValidacao();
    return (dados) => {
      const declaracao = incluir(dados);
      const { opcaoTributacao } = this.form.value;
      this.deTodos.aMudar(declaracao['rendimentos'] as Registro[]).forEach((outro) => Object.assign(outro, { opcaoTributacao }));
      return declaracao;
    };
  }

  /** The former person's goes to others. */
  protected esvaziarPensao(): void {
    if (this.exercicio < PENSAO_POR_DEPENDENTE) {
      return;
    }
    const antes = dinheiroDe(this.form.getRawValue(), 'totalPensaoAlimenticia');
    this.preencherFormulario({ pensaoAlimenticia: [], totalPensaoAlimenticia: '' });
    if (antes.gt(0)) {
      const texto = `${SEM_PENSAO} os R$ ${formatarDinheiro(antes)} saíram deste rendimento.`;
      this.notificacaoService.exibirAlertaRapido(texto, { botao: 'OK', fecharAoMudarPagina: true });
    }
  }

  /** Whoever changes person or option after the exempt part meets its limit when he saves. */
  override async atualizarDados(rendimento: Registro): Promise<boolean> {
    if (!this.comMeses) {
      Object.assign(rendimento, this.mesesDe(this.meses));
    }
    const corrigido = await this.parcela.conferirLimite();
    if (corrigido && this.exclusiva) {
      // The tax belongs to the corrected amounts.
      await this.consultas.terminadas();
      const { impostoDevidoRRA } = this.form.value;
      Object.assign(rendimento, { impostoDevidoRRA });
    }
    Object.assign(rendimento, corrigido);
    Object.assign(rendimento, this.parcela.marca(rendimento));
    return corrigido !== false;
  }

  /** The others follow once this one is saved, as the back end has them by then. */
  protected override async aposSalvar(): Promise<void> {
    const outros = this.deTodos.aMudar();
    this.conferir = await this.parcela.aposSalvar(this.getDadoItem(), outros);
    if (!outros.length) {
      return;
    }
    if (this.exclusiva && outros.some((outro) => !this.mesesDe(outro)['numeroMeses'])) {
      this.conferir ||= SEM_MESES;
    }
    try {
      const todos = this.deTodos.mudar((outro) => this.sobEstaOpcao(outro)).pipe(this.indicador.durante('Salvando...'));
      await lastValueFrom(todos, { defaultValue: undefined });
    } catch {
      // The page closes, as after any save. What had no answer may have been saved: fresh data tell.
    }
    await firstValueFrom(this.listController.atualizar(), { defaultValue: undefined });
    if (this.deTodos.aMudar().length) {
      await this.notificacaoService.exibirMensagem(OUTROS_COMO_ESTAVAM, 'Atenção!').onDescartado;
    }
  }

  /** The tax belongs to the former option. */
  private sobEstaOpcao(outro: Registro): Registro {
    const { impostoDevidoRRA: _, numeroMeses: __, ...resto } = outro;
    const { opcaoTributacao } = this.form.value;
    const mudado = { ...resto, ...this.mesesDe(outro), opcaoTributacao, ...this.parcela.valoresSob(opcaoTributacao, outro) };
    const comTributavel = 'valorTributavel' in this.form.controls;
    return { ...mudado, ...(comTributavel && { valorTributavel: valorTributavel(mudado) }) };
  }

  /** They wait there for the option that asks for them. */
  private mesesDe({ numeroMeses }: Registro = {}): Registro {
    return numeroMeses && this.exercicio >= MESES_EM_QUALQUER_OPCAO ? { numeroMeses } : {};
  }

  /** The total follows its rows, which another device may have changed, too. As long as they stay, so does what is stored. */
  private somarPensao(): void {
    const linhas = this.form.value['pensaoAlimenticia'] as Registro[];
    const total = linhas.length ? totalDasLinhas(linhas) : '';
    if (total !== (this.pensaoSomada ??= total)) {
      this.pensaoSomada = total;
      this.preencherFormulario({ totalPensaoAlimenticia: total });
    }
  }

  private calcularTributavel(): void {
    const tributavel = valorTributavel(this.formService.registro);
    if (tributavel !== this.form.value['valorTributavel']) {
      this.preencherFormulario({ valorTributavel: tributavel });
    }
  }
}
