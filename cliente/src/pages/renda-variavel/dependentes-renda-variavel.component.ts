/*
 * Lists the dependants and the taxpayer by name, and hands the chosen one to whoever opened the
 * modal. The list is built once, at creation, from the current declaration and the session, so a
 * session token must exist by then.
 */
import { Component, inject } from '@angular/core';
import { IonButton, IonContent, IonIcon, IonToolbar } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronForwardOutline, personOutline } from 'ionicons/icons';

import { Caixas } from '@components/button-trigger/caixas';
import { Declarante, dependentes, titular } from '@components/periodos/declarantes';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

/** Chooses whose months to show; closes without an answer on "Voltar". */
@Component({
  selector: 'dependentes-renda-variavel',
  imports: [IonButton, IonContent, IonIcon, IonToolbar],
  template: `
    <!-- Without Ionic's header and footer, which call themselves those of the whole page. -->
    <ion-toolbar>
      <div class="chooser-head">
        <ion-icon name="person-outline" aria-hidden="true" />
        <h1 class="caps">Selecione outro declarante</h1>
      </div>
    </ion-toolbar>
    <ion-content>
      <div class="card column">
        @for (pessoa of pessoas; track $index) {
          <button type="button" class="row" (click)="fechar(pessoa)">
            <span class="grow">{{ pessoa.nome }}</span>
            <ion-icon class="go" name="chevron-forward-outline" aria-hidden="true" />
          </button>
        }
      </div>
    </ion-content>
    <div class="save-bar"><ion-button fill="clear" (click)="fechar()">Voltar</ion-button></div>
  `,
  host: { class: 'ion-page' },
})
export class DependentesRendaVariavelComponent {
  private readonly janelas = inject(Caixas).modal;

  /**
   * The comparison gives 1, -1 or 0: for "Ana" against "Eva" it is 0 - 1 = -1, so Ana comes first.
   * Equal names keep the order above, dependants before the taxpayer.
   */
  protected readonly pessoas = [
    ...dependentes(inject(DeclaracaoService).declaracaoCorrente),
    titular(inject(AutenticacaoStorage).getTokenSessao()!),
  ].sort((uma, outra) => Number(uma.nome > outra.nome) - Number(uma.nome < outra.nome));

  constructor() {
    addIcons({ chevronForwardOutline, personOutline });
  }

  /**
   * The taxpayer arrives as an object without `id`, "Voltar" as undefined. The opener tells them
   * apart by this.
   */
  protected fechar(pessoa?: Declarante): void {
    void this.janelas.dismiss(pessoa);
  }
}
