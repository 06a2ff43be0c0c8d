/** Declaration and receipt files are windows-1252 everywhere: their fields stand at fixed positions, one byte a character. */
const decodificador = new TextDecoder('windows-1252');

const byteDoCaractere = new Map(
  Array.from(decodificador.decode(Uint8Array.from({ length: 256 }, (_, byte) => byte)), (caractere, byte) => [caractere, byte]),
);

/** A character that the set lacks becomes "?", so that every later field keeps its position. */
export const textoParaBytes = (texto: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(Array.from(texto.normalize('NFC')), (caractere) => byteDoCaractere.get(caractere) ?? 0x3f);

export const bytesParaTexto = (bytes: Uint8Array): string => decodificador.decode(bytes);

export const base64ParaBytes = (base64: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(atob(base64), (caractere) => caractere.charCodeAt(0));

export function bytesParaBase64(bytes: Uint8Array): string {
  let binario = '';
  for (const byte of bytes) {
    binario += String.fromCharCode(byte);
  }
  return btoa(binario);
}
