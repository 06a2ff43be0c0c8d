import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { ModalController, PopoverController } from '@ionic/angular';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';

/** Ionic's boxes with a component in them. Provided here and not with the rest of Ionic: the first page would carry their code. */
@Injectable({ providedIn: 'root' })
export class Caixas {
  private readonly injetor = createEnvironmentInjector(
    [{ provide: ConfigToken, useValue: {} }, AngularDelegate, ModalController, PopoverController],
    inject(EnvironmentInjector),
  );
  readonly modal = this.injetor.get(ModalController);
  readonly popover = this.injetor.get(PopoverController);
}
