import { Registro } from './declaracao';
import { dinheiroDe } from './parcela-isenta';

/** Another record of the list has the same in these members: one paper may have been entered twice. */
export const repetido = (lista: readonly Registro[], registro: Registro, membros: readonly string[]): boolean =>
  lista.some(
    (outro) => outro.id !== registro.id && membros.every((membro) => (outro[membro] || '') === (registro[membro] || '')),
  );

const VALORES = ['rendimentoRecebidoPJ', 'valor'];
/** Whoever it belongs to: a holder can't be changed, and is put right by a new record. */
const MESMO_RENDIMENTO = ['tipo', 'codigo', 'cpfCnpjFontePagadora', ...VALORES];

/** What to say of an income that somebody may have entered on its own page and with its asset, or twice from one paper. */
export const avisoRendimentoRepetido = (rendimentos: readonly Registro[], registro: Registro): string =>
  VALORES.some((nome) => dinheiroDe(registro, nome).gt(0)) && repetido(rendimentos, registro, MESMO_RENDIMENTO)
    ? 'Este rendimento está na lista duas vezes. Se for um só, exclua um deles.'
    : '';
