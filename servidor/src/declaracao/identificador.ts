import { randomBytes } from 'node:crypto';

/** 100-nanosecond steps between the start of the Gregorian calendar and 1970. */
const INICIO = 122192928000000000n;
const no = randomBytes(6).toString('hex');
const sequencia = (0x8000 | (randomBytes(2).readUInt16BE() & 0x3fff)).toString(16);
let ultimo = 0n;

/** A time-based identifier (UUID, version 1): the income list orders records by the time inside it. */
export function novoId(): string {
  const agora = BigInt(Date.now()) * 10000n + INICIO;
  ultimo = agora > ultimo ? agora : ultimo + 1n;
  const tempo = ultimo.toString(16).padStart(15, '0');
  return `${tempo.slice(7)}-${tempo.slice(3, 7)}-1${tempo.slice(0, 3)}-${sequencia}-${no}`;
}
