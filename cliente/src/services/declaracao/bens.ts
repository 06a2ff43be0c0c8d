import { Registro } from './declaracao';

/** The choice that narrows the list of assets to those. */
export const SEM_VALOR_NO_ANO = 'semValorNoAno';

/** Nobody has said yet what the asset or debt came to at the end of the calendar year. */
export const semValorNoAno = ({ situacaoAnoCalendario }: Registro): boolean => !situacaoAnoCalendario;
