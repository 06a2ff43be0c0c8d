/*
 * Extends the 2018 bank details with an operation code, which bank '104' requires and other banks
 * prohibit.
 */
import { registro } from '../../../common/schemas/campos';
import { com, quando, sem, todas } from '../../../common/schemas/condicoes';
import { inserir } from '../../../common/schemas/variante';
import type { Caso, Esquema, Esquemas } from '../../../common/tipos';
import { campos2018, dvConta, regras, tamanhoConta2018 } from '../../2018/schemas/informacoes-bancarias';

/**
 * Strings, because the leading zeros count: '001' is not '1'.
 */
const operacoes = ['001', '002', '003', '006', '007', '013', '022', '023', '028', '032', '034', '037', '043', '131'];

export const operacao: Esquema = { type: 'string', enum: operacoes, ui: { mask: '999' } };

/**
 * `dvConta` comes after the spread so that it replaces any inherited one; its check now also names
 * `operacao`.
 */
export const campos2019: Record<string, Esquema> = {
  ...inserir(campos2018, 'banco', { operacao }),
  dvConta: dvConta('validarDvContaBancaria', 'banco', 'operacao', 'agencia', 'conta'),
};

/** Only one bank's accounts have an operation code. */
export const regrasOperacao: Caso[] = [
  quando(com({ banco: '104' }), { required: ['operacao'] }),
  quando(todas({ required: ['banco'] }, sem({ banco: '104' })), { prohibited: ['operacao'] }),
];

/**
 * Only '104' and '748' change; the other banks keep their 2018 entries.
 */
export const tamanhoConta2019 = { ...tamanhoConta2018, '104': 8, '748': 11 };

/**
 * The operation rules follow the general ones.
 */
export const informacoesBancarias: Esquemas = {
  'informacoesBancarias-2019': registro(campos2019, { switch: [...regras('31/03/', tamanhoConta2019), ...regrasOperacao] }),
};
