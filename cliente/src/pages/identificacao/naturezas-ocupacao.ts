import { differenceInYears, isMatch, parse } from 'date-fns';

import { Declaracao } from '@services/declaracao/declaracao';
import { ItemDominio } from '@services/dominio/item-dominio';

export interface NaturezaOcupacao extends ItemDominio {
  /** The age bands that may choose it. */
  mapNaturezaPorIdade: string[];
}

const FORMATO = 'dd/MM/yyyy';
const FAIXAS: [ate: number, faixa: string][] = [
  [13, 'zeroTrezeAnos'],
  [17, 'catorzeDezesseteAnos'],
  [74, 'dezoitoSetentaeQuatroAnos'],
];

/** The band of somebody born on that day; without a date that exists, that of the oldest. */
export function faixaEtaria(nascimento = '', hoje: Date): string {
  const idade = isMatch(nascimento, FORMATO) ? differenceInYears(hoje, parse(nascimento, FORMATO, hoje)) : Infinity;
  return FAIXAS.find(([ate]) => idade <= ate)?.[1] ?? 'maiorSetentaCinco';
}

/** The natures on offer: all, unless the taxpayer wants only those of his age. */
export function naturezasPara(declaracao: Declaracao, naturezas: NaturezaOcupacao[], hoje: Date): NaturezaOcupacao[] {
  if (declaracao.configuracao?.naturezaOcupacao?.opcaoIdadeNaturezaOcupacao !== true) {
    return naturezas;
  }
  const faixa = faixaEtaria(declaracao.dataNascimento, hoje);
  return naturezas.filter(({ mapNaturezaPorIdade }) => mapNaturezaPorIdade.includes(faixa));
}
