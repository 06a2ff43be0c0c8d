import { Component, inject } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { informationCircle } from 'ionicons/icons';
import { firstValueFrom, Subject } from 'rxjs';

import { CampoComponent } from '@components/campo/campo.component';
import { ListSelectPage } from '@components/list-select/list-select.page';
import { SafePipe } from '@pipes/safe.pipe';
import { telaCelular } from '@services/ambiente/tela-celular';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { OpcaoLista } from '@services/formulario/opcao-lista';
import {
  bancosPrioritarios,
  TIPO_CONTA_CAIXA_ANTIGA,
  TIPO_CONTA_CAIXA_NOVA,
  TIPO_CONTA_PIX,
  TIPO_CONTA_POUPANCA,
} from '@services/informacoes-bancarias/conta-bancaria';
import { Pilha } from '@services/navegacao/pilha';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { FichaBancaria } from './ficha-bancaria.service';

const BANCO_COM_AVISO_POUPANCA = '001';

/** The account that is debited, or that receives the refund. */
@Component({
  selector: 'bancarias-conta',
  imports: [IonButton, IonIcon, CampoComponent, SafePipe],
  templateUrl: './conta.component.html',
  host: { class: 'stack' },
})
export class ContaComponent {
  protected readonly ficha = inject(FichaBancaria);
  private readonly pilha = inject(Pilha);
  private readonly notificacao = inject(NotificacaoService);
  private readonly textoPoupanca = textoInformativo('informacoes-bancarias', 'texto-informativo-banco');
  private readonly textoPix = textoInformativo('informacoes-bancarias', 'texto-informativo-pix');

  protected readonly celular = telaCelular();
  protected readonly PIX = TIPO_CONTA_PIX;
  protected readonly bancosPrioritarios = bancosPrioritarios;
  protected readonly tiposContaCaixa = [
    { value: TIPO_CONTA_CAIXA_ANTIGA, label: 'Conta Antiga' },
    { value: TIPO_CONTA_CAIXA_NOVA, label: 'Conta Nova' },
  ];

  constructor() {
    addIcons({ informationCircle });
  }

  protected get avisoPix(): string {
    return this.textoPix() || 'Mensagem informativa conta Pix';
  }

  protected aoEscolherTipo(): void {
    if (this.ficha.dados.tipoConta === TIPO_CONTA_PIX) {
      this.avisar(this.avisoPix);
    }
    this.aoMudarConta();
  }

  protected aoMudarConta(): void {
    this.avisarPoupanca();
    this.ficha.aplicarFormatos();
  }

  protected async selecionarContaBens(): Promise<void> {
    const contas = this.ficha.contasDosBens();
    const itemSelected = new Subject<OpcaoLista>();
    const escolha = firstValueFrom(itemSelected, { defaultValue: undefined });
    await this.pilha.push(ListSelectPage, {
      itemSelected,
      title: 'Contas cadastradas em bens e direitos',
      itemsList: contas.map(({ descricao }, indice) => ({ value: indice, label: descricao })),
      showSearch: false,
    });
    const opcao = await escolha;
    if (opcao) {
      this.ficha.usarConta(contas[opcao.value as number]);
    }
  }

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
