import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular';
import { concatMap, defer, firstValueFrom, from, lastValueFrom, Observable, of, startWith, switchMap } from 'rxjs';

import { ButtonTriggerComponent } from '@components/button-trigger/button-trigger.component';
import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { DA_FONTE_PAGADORA } from '@components/cpf-cnpj/fonte-pagadora';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { CONFERIR_EXCEDENTE, conferirExcedente, encheuLimite } from '@services/declaracao/excesso-da-parcela';
import { dinheiroDe, mesmaPessoa } from '@services/declaracao/parcela-isenta';
import { refazer } from '@services/declaracao/refazer';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { CamposDependentes } from '@services/formulario/campos-dependentes';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { totalDasLinhas } from '@services/formulario/linhas';
import { TransformadorPreValidacao } from '@services/formulario/zefo-form.service';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { Teclado } from '@services/notificacao/teclado.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { formatarDinheiro } from '@services/texto/dinheiro';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { ImpostoRra } from './imposto-rra';
import { corrigirParcela, estavaNoLimite, mesmasParcelas, Movido, PARCELAS_MOVIDAS, valorTributavel } from './parcela-isenta';

const AJUSTE_ANUAL =
  'A opção Ajuste Anual implica que os rendimentos recebidos acumuladamente deixarão de ser tributados exclusivamente na fonte e serão adicionados aos demais rendimentos sujeitos ao ajuste anual.';

const DE_TODOS =
  'Esta pessoa tem outros rendimentos recebidos acumuladamente, e todos devem ter a mesma forma de tributação. Deseja alterar todos?';
const OUTROS_COMO_ESTAVAM =
  'Este rendimento foi salvo, mas ainda há outros desta pessoa com a forma de tributação anterior. Abra-os e altere-a.';
const CONFERIR_TAMBEM_ESTE = conferirExcedente('"Rendimentos recebidos" neste registro, e os recebidos de pessoas jurídicas');
const COM_MESES = 'Depois, confira o número de meses de cada um.';

/** From these exercises on; which fields there are stands in the schemas. */
const SEM_PARCELA_DE_PESSOA = 2021;
/** Before, the rules take no number of months with the annual adjustment. Later it waits there for the other option. */
const MESES_EM_QUALQUER_OPCAO = 2020;
/** The number of months can be typed before an option is chosen. */
const MESES_SEM_OPCAO = 2021;
const PENSAO_POR_DEPENDENTE = 2022;
/** The only one that explains the interest of a lawsuit. */
const EXPLICA_JUROS = 2022;
const SEM_EXPLICACAO = 'Mensagem de texto para acão judicial não cadastrada.';
/** What has a field of its own. */
const A_PARTE = { parcelaIsenta: 'sem a parcela isenta', valorAcaoJudicial: 'sem os juros' };
const SEM_PENSAO = 'A pensão alimentícia informada era de outra pessoa:';
const SEM_ISENTO = 'Quem recebe de uma pessoa física não tem parcela isenta:';

/** Income of several months that was paid at once. It joins the year's other income ("A") or is taxed at its source ("E"). */
@Component({
  selector: 'page-rendimento-rra',
  imports: [IonContent, ButtonTriggerComponent, CampoComponent, CpfCnpjComponent, RendimentoDeComponent],
  providers: [provideFicha('rendimentoRRA', 'rendimentos'), ImpostoRra],
  templateUrl: './rendimento-rra.page.html',
  host: { class: 'ion-page' },
})
export class RendimentoRraPage extends FormItemBasePage {
  readonly title = 'Recebidos Acumuladamente';
  protected override camposDependentes: CamposDependentes = {
    impostoRetido: { descricao: 'Imposto Retido na Fonte', campos: [{ nome: 'valor', descricao: 'valor de Rendimento' }] },
  };

  private readonly imposto = inject(ImpostoRra);
  private readonly teclado = inject(Teclado);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly sessao = inject(AutenticacaoStorage);
  private readonly exercicio = this.declaracaoCorrente!.exercicio;
  private readonly valores = inject(VigiloValidator).valoresDo(this.exercicio);
  private readonly explicacaoJuros = textoInformativo('rendimento-rra', 'texto-valor-acao-judicial');
  private readonly textoLimite = textoInformativo('rendimento-rra', 'limite-parcela-isenta');
  protected readonly avisoParcela = inject(TradutorMensagensService).obterTexto('rendimentoRRA.parcelaIsenta.avisoParcelaIsenta');

