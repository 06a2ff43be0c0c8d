/*
 * Runs `validate` on the standalone forms and compares the keywords of the reported errors, in
 * order, with those expected. A row holds the schema name, the data and the keywords; an empty
 * list means that the data passes.
 */
import { expect, it } from 'vitest';

import { validate } from '../../validate';

const cpfProprio = '28461703553';

// The long e-mail has 85 + 7 = 92 characters against a maximum of 90. The last row holds the same
// CPF twice, with and without punctuation, and must still fail.
it.each<[string, object, string[]]>([
  ['configurarTextoCompletoResumido', {}, ['required']],
  ['configurarTextoCompletoResumido', { opcaoCompletoResumido: 'Completo' }, ['enum']],
  ['configurarInteresseExterior', { opcaoInteresseExterior: 'true' }, []],
  ['configurarInteresseExterior', { opcaoInteresseExterior: 'sim' }, ['type']],
  ['captcha', {}, []],
  ['ativarDispositivos', { cpf: cpfProprio, nomeDispositivo: 'celular', codigoAtivacao: '12345' }, ['minLength', 'minLength']],
  ['login', { cpf: cpfProprio, dataNascimentoTitular: '31/04/2000' }, ['validarDataNascimento']],
  ['commonSchema', { email: `a${'a'.repeat(84)}@bb.com`, nirf: '1.234.567-8' }, ['maxLength', 'validarNIRF']],
  ['selecaoTitularDependentePF', { rendimentoDe: 'T', idTerceiro: '' }, []],
  ['selecaoTitularDependentePF', { rendimentoDe: 'D', idTerceiro: '' }, ['required']],
  ['mudancaPerfil', { cpfAutorizar: '519.403.826-70', cpfAutorizador: '', cpfLogadoQAB: cpfProprio }, []],
  ['mudancaPerfil', { cpfAutorizar: '284.617.035-53', cpfAutorizador: '', cpfLogadoQAB: cpfProprio }, ['cpfDeOutraPessoa']],
])('%s %o: %j', (nome, dados, esperado) => {
  expect((validate(nome, dados) ?? []).map(({ keyword }) => keyword)).toEqual(esperado);
});
