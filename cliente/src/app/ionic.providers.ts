import { provideAppInitializer } from '@angular/core';
import type { IonicConfig } from '@ionic/core';
import { initialize } from '@ionic/core/components';

/** Ionic without its connection to the framework's router, which our page stacks do not use. */
export const provideIonic = (configuracao: IonicConfig) =>
  provideAppInitializer(() => {
    // Elements stay hidden until this class says that they are defined on first use.
    document.documentElement.classList.add('ion-ce');
    initialize(configuracao);
  });
