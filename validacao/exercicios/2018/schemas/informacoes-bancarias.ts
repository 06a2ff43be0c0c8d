import { booleano, digitos, registro } from '../../../common/schemas/campos';
import { com, quando, todas } from '../../../common/schemas/condicoes';
import type { Caso, Esquema } from '../../../common/tipos';
import type { EsquemasPorValores } from '../../exercicio';
import type { ValoresExercicio } from '../valores';

export const bancosComDvDeUmCaractere = [
  ...['422', '237', '745', '003', '001', '047', '037', '041', '004'],
  ...['341', '389', '756', '033', '021', '070', '399', '104', '748'],
];
export const bancosComAgenciaDeTresDigitos = ['003', '004', '047', '422', '745'];

export const temResultado = (tipoResultado: 'IAP' | 'IAR' | 'SSI'): Esquema => ({ resultadoImposto: { tipoResultado } });

/** After the first quota's deadline the automatic debit can only start with the second. */
export const debitoAposPrazo = (data: unknown): Caso =>
  quando(
    { dataMaiorQueComImposto: { data, anoExercicio: { $data: '/exercicio' } } },
    { properties: { debitoAutomaticoQuotaUnicaOuPrimeiraQuota: { const: false } } },
  );

/** The rules that hold from 2018 to 2020, with the year's deadline and account lengths. */
export const regras = ({ prazoPrimeiraQuota, tamanhoConta }: ValoresExercicio): Caso[] => [
  quando(temResultado('IAP'), { required: ['debitoAutomatico', 'quotas'] }),
  quando(todas(temResultado('IAP'), com({ debitoAutomatico: true })), {
    required: ['banco', 'agencia', 'conta', 'dvConta', 'debitoAutomaticoQuotaUnicaOuPrimeiraQuota'],
  }),
  quando(temResultado('IAR'), { required: ['banco', 'agencia', 'conta', 'dvConta'] }),
  quando(com({ banco: bancosComDvDeUmCaractere }), { properties: { dvConta: { maxLength: 1 } } }),
  quando(com({ banco: bancosComAgenciaDeTresDigitos }), { properties: { agencia: { maxLength: 3 } } }),
  ...[...new Set(Object.values(tamanhoConta))].map((maxLength) =>
    quando(com({ banco: Object.keys(tamanhoConta).filter((banco) => tamanhoConta[banco] === maxLength) }), {
      properties: { conta: { maxLength } },
    }),
  ),
  debitoAposPrazo(prazoPrimeiraQuota),
];

/** A check digit and the fields of the same record that its rule reads. */
export const dvConta = (palavra: string, ...partes: string[]): Esquema => ({
  ...digitos('^[0-9a-zA-Z]{1,2}$', 'SS'),
  [palavra]: Object.fromEntries(partes.map((parte) => [parte, { $data: `./${parte}` }])),
});

export const numeroConta = (maxLength: number): Esquema => ({
  ...digitos(`^[0-9]{1,${maxLength}}$`, '9'.repeat(maxLength)),
  maxLength,
});

export const campos2018: Record<string, Esquema> = {
  banco: { ...digitos('^[0-9]{3}$'), maxLength: 3 },
  agencia: { ...digitos('^[0-9]{1,4}$', '9999'), maxLength: 4 },
  conta: numeroConta(13),
  dvConta: dvConta('validarDvContaBancaria', 'banco', 'agencia', 'conta'),
  quotas: { type: 'string', enum: ['1', '2', '3', '4', '5', '6', '7', '8'], validarNumeroQuotas: true },
  debitoAutomatico: booleano,
  debitoAutomaticoQuotaUnicaOuPrimeiraQuota: booleano,
};

export const informacoesBancarias: EsquemasPorValores = {
  'informacoesBancarias-2018': (valores) => registro(campos2018, { switch: regras(valores) }),
};
