import { ApplicationConfig, provideZoneChangeDetection } from '@angular/core';
import { provideIonicAngular } from '@ionic/angular';

import { TABELA_PAGINAS } from '@services/navegacao/pagina';

import { PAGINAS } from './tabela-paginas';

export const appConfig: ApplicationConfig = {
  providers: [
    provideZoneChangeDetection({ eventCoalescing: true }),
    provideIonicAngular({ mode: 'md', animated: !matchMedia('(prefers-reduced-motion: reduce)').matches }),
    { provide: TABELA_PAGINAS, useValue: PAGINAS },
  ],
};
