/** What to do about something that has no page here. */
export const PELO_PROGRAMA = 'use o programa de computador.';
