import { Declaracao } from './declaracao';

/** "12345678909-ZEFO-A-2023-2022-ORIGI.DEC": the calendar year follows the exercise, "RETIF" marks an amending declaration. */
export function nomeArquivoDeclaracao(declaracao: Declaracao | null, exercicio: number): string {
  if (!declaracao) {
    return 'DEC.DEC';
  }
  const versao = declaracao.tipo === 'O' ? 'ORIGI' : 'RETIF';
  return `${declaracao.cpf.replace(/\D/g, '')}-ZEFO-A-${exercicio}-${exercicio - 1}-${versao}.DEC`;
}

/** Matches the declaration files of one taxpayer and exercise, of any kind and version. */
export const padraoArquivoDeclaracao = (cpf: string, exercicio: number): RegExp =>
  new RegExp(`^${cpf}-ZEFO-[AES]-${exercicio}-${exercicio - 1}-(ORIGI|RETIF)\\.DEC$`, 'i');

/** A name from outside becomes a file on this device: nothing of it may lead to another folder. */
export function nomeSemPasta(nome: string): string {
  const ultimo = nome.split(/[\\/]/).pop()?.trim() ?? '';
  if (['', '.', '..'].includes(ultimo)) {
    throw new Error('O documento recebido não tem um nome de arquivo válido.');
  }
  return ultimo;
}
