/*
 * Starts the Angular app in the browser. Five set-up calls run before the bootstrap, then the root
 * component starts with the providers of appConfig. Outside production, when cascaSimulada()
 * answers true, the bootstrap waits for a lazily imported module and adds its providers.
 */
import '@app/falhas-ate-o-fim';

import { Provider } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';

import { AppComponent } from '@app/app.component';
import { appConfig } from '@app/app.config';
import { cascaSimulada } from '@nativo/simulacao';
import { ignorarToquesDuplos } from '@services/navegacao/toque-duplo';
import { deixarSetasAoNavegador } from '@services/navegador/setas-do-navegador';
import { prenderTextoArrastado } from '@services/navegador/texto-arrastado';
import { manterTextoDosCampos } from '@services/navegador/texto-dos-campos';
import { acompanharTraducao } from '@services/navegador/traducao';

ignorarToquesDuplos();
deixarSetasAoNavegador();
manterTextoDosCampos();
prenderTextoArrastado();
acompanharTraducao();

/**
 * Extra providers go last because Angular lets the later provider of a token win; the empty
 * default adds nothing.
 */
const iniciar = (simulados: Provider[] = []) =>
  bootstrapApplication(AppComponent, { ...appConfig, providers: [...appConfig.providers, simulados] });

// The comparison with production keeps the simulated shell out of production builds.
if (AMBIENTE !== 'production' && cascaSimulada()) {
  void import('@nativo/casca-simulada').then(({ provideCascaSimulada }) => iniciar(provideCascaSimulada()));
} else {
  void iniciar();
}
