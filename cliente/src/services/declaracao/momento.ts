import { Registro } from './declaracao';

/** When the record was last changed; not a number when it does not tell. */
export const momentoDe = (item: Registro): number => Date.parse(String(item['dataAtualizacao']));

/** The present time as records keep it: "Tue Dec 22 2026 10:15:00 GMT-0300". */
export function momentoAtual(): string {
  return new Date().toString().replace(/ \(.*\)$/, '');
}
