import { Registro } from './declaracao';
import { dinheiroDe } from './parcela-isenta';

/** Another record of the list has the same in these members: one paper may have been entered twice. */
export const repetido = (lista: readonly Registro[], registro: Registro, membros: readonly string[]): boolean =>
  lista.some(
    (outro) => outro.id !== registro.id && membros.every((membro) => (outro[membro] || '') === (registro[membro] || '')),
  );

const VALORES = ['rendimentoRecebidoPJ', 'valor'];
const MESMO_INFORME = ['tipo', 'codigo', 'cpfCnpjFontePagadora', ...VALORES];
const MESMA_PESSOA = ['rendimentoDe', 'idTerceiro'];

/**
 * What to say of an income that somebody may have entered on its own page and with its asset, or twice from one paper. A holder can't be
 * changed: who puts him right includes a new record, and may forget the old one.
 */
export function avisoRendimentoRepetido(rendimentos: readonly Registro[], registro: Registro): string {
  if (!VALORES.some((nome) => dinheiroDe(registro, nome).gt(0)) || !repetido(rendimentos, registro, MESMO_INFORME)) {
    return '';
  }
  return repetido(rendimentos, registro, [...MESMO_INFORME, ...MESMA_PESSOA])
    ? 'Este rendimento está duas vezes em Rendimentos. Se for um só, exclua um deles.'
    : 'Outra pessoa desta declaração tem um rendimento igual. Se for o mesmo, no nome errado, exclua o errado.';
}