  protected readonly opcoesTributacao = [
    { value: 'A', label: 'Ajuste Anual' },
    { value: 'E', label: 'Exclusiva na Fonte' },
  ];
  protected readonly daFonte = DA_FONTE_PAGADORA;
  /** People pay no pensions, of which alone a part is exempt. */
  protected readonly semParcela = signal(false);
  private conferencia?: Promise<Registro | false>;
  private readonly movidas = inject(PARCELAS_MOVIDAS);
  private movido?: Movido;
  /** The amounts are again what the taxpayer had typed. */
  private devolvido = false;
  /** The person and the option that the taxpayer wants for all of his accumulated income. */
  private aceita?: string;
  private pensaoSomada?: string;
  /** As last given: the other option doesn't ask for them. */
  private meses?: Registro;
  /** That an exempt part has gone with its payer. */
  private semIsento = '';

  protected get exclusiva(): boolean {
    return this.form.value['opcaoTributacao'] === 'E';
  }

  protected get comMeses(): boolean {
    return this.exclusiva || (!this.form.value['opcaoTributacao'] && this.exercicio >= MESES_SEM_OPCAO);
  }

  protected get avisoValor(): string {
    const aParte = Object.entries(A_PARTE).flatMap(([campo, texto]) => (campo in this.form.controls ? texto : []));
    return `Informe o que recebeu ${aParte.join(', ')}${aParte.length ? ' e ' : ''}sem o que pagou ao advogado desta ação. Informe o advogado também em Pagamentos.`;
  }

  protected get avisoJuros(): string {
    return this.exercicio === EXPLICA_JUROS ? this.explicacaoJuros() || SEM_EXPLICACAO : '';
  }

  /** A dependant's alimony goes to recipients of his own. */
  protected get donoDaPensao(): string | undefined {
    return this.exercicio >= PENSAO_POR_DEPENDENTE ? this.form.value['idTerceiro'] : undefined;
  }

  protected get faltaDependente(): boolean {
    return this.exercicio >= PENSAO_POR_DEPENDENTE && this.form.value['rendimentoDe'] === 'D' && !this.donoDaPensao;
  }

  protected override get falta(): boolean {
    return this.aMudar(this.declaracaoCorrente!.rendimentos).length > 0;
  }

  override inicializar(): void {
    super.inicializar();
    this.movido = this.movidas.get(this.formService.registro.id!);
    // An exempt part that was stored stays until the payer changes.
    this.semParcela.set(this.pagadoPorPessoa && !dinheiroDe(this.formService.registro, 'parcelaIsenta').gt(0));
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
    return (!explicar || (await this.perguntar('Confirmação', AJUSTE_ANUAL))) && this.podeSerDeTodos(opcao);
  };

  /** The other taxation was only tried: its limit of a month is none where the income is taxed at its source. */
  protected devolverValores(): void {
    const { antes, corrigido } = this.movido ?? {};
    if (this.exclusiva && antes && mesmasParcelas(corrigido!, this.form.value)) {
      this.preencherFormulario(antes);
      this.devolvido = true;
      const texto = `Os valores voltam ao que você tinha informado: R$ ${antes['valor']}, e parcela isenta de R$ ${antes['parcelaIsenta']}.`;
      this.notificacaoService.exibirAlertaRapido(texto, { botao: 'OK', fecharAoMudarPagina: true });
    }
  }

  /** The person may have been chosen after the option. */
  override async adicionarItem(): Promise<void> {
    await this.podeSerDeTodos(this.form.value['opcaoTributacao']);
    await super.adicionarItem();
  }

  override getTransformadorPreValidacao(): TransformadorPreValidacao {
    const incluir = super.getTransformadorPreValidacao();
    return (dados) => {
      const declaracao = incluir(dados);
      const { opcaoTributacao } = this.form.value;
      this.aMudar(declaracao['rendimentos'] as Registro[]).forEach((outro) => Object.assign(outro, { opcaoTributacao }));
      return declaracao;
    };
  }

  /** Each person's alimony goes to recipients of his own. Before, they were nobody's. */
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

  /** Only once the number is complete: a company's looks like a person's on the way. */
  protected conferirPagador(): void {
    if (this.formControl('cpfCnpjFontePagadora').dirty) {
      this.semParcela.set(this.pagadoPorPessoa);
      const { parcelaIsenta } = this.form.controls;
      if (parcelaIsenta) {
        const antes = dinheiroDe(this.form.value, 'parcelaIsenta');
        this.formService.memoria.admitir(parcelaIsenta, () => !this.semParcela(), '0,00');
        if (!this.semParcela()) {
          this.semIsento = '';
        } else if (antes.gt(0)) {
          this.semIsento = `${SEM_ISENTO} os R$ ${formatarDinheiro(antes)} informados nela saíram deste rendimento.`;
          this.notificacaoService.exibirAlertaRapido(this.semIsento, { botao: 'OK', fecharAoMudarPagina: true });
        }
      }
    }
  }

  /** Whoever changes person or option after the exempt part meets its limit when he saves. */
  override async atualizarDados(rendimento: Registro): Promise<boolean> {
    if (!this.comMeses) {
      Object.assign(rendimento, this.mesesDe(this.meses));
    }
    const corrigido = await this.conferirLimite();
    Object.assign(rendimento, corrigido);
    return corrigido !== false;
  }

