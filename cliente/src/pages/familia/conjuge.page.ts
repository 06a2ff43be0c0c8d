/*
 * Edits the spouse and, on closing, may lead on to a dependant's page filled with the same data.
 * fecharTela runs the checks in order: where the user came from, whether a dependant is possible,
 * and whether he wants one. Only then does it close this page and open the next.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { firstValueFrom, timeout } from 'rxjs';

import { CONJUGE, conjugeDependente } from '@services/declaracao/conjuge';
import { CpfRestService } from '@services/dominio/cpf-rest.service';
import { provideFicha } from '@services/formulario/ficha.providers';
import { AlertFactory } from '@services/notificacao/alert-factory';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';

import { FamiliarBasePage } from './familiar-base.page';
import { PessoaComponent } from './pessoa.component';

/**
 * Milliseconds that the closing waits for the answer about a delivery before giving up the offer.
 */
const ESPERA = 5000;
const SE_DEPENDE = '<br><br>Os rendimentos, os bens e as dívidas dele contam então nesta declaração, e ele não entrega outra.';

/** The taxpayer's spouse or partner, who may be declared as a dependant as well. */
@Component({
  selector: 'page-conjuge',
  imports: [IonContent, PessoaComponent],
  providers: [provideFicha('conjuge', 'terceiros')],
  template: `
    <ion-content>
      <div class="fields column"><familiar-pessoa /></div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class ConjugePage extends FamiliarBasePage {
  readonly title = 'Cônjuge';
  private readonly cpfs = inject(CpfRestService);
  private readonly carregando = inject(LoadingIndicator);

  /** Asked while this page is there: once it has gone, people are at work on the next one, and press the question away unread. */
  override async fecharTela(): Promise<boolean> {
    // The entry before the last is the page underneath. Whoever came from the list gets no offer,
    // and the && chain then spares the request as well.
    const daLista = (await this.pilha.paginas()).at(-2)?.nome === 'TerceirosPage';
    const depende = !daLista && (await this.podeDepender()) && (await this.perguntarDependencia());
    // The promise is kept without waiting for it, so the dependant's page is pushed once closing
    // has begun; the result is returned at the end.
    const fechou = super.fecharTela();
    if (depende) {
      // The form's values are copied, but the spouse's id is not carried over, since the dependant
      // is a record of his own.
      await this.pilha.push('DependentePage', {
        tipo: 'Dependente',
        params: this.parametros.get('params'),
        inclusaoPelaIdentificacao: this.parametros.get('inclusaoPelaIdentificacao'),
        valoresIniciais: { ...this.form.getRawValue(), id: '', tipo: 'Dependente', codigo: CONJUGE },
      });
    }
    return fechou;
  }

  /** Whoever has delivered a declaration depends on nobody. Without an answer nothing is offered. */
  private async podeDepender(): Promise<boolean> {
    // Strips the mask, so dots and dash do not reach the service. A missing value turns into the
    // word "undefined", loses its letters too and ends the check here.
    const cpf = String(this.form.value['cpf']).replace(/\D/g, '');
    if (!cpf || conjugeDependente(this.declaracaoCorrente!)) {
      return false;
    }
    const entrega = this.cpfs
      .obterCpfDeclaracaoTransmitida(cpf, this.declaracaoCorrente!.exercicio)
      .pipe(timeout(ESPERA), this.carregando.durante());
    // The second handler takes a failed request and the timeout alike, so closing the page never
    // fails because of this check.
    return firstValueFrom(entrega).then(
      ({ transmitida }) => !transmitida,
      () => false,
    );
  }

  private perguntarDependencia(): Promise<boolean | undefined> {
    return this.notificacaoService.perguntar((sim, nao) =>
      AlertFactory.confirmacao('Confirmação', `Deseja adicionar o cônjuge como dependente?${SE_DEPENDE}`, sim, nao),
    );
  }
}
