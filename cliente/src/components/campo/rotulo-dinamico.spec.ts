/*
 * Checks the two lookups behind a field that follows others: the label that several values lead
 * to, and the mask that one value asks for.
 */
import { rotuloPorCondicoes, varianteExigida } from './rotulo-dinamico';

/**
 * Conditions meet the values by position, `codigo` first. `semCondicoes` stands first and has no
 * conditions, yet must not win.
 */
const VEICULOS = {
  name: 'change',
  fields: ['codigo', 'paisLocalizacao'],
  dataMap: {
    semCondicoes: {},
    registroVeiculo: { codigo: ['21'], paisLocalizacao: { not: ['105'] } },
    registroDAC: { codigo: ['22'], paisLocalizacao: ['105'] },
    registroAeronave: { codigo: ['22'], paisLocalizacao: { not: ['105'] } },
  },
  labelsMap: { registroVeiculo: 'Registro de Veículo', registroDAC: 'Registro DAC', registroAeronave: 'Registro de Aeronave' },
};

// Code 21 with country 105 gets no label: only `registroVeiculo` takes that code, and it excludes
// that country.
it.each([
  [['21', '249'], 'Registro de Veículo'],
  [['21', '105'], undefined],
  [['22', '105'], 'Registro DAC'],
  [['22', '249'], 'Registro de Aeronave'],
])('an asset of code and country %s is registered under "%s"', (valores, rotulo) =>
  expect(rotuloPorCondicoes(VEICULOS, valores)).toBe(rotulo),
);

it('asks for the number of a company only where the code does', () => {
  const variantes = [
    { format: 'cpf', value: '' },
    { format: 'cnpj', value: '' },
  ];
  // An empty list asks for nothing, so '51' finds no mask.
  const evento = { name: 'change', field: 'codigo', dataMap: { cpf: [], cnpj: ['31'] } };
  expect(varianteExigida(variantes, evento, '31')?.format).toBe('cnpj');
  expect(varianteExigida(variantes, evento, '51')).toBeUndefined();
});
