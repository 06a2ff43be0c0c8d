import { Declaracao, Terceiro } from './declaracao';

/** Relationship code of a spouse who depends on the taxpayer. */
export const CONJUGE = '11';

const dependeDoTitular = ({ tipo, codigo }: Partial<Terceiro>): boolean => tipo === 'Dependente' && codigo === CONJUGE;

/** Entered as such, as a dependant, or as both. */
export const ehConjuge = (pessoa: Partial<Terceiro>): boolean => pessoa.tipo === 'Conjuge' || dependeDoTitular(pessoa);

/** The spouse's second entry among the relatives. */
export const conjugeDependente = ({ terceiros = [] }: Declaracao): Terceiro | undefined => terceiros.find(dependeDoTitular);

/** Another person has taken the place of one of the two entries. */
export function doisConjuges(declaracao: Declaracao): boolean {
  const conjuge = declaracao.terceiros?.find(({ tipo }) => tipo === 'Conjuge');
  const dependente = conjugeDependente(declaracao);
  return Boolean(conjuge?.cpf && dependente?.cpf && conjuge.cpf !== dependente.cpf);
}

/** What to do where the answer in "Identificação" no longer fits the relatives: nobody else may give another one. */
export function respostaSobreConjuge(declaracao: Declaracao): string | undefined {
  const resposta = declaracao.identificacao?.['possuiConjuge'];
  const possui = declaracao.terceiros?.some(ehConjuge) ?? false;
  return typeof resposta === 'boolean' && resposta !== possui
    ? `Em Identificação, a resposta a "Possui cônjuge ou companheiro (a)?" é "${resposta ? 'Sim' : 'Não'}". Se não é mais assim, altere-a.`
    : undefined;
}
