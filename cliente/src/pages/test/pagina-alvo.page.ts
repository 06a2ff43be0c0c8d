import { JsonPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';

import { ParametrosPagina } from '@services/navegacao/pagina';

/** Both pages to which the test of the navigation leads. It shows what it was given. */
@Component({
  selector: 'page-alvo',
  imports: [IonContent, JsonPipe],
  template: `<ion-content>{{ parametros | json }}</ion-content>`,
})
export class PaginaAlvoPage {
  static readonly titulo = 'Página de teste';
  protected readonly parametros = inject(ParametrosPagina).data;
}
