import type { Palavra } from '../tipos';

const objeto = (dado: unknown): dado is object => typeof dado === 'object' && dado !== null;

/** None of the named members may stand in the object: one error for each that does, at its own field. */
export const prohibited: Palavra =
  (nomes: string[]) =>
  (dado, { dataPath }) =>
    !objeto(dado) ||
    nomes
      .filter((nome) => nome in dado)
      .map((nome) => ({ keyword: 'prohibited', dataPath: `${dataPath}.${nome}`, params: { prohibitedProperty: nome } }));

/** For each expression, some member's name must match it. */
export const patternRequired: Palavra = (expressoes: string[]) => {
  const padroes = expressoes.map((expressao) => new RegExp(expressao));
  return (dado) => !objeto(dado) || padroes.every((padrao) => Object.keys(dado).some((nome) => padrao.test(nome)));
};
