import Decimal from 'decimal.js';

import { Declaracao, Registro } from '@services/declaracao/declaracao';
import { formatarDinheiro, lerDinheiro } from '@services/texto/dinheiro';

/** Of people aged 65 and more, in a year and in a month. */
const LIMITE_ANUAL = new Decimal('22847.76');
const LIMITE_MENSAL = new Decimal('1903.98');
const PARCELA_ISENTA = '10';

const dinheiro = (registro: Registro, campo: string) => lerDinheiro(registro[campo] as string);
const mesmaPessoa = (um: Registro, outro: Registro) =>
  um['rendimentoDe'] === outro['rendimentoDe'] && (um['rendimentoDe'] === 'T' || um.idTerceiro === outro.idTerceiro);

/** At its source the exempt part is taxed with the rest. */
export function valorTributavel(rendimento: Registro): string {
  const { valor, parcelaIsenta, opcaoTributacao } = rendimento;
  const parcela = opcaoTributacao === 'E' ? dinheiro(rendimento, 'parcelaIsenta') : 0;
  return valor || parcelaIsenta ? formatarDinheiro(dinheiro(rendimento, 'valor').plus(parcela)) : '';
}

/** Moves into the income what passes the limit of its exempt part, with what else is exempt of that person; nothing when none does. */
export function corrigirParcela({ rendimentos = [] }: Declaracao, rendimento: Registro): Registro | undefined {
  const isentos = rendimentos.filter(({ tipo, codigo }) => tipo === 'RendimentoIsento' && codigo === PARCELA_ISENTA);
  const acumulados = rendimentos.filter(({ tipo, id }) => tipo === 'RendimentoRRA' && id !== rendimento.id);
  const parcela = dinheiro(rendimento, 'parcelaIsenta');
  const total = Decimal.sum(
    parcela,
    ...isentos.filter((outro) => mesmaPessoa(outro, rendimento)).map((outro) => dinheiro(outro, 'valor')),
    ...acumulados.filter((outro) => mesmaPessoa(outro, rendimento)).map((outro) => dinheiro(outro, 'parcelaIsenta')),
  );
  const excesso = Decimal.max(0, total.minus(isentos.length > 0 ? LIMITE_ANUAL : LIMITE_MENSAL));
  const resto = Decimal.min(LIMITE_MENSAL, Decimal.max(0, parcela.minus(excesso)));
  const tributado = dinheiro(rendimento, 'valor').plus(parcela).minus(resto);
  return resto.lt(parcela) ? { valor: formatarDinheiro(tributado), parcelaIsenta: formatarDinheiro(resto) } : undefined;
}
