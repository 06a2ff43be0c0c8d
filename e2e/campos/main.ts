/*
 * Starts the application's own configuration around a bare page stack, with the test's rules and
 * answers put in. The constructor sets up validation first; only when the stack is rendered does
 * the hash of the address decide which page becomes its root.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { AfterViewInit, Component, inject, mergeApplicationConfig, Type, viewChild } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { IonApp } from '@ionic/angular';

import { appConfig } from '@app/app.config';
import { PilhaComponent } from '@components/pilha/pilha.component';
import { ProcessadorErrosValidacao } from '@services/validacao/processador-erros-validacao';
import { VigiloValidator } from '@services/validacao/vigilo-validator';

import { AmostrasPage } from './amostras.page';
import { GrandeDeclaracaoPage } from './grande-declaracao.page';
import { RegistroPage } from './registro.page';
import { RegistrosPage } from './registros.page';
import { respostas } from './respostas';
import { ESQUEMAS, validar } from './validador';

const PAGINAS: Record<string, Type<unknown>> = {
  '#registro': RegistroPage,
  '#grande': GrandeDeclaracaoPage,
  '#registros': RegistrosPage,
};

/** The fields of the client without the client: every kind in every state, or what the address asks for. */
@Component({
  selector: 'zefo-app',
  imports: [IonApp, PilhaComponent],
  template: `<ion-app><zefo-pilha /></ion-app>`,
})
class CamposComponent implements AfterViewInit {
  private readonly pilha = viewChild.required(PilhaComponent);

  constructor() {
    // Must happen before `setRoot`, as the pages validate with what they find in this
    // configuration.
    Object.assign(inject(VigiloValidator).config, { schemaValidator: { schemas: ESQUEMAS }, validationFn: validar });
    inject(ProcessadorErrosValidacao).inicializar();
  }

  ngAfterViewInit(): void {
    // The required `viewChild` can't be read before the view exists. An empty or unknown hash
    // leads to the samples.
    void this.pilha().pilha.setRoot(PAGINAS[location.hash] ?? AmostrasPage);
  }
}

// The merged providers come after those of the application, so this HTTP client with its
// interceptor takes the place of an earlier one.
bootstrapApplication(
  CamposComponent,
  mergeApplicationConfig(appConfig, { providers: [provideHttpClient(withInterceptors([respostas]))] }),
);
