import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

/** Permissions that Android grants only when asked while the app runs. */
@Injectable({ providedIn: 'root' })
export class PermissoesAndroid {
  /** Asks for reading and writing the storage that all apps share. Whoever needs it finds out about a refusal. */
  async pedirArmazenamento(): Promise<void> {
    if (Capacitor.isNativePlatform()) {
      const { Filesystem } = await import('@capacitor/filesystem');
      await Filesystem.requestPermissions().catch(() => undefined);
    }
  }

  /** Newer systems need no permission for what the app does there, and say that it is granted. */
  async temArmazenamento(): Promise<boolean> {
    if (!Capacitor.isNativePlatform()) {
      return true;
    }
    const { Filesystem } = await import('@capacitor/filesystem');
    return (await Filesystem.checkPermissions()).publicStorage === 'granted';
  }
}
