import { Injectable } from '@angular/core';

const emBrasilia = new Intl.DateTimeFormat('en-US', { timeZone: 'America/Sao_Paulo' });

/** What time and day it is by the back end's clock, as soon as it has answered: a device's may be wrong. */
@Injectable({ providedIn: 'root' })
export class Relogio {
  private desvio = 0;

  agora(): Date {
    return new Date(Date.now() + this.desvio);
  }

  /**
   * The day that it is in Brasília, where deadlines end, as midnight of the device's calendar: it compares with any day written as
   * `new Date(2023, 4, 10)`.
   */
  hoje(): Date {
    const [mes, dia, ano] = emBrasilia.format(this.agora()).split('/').map(Number);
    return new Date(ano, mes - 1, dia);
  }

  acertar(data: string): void {
    this.desvio = Date.parse(data) - Date.now();
  }
}
