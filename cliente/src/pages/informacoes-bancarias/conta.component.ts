/*
 * Turns choices on the account form into notices and into calls on ContaEscolhida, with which it
 * shares the answers held in FichaBancaria. A new kind or bank first replaces or clears the old
 * account; only then does aoMudarConta let the dependent answers follow.
 */
import { Component, DoCheck, inject } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { informationCircle } from 'ionicons/icons';

import { CampoComponent } from '@components/campo/campo.component';
import { escolherOpcao } from '@components/list-select/escolher-opcao';
import { ListSelectPage } from '@components/list-select/list-select.page';
import { SafePipe } from '@pipes/safe.pipe';
import { telaCelular } from '@services/ambiente/tela-celular';
import { textoInformativo } from '@services/dominio/texto-informativo';
import {
  BANCO_CAIXA,
  bancosPrioritarios,
  TIPO_CONTA_PIX,
  TIPO_CONTA_POUPANCA,
  TIPOS_CONTA_CAIXA,
} from '@services/informacoes-bancarias/conta-bancaria';
import { rotulosConta } from '@services/informacoes-bancarias/formato-conta';
import { Pilha } from '@services/navegacao/pilha';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { ContaEscolhida } from './conta-escolhida.service';
import { FichaBancaria } from './ficha-bancaria.service';

const BANCO_COM_AVISO_POUPANCA = '001';

const AVISO_OPERACAO = [
  'Você selecionou um banco que exige o preenchimento do Código da Operação.',
  'Neste caso, informe inicialmente, no campo Conta-corrente, o Código da Operação, composto por 03 dígitos e, em seguida, o número da conta, composto de 08 dígitos. Caso a sua conta não possua 08 dígitos, inclua zeros entre o código da operação e a conta até completar os 08 dígitos e, finalmente, no campo seguinte, informe o DV.',
  'Exemplo: [00100012345] [6 ]',
].join('<br>');

/** Those of today have none. */
const SO_COM_OPERACAO =
  'Esta declaração só aceita contas da Caixa com Código da Operação, de 3 dígitos. Se a sua não tem, informe uma conta de outro banco.';

/** The account that is debited, or that receives the refund. */
@Component({
  selector: 'bancarias-conta',
  imports: [IonButton, IonIcon, CampoComponent, SafePipe],
  templateUrl: './conta.component.html',
  host: { class: 'stack' },
})
export class ContaComponent implements DoCheck {
  protected readonly ficha = inject(FichaBancaria);
  protected readonly conta = inject(ContaEscolhida);
  private readonly pilha = inject(Pilha);
  private readonly notificacao = inject(NotificacaoService);
  private readonly textoPoupanca = textoInformativo('informacoes-bancarias', 'texto-informativo-banco');
  private readonly textoPix = textoInformativo('informacoes-bancarias', 'texto-informativo-pix');

  /**
   * Reads ficha while the fields are being initialised, so it has to stay below the injection.
   */
  protected readonly rotulos = rotulosConta(this.ficha.exercicio);
  /** In 2018 the operation code of an account of the Caixa was typed in front of its number. */
  private readonly operacaoNaConta = !this.ficha.existe('operacao');
  protected readonly celular = telaCelular();
  protected readonly PIX = TIPO_CONTA_PIX;
  protected readonly bancosPrioritarios = bancosPrioritarios;
  protected readonly tiposContaCaixa = TIPOS_CONTA_CAIXA;

  constructor() {
    addIcons({ informationCircle });
  }

  /**
   * Angular calls this at every check of the component, so the formats follow answers that changed
   * without passing through a handler here. Keep it cheap.
   */
  ngDoCheck(): void {
    this.conta.conferirBanco();
  }

  protected get avisoPix(): string {
    return this.textoPix() || 'Mensagem informativa conta Pix';
  }

  protected aoEscolherTipo(): void {
    if (this.ficha.dados.tipoConta === TIPO_CONTA_PIX) {
      this.avisar(this.avisoPix);
    } else {
      // Acts only if the account entered is among the assets, but not under the new kind. From
      // savings to current, it takes the current account with the same number, else the one with
      // the highest balance, else none. This comes before aoMudarConta, which must see the
      // replacement.
      this.conta.trocarTipo();
    }
    this.aoMudarConta();
    // Checked after aoMudarConta, since acompanhar may just have emptied the bank. ContaEscolhida
    // still remembers the old one then, so trocarBanco clears the agency, number and digit that
    // went with it.
    if (!this.ficha.dados.banco) {
      // It keeps no accounts of that kind.
      this.conta.trocarBanco();
    }
  }

  /**
   * Clearing comes first: done after aoMudarConta, it would wipe what acompanhar sets for the new
   * bank.
   */
  protected aoEscolherBanco(): void {
    this.conta.trocarBanco();
    if (this.ficha.dados.banco === BANCO_CAIXA && !this.ficha.existe('tipoContaCaixa')) {
      // A form without operacao gets both texts; one that has operacao but no tipoContaCaixa gets
      // just the second.
      const aviso = this.operacaoNaConta ? `${AVISO_OPERACAO}<br><br>${SO_COM_OPERACAO}` : SO_COM_OPERACAO;
      this.notificacao.exibirMensagem(aviso, 'Atenção!');
    }
    this.aoMudarConta();
  }

  protected aoMudarConta(): void {
    // Looks at the bank as chosen, before acompanhar can empty it.
    this.avisarPoupanca();
    this.conta.acompanhar();
  }

  protected async selecionarContaBens(): Promise<void> {
    // Kept across the wait, because the options carry positions in this very array: choosing the
    // third gives 2, hence contas[2].
    const contas = this.conta.dosBens();
    const opcao = await escolherOpcao(this.pilha, ListSelectPage, {
      title: 'Contas cadastradas em bens e direitos',
      itemsList: contas.map(({ descricao }, indice) => ({ value: indice, label: descricao })),
      showSearch: false,
    });
    // Tests the option, not its value, which is 0 for the first account. Leaving without a choice
    // changes nothing.
    if (opcao) {
      this.conta.usar(contas[opcao.value as number]);
      // Angular marks a control dirty by itself only on input in its field, not when code sets the
      // value.
      this.ficha.controle('conta').markAsDirty();
    }
  }

  /**
   * Runs at each change of the account, so the notice can return while bank and kind still match.
   * An empty text means no notice, whereas avisoPix has a fallback.
   */
  private avisarPoupanca(): void {
    const { banco, tipoConta } = this.ficha.pedida;
    const aviso = this.textoPoupanca();
    if (aviso && banco === BANCO_COM_AVISO_POUPANCA && tipoConta === TIPO_CONTA_POUPANCA) {
      this.avisar(aviso);
    }
  }

  private avisar(texto: string): void {
    this.notificacao.exibirCaixaMensagem(AlertFactory.avisoCampo(texto, 'Atenção!'));
  }
}
