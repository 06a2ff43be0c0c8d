import { resultadoDa } from '../calculo/resultado';
import type { Declaracao } from '../declaracao/declaracao';
import { escreverDia } from '../relogio';
import { obterDominio } from '../sistema/dominios/dominios';
import type { ItemDominio } from '../sistema/dominios/tabela';
import { datasDo } from '../sistema/por-exercicio';

/** Why no bank would debit the tax as the declaration asks: the rules know neither the banks nor the last day of a single quota. */
export function recusaDebito(declaracao: Declaracao, agora: Date): string | undefined {
  const { exercicio, informacoesBancarias: { debitoAutomatico, quotas, banco } = {} } = declaracao;
  if (debitoAutomatico !== true || resultadoDa(declaracao).tipo !== 'IAP') {
    return undefined;
  }
  const { dataLimitePrimeiraQuota, dataHoraLimiteTransmissao } = datasDo(exercicio);
  const prazo = quotas === '1' ? dataLimitePrimeiraQuota : dataHoraLimiteTransmissao;
  const [dia, mes] = prazo.split('/');
  if (escreverDia(agora) > [exercicio, mes, dia].join('-')) {
    return `O prazo para o débito automático terminou em ${prazo}${exercicio}. Escolha "Não".`;
  }
  const doBanco = (obterDominio('bancos', exercicio) as ItemDominio[]).find(({ codigo }) => codigo === banco);
  return doBanco?.['IAP'] === false ? 'Este banco não faz débito automático. Escolha outro.' : undefined;
}
