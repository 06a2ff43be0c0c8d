import { Pagamento } from './declaracao';

/** A donation made in the declaration itself: it is paid after the delivery, by a form of its own. */
export const feitaNaDeclaracao = ({ tipo }: Pagamento): boolean => tipo === 'DoacaoECA' || tipo === 'DoacaoIdoso';