  protected aoDeixarParcela(): void {
    from(this.teclado.livre())
      .pipe(takeUntilDestroyed(this.destruicao))
      .subscribe(() => void this.conferirLimite());
  }

  /** Whoever presses "Salvar" while it is being asked answers both. */
  private conferirLimite(): Promise<Registro | false> {
    this.conferencia ??= this.oferecerCorrecao().finally(() => (this.conferencia = undefined));
    return this.conferencia;
  }

  /** Offers to tax what passes the limit: gives what has changed, or `false` where the taxpayer wants to look at it himself. */
  private async oferecerCorrecao(): Promise<Registro | false> {
    const campo = this.campoComponent('parcelaIsenta', false);
    const devolvido = this.devolverExcedente();
    const rendimento = this.formService.registro;
    const corrigido = campo?.alertValidacao && corrigirParcela(this.declaracaoCorrente!, rendimento, this.valores);
    if (!corrigido) {
      return devolvido;
    }
    campo!.alertValidacao = null;
    const texto = this.textoLimite() ?? 'MENSAGEM NÃO CADASTRADA';
    const soma = `"Rendimentos recebidos" passará de R$ ${rendimento['valor'] || '0,00'} para R$ ${corrigido['valor']}.`;
    const aceito = await this.notificacaoService.perguntar((sim, nao) =>
      AlertFactory.confirmacao('Aviso', `${texto}<br><br>${soma}`, sim, nao, 'Ok', 'Cancelar'),
    );
    if (!aceito) {
      return false;
    }
    this.preencherFormulario(corrigido);
    this.movido = { antes: { valor: rendimento['valor'] || '0,00', parcelaIsenta: rendimento['parcelaIsenta'] }, corrigido };
    this.devolvido = false;
    this.form.controls['parcelaIsenta'].markAsPristine();
    this.form.markAsDirty();
    this.validar();
    return corrigido;
  }

  /** Of an exempt part that is put right nothing has been received beyond the limit. */
  private devolverExcedente(): Registro {
    const { valor, parcelaIsenta } = this.form.value;
    // The right figure may be the limit itself.
    const corrigida = this.form.controls['parcelaIsenta']?.dirty || this.movido?.corrigido['parcelaIsenta'] !== parcelaIsenta;
    // A payer who can't grant one has taken the exempt part away; nobody has put it right.
    if (this.movido?.corrigido['valor'] !== valor || !corrigida || this.semParcela()) {
      return {};
    }
    this.preencherFormulario({ valor: this.movido!.antes['valor'] });
    this.movido = undefined;
    this.devolvido = true;
    this.calcularTributavel();
    const { registro } = this.formService;
    return { valor: registro['valor'], ...('valorTributavel' in registro && { valorTributavel: registro['valorTributavel'] }) };
  }

  /** All accumulated income of a person is taxed in the same way: one alone can't change. */
  private async podeSerDeTodos(opcao: unknown): Promise<boolean> {
    const escolha = this.escolha(opcao);
    if (!opcao || this.aceita === escolha || !this.comOutraOpcao(this.declaracaoCorrente!.rendimentos, opcao).length) {
      return true;
    }
    const todos = await this.perguntar('Confirmação', opcao === 'E' ? `${DE_TODOS} ${COM_MESES}` : DE_TODOS);
    this.aceita = todos ? escolha : undefined;
    return todos;
  }

  private escolha(opcao: unknown): string {
    const { rendimentoDe, idTerceiro } = this.form.value;
    return `${rendimentoDe} ${idTerceiro} ${opcao}`;
  }

  private comOutraOpcao(rendimentos: Registro[] = [], opcao: unknown): Registro[] {
    const { registro } = this.formService;
    return rendimentos.filter(
      (outro) =>
        outro.tipo === 'RendimentoRRA' &&
        outro.id !== registro.id &&
        mesmaPessoa(outro, registro) &&
        outro['opcaoTributacao'] !== opcao,
    );
  }

  /** What the taxpayer has agreed to change with this one. */
  private aMudar(rendimentos?: Registro[]): Registro[] {
    const { opcaoTributacao } = this.form.value;
    return this.aceita === this.escolha(opcaoTributacao) ? this.comOutraOpcao(rendimentos, opcaoTributacao) : [];
  }

