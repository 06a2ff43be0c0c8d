import { firstValueFrom, map, Observable, of } from 'rxjs';

import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { OpcaoLista } from '@services/formulario/opcao-lista';
import { prazoAcordado } from '@services/rest/prazo-acordado';

/** The last days of delivery and of what it may ask for, as "DD/MM/" of the exercise. */
export interface Prazos {
  /** For a debit of the first or only quota. */
  primeiraQuota: string;
  /** For a debit from the second quota on. */
  parcelamento: string;
  /** For any, and for a delivery in time. */
  entrega: string;
  /** To pay the single or first quota by form. */
  darf: string;
  /** To pay a donation made in the declaration. */
  doacoes: string;
  /** To pay emergency aid back. */
  auxilio: string;
}

/** Nobody could tell them. */
export const SEM_PRAZOS: Prazos = { primeiraQuota: '', parcelamento: '', entrega: '', darf: '', doacoes: '', auxilio: '' };

const prazos = (primeiraQuota: string, entrega: string): Prazos => ({
  primeiraQuota,
  parcelamento: entrega,
  entrega,
  darf: entrega,
  doacoes: entrega,
  auxilio: entrega,
});

/** Milliseconds that a delivery, or its receipt, waits for them. */
const PACIENCIA = 20_000;

/** Later exercises have theirs from the back end. */
const FIXOS: Record<number, Prazos> = {
  2018: prazos('31/03/', '30/04/'),
  2019: prazos('31/03/', '30/04/'),
  2020: prazos('10/06/', '30/06/'),
};

export function prazosDo(exercicio: number, textos: ProcessamentoComExercicioRestService): Observable<Prazos> {
  return FIXOS[exercicio]
    ? of(FIXOS[exercicio])
    : textos.obter('datas', exercicio).pipe(
        map((datas) => ({
          primeiraQuota: datas.dataLimitePrimeiraQuota ?? '',
          parcelamento: datas.dataLimiteParcelamentoQuota ?? '',
          entrega: datas.dataHoraLimiteTransmissao ?? '',
          darf: datas.dataVencimentoDarf ?? '',
          doacoes: datas.dataVencimentoDarfEcaIdoso ?? '',
          auxilio: datas.dataVencimentoDarfAuxilioEmergencial ?? '',
        })),
      );
}

/** As far as they are known by now. */
export const prazosConhecidos = (...dos: Parameters<typeof prazosDo>): Promise<Prazos> =>
  firstValueFrom(prazosDo(...dos).pipe(prazoAcordado(PACIENCIA))).catch(() => SEM_PRAZOS);

/** The last day itself is in time; a date that is missing has passed. */
export function isForaDoPrazo(exercicio: number, prazo: string, hoje: Date): boolean {
  const [dia, mes] = prazo.split('/').map(Number);
  return !(hoje < new Date(exercicio, mes - 1, dia + 1));
}

/** When the automatic debit starts. */
export function opcoesDebito(exercicio: number, prazos?: Prazos): OpcaoLista[] {
  const ate = (prazo?: string) => (prazo ? ` (até ${prazo}${exercicio})` : '');
  return [
    { value: true, label: `Quota única ou a partir de 1ª quota${ate(prazos?.primeiraQuota)}` },
    { value: false, label: `A partir da 2ª quota${ate(prazos?.parcelamento)}` },
  ];
}
