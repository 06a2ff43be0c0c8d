import { Component, inject, signal } from '@angular/core';
import { IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { warning } from 'ionicons/icons';

import { CampoComponent } from '@components/campo/campo.component';
import { CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { MesesRendimentoPFService } from '@components/month-proxy/meses-rendimento-pf.service';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { opcoesDominio } from '@pipes/opcoes-dominio';
import { Registro } from '@services/declaracao/declaracao';
import { getNomeMes } from '@services/declaracao/meses';
import { avisoTrabalho, CARNE_LEAO, TRABALHO } from '@services/declaracao/rendimentos';
import { ItemDominio } from '@services/dominio/item-dominio';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { OpcoesFecharTela } from '@services/formulario/zefo-list-form-base.component';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { formatarDinheiro, lerDinheiro } from '@services/texto/dinheiro';
import { PELO_PROGRAMA } from '@services/texto/pelo-programa';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import type { DetalhamentoRendimentosPfPage } from './detalhamento-rendimentos-pf.page';

const OUTROS = '03';
const PENSAO = '04';
/** From this exercise on alimony is exempt, and has a code of its own there. */
const PENSAO_ISENTA_DESDE = 2023;
const PENSAO_ISENTA = '28';
const LEVAR_PENSAO =
  'A pensão alimentícia recebida é isenta. Informe a soma do ano em Isentos e Não Tributáveis. Quer ir para lá?';
const FICA_TRIBUTADO = '<br><br>Exclua depois os registros dela de todos os meses: até lá eles continuam tributados.';
/** By occurrence. The tax of the month knows deductions that the year takes from other records. */
const AVISOS: Record<string, string> = {
  '02': 'Informe só a parte de quem está em "Rendimento de", já sem a comissão da imobiliária, o IPTU e o condomínio que você pagou pela parte alugada.',
  [OUTROS]: `Pensão alimentícia recebida é isenta e não entra aqui. Salário pago por uma pessoa física vai em Recebidos de Pessoas Jurídicas, com o CPF do empregador. Se você recebeu do exterior, ${PELO_PROGRAMA}`,
  [PENSAO]:
    'A pensão alimentícia recebida é isenta, também a de anos anteriores: informe-a em Isentos e Não Tributáveis, "Outros", e não aqui.',
  '05': 'Informe só a sua contribuição paga por carnê, e não a da empregada doméstica. A descontada do salário vai com ele, em Recebidos de Pessoas Jurídicas.',
  '06': 'Esta dedução só diminui o carnê-leão do mês. Para deduzir os dependentes na declaração, inclua-os em Familiares.',
  '07': 'Esta dedução só diminui o carnê-leão do mês. Para deduzir a pensão na declaração, informe-a também em Pagamentos.',
  '08': 'O livro caixa só diminui o que você recebeu por trabalho sem emprego, e não salários, aluguéis ou ganhos de motorista.',
  '09': 'Informe no mês do rendimento o imposto pago sobre ele, sem multa e juros, também se pagou depois.',
};
const DO_MES = ['mes', 'codigoOcorrencia', 'valor', 'rendimentoDe', 'idTerceiro'];
/** What stays when another occurrence is chosen. */
const DE_TODAS = ['id', 'tipo', 'mes', 'rendimentoDe', 'idTerceiro', 'tipoOcorrencia', 'codigoOcorrencia'];

/** An income from a person, a deduction from it or the tax paid on it, in one month. */
@Component({
  selector: 'page-rendimento-pf',
  imports: [IonContent, IonIcon, CampoComponent, CpfCnpjComponent, RendimentoDeComponent],
  providers: [provideFicha('rendimentoPF', 'rendimentos')],
  templateUrl: './rendimento-pf.page.html',
  host: { class: 'ion-page' },
})
export class RendimentoPFPage extends FormItemBasePage {
  readonly title = 'Recebidos de Pessoas Físicas';
  private readonly meses = inject(MesesRendimentoPFService);
  private readonly valores = inject(VigiloValidator).valoresDo(this.declaracaoCorrente!.exercicio);

  /** Opened from the month of a person, to whom it then belongs. */
  protected readonly dePessoa = this.parametros.get('valoresIniciais') !== undefined;

  protected readonly DESTA_PESSOA = 'Este mês faz parte dos meses desta pessoa. O que é de outra vai nos meses dela, e não aqui.';
  protected readonly TRABALHO_NAO_ASSALARIADO = TRABALHO;
  protected readonly OUTROS = OUTROS;
  protected readonly DEPENDENTES = '06';
  private readonly tipoOcorrencia = signal('');
  protected readonly ocorrencias = opcoesDominio<ItemDominio & { tipo: string }>('codigos-ocorrencia-rendimento-pf', () => {
    const escolhido = this.tipoOcorrencia();
    return { filtro: ({ tipo }) => tipo === escolhido };
  });
  protected readonly tiposOcorrencias = [
    { value: 'Rendimento', label: 'Rendimento' },
    { value: 'Deducao', label: 'Dedução' },
    { value: 'CarneLeao', label: 'Carnê-Leão pago' },
  ];
  protected readonly doTitularPagamento = ['nomeTitularPagamento', 'isMiaTitularPagamento', 'nomeTitularRecuperadoBase'];
  protected readonly doBeneficiario = ['nomeBeneficiarioServico', 'isMiaBeneficiarioServico', 'nomeBeneficiarioRecuperadoBase'];

  constructor() {
    super();
    addIcons({ warning });
  }

  protected get aviso(): string | undefined {
    const respostas = this.form.value as Registro;
    const codigoOcorrencia = respostas['codigoOcorrencia'] as string;
    return codigoOcorrencia === TRABALHO
      ? avisoTrabalho(this.declaracaoCorrente!, respostas, 'dePessoas')
      : AVISOS[codigoOcorrencia];
  }

  override preencherDados(): void {
    super.preencherDados();
    this.tipoOcorrencia.set(this.formControl('tipoOcorrencia').value);
  }

  /** Nobody types these names: where the registry gave none when the record was saved, it is asked again. */
  override inicializar(): void {
    super.inicializar();
    for (const pessoa of ['TitularPagamento', 'BeneficiarioServico']) {
      if (this.form.value[`cpf${pessoa}`] && !this.form.value[`nome${pessoa}`]) {
        this.campoComponent(`cpf${pessoa}`, false)?.consultar();
      }
    }
  }

  /** The old code of alimony leads to the new one. */
  protected readonly podeEscolherOcorrencia = (codigo: unknown): boolean | Promise<boolean> =>
    codigo !== PENSAO || this.declaracaoCorrente!.exercicio < PENSAO_ISENTA_DESDE || this.levarPensao();

  private async levarPensao(): Promise<boolean> {
    const levar = await this.notificacaoService.perguntar((sim, nao) =>
      AlertFactory.confirmacao('Pensão alimentícia', `${LEVAR_PENSAO}${this.inEditionMode ? FICA_TRIBUTADO : ''}`, sim, nao),
    );
    if (levar) {
      const { rendimentoDe, idTerceiro } = this.formService.registro;
      const params = this.parametros.get('params');
      this.form.markAsPristine();
      await this.pilha.setPaginas([
        ['RendimentosPage', { params }],
        [
          'RendimentoIsentoPage',
          {
            params,
            viewCtrl: { component: 'RendimentosPage' },
            tipo: 'RendimentoIsento',
            isTelaCadastro: true,
            valoresIniciais: { codigo: PENSAO_ISENTA, rendimentoDe, idTerceiro },
          },
        ],
      ]);
    }
    return false;
  }

  /**
   * Tax paid is of one kind only; the codes of the other types are chosen. The amount of an income is none of a deduction or of a tax: who
   * types one over it would find it in the income, too.
   */
  protected alterarTipoOcorrencia(tipo: string): void {
    this.tipoOcorrencia.set(tipo);
    this.setValue('codigoOcorrencia', tipo === 'CarneLeao' ? CARNE_LEAO : '');
    this.alterarOcorrencia();
    if (this.formService.memoria.anterior) {
      this.setValue('valor', '');
    }
  }

  /** An amount stays, unless it was or will be computed from the number of dependants. */
  protected alterarOcorrencia(): void {
    const calculado = this.formControl('codigoOcorrencia').value === this.DEPENDENTES || this.formControl('qtdDependentes').value;
    this.limparCampos(this.form, [...DE_TODAS, ...(calculado ? [] : ['valor'])]);
    this.form.markAsDirty();
  }

  protected atualizarValor(): void {
    const quantidade = Number(this.formControl('qtdDependentes').value) || 0;
    this.setValue('valor', formatarDinheiro(lerDinheiro(this.valores.deducaoMensalPorDependente).times(quantidade)));
  }

  protected esvaziar(...campos: string[]): void {
    campos.forEach((campo) => this.setValue(campo, ''));
  }

  /** Whoever changes a stored record for the next month or client, or for the tax paid on it, may believe that he adds one. */
  protected override async aposSalvar(): Promise<void> {
    const antes = this.getDadoItem() ?? {};
    const { mes, valor } = antes;
    const { registro } = this.formService;
    const mudou = (campo: string) => Boolean(antes[campo]) && antes[campo] !== registro[campo];
    const outroCliente = mudou('cpfTitularPagamento') && mudou('valor');
    // One of two that were the same by mistake.
    const continua = this.listController
      .getLista()
      .some((outro) => outro.id !== registro.id && DO_MES.every((campo) => outro[campo] === antes[campo]));
    if (valor && mes && !continua && (mudou('mes') || mudou('tipoOcorrencia') || outroCliente)) {
      const texto = `Este registro substituiu o de ${getNomeMes(mes as string)}, de R$ ${valor as string}. Se os dois valem, inclua aquele de novo.`;
      await this.notificacaoService.exibirMensagem(texto, 'Atenção!').onDescartado;
    }
  }

  /** To the month in which the record is: where it doesn't show it would be entered twice. */
  override async fecharTela(opcoes?: OpcoesFecharTela): Promise<boolean> {
    if (this.dePessoa) {
      if (opcoes?.redirecionar) {
        const abaixo = (await this.pilha.paginas()).at(-2)?.instancia as Partial<DetalhamentoRendimentosPfPage> | undefined;
        abaixo?.mostrarMes?.(String(this.formService.registro['mes']));
      }
      return this.pilha.pop();
    }
    if (!this.parametros.get('nomeCampoSelecao')) {
      // It was opened from its pendência, which is gone.
      return super.fecharTela(opcoes);
    }
    const { mes, ...registro } = this.formService.registro;
    const params = this.parametros.get('params');
    const pessoa = this.meses.parametros(registro, params);
    return this.pilha.setPaginas([
      ['RendimentosPage', { params }],
      ['MonthProxyPage', pessoa],
      ['DetalhamentoRendimentosPfPage', { ...pessoa, mes }],
    ]);
  }
}
