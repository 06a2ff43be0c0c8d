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
function faixaEtaria(nascimento = '', hoje: Date): string {
  const idade = isMatch(nascimento, FORMATO) ? differenceInYears(hoje, parse(nascimento, FORMATO, hoje)) : Infinity;
  return FAIXAS.find(([ate]) => idade <= ate)?.[1] ?? 'maiorSetentaCinco';
}

/** Whether a nature is on offer: all are, unless the taxpayer wants only those of his age. */
export function naturezaPara({ configuracao, dataNascimento }: Declaracao, hoje: Date): (natureza: NaturezaOcupacao) => boolean {
  const faixa = configuracao?.naturezaOcupacao?.opcaoIdadeNaturezaOcupacao === true && faixaEtaria(dataNascimento, hoje);
  return ({ mapNaturezaPorIdade }) => !faixa || mapNaturezaPorIdade.includes(faixa);
}
