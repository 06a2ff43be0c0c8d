/*
 * Works out from the tax due what may still be donated and how much the donations take off the
 * tax.
 */
import type { Decimal } from 'decimal.js';

import { cortar, menor, naoNegativo, somar, ZERO } from './dinheiro';
import { codigos, type Registros } from './registros';
import { DOACOES, regrasDo } from './tabelas';

/** Donations to incentive funds lower the tax; those made in the declaration have limits of their own. */
export function doacoes(registros: Registros, exercicio: number, impostoDevido: Decimal) {
  const regras = regrasDo(exercicio);
  const limite = (parte: Decimal) => cortar(impostoDevido.times(parte));
  const noAno = registros.somaLiquida('Doacao', codigos('40', '41', '42', '43', '44'));
  const eca = registros.soma('valorPago', 'DoacaoECA');
  const idoso = regras.doacaoIdoso ? registros.soma('valorPago', 'DoacaoIdoso') : ZERO;
  // With a limit of 600 and 450 given during the year, 150 are left; with 700 given, nothing.
  const sobra = naoNegativo(limite(DOACOES.total).minus(noAno));
  const disponivel = regras.doacaoIdoso ? sobra : menor(limite(DOACOES.porEstatuto), sobra);
  const programas = regras.programasDeSaude
    ? ['45', '46'].map((codigo) => menor(registros.somaLiquida('Doacao', codigos(codigo)), limite(DOACOES.programaDeSaude)))
    : [];
  // Each fund is capped alone first, then together with the year's donations under the overall
  // limit. The health programmes are added after that, each under its own limit.
  const naDeclaracao = [eca, idoso].map((total) => menor(total, limite(DOACOES.porEstatuto)));
  return {
    valorTotalDisponivelECA: disponivel,
    valorAtualDisponivelECA: naoNegativo(disponivel.minus(eca).minus(idoso)),
    deducaoIncentivo: somar([menor(somar([noAno, ...naDeclaracao]), limite(DOACOES.total)), ...programas]),
  };
}
