/*
 * Builds the receipt file as three kinds of line: a fixed-width header, a "DR" line with the
 * result and amounts parted by semicolons, and a closing "R9". The amounts are worked out afresh
 * from the delivered declaration, while the fine is taken as it was stored with the delivery.
 */
import { soDigitos } from '../cadastros/digitos';
import type { Entrega } from '../armazem/documento-exercicio';
import { resultadoDa } from '../calculo/resultado';
import { escrever } from '../calculo/dinheiro';
import { escreverDataHora } from '../relogio';
import { emMaiusculas } from './arquivo-declaracao';
import { escreverLinha } from './linha-fixa';

/** The client reads the time of the delivery from position 44. */
const CABECALHO = [
  ['registro', 0, 2],
  ['sistema', 2, 4],
  ['exercicio', 6, 4],
  ['cpf', 10, 11],
  ['tipo', 21, 1],
  ['recibo', 22, 12],
  ['dataHora', 44, 14],
  ['nome', 58, 60],
] as const;

/** Text of the .REC file. */
export function escreverArquivoRecibo({ declaracao, recibo, dataHora, multa }: Entrega): string {
  const { tipo, impostoPagar, impostoRestituir } = resultadoDa(declaracao);
  const linhas = [
    escreverLinha(CABECALHO, {
      registro: 'HR',
      sistema: 'ZEFO',
      exercicio: String(declaracao.exercicio),
      cpf: soDigitos(declaracao.cpf),
      tipo: declaracao.tipo,
      recibo,
      dataHora: soDigitos(escreverDataHora(dataHora)),
      nome: emMaiusculas(declaracao.identificacao['nome']),
    }),
    `DR${[tipo, escrever(impostoPagar), escrever(impostoRestituir), multa?.valor ?? '0,00'].join(';')}`,
    'R9',
  ];
  // The empty last item makes the text end in a line break, as the .DEC file does.
  return [...linhas, ''].join('\r\n');
}
