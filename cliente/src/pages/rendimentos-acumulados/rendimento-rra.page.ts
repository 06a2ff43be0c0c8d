import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular';
import { startWith } from 'rxjs';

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
import { AlertFactory } from '@services/notificacao/alert-factory';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { ImpostoRra } from './imposto-rra';
import { corrigirParcela, valorTributavel } from './parcela-isenta';

const AJUSTE_ANUAL =
  'A opção Ajuste Anual implica que os rendimentos recebidos acumuladamente deixarão de ser tributados exclusivamente na fonte e serão adicionados aos demais rendimentos sujeitos ao ajuste anual.';

/** From these exercises on; which fields there are stands in the schemas. */
const SEM_PARCELA_DE_PESSOA = 2021;
/** The number of months can be typed before an option is chosen. */
const MESES_SEM_OPCAO = 2021;
const PENSAO_POR_DEPENDENTE = 2022;
/** The only one that explains the interest of a lawsuit. */
const EXPLICA_JUROS = 2022;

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
  private readonly exercicio = this.declaracaoCorrente!.exercicio;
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

  protected get exclusiva(): boolean {
    return this.form.value['opcaoTributacao'] === 'E';
  }

  protected get comMeses(): boolean {
    return this.exclusiva || (!this.form.value['opcaoTributacao'] && this.exercicio >= MESES_SEM_OPCAO);
  }

  protected get avisoJuros(): string {
    return (this.exercicio === EXPLICA_JUROS && this.explicacaoJuros()) || '';
  }

  /** A dependant's alimony goes to recipients of his own. */
  protected get donoDaPensao(): string | undefined {
    return this.exercicio >= PENSAO_POR_DEPENDENTE ? this.form.value['idTerceiro'] : undefined;
  }

  protected get faltaDependente(): boolean {
    return this.exercicio >= PENSAO_POR_DEPENDENTE && this.form.value['rendimentoDe'] === 'D' && !this.donoDaPensao;
  }

  override inicializar(): void {
    super.inicializar();
    // An exempt part that was stored stays until the payer changes.
    this.semParcela.set(this.pagadoPorPessoa && !dinheiroDe(this.formService.registro, 'parcelaIsenta').gt(0));
    // Records that did not come from this page may lack the sum.
    this.form.valueChanges.pipe(startWith(null), takeUntilDestroyed(this.destruicao)).subscribe(() => this.calcularTributavel());
    this.imposto.acompanhar(this.campoComponent('impostoDevidoRRA'));
  }

  protected readonly podeMudarOpcao = (opcao: unknown) =>
    opcao !== 'A' ||
    this.getDadoItem()?.['opcaoTributacao'] !== 'E' ||
    this.notificacaoService.perguntar((sim, nao) => AlertFactory.confirmacao('Confirmação', AJUSTE_ANUAL, sim, nao));

  /** Only once the number is complete: a company's looks like a person's on the way. */
  protected conferirPagador(): void {
    if (this.formControl('cpfCnpjFontePagadora').dirty) {
      this.semParcela.set(this.pagadoPorPessoa);
      if (this.semParcela()) {
        this.formControl('parcelaIsenta').setValue('0,00');
      }
    }
  }

  /** Whoever changes person or option after the exempt part meets its limit when he saves. */
  override async atualizarDados(rendimento: Registro): Promise<boolean> {
    const corrigido = await this.conferirLimite();
    Object.assign(rendimento, corrigido);
    return corrigido !== false;
  }

  /** Whoever presses "Salvar" right after typing leaves the field as well: one question serves both. */
  protected conferirLimite(): Promise<Registro | false> {
    this.conferencia ??= this.oferecerCorrecao().finally(() => (this.conferencia = undefined));
    return this.conferencia;
  }

  /** Offers to tax what passes the limit: gives what has changed, or `false` where the taxpayer wants to look at it himself. */
  private async oferecerCorrecao(): Promise<Registro | false> {
    const campo = this.campoComponent('parcelaIsenta', false);
    const rendimento = this.formService.registro;
    const corrigido = campo?.alertValidacao && !this.exclusiva && corrigirParcela(this.declaracaoCorrente!, rendimento);
    if (!corrigido) {
      return {};
    }
    campo!.alertValidacao = null;
    const aceito = await this.notificacaoService.perguntar((sim) =>
      AlertFactory.avisoCampo(this.textoLimite() ?? 'MENSAGEM NÃO CADASTRADA', 'Aviso', sim),
    );
    if (!aceito) {
      return false;
    }
    this.preencherFormulario(corrigido);
    this.form.markAsDirty();
    this.validar();
    return corrigido;
  }

  private get pagadoPorPessoa(): boolean {
    return this.exercicio >= SEM_PARCELA_DE_PESSOA && /^\d{3}\.\d{3}\.\d{3}-\d{2}$/.test(this.form.value['cpfCnpjFontePagadora']);
  }

  private calcularTributavel(): void {
    const tributavel = valorTributavel(this.formService.registro);
    if (tributavel !== this.form.value['valorTributavel']) {
      this.preencherFormulario({ valorTributavel: tributavel });
    }
  }
}
