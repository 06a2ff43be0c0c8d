/** What to do about something that has no page here. */
export const PELO_PROGRAMA = 'entregue a declaração pelo programa de computador: por aqui ela ficaria incompleta.';
