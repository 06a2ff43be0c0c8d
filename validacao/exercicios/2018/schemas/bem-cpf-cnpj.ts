/*
 * Describes the complement of an asset that names its counterpart by CPF or CNPJ. The caller
 * passes the condition under which a person may stand there; where it fails, the number must have
 * the format of a CNPJ. Otherwise the format of the number picks the check that goes with it.
 */
import { booleano, cnpjConhecido, cpfConhecido, cpfOuCnpj, oculto, registro, texto } from '../../../common/schemas/campos';
import type { Esquema, Esquemas } from '../../../common/tipos';
import { brasil, noBem, noExterior } from './condicoes-bem';

/**
 * The account complement uses this too, so both show their number for the same country.
 */
export const soNoBrasil = { showWhen: { '/paisLocalizacao': brasil } };

const numero = (regra: Esquema): Esquema => ({ properties: { cpfCnpj: regra } });
/**
 * Used in two cases: together with the format where only a company will do, and alone where the
 * number already has that format.
 */
const cnpjValido = { cnpjValido: true, ...cnpjConhecido };

/** Who owes, issues or runs the asset: a company, for some assets perhaps a person. */
export const registroCpfCnpj = (talvezPessoa: Esquema, rotulo: Esquema = {}): Esquema =>
  registro(
    {
      cpfCnpj: { ...cpfOuCnpj, label: 'CPF/CNPJ', ...soNoBrasil, ...rotulo },
      cnpjInexistente: booleano,
      isMia: booleano,
      nome: { ...texto(), title: 'Nome', ...soNoBrasil },
      nomeRecuperadoBase: oculto(booleano),
      situacaoCadastral: oculto(texto()),
      campoEscondido: texto(60),
    },
    {
      switch: [
        { if: noExterior, then: { prohibited: ['cpfCnpj'] } },
        { if: { not: talvezPessoa }, then: numero({ format: 'cnpj', ...cnpjValido }) },
        { if: numero({ format: 'cnpj' }), then: numero(cnpjValido) },
        { if: numero({ format: 'cpf' }), then: numero({ cpfValido: true, ...cpfConhecido() }) },
      ],
    },
  );

const deEmpresas = [
  ...['31', '32', '39', '45', '53', '54', '59', '63', '64', '69'],
  ...['71', '72', '73', '74', '79', '95', '96', '97'],
];

/**
 * With code 31 a CPF is refused, since only 51 and 52 admit a person. Those two are missing from
 * deEmpresas, so the label map ties them to neither kind of number.
 */
export const bemCpfCnpj: Esquemas = {
  'bemCpfCnpj-2018': registroCpfCnpj(noBem({ codigo: ['51', '52'] }), {
    dynamicLabel: {
      text: '{{ label }}',
      event: { field: 'codigo', name: 'change', dataMap: { cpf: [], cnpj: deEmpresas } },
    },
  }),
};
