import { createHash } from 'node:crypto';

import type { Declaracao, Registro } from '../declaracao/declaracao';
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
      cpf: declaracao.cpf.replace(/\D/g, ''),
      nome: emMaiusculas(declaracao.identificacao['nome']),
      dataNascimento: (declaracao.dataNascimento ?? '').replace(/\D/g, ''),
      recibo,
    }),
    GERAL + escreverJson(geral),
    ...Object.entries(LINHAS).flatMap(([nome, tipo]) =>
      (listas[nome as keyof typeof LINHAS] ?? []).map((registro) => tipo + escreverJson(registro)),
    ),
  ];
  return [...linhas, FIM + resumoDas(linhas), ''].join('\r\n');
}

/** Reads a .DEC file; one that is not whole, or belongs to another person or exercise, is refused. */
export function lerArquivoDeclaracao(texto: string, dono: Pick<Declaracao, 'cpf' | 'exercicio'>): Declaracao {
  const linhas = texto.split(/\r?\n/).filter(Boolean);
  const cabecalho = lerLinha(CABECALHO, linhas[0] ?? '');
  const fim = linhas.pop();
  if (cabecalho.registro !== 'IR' || cabecalho.sistema !== 'ZEFO' || fim !== FIM + resumoDas(linhas)) {
    throw new Recusa(422, 'O arquivo da declaração está corrompido.');
  }
  if (cabecalho.cpf !== dono.cpf || cabecalho.exercicio !== String(dono.exercicio)) {
    throw new Recusa(422, 'O arquivo enviado é de outro contribuinte ou de outro exercício.');
  }
  const do_ = (tipo: string): Registro[] =>
    linhas.filter((linha) => linha.startsWith(tipo)).map((linha) => JSON.parse(linha.slice(tipo.length)));
  const [geral] = do_(GERAL) as unknown as Declaracao[];
  const listas = Object.fromEntries(Object.entries(LINHAS).map(([nome, tipo]) => [nome, do_(tipo)]));
  const { rendaVariavel, ...comuns } = listas;
  return { ...geral, ...comuns, ...(dono.exercicio >= 2021 && { rendaVariavel }) } as Declaracao;
}
