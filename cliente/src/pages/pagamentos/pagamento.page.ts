/*
 * Records a deductible payment, with its code as the switch for nearly everything. tipoPagamento
 * tells from code and exercise which number, amounts and fund check belong to it, and the notes
 * are looked up by the same code. aoEscolherCodigo keeps aside amounts that the former code had
 * and empties the payee when another kind of number is asked for. On saving, atualizarDados has a
 * high amount confirmed, and aposSalvar tells which amount the new code dropped.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { forkJoin, map } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { ComplementoConsulta, CpfCnpjComponent } from '@components/cpf-cnpj/cpf-cnpj.component';
import { RendimentoDeComponent } from '@components/rendimento-de/rendimento-de.component';
import { opcoesDominio } from '@pipes/opcoes-dominio';
import { Registro } from '@services/declaracao/declaracao';
import { dinheiroDe } from '@services/declaracao/parcela-isenta';
import { PENSOES } from '@services/declaracao/pensoes';
import { CnpjRestService } from '@services/dominio/cnpj-rest.service';
import { PAGOS_NO_EXTERIOR } from '@services/dominio/codigos-oferecidos';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio, Quem } from '@services/dominio/item-dominio';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FormItemBasePage } from '@services/formulario/form-item-base.page';
import { NOMES_DOCUMENTO } from '@services/formulario/mascaras';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { lerDinheiro } from '@services/texto/dinheiro';

import { TipoPagamento, tipoPagamento } from './codigos-pagamento';

/**
 * Exactly 50.000,00 passes without a question; 50.000,01 is asked about.
 */
const VALOR_ALTO = 50_000;
/**
 * One shared array, so the getter quem hands out the same reference at each reading when there is
 * nobody to offer.
 */
const NINGUEM: readonly Quem[] = [];
/** The payee may have no number. */
const OUTROS = '99';
/**
 * Gives several codes the same note: ['01', '02'] becomes an object with both keys and one text.
 */
const comNota = (codigos: string[], nota: string) => Object.fromEntries(codigos.map((codigo) => [codigo, nota]));

/**
 * NOTAS spreads the note for this whole list first and then overrides 09 to 14 and 21, so the
 * order of its entries matters: 15 keeps the sentence on foreign currency, while 10 gets the one
 * on code 21.
 */
const SAUDE = ['09', '10', '11', '12', '13', '14', '15', '16', '17', '18', '19', '20', '21', '22'];
const DE_SAUDE = 'Informe tudo o que pagou no ano e, em "Parcela Não Dedutível", quanto disso o plano reembolsou.';
const DE_PREVIDENCIA =
  'Só valem planos em seu nome ou no de um dependente desta declaração, sem a parte do empregador. VGBL não é dedutível: informe só o saldo dele, em Bens e Dívidas. O seu INSS pago por carnê, e não pelo salário, é dedução do mês, em Recebidos de Pessoas Físicas.';

/** By code, and read before anything is typed: what belongs under another code, in a record of its own, or nowhere. */
const NOTAS: Record<string, string | undefined> = {
  ...comNota(
    ['01', '02'],
    'Faça um registro para cada pessoa que estudou: cada uma tem um limite. Cursos de idiomas, cursinhos e material escolar não são dedutíveis.',
  ),
  ...comNota(SAUDE, `${DE_SAUDE} Converta para reais o que pagou em outra moeda.`),
  ...comNota(['09', '10', '11', '12', '13', '14'], `${DE_SAUDE} Se quem recebeu tem CNPJ, escolha o código 21.`),
  '21': `${DE_SAUDE} Se quem recebeu tem CPF, escolha o código do profissional: 10 para médicos, 11 para dentistas. Remédios só são dedutíveis na conta do hospital.`,
  '26': 'Faça um registro para você e um para cada dependente ou alimentando desta declaração, só com a parte dele. O que o empregador devolveu, se incluído, vai também em "Parcela Não Dedutível".',
  ...comNota(['36', '38'], DE_PREVIDENCIA),
  '37': 'Em "Valor Pago", informe só a parte do participante e, em "Cont. ente público patrocinador", a do órgão público: até esse valor, a sua não entra no limite de 12% dos rendimentos.',
  ...comNota(
    PENSOES,
    'Informe só a pensão em dinheiro: escola e saúde têm outros códigos. A descontada de rendimentos acumulados vai só neles. A pensão descontada do 13º salário, se incluída, vai também em "Parcela Não Dedutível".',
  ),
  '70': 'Informe só o aluguel, sem condomínio e IPTU, e o CPF ou CNPJ do dono do imóvel, e não o da imobiliária.',
};
/**
 * Shown for 01, 02 and the health codes, unless the payment is for an alimentando, when
 * DE_ALIMENTANDO takes its place.
 */
