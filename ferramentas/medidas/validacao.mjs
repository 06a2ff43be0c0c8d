/*
 * Times the validation of generated declarations with 1,000 and 4,000 records, and sets the
 * results against each other and against a deep copy, so that the targets are ratios that depend
 * little on the machine.
 */
import { ms } from '../tempos.mjs';

/** What one validation of a whole declaration costs, and how that grows with its records. */
export default async function medir({ cronometrar, importar }) {
  const { validate } = await importar('validacao/validate.ts');
  const { declaracaoCom } = await importar('validacao/exemplos/declaracao-com.ts');
  const validar = (declaracao) => cronometrar(() => validate('declaracao-2022', declaracao));

  const [mil, quatroMil] = [declaracaoCom(1000), declaracaoCom(4000)];
  // Timed by hand and before any other validation here, because only the first call includes
  // compiling the rules.
  const inicio = performance.now();
  validate('declaracao-2022', mil);
  const primeira = performance.now() - inicio;
  // The yardstick: a validation of 30 ms against a copy of 2 ms gives 15.
  const copia = await cronometrar(() => structuredClone(mil));
  const [tempoMil, tempoQuatroMil] = [await validar(mil), await validar(quatroMil)];

  return [
    { medida: 'first validation, rules compiled', valor: ms(primeira), alvo: '' },
    { medida: '1,000 records', valor: `${tempoMil.toFixed(1)} ms`, alvo: '' },
    { medida: '1,000 records, in deep copies', valor: (tempoMil / copia).toFixed(1), alvo: 'at most 30' },
    { medida: '4,000 records against 1,000', valor: (tempoQuatroMil / tempoMil).toFixed(1), alvo: 'at most 5' },
  ];
}
