/** Code of the country in addresses and assets. */
export const BRASIL = '105';
