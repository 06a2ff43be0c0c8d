import { Component } from '@angular/core';
import { IonFooter } from '@ionic/angular';

/** The foot of the pages outside a declaration. */
@Component({
  selector: 'zefo-rodape',
  imports: [IonFooter],
  template: `
    <ion-footer
      ><p class="rights">Todos os direitos reservados – <b>Carvela</b></p></ion-footer
    >
  `,
})
export class RodapeComponent {}
