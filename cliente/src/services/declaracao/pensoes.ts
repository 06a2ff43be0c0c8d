/** Codes of payments that are alimony: nobody but its recipient can have it. */
export const PENSOES: string[] = ['30', '31', '33', '34'];
