/*
 * Loads the occurrence codes as a signal and groups them by type into options for a choice field.
 * The groups are computed again when the codes arrive.
 */
import { computed, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { TipoDominioPipe } from '@pipes/tipo-dominio.pipe';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { ItemDominio } from '@services/dominio/item-dominio';
import { OpcaoLista } from '@services/formulario/opcao-lista';

export type TipoOcorrencia = 'Rendimento' | 'Deducao' | 'CarneLeao';
export type Ocorrencia = ItemDominio & { tipo: TipoOcorrencia };

/**
 * Call it in an injection context; until the codes arrive the signal holds an empty array.
 */
export const ocorrenciasPF = (): Signal<Ocorrencia[]> =>
  toSignal(inject(DominioRestService).obter<Ocorrencia[]>('codigos-ocorrencia-rendimento-pf'), { initialValue: [] });

/** The codes to choose from, by the type of occurrence. */
export function opcoesPorTipo(): Signal<Partial<Record<string, OpcaoLista[]>>> {
  const ocorrencias = ocorrenciasPF();
  const pipe = inject(TipoDominioPipe);
  const opcao = (item: Ocorrencia): OpcaoLista => ({ value: item.codigo, label: pipe.formatar(item, { exibirCodigo: false }) });
  return computed(() => {
    const opcoes: Partial<Record<string, OpcaoLista[]>> = {};
    // A type gets its array with its first code, so one without codes is missing from the result
    // and not empty.
    ocorrencias().forEach((item) => (opcoes[item.tipo] ??= []).push(opcao(item)));
    return opcoes;
  });
}
