/** What the look-up of a payer's number tells of him. */
export const DA_FONTE_PAGADORA = ['nomeFontePagadora', 'isMia', 'nomeRecuperadoBase', 'cnpjInexistente'];
