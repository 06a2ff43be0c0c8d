/*
 * Checks an asset of 2022, whose kind is told by group and code together. `doGrupo` turns a table
 * into an `anyOf`: `{ '04': ['01'] }` matches group 04 with code 01, while a group with an
 * undefined list matches whatever the code. `registroBem` uses these conditions to choose the
 * schema of the complement and to ask for the owner.
 */
import { digitos, registro, texto } from '../../../common/schemas/campos';
import { com } from '../../../common/schemas/condicoes';
import type { Esquema, Esquemas } from '../../../common/tipos';
import { camposBem, complemento } from '../../2018/schemas/bem-direito';
import { algumValor, dono, exigirDono } from '../../2020/schemas/bens';
import { complementos } from './complementos-bens';
import { type CodigosPorGrupo, codigosPorGrupo, comConta, comCpfCnpj, comImovel, comMovel, deDependente } from './grupos-bens';

/** Condition: group and code stand in the table. */
const doGrupo = (tabela: CodigosPorGrupo): Esquema => ({
  anyOf: Object.entries(tabela).map(([grupoBem, codigo]) => com({ grupoBem, ...(codigo && { codigo }) })),
});

/**
 * The group has to be a known one, but the code may be any two digits: 08 with 12 passes although
 * the table lacks it.
 */
export const campos2022: Record<string, Esquema> = {
  ...camposBem({ grupoBem: { type: 'string', enum: Object.keys(codigosPorGrupo) }, codigo: digitos('^[0-9]{2}$'), ...dono }),
  // Ties the asset to the incomes that it yielded, which are checked in their own list.
  chaveBem: texto(),
  dadosRendimentos: { type: 'array', items: { type: 'object' } },
};

/**
 * The four complement tables have no pair in common, so at most one schema applies. A pair in none
 * of them, such as 02 with 05, has its complement left unchecked. 2023 calls this with more
 * fields.
 */
export const registroBem = (campos: Record<string, Esquema>): Esquema =>
  registro(campos, {
    requerido: ['grupoBem', 'codigo', 'paisLocalizacao', 'discriminacao'],
    ...algumValor,
    switch: [
      complemento(doGrupo(comImovel), 'bemImovel-2022'),
      complemento(doGrupo(comMovel), 'bemMovel-2022'),
      complemento(doGrupo(comConta), 'bemContaBancaria-2022'),
      complemento(doGrupo(comCpfCnpj), 'bemCpfCnpj-2022'),
      ...exigirDono(doGrupo(deDependente)),
    ],
  });

export const bens: Esquemas = { ...complementos, 'bemDireito-2022': registroBem(campos2022) };
