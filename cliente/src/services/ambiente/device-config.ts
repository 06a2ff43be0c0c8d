import { Injectable } from '@angular/core';

/** The phone as it describes itself. The start-up sequence fills it once; on desktops and in browsers it stays empty. */
@Injectable({ providedIn: 'root' })
export class DeviceConfig {
  private platform?: string;
  private version?: string;
  private initialized = false;

  init(platform?: string, version?: string): Promise<true> {
    if (!this.initialized) {
      this.platform = platform;
      this.version = version;
      this.initialized = true;
    }
    return Promise.resolve(true);
  }

  getPlatform(): string | undefined {
    return this.platform;
  }

  getVersion(): string | undefined {
    return this.version;
  }
}
