/**
 * Declaration and receipt files are windows-1252 everywhere: their fields stand at fixed positions, one byte a character. The table
 * holds the bytes 0x80 to 0x9f; all others equal the character's code.
 */
const PROPRIOS =
  '€\u0081‚ƒ„…†‡ˆ‰Š‹Œ\u008dŽ\u008f' + // 0x80
  '\u0090‘’“”•–—˜™š›œ\u009džŸ'; // 0x90

/** A character that the set lacks becomes "?", so that every later field keeps its position. */
export const textoParaBytes = (texto: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(Array.from(texto.normalize('NFC')), (caractere) => {
    const codigo = caractere.charCodeAt(0);
    const proprio = PROPRIOS.indexOf(caractere);
    return proprio >= 0 ? 0x80 + proprio : codigo < 0x100 ? codigo : 0x3f;
  });

export function bytesParaTexto(bytes: Uint8Array): string {
  let texto = '';
  for (const byte of bytes) {
    texto += byte >= 0x80 && byte < 0xa0 ? PROPRIOS[byte - 0x80] : String.fromCharCode(byte);
  }
  return texto;
}

export const base64ParaBytes = (base64: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(atob(base64), (caractere) => caractere.charCodeAt(0));

export function bytesParaBase64(bytes: Uint8Array): string {
  let binario = '';
  for (const byte of bytes) {
    binario += String.fromCharCode(byte);
  }
  return btoa(binario);
}
