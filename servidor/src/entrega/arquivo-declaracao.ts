import { createHash } from 'node:crypto';

import { soDigitos } from '../cadastros/digitos';
import { conferirDeclaracao } from '../declaracao/conferir-declaracao';
import type { Declaracao } from '../declaracao/declaracao';
import { Recusa } from '../recusa';
import { escreverLinha, lerLinha } from './linha-fixa';

/** The client reads the receipt number from position 101. */
const CABECALHO = [
  ['registro', 0, 2],
  ['sistema', 2, 4],
  ['exercicio', 6, 4],
  ['anoCalendario', 10, 4],
  ['tipo', 14, 1],
  ['cpf', 15, 11],
  ['nome', 26, 60],
  ['dataNascimento', 86, 8],
  ['recibo', 101, 10],
] as const;

/** Type of the lines that hold each list; all of them are types that the client supports. */
const LINHAS = { terceiros: '25', rendimentos: '21', pagamentos: '26', bens: '27', rendaVariavel: '40' } as const;
const GERAL = '16';
const FIM = 'T9';

/** Plain letters only: the file's character set has few others. */
export const emMaiusculas = (texto: unknown) =>
  String(texto ?? '')
    .normalize('NFD')
    .replace(/[^\x20-\x7e]/g, '')
    .toUpperCase();

const escreverJson = (valor: unknown) =>
  JSON.stringify(valor).replace(/[^\x20-\x7e]/g, (letra) => `\\u${letra.charCodeAt(0).toString(16).padStart(4, '0')}`);

const resumoDas = (linhas: string[]) => createHash('sha256').update(linhas.join('\r\n')).digest('hex').slice(0, 32);

/** Text of the .DEC file. A declaration not yet delivered has no receipt. */
export function escreverArquivoDeclaracao(declaracao: Declaracao, recibo = ''): string {
  const { terceiros, rendimentos, pagamentos, bens, rendaVariavel, resumo: _, ...geral } = declaracao;
  const listas = { terceiros, rendimentos, pagamentos, bens, rendaVariavel };
  const linhas = [
    escreverLinha(CABECALHO, {
      registro: 'IR',
      sistema: 'ZEFO',
      exercicio: String(declaracao.exercicio),
      anoCalendario: String(declaracao.exercicio - 1),
      tipo: declaracao.tipo,
      cpf: soDigitos(declaracao.cpf),
      nome: emMaiusculas(declaracao.identificacao['nome']),
      dataNascimento: soDigitos(declaracao.dataNascimento),
      recibo,
    }),
    GERAL + escreverJson(geral),
    ...Object.entries(LINHAS).flatMap(([nome, tipo]) =>
      (listas[nome as keyof typeof LINHAS] ?? []).map((registro) => tipo + escreverJson(registro)),
    ),
  ];
  return [...linhas, FIM + resumoDas(linhas), ''].join('\r\n');
}

/** One for each record: no taxpayer has as many, and everybody waits while they are read. */
const MAXIMO_LINHAS = 10_000;

const corrompido = () => new Recusa(422, 'O arquivo da declaração está corrompido.');

/**
 * Reads a .DEC file, sent in base64: the declaration and the ten digits of its receipt, if it was delivered. One that is not whole,
 * or belongs to another person or exercise, is refused.
 */
export function lerArquivoDeclaracao(base64: string, dono: Pick<Declaracao, 'cpf' | 'exercicio'>) {
  const linhas = Buffer.from(base64, 'base64').toString('latin1').split(/\r?\n/).filter(Boolean);
  if (linhas.length > MAXIMO_LINHAS) {
    throw new Recusa(
      422,
      `O arquivo tem mais de ${MAXIMO_LINHAS.toLocaleString('pt-BR')} linhas: é grande demais para ser uma declaração.`,
    );
  }
  const { registro, sistema, cpf, exercicio, recibo } = lerLinha(CABECALHO, linhas[0] ?? '');
  const fim = linhas.pop();
  if (registro !== 'IR' || sistema !== 'ZEFO' || fim !== FIM + resumoDas(linhas)) {
    throw corrompido();
  }
  if (cpf !== dono.cpf || exercicio !== String(dono.exercicio)) {
    throw new Recusa(422, 'O arquivo enviado é de outro contribuinte ou de outro exercício.');
  }
  const ler = (tipo: string) =>
    linhas.filter((linha) => linha.startsWith(tipo)).map((linha) => JSON.parse(linha.slice(tipo.length)));
  try {
    const listas = Object.fromEntries(Object.entries(LINHAS).map(([nome, tipo]) => [nome, ler(tipo)]));
    // Anyone can work out the digest at the end of a file: what stands before it is checked as if it had just been typed.
    return { declaracao: conferirDeclaracao({ ...ler(GERAL)[0], ...listas }, dono), recibo };
  } catch (erro) {
    throw erro instanceof Recusa || erro instanceof SyntaxError ? corrompido() : erro;
  }
}
