/*
 * Describes a bank account held as an asset, joining the 2018 account fields with the operation
 * codes of 2019. `regrasConta` takes the bank's own rules as an argument and sets them between the
 * CNPJ demand and the limit on the branch number.
 */
import { digitos, registro } from '../../../common/schemas/campos';
import { com, quando, sem, todas } from '../../../common/schemas/condicoes';
import { inserir } from '../../../common/schemas/variante';
import type { Caso, Esquema, Esquemas } from '../../../common/tipos';
import { campos2018, semCnpjNoExterior } from '../../2018/schemas/bem-conta-bancaria';
import { exigir } from '../../2018/schemas/condicoes-bem';
import { bancosComAgenciaDeTresDigitos, dvConta } from '../../2018/schemas/informacoes-bancarias';
import { operacao } from '../../2019/schemas/informacoes-bancarias';

/**
 * `banco` takes exactly three digits, so '104' fits and '4' does not.
 */
export const campos2020: Record<string, Esquema> = {
  ...inserir(campos2018, 'isMia', { banco: { ...digitos('^[0-9]{3}$'), maxLength: 3 }, operacao }),
  dvConta: dvConta('validarDvContaBancaria', 'banco', 'operacao', 'agencia', 'conta'),
};

/**
 * The parts that identify an account, passed to `requerido`.
 */
export const dadosDaConta = ['banco', 'agencia', 'conta', 'dvConta'];

/** The first of these ends the list for accounts abroad: all that follows is about accounts in Brazil. */
export const regrasConta = (id: string, doBanco: Caso[]): Caso[] => [
  semCnpjNoExterior,
  { then: exigir(id, 'cnpj'), continue: true },
  ...doBanco,
  quando(com({ banco: bancosComAgenciaDeTresDigitos }), { properties: { agencia: { maxLength: 3 } } }),
];

/**
 * Used as the key and inside each `exigir`, so the two cannot drift apart.
 */
const id = 'bemContaBancaria-2020';

/**
 * With no bank given, neither operation rule applies.
 */
export const bemContaBancaria: Esquemas = {
  [id]: registro(campos2020, {
    requerido: dadosDaConta,
    switch: regrasConta(id, [
      quando(com({ banco: '104' }), exigir(id, 'operacao')),
      quando(todas({ required: ['banco'] }, sem({ banco: '104' })), { prohibited: ['operacao'] }),
    ]),
  }),
};