  /**
   * The others follow once this one is saved, as the back end has them by then. The tax belongs to the former option.
   */
  protected override async aposSalvar(): Promise<void> {
    const declaracao = this.declaracaoCorrente!;
    const outros = this.aMudar(declaracao.rendimentos);
    const antes = this.getDadoItem();
    const { registro } = this.formService;
    const semMovido = this.semMovido(registro);
    const movidoAgora = this.movido && this.movido !== this.movidas.get(registro.id!);
    if (this.movido && !semMovido) {
      this.movidas.set(registro.id!, this.movido);
    } else {
      this.movidas.delete(registro.id!);
    }
    // What was moved into the income goes with the amount that is put right.
    const mudou =
      antes &&
      (antes['parcelaIsenta'] !== registro['parcelaIsenta'] || dinheiroDe(registro, 'valor').lt(dinheiroDe(antes, 'valor')));
    if (mudou && !this.devolvido && !movidoAgora && estavaNoLimite(declaracao, antes, this.valores)) {
      await this.notificacaoService.exibirMensagem(CONFERIR_TAMBEM_ESTE, 'Atenção!').onDescartado;
    } else if (this.exclusiva && [antes ?? {}, ...outros].some((outro) => encheuLimite(declaracao, outro, this.valores))) {
      // Taxed at its source, it leaves the limit to the pension.
      await this.notificacaoService.exibirMensagem(CONFERIR_EXCEDENTE, 'Atenção!').onDescartado;
    }
    // Who changes the payer alone presses "Salvar" next, and has read nothing.
    this.conferir = this.semIsento || semMovido;
    if (!outros.length) {
      return;
    }
    const mudar = ({ id }: Registro) =>
      defer(() => this.declaracaoService.obterDeclaracao(this.sessao.getTokenSessao())).pipe(
        switchMap(() => this.mudarOpcao(id)),
        refazer(),
      );
    try {
      const todos = from(outros).pipe(concatMap(mudar), this.indicador.durante('Salvando...'));
      await lastValueFrom(todos, { defaultValue: undefined });
    } catch {
      // The page closes, as after any save. What had no answer may have been saved: fresh data tell.
    }
    await firstValueFrom(this.listController.atualizar(), { defaultValue: undefined });
    if (this.aMudar(this.declaracaoCorrente!.rendimentos).length) {
      await this.notificacaoService.exibirMensagem(OUTROS_COMO_ESTAVAM, 'Atenção!').onDescartado;
    }
  }

  /** Whoever has put the income right afterwards may have typed over what had been moved there. */
  private semMovido({ valor, parcelaIsenta }: Registro): string {
    const { antes, corrigido } = this.movido ?? {};
    if (!antes || corrigido!['valor'] === valor || corrigido!['parcelaIsenta'] !== parcelaIsenta) {
      return '';
    }
    const passou = dinheiroDe(antes, 'parcelaIsenta').minus(dinheiroDe(corrigido!, 'parcelaIsenta'));
    return `R$ ${formatarDinheiro(passou)} passaram da parcela isenta para "Rendimentos recebidos", que foi alterado depois. Confira se ainda estão nele.`;
  }

  private mudarOpcao(id?: string): Observable<unknown> {
    const outro = this.aMudar(this.declaracaoCorrente!.rendimentos).find((rendimento) => rendimento.id === id);
    if (!outro) {
      return of(null);
    }
    const { impostoDevidoRRA: _, numeroMeses: __, ...resto } = outro;
    const { opcaoTributacao } = this.form.value;
    const mudado: Registro = { ...resto, ...this.mesesDe(outro), opcaoTributacao, ...this.valoresSob(opcaoTributacao, outro) };
    const comTributavel = 'valorTributavel' in this.form.controls;
    const conteudo = { ...mudado, ...(comTributavel && { valorTributavel: valorTributavel(mudado) }) };
    return this.declaracaoService.atualizarFichaDeclaracao({ nome: 'rendimentos', conteudo }, true);
  }

  /** They wait there for the option that asks for them. */
  private mesesDe({ numeroMeses }: Registro = {}): Registro {
    return numeroMeses && this.exercicio >= MESES_EM_QUALQUER_OPCAO ? { numeroMeses } : {};
  }

  /** Its taxpayer has agreed before that what passes the limit is taxed; each option has its own. */
  private valoresSob(opcaoTributacao: unknown, outro: Registro): Registro {
    const { antes, corrigido } = this.movidas.get(outro.id!) ?? {};
    if (!antes || ![antes, corrigido!].some((valores) => mesmasParcelas(valores, outro))) {
      return {};
    }
    return { ...antes, ...corrigirParcela(this.declaracaoCorrente!, { ...outro, ...antes, opcaoTributacao }, this.valores) };
  }

  private async perguntar(titulo: string, pergunta: string): Promise<boolean> {
    return (await this.notificacaoService.perguntar((sim, nao) => AlertFactory.confirmacao(titulo, pergunta, sim, nao))) === true;
  }

  private get pagadoPorPessoa(): boolean {
    return this.exercicio >= SEM_PARCELA_DE_PESSOA && /^\d{3}\.\d{3}\.\d{3}-\d{2}$/.test(this.form.value['cpfCnpjFontePagadora']);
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
