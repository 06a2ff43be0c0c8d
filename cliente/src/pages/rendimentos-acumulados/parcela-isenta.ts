import Decimal from 'decimal.js';

import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { dinheiroDe as dinheiro, ehParcelaIsenta, mesmaPessoa } from '@services/declaracao/parcela-isenta';
import { valoresDo } from '@services/declaracao/valores-exercicio';
import { formatarDinheiro } from '@services/texto/dinheiro';

/** At its source the exempt part is taxed with the rest. */
export function valorTributavel(rendimento: Registro): string {
  const { valor, parcelaIsenta, opcaoTributacao } = rendimento;
  const parcela = opcaoTributacao === 'E' ? dinheiro(rendimento, 'parcelaIsenta') : 0;
  return valor || parcelaIsenta ? formatarDinheiro(dinheiro(rendimento, 'valor').plus(parcela)) : '';
}

/** Moves into the income what passes the limit of its exempt part, with what else is exempt of that person; nothing when none does. */
export function corrigirParcela({ exercicio, rendimentos = [] }: Declaracao, rendimento: Registro): Registro | undefined {
  const { parcelaIsentaAnual, parcelaIsentaMensal } = valoresDo(exercicio);
  const isentos = rendimentos.filter(ehParcelaIsenta);
  const acumulados = rendimentos.filter(({ tipo, id }) => tipo === 'RendimentoRRA' && id !== rendimento.id);
  const parcela = dinheiro(rendimento, 'parcelaIsenta');
  const total = Decimal.sum(
    parcela,
    ...isentos.filter((outro) => mesmaPessoa(outro, rendimento)).map((outro) => dinheiro(outro, 'valor')),
    ...acumulados.filter((outro) => mesmaPessoa(outro, rendimento)).map((outro) => dinheiro(outro, 'parcelaIsenta')),
  );
  const excesso = Decimal.max(0, total.minus(isentos.length > 0 ? parcelaIsentaAnual : parcelaIsentaMensal));
  const resto = Decimal.min(parcelaIsentaMensal, Decimal.max(0, parcela.minus(excesso)));
  const valor = formatarDinheiro(dinheiro(rendimento, 'valor').plus(parcela).minus(resto));
  return resto.lt(parcela) ? { valor, valorTributavel: valor, parcelaIsenta: formatarDinheiro(resto) } : undefined;
}
