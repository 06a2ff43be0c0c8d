import { inject, Injectable, NgZone } from '@angular/core';
import type { ConnectionStatus } from '@capacitor/network';
import { Observable } from 'rxjs';

/** The phone's own word on its connection. */
@Injectable({ providedIn: 'root' })
export class NetworkPlugin {
  private readonly zona = inject(NgZone);

  /** Whether there is a network: how it stands now, then every change. */
  conectado(): Observable<boolean> {
    return new Observable((assinante) => {
      // Android says `connected` only where its maker's own address can be reached: some networks bar nothing else.
      const avisar = ({ connectionType }: ConnectionStatus) => this.zona.run(() => assinante.next(connectionType !== 'none'));
      const registro = import('@capacitor/network').then(async ({ Network }) => {
        const ouvinte = await Network.addListener('networkStatusChange', avisar);
        avisar(await Network.getStatus());
        return ouvinte;
      });
      return () => void registro.then((ouvinte) => ouvinte.remove());
    });
  }
}
