/*
 * Describes the complement of an asset that is a bank account, which the asset rules apply to
 * codes 41 and 61. The country of the asset decides about the CNPJ: the field is shown for Brazil
 * and prohibited abroad.
 */
import { booleano, cnpj, cnpjConhecido, digitos, oculto, registro, texto } from '../../../common/schemas/campos';
import type { Caso, Esquema, Esquemas } from '../../../common/tipos';
import { soNoBrasil } from './bem-cpf-cnpj';
import { noExterior } from './condicoes-bem';
import { numeroConta } from './informacoes-bancarias';

/**
 * The branch has one to four digits, so '12' fits and '12345' does not. The check digit may be one
 * or two letters or digits, so 'X' fits as well as '7'.
 */
export const campos2018: Record<string, Esquema> = {
  isMia: oculto(booleano),
  agencia: { ...digitos('^[0-9]{1,4}$', '9999'), maxLength: 4 },
  conta: numeroConta(13),
  dvConta: digitos('^[0-9a-zA-Z]{1,2}$', 'SS'),
  cnpj: { ...cnpj, cnpjValido: true, ...cnpjConhecido, ...soNoBrasil },
  cnpjInexistente: booleano,
  campoEscondido: texto(60),
};

/** Nothing else is asked of an account abroad. */
export const semCnpjNoExterior: Caso = { if: noExterior, then: { prohibited: ['cnpj'] } };

export const bemContaBancaria: Esquemas = {
  'bemContaBancaria-2018': registro(campos2018, { switch: [semCnpjNoExterior] }),
};
