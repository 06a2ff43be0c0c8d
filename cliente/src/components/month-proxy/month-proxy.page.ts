/*
 * Lets the user pick a month of one person, then opens the page that `targetPage` names with the
 * same parameters plus `mes`. The opener decides through `meses` which months stand out in the
 * grid. That list is read when the page is made, after each `subjectRecarregar` event and before
 * each entry, so the marks can follow the records while the page stays in the stack.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular';

import { telaCelular } from '@services/ambiente/tela-celular';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { CicloPagina, PaginaDestino, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

import { CabecalhoComponent } from '../cabecalho/cabecalho.component';
import { GradeMesesComponent } from '../month-select/grade-meses.component';
import { PessoaRendimento } from './meses-rendimento-pf.service';

/** The months of one person: a month opens the page of its records. */
@Component({
  selector: 'zefo-month-proxy',
  imports: [IonContent, CabecalhoComponent, GradeMesesComponent],
  template: `
    <zefo-cabecalho [titulo]="celular() && pessoa ? pessoa : title" />
    <ion-content>
      <div class="column stack">
        @if (!celular()) {
          <p class="quiet">{{ pessoa }}</p>
        }
        <zefo-grade-meses [destacado]="isMesHabilitado" [pessoa]="rendimentoDe" (escolhido)="selecionar($event)" />
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class MonthProxyPage implements CicloPagina {
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  readonly title = 'Selecione o mês';
  protected readonly celular = telaCelular();
  /** Whose months these are. */
  protected readonly pessoa = this.parametros.get<{ value: string }[]>('cabecalhos')?.[0]?.value;
  /**
   * Its method reads `parametros`, so this must stand below that field; the same holds for
   * `mesesHabilitados`.
   */
  protected readonly rendimentoDe = this.pessoaDosMeses();
  private mesesHabilitados = this.lerMeses();

  constructor() {
    inject(DeclaracaoService)
      .subjectRecarregar.pipe(takeUntilDestroyed())
      .subscribe(() => (this.mesesHabilitados = this.lerMeses()));
  }

  /** Records may have come or gone while the page was covered. */
  ionViewWillEnter(): void {
    this.mesesHabilitados = this.lerMeses();
  }

  /**
   * Without a `meses` parameter all months stand out; with an empty list none does.
   */
  protected readonly isMesHabilitado = (mes: string): boolean => this.mesesHabilitados?.includes(mes) ?? true;

  async selecionar(mes: string): Promise<void> {
    this.parametros.data['mes'] = mes;
    await this.pilha.push(this.parametros.get<PaginaDestino>('targetPage')!, this.parametros.data);
  }

  /**
   * Turns `{ tipo: 'D', idTerceiro: '7' }` into `{ rendimentoDe: 'D', idTerceiro: '7' }`, and
   * gives undefined where the opener named no person.
   */
  private pessoaDosMeses(): object | undefined {
    const { tipo, idTerceiro } = this.parametros.get<PessoaRendimento>('rendimentoDe') ?? {};
    return tipo && { rendimentoDe: tipo, idTerceiro };
  }

  private lerMeses(): string[] | undefined {
    // A function is asked anew at each reading, which is what lets a reload change the marks; a
    // plain array is returned as it came.
    const meses = this.parametros.get<string[] | (() => string[])>('meses');
    return typeof meses === 'function' ? meses() : meses;
  }
}
