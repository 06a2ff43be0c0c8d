import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { AfterViewInit, Component, inject, mergeApplicationConfig, viewChild } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { IonApp } from '@ionic/angular';

import { appConfig } from '@app/app.config';
import { PilhaComponent } from '@components/pilha/pilha.component';
import { ProcessadorErrosValidacao } from '@services/validacao/processador-erros-validacao';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { AmostrasPage } from './amostras.page';
import { RegistroPage } from './registro.page';
import { respostas } from './respostas';
import { ESQUEMAS, validar } from './validador';

/** The fields of the client without the client: `#registro` shows a record to be typed, any other address every state. */
@Component({
  selector: 'zefo-app',
  imports: [IonApp, PilhaComponent],
  template: `<ion-app><zefo-pilha /></ion-app>`,
})
class CamposComponent implements AfterViewInit {
  private readonly pilha = viewChild.required(PilhaComponent);

  constructor() {
    Object.assign(inject(VigiloValidator).config, { schemaValidator: { schemas: ESQUEMAS }, validationFn: validar });
    inject(ProcessadorErrosValidacao).inicializar();
  }

  ngAfterViewInit(): void {
    void this.pilha().pilha.setRoot(location.hash === '#registro' ? RegistroPage : AmostrasPage);
  }
}

bootstrapApplication(
  CamposComponent,
  mergeApplicationConfig(appConfig, { providers: [provideHttpClient(withInterceptors([respostas]))] }),
);
