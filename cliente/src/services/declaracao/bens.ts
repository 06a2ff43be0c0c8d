import { Registro } from './declaracao';

/** Until 2021 there were no groups. */
export const SEM_GRUPO = '00';

/** "0611": group and code in one. */
export const chaveGrupoCodigo = ({ grupoBem, codigo }: Registro): string => `${grupoBem || SEM_GRUPO}${codigo}`;

/** The choice that narrows the list of assets to those. */
export const SEM_VALOR_NO_ANO = 'semValorNoAno';

/** Nobody has said yet what the asset or debt came to at the end of the calendar year. */
export const semValorNoAno = ({ situacaoAnoCalendario }: Registro): boolean => !situacaoAnoCalendario;
