import { Declaracao } from './declaracao';

/** Lawful only in the year in which alimony begins or ends, and deducted twice in any: a person who is dependant and alimony recipient. */
export const DUAS_VEZES =
  'Esta pessoa está em Familiares como dependente e como alimentando. Os dois só valem no ano em que a pensão começou ou acabou. Nos outros, exclua o alimentando se não paga pensão por ele, ou o dependente se paga. Os pagamentos do excluído saem junto: altere antes de quem eles são.';

export function deduzidoDuasVezes({ terceiros = [] }: Declaracao, cpf?: string): boolean {
  const papeis = terceiros.filter((pessoa) => cpf && pessoa.cpf === cpf).map(({ tipo }) => tipo);
  return papeis.includes('Dependente') && papeis.includes('Alimentando');
}
