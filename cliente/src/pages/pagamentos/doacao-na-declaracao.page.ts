/*
 * Records a donation that is paid together with the declaration, to a fund of the statute that the
 * codigo field picks. podeEntrar lets the page open for a record that exists or while something is
 * left to give. From then on codigo decides which fund picker and labels are shown, and tipo is
 * derived from it. A change of codigo goes through podeEscolher first and aoEscolher afterwards,
 * which starts the record over. A save ends with a notice that waits to be dismissed.
 */
import { Component, inject } from '@angular/core';
import { IonContent, IonIcon } from '@ionic/angular';

import { CampoComponent } from '@components/campo/campo.component';
import { telaCelular } from '@services/ambiente/tela-celular';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { provideFicha } from '@services/formulario/ficha.providers';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

import { DoacaoFundoBasePage } from './doacao-fundo-base.page';
import { FundoDoacaoComponent } from './fundo-doacao.component';
import { restante } from './limites-doacao';

/**
 * The template compares codigo with the same literal, so the two must change together, or the
 * labels and the saved tipo would disagree.
 */
const IDOSO = '92';
const PERDA = 'Ao alterar o tipo de doação, as informações preenchidas serão perdidas. Tem certeza de que deseja alterar?';

/** A donation made in the declaration itself, to a fund for children and adolescents or to one for the elderly. */
@Component({
  selector: 'page-doacao-na-declaracao',
  imports: [IonContent, IonIcon, CampoComponent, FundoDoacaoComponent],
  providers: [provideFicha('doacaoNaDeclaracao', 'pagamentos')],
  template: `
    <ion-content>
      <div class="column fields">
        <p>
          Informe aqui o valor em espécie que deseja doar diretamente na declaração ao fundo desejado (Estatuto da Criança e do
          Adolescente ou Estatuto da Pessoa Idosa).
          @if (!prazoTerminado) {
            O DARF de pagamento da doação será gerado junto com o Recibo de Entrega desta declaração.
          }
        </p>
        @if (prazoTerminado; as aviso) {
          <p class="note is-warning"><ion-icon name="alert-circle" aria-hidden="true" /> {{ aviso }}</p>
        }
        @let codigo = form.value.codigo;
        @let idoso = codigo === '92';
        @if (codigo) {
          <zefo-campo
            tipo="label"
            nomeCampo="valorDisponivelDoacaoNaDeclaracao"
            [label]="'Valor disponível para doação ' + (idoso ? 'Estatuto da Pessoa Idosa' : 'Estatuto da Criança e Adolescente')"
          />
        } @else {
          <zefo-campo tipo="label" nomeCampo="valorDisponivel" label="Valor total disponível para doação" />
        }
        <zefo-campo
          tipo="radio"
          nomeCampo="codigo"
          label="Escolha o tipo de doação"
          [podeEscolher]="podeEscolher"
          (alterado)="aoEscolher()"
        />
        @if (codigo) {
          <fundo-doacao [estatuto]="idoso ? 'idoso' : 'eca'" />
          <zefo-campo tipo="tel" nomeCampo="valorPago" label="Valor a pagar" class="half" />
        }
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class DoacaoNaDeclaracaoPage extends DoacaoFundoBasePage {
  readonly title = 'Doação Diretamente na Declaração';
  protected readonly fundos = 'ECA/Idoso';
  private readonly celular = telaCelular();
  private readonly noPortal = inject(AutenticacaoService).isIVEX();
  private readonly aviso = textoInformativo('informacoes-bancarias', 'texto-informativo-eca-idoso');

  /** In a portal nothing stands at the foot of a narrow page. */
  protected get opcaoPermitida(): string {
    // Wide screens get the left column, narrow ones the menu in a portal and Tributação elsewhere.
    // The result opens with a space and holds bold tags: it is a piece of markup for a longer
    // sentence.
    const emTelaEstreita = this.noPortal ? 'no menu' : 'em <b>Tributação</b>, abaixo';
    return ` <b>Deduções Legais</b> ${this.celular() ? emTelaEstreita : 'na coluna à esquerda'}`;
  }

  override podeEntrar(): boolean {
    // A record that exists must open even when nothing is left, or it could not be corrected.
    // possuiValor stands last in the condition because it shows a message, which must not appear
    // when the answer is already settled.
    const existe = this.inEditionMode || Boolean(this.parametros.get('navegaPendencia'));
    return super.podeEntrar() && (existe || this.possuiValor());
  }

  override preencherDados(): void {
    // The base goes first: tipo is derived from the codigo that the form holds by then.
    super.preencherDados();
    this.atualizarTipo();
  }

  /** Each kind has funds of its own: with another one begins another donation. */
  protected readonly podeEscolher = (): boolean | Promise<boolean | undefined> => {
    // State and town need no check of their own, because the fund picker offers them only once
    // tipoFundo is set.
    const { tipoFundo, cnpjBeneficiario, valorPago } = this.form.value;
    if (!this.possuiValor()) {
      return false;
    }
    return tipoFundo || cnpjBeneficiario || valorPago
      ? this.notificacaoService.perguntar((sim, nao) => AlertFactory.confirmacao('Confirmação', PERDA, sim, nao))
      : true;
  };

  protected aoEscolher(): void {
    // The names listed are those that stay. tipo is emptied with the rest, which is why
    // atualizarTipo has to follow.
    this.limparCampos(this.form, ['id', 'codigo']);
    // Emptying the fields does not empty what the form remembers of them. Without this, choosing
    // ESTADUAL again would bring back the state picked under the other statute.
    this.formService.memoria.esquecer(...['tipoFundo', 'siglaUF', 'nomeMunicipio'].map((nome) => this.formControl(nome)));
    this.atualizarTipo();
  }

  /** Only then: whoever reads it has pressed "Salvar", and may close the window over it. */
  protected override async aposSalvar(): Promise<void> {
    await this.notificacaoService.exibirCaixaMensagem(AlertFactory.avisoDoacoesSemDebito(this.aviso())).onDescartado;
  }

  private atualizarTipo(): void {
    // Whatever is not '92', an empty codigo included, counts as DoacaoECA.
    this.setValue('tipo', this.form.value['codigo'] === IDOSO ? 'DoacaoIdoso' : 'DoacaoECA');
  }

  private possuiValor(): boolean {
    // The record's own saved amount is left out: with 300,00 available and 300,00 saved in this
    // record, 300,00 is left and not zero. A new record has no id, so each donation made in the
    // declaration counts.
    const possui = restante(this.declaracaoCorrente!, this.getDadoItem()?.id).gt(0);
    if (!possui) {
      this.notificacaoService.exibirMensagem('Você não possui valor para doação.', 'Atenção!');
    }
    return possui;
  }
}