const DE_QUEM = 'Só vale o que foi gasto com você, e com dependentes e alimentandos desta declaração.';
const DE_ALIMENTANDO = 'De alimentando só é dedutível o que a decisão judicial ou a escritura manda pagar.';
const AVISO_SEM_DOCUMENTO_DESDE = 2022;
/** Amounts that only some codes have. */
const DE_ALGUNS_CODIGOS = [
  ['parcelaNaoDedutivel', 'Parcela Não Dedutível'],
  ['valorEFPC', 'Cont. ente público patrocinador'],
] as const;

/** A deductible payment. Its code decides what else is asked. */
@Component({
  selector: 'page-pagamento',
  imports: [IonContent, CampoComponent, CpfCnpjComponent, RendimentoDeComponent],
  providers: [provideFicha('pagamento', 'pagamentos')],
  templateUrl: './pagamento.page.html',
  host: { class: 'ion-page' },
})
export class PagamentoPage extends FormItemBasePage {
  readonly title = 'Pagamentos Efetuados';
  private readonly cnpjs = inject(CnpjRestService);
  /**
   * Read once, when the page is created. It may be absent, and quem then falls back to NINGUEM.
   */
  private readonly tabela = inject(DominioRestService).obter<ItemDominio[]>('tipos-pagamento');
  private readonly avisoSemDocumento = textoInformativo('pagamento', 'texto-informativo-cod99');

  /** What those fields held when their code was left. */
  private readonly deixados: Registro = {};

  protected readonly documentos = NOMES_DOCUMENTO;
  /**
   * What is known about the payee besides the number. It has to go when the number goes, or the
   * name and checks of one payee would stand beside the number of another.
   */
  protected readonly doBeneficiario = [
    'nomeBeneficiario',
    'nomeRecuperadoBase',
    'situacaoCadastral',
    'cnpjInexistente',
    'anoObito',
    'isMia',
    'isValidFunpresp',
    'isValidFapi',
  ];
  protected readonly codigos = opcoesDominio('tipos-pagamento', () => ({
    idTerceiro: this.parametros.get<string>('idTerceiro'),
    codigo: this.getDadoItem()?.codigo,
  }));

  /** What was paid abroad before the taxpayer said that he has no interests there: it stays, but nobody chooses it again. */
  protected get codigoOmitido(): string | undefined {
    const codigo = this.getDadoItem()?.codigo;
    // Only an explicit false counts: while the question on interests abroad is unanswered, no code
    // is omitted.
    return this.interesseExterior === false && PAGOS_NO_EXTERIOR.includes(codigo ?? '') ? codigo : undefined;
  }

  protected get tipoDoCodigo(): TipoPagamento {
    return this.tipoDo(this.codigo);
  }

  /** For whom a payment of that code can be. */
  protected get quem(): readonly Quem[] {
    // A code that is not in the table, or that names nobody there, gives the empty list.
    return this.tabela?.find(({ codigo }) => codigo === this.codigo)?.despesaRealizadaCom ?? NINGUEM;
  }

  protected get nota(): string {
    const comAlimentando = this.form.value['despesaRealizadaCom'] === 'A';
    const deQuem = ['01', '02', ...SAUDE].includes(this.codigo) && DE_QUEM;
    // Parts that do not apply are dropped before joining. Code 10 for an alimentando gives
    // DE_ALIMENTANDO and the note of 10; code 70 for anybody else gives its own note alone; a code
    // without either gives an empty string.
    return [comAlimentando ? DE_ALIMENTANDO : deQuem, NOTAS[this.codigo]].filter(Boolean).join(' ');
  }

