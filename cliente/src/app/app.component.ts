import { AfterViewInit, Component, inject } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';

import { PilhaComponent } from '@components/pilha/pilha.component';

import { SequenciaInicio } from './sequencia-inicio';

/** The root component: holds the root stack, whose first page the start-up sequence chooses. */
@Component({
  selector: 'zefo-app',
  imports: [IonApp, PilhaComponent],
  template: `<ion-app><zefo-pilha /></ion-app>`,
})
export class AppComponent implements AfterViewInit {
  private readonly inicio = inject(SequenciaInicio);

  ngAfterViewInit(): void {
    void this.inicio.iniciar();
  }
}
