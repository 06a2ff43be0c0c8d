/*
 * Plays a schema validator for two forms, the samples and the record. Their properties are
 * published as schemas, and `validar` picks by name the rules to run; both sets of rules build
 * their errors through `erro`, which keeps the paths in one form.
 */
import { ErroEsquema, PropriedadeEsquema } from '@services/validacao/esquema';

import { AMOSTRAS, ESTADOS, nomeDoCampo, REGISTRO } from './amostras';

type Dados = Record<string, unknown>;

const amostras = Object.fromEntries(
  AMOSTRAS.flatMap(({ propriedade }, indice) =>
    ESTADOS.map((estado) => [nomeDoCampo(indice, estado), { ...propriedade }] as [string, PropriedadeEsquema]),
  ),
);

export const ESQUEMAS = {
  amostras: { schema: { properties: amostras } },
  registro: { schema: { properties: REGISTRO } },
};

/**
 * A missing field is reported on the whole object, with an empty `dataPath` and its name in
 * `params`; other errors carry the path, as `.cpfCnpj`.
 */
const erro = (ficha: string, campo: string, keyword: string): ErroEsquema => ({
  keyword,
  dataPath: keyword === 'required' ? '' : `.${campo}`,
  schemaPath: keyword === 'required' ? `${ficha}/required` : `${ficha}/properties/${campo}/${keyword}`,
  params: keyword === 'required' ? { missingProperty: campo } : {},
});

function validarAmostras(dados: Dados): ErroEsquema[] {
  return AMOSTRAS.flatMap(({ valor }, indice) => [
    ...(dados[nomeDoCampo(indice, 'pendência')] === valor ? [erro('amostras', nomeDoCampo(indice, 'pendência'), 'format')] : []),
    erro('amostras', nomeDoCampo(indice, 'aviso'), 'avisoDeTeste'),
  ]);
}

function validarRegistro(dados: Dados): ErroEsquema[] {
  const vazios = ['cpfCnpj', 'nomeBeneficiario', 'valor', 'codigo'].filter((campo) => dados[campo] === '');
  // `529.982.247-2` matches and is an error, `529.982.247-25` doesn't match.
  const cpfErrado = /^\d{3}\.\d{3}\.\d{3}-\d{0,1}$/.test(String(dados['cpfCnpj']));
  return [
    ...vazios.map((campo) => erro('registro', campo, 'required')),
    ...(cpfErrado ? [erro('registro', 'cpfCnpj', 'format')] : []),
  ];
}

export const validar = (nome: string, dados: unknown) =>
  nome === 'amostras' ? validarAmostras(dados as Dados) : validarRegistro(dados as Dados);
