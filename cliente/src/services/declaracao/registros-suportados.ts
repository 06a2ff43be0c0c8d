const sequencia = (de: number, ate: number) => Array.from({ length: ate - de + 1 }, (_, indice) => String(de + indice));

/** Kinds of line that this client understands in a declaration file. */
const SUPORTADOS = new Set(
  ['IR', 'SR', '01', '30', '32', '34', '35', '80', '81', 'T9', 'HR', 'DR', 'R9'].concat(
    sequencia(16, 28),
    sequencia(40, 43),
    sequencia(45, 49),
    sequencia(83, 92),
  ),
);

/** `arquivo`: a declaration file as base64. Its lines begin with their kind, in two characters. */
export function possuiRegistrosNaoSuportados(arquivo?: string | null): boolean {
  const texto = atob(arquivo ?? '');
  return texto.split(texto.includes('\r\n') ? '\r\n' : '\n').some((linha) => linha !== '' && !SUPORTADOS.has(linha.slice(0, 2)));
}
