/*
 * Defines the bank account that complements an asset in 2021: the 2020 fields plus
 * `tipoContaCaixa`. For bank 104 that type decides the rest: '0' requires an operation code and
 * allows an account of 8 characters, '1' refuses the code and allows 9. `regrasCaixa` takes the
 * record's id as a parameter because 2022 uses the same rules under an id of its own.
 */
import { registro } from '../../../common/schemas/campos';
import { com, quando, sem, todas } from '../../../common/schemas/condicoes';
import { inserir } from '../../../common/schemas/variante';
import type { Caso, Esquema, Esquemas } from '../../../common/tipos';
import { exigir, recusar } from '../../2018/schemas/condicoes-bem';
import { dvConta } from '../../2018/schemas/informacoes-bancarias';
import { campos2020, dadosDaConta, regrasConta } from '../../2020/schemas/bem-conta-bancaria';

/**
 * `dvConta` follows the spread so that it wins over an inherited one. Its first argument is the
 * name of the keyword that 2021 registers, the others are names of fields in this record.
 */
export const campos2021: Record<string, Esquema> = {
  ...inserir(campos2020, 'agencia', { tipoContaCaixa: { type: 'string', enum: ['0', '1'] } }),
  dvConta: dvConta('validarDvContaBancaria-2021', 'banco', 'tipoContaCaixa', 'operacao', 'agencia', 'conta'),
};

/** One bank has old accounts, with an operation code, and new ones. */
export const regrasCaixa = (id: string): Caso[] => [
  quando(com({ banco: '104' }), exigir(id, 'tipoContaCaixa')),
  quando(todas({ required: ['banco'] }, sem({ banco: '104' })), recusar(id, 'tipoContaCaixa')),
  quando(com({ banco: '104', tipoContaCaixa: '0' }), {
    ...exigir(id, 'operacao'),
    properties: { conta: { maxLength: 8 } },
  }),
  quando(com({ banco: '104', tipoContaCaixa: '1' }), {
    ...recusar(id, 'operacao'),
    properties: { conta: { maxLength: 9 } },
  }),
];

/**
 * Serves as the schema's key and as the argument of the rules, so the two cannot drift apart.
 */
const id = 'bemContaBancaria-2021';

export const bemContaBancaria: Esquemas = {
  [id]: registro(campos2021, { requerido: dadosDaConta, switch: regrasConta(id, regrasCaixa(id)) }),
};
