import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** Permissions that Android grants only when asked while the app runs. */
@Injectable({ providedIn: 'root' })
export class PermissoesAndroid {
  /** Reading and writing the storage that all apps share. The app works without it, so a refusal is no failure. */
  async pedirArmazenamento(): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      const { Filesystem } = await import('@capacitor/filesystem');
      await Filesystem.requestPermissions().catch(() => undefined);
    }
  }
}
