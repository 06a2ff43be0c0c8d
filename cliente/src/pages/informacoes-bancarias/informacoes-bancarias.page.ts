import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { cashOutline } from 'ionicons/icons';
import { merge, startWith } from 'rxjs';

import { TipoResultadoImposto } from '@services/declaracao/declaracao';
import { FichaUnicaBasePage } from '@services/formulario/ficha-unica-base.page';
import { provideFicha } from '@services/formulario/ficha.providers';
import { TransformadorPreValidacao } from '@services/formulario/zefo-form.service';
import { formatarDinheiro } from '@services/texto/dinheiro';

import { ContaComponent } from './conta.component';
import { ContaEscolhida } from './conta-escolhida.service';
import { DebitoAutomatico } from './debito-automatico.service';
import { EntregaDeclaracao } from './entrega-declaracao.service';
import { EntregaNoExtrato } from './entrega-no-extrato.service';
import { EnvioComponent } from './envio.component';
import { FichaBancaria } from './ficha-bancaria.service';
import { ParcelamentoComponent } from './parcelamento.component';

const RESULTADOS: Record<TipoResultadoImposto, { texto: string; cor: string }> = {
  IAP: { texto: 'Imposto a pagar:', cor: 'is-neutral' },
  IAR: { texto: 'Imposto a restituir:', cor: 'is-success' },
  SSI: { texto: 'Sem saldo de imposto', cor: 'is-info' },
};

/** What there is to pay or to get back, how, and the button that delivers the declaration. */
@Component({
  selector: 'app-informacoes-bancarias',
  imports: [IonContent, IonIcon, ContaComponent, EnvioComponent, ParcelamentoComponent],
  providers: [
    provideFicha('informacoesBancarias'),
    FichaBancaria,
    DebitoAutomatico,
    ContaEscolhida,
    EntregaNoExtrato,
    EntregaDeclaracao,
  ],
  template: `
    <ion-content>
      <div class="delivery">
        @let resultado = ficha.resultado();
        <section class="card">
          <h2 [class]="'result ' + resultados[resultado.tipo].cor">
            <span class="coins"><ion-icon name="cash-outline" aria-hidden="true" /></span>
            <span>
              {{ resultado.calculado ? resultados[resultado.tipo].texto : 'Imposto não calculado' }}
              @if (resultado.tipo !== 'SSI') {
                <span class="amount">R$ {{ formatar(resultado.valor) }}</span>
              }
            </span>
          </h2>
          @if (resultado.tipo === 'SSI' && resultado.valor.gt(0)) {
            <p class="row">
              O cálculo deu R$&nbsp;{{ formatar(resultado.valor) }}, e menos de R$&nbsp;{{
                formatar(ficha.limites.impostoMinimo)
              }}
              não é cobrado.
            </p>
          }
        </section>
        <div class="stack form">
          @if (ficha.pede('quotas')) {
            <bancarias-parcelamento />
          }
          @if (ficha.pede('tipoConta') || ficha.pede('banco')) {
            <bancarias-conta />
          }
        </div>
        <section class="card deliver" bancarias-envio [pagina]="this"></section>
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class InformacoesBancariasPage extends FichaUnicaBasePage {
  readonly title = 'Entregar';
  protected readonly ficha = inject(FichaBancaria);
  private readonly debito = inject(DebitoAutomatico);
  private readonly conta = inject(ContaEscolhida);
  private readonly entrega = inject(EntregaDeclaracao);
  /** For this result an account was proposed, if there is one. */
  private proposta?: TipoResultadoImposto;
  protected readonly resultados = RESULTADOS;
  protected readonly formatar = formatarDinheiro;

  constructor() {
    super();
    addIcons({ cashOutline });
  }

  override inicializar(): void {
    merge(this.notificacaoService.eventoItemAlterouTributacao, this.declaracaoService.subjectRecarregar)
      .pipe(startWith(null), takeUntilDestroyed(this.destruicao))
      .subscribe(() => this.acompanharResultado());
  }

  /** Nobody closes the window by mistake while the declaration is on its way. */
  override isFormAlterado(): boolean {
    const alterado = (super.isFormAlterado() && !this.ficha.semResposta) || this.ficha.porGuardar;
    return (alterado && !this.entrega.aguardada) || this.entrega.emTransmissao;
  }

  protected override aoDesistir(): void {
    this.ficha.desistiu = true;
  }

  protected override podeGuardar(): boolean {
    return !this.entrega.emTransmissao && super.podeGuardar();
  }

  override getTransformadorPreValidacao(): TransformadorPreValidacao {
    return (dados) => ({ ...dados, informacoesBancarias: this.entrega.emTransmissao ? this.ficha.pedida : this.ficha.rascunho });
  }

  private acompanharResultado(): void {
    this.conta.acompanharResultado();
    this.debito.acompanharResultado();
    this.conta.acompanhar();
    const { tipo } = this.ficha.resultado();
    // Every save brings fresh data, too: what the taxpayer has emptied meanwhile waits for him.
    if (tipo !== this.proposta) {
      this.proposta = tipo;
      this.conta.propor();
    }
    this.validar();
    // Once more with the fields that the result brings up.
    setTimeout(() => this.validar());
  }
}
