import { inject, Injectable, NgZone } from '@angular/core';
import { fromEvent, map, merge, Observable, startWith } from 'rxjs';

import { cascaSimulada } from './simulacao';

/** The phone's own word on its connection. */
@Injectable({ providedIn: 'root' })
export class NetworkPlugin {
  private readonly zona = inject(NgZone);

  /** Whether there is a network: how it stands now, then every change. */
  conectado(): Observable<boolean> {
    if (cascaSimulada()) {
      return merge(fromEvent(window, 'online'), fromEvent(window, 'offline')).pipe(
        startWith(null),
        map(() => navigator.onLine),
      );
    }
    return new Observable((assinante) => {
      const avisar = ({ connected }: { connected: boolean }) => this.zona.run(() => assinante.next(connected));
      const registro = import('@capacitor/network').then(async ({ Network }) => {
        const ouvinte = await Network.addListener('networkStatusChange', avisar);
        avisar(await Network.getStatus());
        return ouvinte;
      });
      return () => void registro.then((ouvinte) => ouvinte.remove());
    });
  }
}
