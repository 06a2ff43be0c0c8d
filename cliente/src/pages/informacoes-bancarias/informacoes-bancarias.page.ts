import { HttpErrorResponse } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { IonButton, IonCheckbox, IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { alertCircle, calendarOutline, cashOutline, walletOutline } from 'ionicons/icons';

import { ambienteDesenvolvimento } from '@services/ambiente/ambiente';
import { TipoResultadoImposto } from '@services/declaracao/declaracao';
import { OpcoesTransmissao } from '@services/declaracao/transmissao';
import { provideFicha } from '@services/formulario/ficha.providers';
import { FichaUnicaBasePage } from '@services/formulario/ficha-unica-base.page';
import { TransformadorPreValidacao } from '@services/formulario/zefo-form.service';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { AppError } from '@services/rest/app-error';
import { statusDe } from '@services/rest/erro-rest';
import { textoFalha } from '@services/rest/texto-falha';
import { EscolhaTributacaoService } from '@services/resumo/escolha-tributacao.service';
import { formatarDinheiro } from '@services/texto/dinheiro';
import { NotificadorErrosValidacaoService } from '@services/validacao/notificador-erros-validacao.service';

import { ContaComponent } from './conta.component';
import { descreverConta } from './descrever-conta';
import { EntregaDeclaracao } from './entrega-declaracao.service';
import { FichaBancaria } from './ficha-bancaria.service';
import { ParcelamentoComponent } from './parcelamento.component';

const APARENCIA: Record<TipoResultadoImposto, { texto: string; cor: string }> = {
  IAP: { texto: 'Imposto a pagar:', cor: 'is-neutral' },
  IAR: { texto: 'Imposto a restituir:', cor: 'is-success' },
  SSI: { texto: 'Sem saldo de imposto', cor: 'is-info' },
};

const FALHA = 'Houve uma falha na transmissão. Tente novamente';

/** What the taxpayer reads; the back end's own words where it has some. */
function motivoDa(falha: unknown): string {
  if (statusDe(falha) === 500) {
    return `${FALHA}!`;
  }
  return (falha instanceof HttpErrorResponse || falha instanceof AppError ? textoFalha(falha) : '') || `${FALHA}.`;
}

/** What there is to pay or to get back, how, and the button that delivers the declaration. */
@Component({
  selector: 'app-informacoes-bancarias',
  imports: [IonButton, IonCheckbox, IonContent, IonIcon, ContaComponent, ParcelamentoComponent],
  providers: [provideFicha('informacoesBancarias'), FichaBancaria, EntregaDeclaracao],
  templateUrl: './informacoes-bancarias.page.html',
  host: { class: 'ion-page' },
})
export class InformacoesBancariasPage extends FichaUnicaBasePage {
  readonly title = 'Entregar';
  protected readonly ficha = inject(FichaBancaria);
  private readonly entrega = inject(EntregaDeclaracao);
  private readonly escolha = inject(EscolhaTributacaoService);
  private readonly notificador = inject(NotificadorErrosValidacaoService);
  private readonly carregando = inject(LoadingIndicator);

  protected readonly desenvolvimento = ambienteDesenvolvimento();
  protected readonly opcoes: OpcoesTransmissao = {};
  protected readonly valor = formatarDinheiro;
  protected aceito = false;
  /** Stays true after a delivery: nothing of this page counts any more. */
  private emTransmissao = false;

  constructor() {
    super();
    addIcons({ alertCircle, calendarOutline, cashOutline, walletOutline });
  }

  override inicializar(): void {
    super.inicializar();
    this.ficha.iniciar();
  }

  override getTransformadorPreValidacao(): TransformadorPreValidacao {
    return (dados) => ({ ...dados, informacoesBancarias: this.ficha.pedida });
  }

  protected get aparencia() {
    return APARENCIA[this.ficha.resultado().tipo];
  }

  protected get quota(): string | undefined {
    const { quotas } = this.ficha.pedida;
    return this.ficha.quotas().find(({ value }) => value === quotas)?.label;
  }

  protected get conta() {
    return descreverConta(this.ficha, this.declaracaoCorrente!.cpf);
  }

  protected get possuiPendencias(): boolean {
    return this.notificador.possuiPendencias();
  }

  /** Not while the option of taxation is on its way: the result that shows would be another one. */
  protected get podeEntregar(): boolean {
    return this.aceito && !this.possuiPendencias && !this.emTransmissao && !this.escolha.salvando;
  }

  protected abrir(pagina: string): void {
    this.notificacaoService.abrirPagina.next(pagina);
  }

  protected async entregar(): Promise<void> {
    this.validar();
    if (this.possuiPendencias) {
      this.notificacaoService.exibirMensagem('Declaração não pode ser transmitida pois possui pendências');
      return;
    }
    this.emTransmissao = true;
    const fechar = this.carregando.showLoadingIndicator();
    try {
      const retorno = await this.entrega.entregar(() => this.salvar(), this.opcoes);
      this.notificacaoService.eventoFecharDeclaracaoTransmitida.next(retorno);
    } catch (falha) {
      this.emTransmissao = false;
      if (statusDe(falha) !== 401) {
        this.notificacaoService.eventoErroTransmissao.next(motivoDa(falha));
      }
    } finally {
      fechar();
    }
  }
}
