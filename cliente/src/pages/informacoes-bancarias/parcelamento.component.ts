/*
 * Asks for the number of quotas and for the answers on automatic debit, keeping none of them
 * itself: the template reads the answers from FichaBancaria and takes choices, locks and warnings
 * from DebitoAutomatico. A change of quotas goes straight to aplicarPrazos. A change of the debit
 * answer passes through aoResponder, which on a yes first shows the donations notice and calls on
 * ContaEscolhida, and ends in the same aplicarPrazos.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';

import { CampoComponent } from '@components/campo/campo.component';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { feitaNaDeclaracao } from '@services/declaracao/doacoes';
import { textoInformativo } from '@services/dominio/texto-informativo';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { ContaEscolhida } from './conta-escolhida.service';
import { DebitoAutomatico } from './debito-automatico.service';
import { FichaBancaria } from './ficha-bancaria.service';

/**
 * First exercise with the notice, itself included: 2022 passes the test in avisarDoacoes, 2021
 * does not.
 */
const AVISO_DOACOES_DESDE = 2022;

/** In how many quotas the tax is paid, and whether the bank does it by itself. */
@Component({
  selector: 'bancarias-parcelamento',
  imports: [IonIcon, CampoComponent],
  template: `
    <h2>Parcelamento</h2>
    <div class="fields">
      <zefo-campo
        tipo="list-select"
        nomeCampo="quotas"
        label="Nº de quotas"
        [showSearch]="false"
        [lista]="debito.quotas()"
        (alterado)="debito.aplicarPrazos()"
      />
      @if (+ficha.dados.quotas! > 1) {
        <p class="quiet">Só a 1ª quota, paga no prazo, não tem juros.</p>
      }
      @if (ficha.pede('debitoAutomatico')) {
        <zefo-campo
          tipo="radio"
          nomeCampo="debitoAutomatico"
          label="Débito automático?"
          [opcoes]="debito.opcoes('debitoAutomatico')"
          [desabilitado]="debito.semEscolha('debitoAutomatico')"
          (alterado)="aoResponder($event)"
        />
      }
      @if (ficha.pede('debitoAutomaticoQuotaUnicaOuPrimeiraQuota') && +ficha.dados.quotas! > 1) {
        <zefo-campo
          tipo="radio"
          nomeCampo="debitoAutomaticoQuotaUnicaOuPrimeiraQuota"
          label="Opções do débito automático"
          [opcoes]="debito.opcoes('debitoAutomaticoQuotaUnicaOuPrimeiraQuota')"
          [desabilitado]="debito.semEscolha('debitoAutomaticoQuotaUnicaOuPrimeiraQuota')"
        />
      }
      @if (debito.confirmar; as aviso) {
        <p class="note is-warning">
          <ion-icon name="alert-circle" aria-hidden="true" />
          {{ aviso }}
        </p>
      }
    </div>
  `,
  host: { class: 'stack' },
})
export class ParcelamentoComponent {
  protected readonly ficha = inject(FichaBancaria);
  protected readonly debito = inject(DebitoAutomatico);
  private readonly conta = inject(ContaEscolhida);
  private readonly declaracaoService = inject(DeclaracaoService);
  private readonly notificacao = inject(NotificacaoService);
  /**
   * Kept as a function and called when the notice is shown, so the text is read at that moment and
   * not at construction.
   */
  private readonly avisoDoacoes = textoInformativo('informacoes-bancarias', 'texto-informativo-eca-idoso');

  constructor() {
    addIcons({ alertCircle });
  }

  /**
   * Only the boolean true counts as a yes; a no or an emptied answer skips the notice and the
   * account and still reapplies the deadlines.
   */
  protected aoResponder(resposta: unknown): void {
    if (resposta === true) {
      this.avisarDoacoes();
      this.conta.acompanhar();
      this.conta.propor();
    }
    // Runs after either answer, and last, so that on a yes the calls on the account have already
    // been made.
    this.debito.aplicarPrazos();
  }

  private avisarDoacoes(): void {
    // A declaration must be open by now. One without a list of payments counts as having none, and
    // a single matching payment is enough for the notice.
    const { pagamentos = [] } = this.declaracaoService.declaracaoCorrente!;
    if (this.ficha.exercicio >= AVISO_DOACOES_DESDE && pagamentos.some(feitaNaDeclaracao)) {
      this.notificacao.exibirCaixaMensagem(AlertFactory.avisoDoacoesSemDebito(this.avisoDoacoes()));
    }
  }
}
