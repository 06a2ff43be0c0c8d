import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Observable } from 'rxjs';

/** The phone's keyboard on the screen. */
@Injectable({ providedIn: 'root' })
export class KeyboardPlugin {
  /** Whether the keyboard is open, at every change. */
  readonly aberto$ = new Observable<boolean>((assinante) => {
    if (!Capacitor.isNativePlatform()) {
      return undefined;
    }
    const registros = import('@capacitor/keyboard').then(({ Keyboard }) =>
      Promise.all([
        Keyboard.addListener('keyboardWillShow', () => assinante.next(true)),
        Keyboard.addListener('keyboardWillHide', () => assinante.next(false)),
      ]),
    );
    return () => void registros.then((ouvintes) => ouvintes.forEach((ouvinte) => ouvinte.remove()));
  });

  /** Android leaves it closed when a program moves the cursor; other systems cannot be asked. */
  async abrir(): Promise<void> {
    if (Capacitor.getPlatform() === 'android') {
      await (await import('@capacitor/keyboard')).Keyboard.show();
    }
  }
}
