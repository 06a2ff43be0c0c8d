/*
 * Sums the tax already paid, keeping the taxpayer's own amounts apart from those of dependants
 * where the result shows both.
 */
import { somar } from './dinheiro';
import { daPessoa, doencaGrave, ocorrencias, type Registros } from './registros';

export function impostoPago(registros: Registros) {
  const retido = (letra: 'T' | 'D') =>
    registros
      .soma('impostoRetido', 'RendimentoPJ', daPessoa(letra))
      .plus(registros.soma('impostoRetido', 'RendimentoIsento', daPessoa(letra), doencaGrave));
  // Each member counts towards `totalImpostoPago`, so a subtotal placed here would be added twice.
  const parcelas = {
    impostoRetidoFonteTitular: retido('T'),
    impostoRetidoFonteDependentes: retido('D'),
    carneLeaoTitular: registros.soma('valor', 'RendimentoPF', daPessoa('T'), ocorrencias('09')),
    carneLeaoDependentes: registros.soma('valor', 'RendimentoPF', daPessoa('D'), ocorrencias('09')),
    impostoComplementar: registros.soma('valorPago', 'ImpostoPagoRetido'),
    impostoRetidoRRA: registros.soma('impostoRetido', 'RendimentoRRA'),
  };
  return { ...parcelas, totalImpostoPago: somar(Object.values(parcelas)) };
}
