/*
 * Lists the services as buttons and passes the clicked one to ServicosZefoService, which this
 * component provides for itself. Rows are tracked by section, so a section should occur once in
 * the list.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import {
  airplaneOutline,
  calculatorOutline,
  cashOutline,
  chevronForwardOutline,
  pawOutline,
  personAddOutline,
  walletOutline,
} from 'ionicons/icons';

import { LinkProcessamento } from '@services/dominio/processamento';

import { ServicosZefoService } from './servicos-zefo.service';

/**
 * The keys are the same sections that abrirServico distinguishes; a new one needs an entry here
 * and a case there.
 */
const ICONES: Record<string, string> = {
  autorizacao: personAddOutline,
  'carne-leao': pawOutline,
  'consultar-restituicao': cashOutline,
  'comunicar-saida': airplaneOutline,
  'aliquota-efetiva': calculatorOutline,
  rra: walletOutline,
};

/** The agency's other services for this taxpayer. */
@Component({
  selector: 'zefo-servicos',
  imports: [IonIcon],
  providers: [ServicosZefoService],
  template: `
    <section class="card">
      <h2>Serviços do ZEFO</h2>
      @for (servico of servicos(); track servico.secao) {
        <button class="row" type="button" (click)="servicosZefo.abrirServico(servico)">
          <ion-icon [icon]="icones[servico.secao]" aria-hidden="true" />
          <span class="grow">{{ servico.nome }}</span>
          <ion-icon class="go" name="chevron-forward-outline" aria-hidden="true" />
        </button>
      }
    </section>
  `,
})
export class ServicosComponent {
  readonly servicos = input.required<LinkProcessamento[]>();
  protected readonly servicosZefo = inject(ServicosZefoService);
  /**
   * A template reaches only members of its class, hence this reference to the constant.
   */
  protected readonly icones = ICONES;

  constructor() {
    // Only the arrow is registered, since the template uses it by name; the service icons are
    // bound as data.
    addIcons({ chevronForwardOutline });
  }
}
