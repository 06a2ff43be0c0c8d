import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { CicloPagina, PaginaDestino, ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

import { CabecalhoComponent } from '../cabecalho/cabecalho.component';
import { GradeMesesComponent } from '../month-select/grade-meses.component';

interface Cabecalho {
  label: string;
  value: string;
  cssClass?: string;
}

/** The months of one person: a month opens the page of its records. */
@Component({
  selector: 'zefo-month-proxy',
  imports: [IonContent, CabecalhoComponent, GradeMesesComponent],
  template: `
    <zefo-cabecalho [titulo]="title" />
    <ion-content>
      @for (cabecalho of cabecalhos; track $index) {
        <button type="button" class="row column {{ cabecalho.cssClass }}" (click)="voltar()">
          {{ cabecalho.label }} {{ cabecalho.value }}
        </button>
      }
      <zefo-grade-meses [destacado]="isMesHabilitado" (escolhido)="selecionar($event)" />
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class MonthProxyPage implements CicloPagina {
  private readonly parametros = inject(ParametrosPagina);
  private readonly pilha = inject(Pilha);
  readonly title = 'Selecione o mês';
  protected readonly cabecalhos = this.parametros.get<Cabecalho[]>('cabecalhos') ?? [];
  private mesesHabilitados = this.lerMeses();

  /** Records may have come or gone while the page was covered. */
  ionViewWillEnter(): void {
    this.mesesHabilitados = this.lerMeses();
  }

  protected readonly isMesHabilitado = (mes: string): boolean => this.mesesHabilitados?.includes(mes) ?? true;

  async selecionar(mes: string): Promise<void> {
    this.parametros.data['mes'] = mes;
    await this.pilha.push(this.parametros.get<PaginaDestino>('targetPage')!, this.parametros.data);
  }

  protected voltar(): void {
    void this.pilha.pop();
  }

  private lerMeses(): string[] | undefined {
    const meses = this.parametros.get<string[] | (() => string[])>('meses');
    return typeof meses === 'function' ? meses() : meses;
  }
}
