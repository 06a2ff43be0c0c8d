import { provideAppInitializer } from '@angular/core';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { ModalController } from '@ionic/angular/modal-controller';
import { PopoverController } from '@ionic/angular/popover-controller';
import type { IonicConfig } from '@ionic/core';
import { initialize } from '@ionic/core/components';

/** Ionic without its connection to the framework's router, which our page stacks do not use. */
export const provideIonic = (configuracao: IonicConfig) => [
  { provide: ConfigToken, useValue: configuracao },
  provideAppInitializer(() => {
    // Elements stay hidden until this class says that they are defined on first use.
    document.documentElement.classList.add('ion-ce');
    initialize(configuracao);
  }),
  AngularDelegate,
  ModalController,
  PopoverController,
];
