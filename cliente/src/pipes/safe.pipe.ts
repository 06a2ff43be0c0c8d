import { Injectable, Pipe, PipeTransform } from '@angular/core';

import { sanearMarcacao } from '@services/texto/marcacao';

/** Served markup for `[innerHTML]`: what the allow-list keeps, which the framework then checks again. */
@Pipe({ name: 'safe' })
@Injectable({ providedIn: 'root' })
export class SafePipe implements PipeTransform {
  transform(texto: string | null | undefined): string {
    return sanearMarcacao(texto);
  }
}
