import { expect, test } from 'vitest';

import { mensagensGerais } from '../servidor/src/sistema/mensagens/gerais';
import { mensagensDo } from '../servidor/src/sistema/mensagens/por-exercicio';
import { modulos } from '../validacao/modulos';

/** Their errors bring a text with an amount, which a served one would hide. */
const comTextoProprio = [
  'validarValorMensalParcelaIsenta65',
  'validarValorMensalDependenteParcelaIsenta65Anos',
  'valorMonetarioMaiorQueLimiteAnual',
  'validarParcelaIsentaRRARendimentoIsento',
  'valorDoacaoEcaMaiorQueLimite',
  'valorDoacaoEcaIdosoMaiorQueLimite',
  'validarLimiteMaximoPercentualDoacaoEcaIdoso',
  'validarLimiteMaximoPercentualDoacaoECA',
  'validarLimiteMaximoPercentualDoacaoIdoso',
];

/** A rule of one field, which came with an exercise, has its text there. */
const doCampo = Object.keys(mensagensDo(2021).rendimentoIsento!['decimoTerceiroSalario']);

/** The client asks for the text of "obrigatorio" instead. */
const traduzidas = ['requerido'];

test('the back end has a text for every rule of the bundle', () => {
  const regras = modulos.flatMap(({ keywords }) => Object.keys(keywords));
  const textos = Object.keys(mensagensGerais.gerais);
  expect(regras.filter((regra) => ![...textos, ...comTextoProprio, ...doCampo, ...traduzidas].includes(regra))).toEqual([]);
  expect(textos.filter((texto) => comTextoProprio.includes(texto))).toEqual([]);
});