  protected get aviso(): string {
    const { nomeBeneficiario, cpfCnpjBeneficiario } = this.form.value;
    // A name is required too, so the warning stays away while the payee is still blank.
    const falta = this.codigo === OUTROS && nomeBeneficiario && !cpfCnpjBeneficiario;
    return falta && this.declaracaoCorrente!.exercicio >= AVISO_SEM_DOCUMENTO_DESDE
      ? this.avisoSemDocumento() || 'Mensagem não cadastrada'
      : '';
  }

  /** Another kind of number belongs to somebody else; all the rest stays as typed. */
  protected aoEscolherCodigo(): void {
    // The form already holds the new code here, so the former one has to come from the form's
    // memory.
    const anterior = this.tipoDo(this.formService.memoria.anterior as string);
    // Only amounts that the former code had are taken over. Passing through a code without the
    // field thus does not overwrite what was kept from an earlier one.
    for (const [campo] of DE_ALGUNS_CODIGOS.filter(([nome]) => anterior[nome])) {
      this.deixados[campo] = this.form.value[campo];
    }
    if (this.tipoDoCodigo.documento !== anterior.documento) {
      const dele = ['cpfCnpjBeneficiario', ...this.doBeneficiario];
      // limparCampos takes the names to keep, so the payee's fields are given by leaving them out
      // of the list of all controls.
      this.limparCampos(
        this.form,
        Object.keys(this.form.controls).filter((nome) => !dele.includes(nome)),
      );
    }
  }

  protected readonly conferirFundo: ComplementoConsulta = (consulta, cnpj) => {
    const { fundo } = this.tipoDoCodigo;
    // The lookup goes on unchanged when there is none to complete, when the code asks for no fund
    // check, or when the number does not have the 14 characters of a CNPJ.
    if (!consulta || !fundo || cnpj.length !== 14) {
      return consulta;
    }
    const conferencia = fundo === 'isValidFapi' ? this.cnpjs.verificarCnpjFapi(cnpj) : this.cnpjs.verificarCnpjFunpresp(cnpj);
    // forkJoin waits for both answers and fails if either fails. The value of fundo is also the
    // name of the field that receives the result, which is why both names stand in doBeneficiario.
    return forkJoin([consulta, conferencia]).pipe(map(([empresa, valido]) => ({ ...empresa, [fundo]: valido })));
  };

  override async atualizarDados({ valorPago }: Registro): Promise<boolean> {
    if (lerDinheiro(valorPago as string).lte(VALOR_ALTO)) {
      return true;
    }
    const confirmado = await this.notificacaoService.perguntar((sim, nao) => AlertFactory.confirmacaoValorPago(sim, nao));
    // Only an explicit no empties the amount. A question closed without an answer leaves it in
    // place, but still does not return true.
    if (confirmado === false) {
      this.formControl('valorPago').setValue('');
    }
    return confirmado === true;
  }

  /** Another code may only have been tried: with the former one the field comes back empty. */
  protected override aposSalvar(): void {
    // A new record has no former code, so it counts as changed, and amounts left behind while
    // trying codes are reported for it too.
    const outroCodigo = this.getDadoItem()?.codigo !== this.codigo;
    // An amount is reported only if it was above zero and the present code has no field for it.
    // find stops at the first, so one field is named even if both were dropped.
    const saiu =
      outroCodigo && DE_ALGUNS_CODIGOS.find(([campo]) => !this.tipoDoCodigo[campo] && dinheiroDe(this.deixados, campo).gt(0));
    this.conferir = saiu
      ? `Este código não tem "${saiu[1]}": R$ ${this.deixados[saiu[0]]} saíram do registro. Se você voltar ao código anterior, informe-os de novo.`
      : '';
  }

  protected get codigo(): string {
    return this.form.value['codigo'];
  }

  private tipoDo(codigo: string): TipoPagamento {
    // The exercise goes along because the same code may ask for different things from one year to
    // another.
    return tipoPagamento(codigo, this.declaracaoCorrente!.exercicio);
  }
}
