import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { ApplicationConfig, ErrorHandler, inject, provideAppInitializer, provideZoneChangeDetection } from '@angular/core';
import { REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import { createAnimation, mdTransitionAnimation } from '@ionic/core/components';

import { ACOES } from '@services/acoes/tabela-acoes';
import { provideEstado } from '@services/estado/estado.providers';
import { TABELA_ACOES } from '@services/fluxo/acao-factory';
import { ESPERA_PAGINA, TABELA_PAGINAS } from '@services/navegacao/pagina';
import { LoadingIndicator } from '@services/notificacao/loading-indicator';
import { NotificacaoTelaService } from '@services/notificacao/notificacao-tela.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { relogioInterceptor } from '@services/rest/relogio.interceptor';
import { tempoLimiteInterceptor } from '@services/rest/tempo-limite.interceptor';
import { autorizacaoInterceptor } from '@services/sessao/autorizacao.interceptor';
import { ProcessadorErrosValidacao } from '@services/validacao/processador-erros-validacao';

import { AppErrorHandler } from './app-error-handler';
import { provideIonic } from './ionic.providers';
import { PAGINAS } from './tabela-paginas';

export const appConfig: ApplicationConfig = {
  providers: [
    // A new page sets off many runs of the zone within a frame, and one look at what changed serves them all.
    provideZoneChangeDetection({ eventCoalescing: true, runCoalescing: true }),
    provideIonic({
      mode: 'md',
      animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
      // Dialog messages hold simple markup: `NotificacaoService` escapes or sanitises whatever it shows.
      innerHTMLTemplatesEnabled: true,
      hardwareBackButton: true,
      // On an iPhone it moves the page under the finger and swallows the tap. `PreparoAparelho` shows the field instead.
      scrollAssist: false,
      // Otherwise fetched for the first change of page, which may be the one to the page that tells of a lost connection.
      navAnimation: mdTransitionAnimation,
      // The style sheet fades the waiting box in. It would wait for an animation's end to close, and never hear of it when a new
      // window hides the page just then.
      loadingEnter: () => createAnimation(),
      loadingLeave: () => createAnimation(),
    }),
    provideHttpClient(withInterceptors([autorizacaoInterceptor, tempoLimiteInterceptor, relogioInterceptor])),
    provideEstado(),
    // Each sheet that goes or comes back has the browser work out the looks of the whole page again.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },
    // From the first validation on, results become messages and counts.
    provideAppInitializer(() => inject(ProcessadorErrosValidacao).inicializar()),
    { provide: ErrorHandler, useClass: AppErrorHandler },
    { provide: NotificacaoService, useExisting: NotificacaoTelaService },
    { provide: TABELA_PAGINAS, useValue: PAGINAS },
    {
      provide: ESPERA_PAGINA,
      useFactory: () => {
        const carregando = inject(LoadingIndicator);
        return () => carregando.showLoadingIndicator();
      },
    },
    { provide: TABELA_ACOES, useValue: ACOES },
  ],
};
