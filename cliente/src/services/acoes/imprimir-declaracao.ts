/*
 * Supplies the values with which the inherited printing works for the declaration itself; the key
 * 'declaracao' picks both the file requested and the wording of messages.
 */
import { Injectable } from '@angular/core';

import { TipoAcaoAnalytics } from '@services/dispositivo/tipo-acao-analytics';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { ImprimirDocumento } from './imprimir-documento';

@Injectable({ providedIn: 'root' })
export class ImprimirDeclaracao extends ImprimirDocumento {
  protected readonly tipo = TipoAcao.IMPRIMIR_DECLARACAO;
  protected readonly documento = 'declaracao';
  protected readonly evento = TipoAcaoAnalytics.IMPRESSAO_DECLARACAO;
}
