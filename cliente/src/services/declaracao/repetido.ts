import { Registro } from './declaracao';

/** Another record of the list has the same in these members: one paper may have been entered twice. */
export const repetido = (lista: readonly Registro[], registro: Registro, membros: readonly string[]): boolean =>
  lista.some(
    (outro) => outro.id !== registro.id && membros.every((membro) => (outro[membro] || '') === (registro[membro] || '')),
  );
