import { Injectable } from '@angular/core';

/** What day it is, for everything that depends on the day. In development that is the day of the back end, whose clock can be moved. */
@Injectable({ providedIn: 'root' })
export class Relogio {
  private desvio = 0;

  agora(): Date {
    return new Date(Date.now() + this.desvio);
  }

  acertar(data: string): void {
    this.desvio = Date.parse(data) - Date.now();
  }
}
