/*
 * Lists the entries of OPCOES as buttons and opens the same form page for whichever is clicked, so
 * a new entry in that list shows up here without a change.
 */
import { Component, inject } from '@angular/core';
import { IonContent, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronForwardOutline } from 'ionicons/icons';

import { Pilha } from '@services/navegacao/pilha';

import { ConfiguracaoFormPage } from './configuracao-form.page';
import { Opcao, OPCOES } from './opcoes';

/** The settings that belong to the declaration. */
@Component({
  selector: 'page-configuracoes',
  imports: [IonContent, IonIcon],
  template: `
    <ion-content>
      <div class="column card">
        @for (opcao of opcoes; track opcao.schema) {
          <button class="row" type="button" (click)="abrir(opcao)">
            <span class="grow">{{ opcao.titulo }}</span>
            <ion-icon class="go" name="chevron-forward-outline" aria-hidden="true" />
          </button>
        }
      </div>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class ConfiguracoesPage {
  private readonly pilha = inject(Pilha);
  protected readonly opcoes = OPCOES;

  constructor() {
    // The key in camel case is registered under the name the template uses,
    // chevron-forward-outline.
    addIcons({ chevronForwardOutline });
  }

  protected async abrir(opcao: Opcao): Promise<void> {
    // The key must stay opcao, since the form page looks its parameter up by that name.
    await this.pilha.push(ConfiguracaoFormPage, { opcao });
  }
}
