import { Declaracao, Terceiro } from './declaracao';

/** Relationship code of a spouse who depends on the taxpayer. */
export const CONJUGE = '11';

/** The spouse's second entry among the relatives. */
export const conjugeDependente = ({ terceiros = [] }: Declaracao): Terceiro | undefined =>
  terceiros.find(({ tipo, codigo }) => tipo === 'Dependente' && codigo === CONJUGE);

/** Another person has taken the place of one of the two entries. */
export function doisConjuges(declaracao: Declaracao): boolean {
  const conjuge = declaracao.terceiros?.find(({ tipo }) => tipo === 'Conjuge');
  const dependente = conjugeDependente(declaracao);
  return Boolean(conjuge?.cpf && dependente?.cpf && conjuge.cpf !== dependente.cpf);
}

/** What to do where the answer in "Identificação" no longer fits the relatives: nobody else may give another one. */
export function respostaSobreConjuge({ identificacao, terceiros = [] }: Declaracao): string | undefined {
  const resposta = identificacao?.['possuiConjuge'];
  const possui = terceiros.some(({ tipo }) => tipo === 'Conjuge');
  return typeof resposta === 'boolean' && resposta !== possui
    ? `Em Identificação, a resposta a "Possui cônjuge ou companheiro(a)?" é "${resposta ? 'Sim' : 'Não'}". Se não é mais assim, altere-a.`
    : undefined;
}
