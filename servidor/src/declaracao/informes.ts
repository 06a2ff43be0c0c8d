/*
 * Supplies constant records of income and payments: `informesDePagadores` is one shared object,
 * while `carneLeao` builds its records anew at each call. Amounts are texts such as "6.000,00",
 * the form that `conferirRegistro` accepts, and no record has an `id`.
 */
import type { Registro } from './declaracao';

/** What payers and the agency's monthly self-employment records say of a person; the same for all, but for those named here. */
const SEM_INFORMES = new Set(['10120230364']);
/**
 * For a cpf that isn't here the lookup gives undefined, and spreading that in `carneLeao` adds no
 * fields.
 */
const OCUPACOES: Record<string, { ocupacaoPrincipal: string; registroProfissional: string }> = {
  '12345678909': { ocupacaoPrincipal: '255', registroProfissional: '06/12345' },
};

/**
 * Compares bare digits: a cpf with dots and a hyphen would not be found in the set.
 */
export const temInformes = (cpf: string) => !SEM_INFORMES.has(cpf);

/** Records of the pre-filled declaration. */
export const informesDePagadores: Record<'rendimentos' | 'pagamentos', Registro[]> = {
  rendimentos: [
    {
      tipo: 'RendimentoPJ',
      rendimentoDe: 'T',
      cpfCnpjFontePagadora: '11.222.333/0001-81',
      nomeFontePagadora: 'TECELAGEM SERRA AZUL LTDA',
      nomeRecuperadoBase: true,
      rendimentoRecebidoPJ: '68.400,00',
      contribuicaoPrevidenciaria: '7.524,00',
      impostoRetido: '4.215,60',
      decimoTerceiroSalario: '5.200,00',
      irrfSobreDecimoTerceiroSalario: '310,20',
    },
  ],
  pagamentos: [
    {
      tipo: 'Pagamento',
      codigo: '26',
      despesaRealizadaCom: 'T',
      cpfCnpjBeneficiario: '10.203.040/0001-94',
      nomeBeneficiario: 'PLANO DE SAUDE BOA HORA COOPERATIVA DE ASSISTENCIA MEDICA E HOSPITALAR LTDA',
      nomeRecuperadoBase: true,
      valorPago: '4.860,00',
    },
  ],
};

/**
 * Only code 01 gets the payer's fields; for the others the spread of `false` adds nothing.
 */
const mensal = (mes: string, codigoOcorrencia: string, tipoOcorrencia: string, valor: string): Registro => ({
  tipo: 'RendimentoPF',
  tipoOcorrencia,
  codigoOcorrencia,
  mes,
  valor,
  ...(codigoOcorrencia === '01' && {
    cpfTitularPagamento: '529.982.247-25',
    nomeTitularPagamento: 'MARIO SOUTO BRAGA',
    beneficiarioIgualTitular: true,
  }),
});

/**
 * Three records for each of three months make nine. Over the year they come to 3 × 6.000,00 =
 * 18.000,00 of income and 3 × 599,14 = 1.797,42 of tax paid.
 */
export function carneLeao(cpf: string) {
  return {
    ...OCUPACOES[cpf],
    rendimentosPF: ['FEV', 'MAI', 'OUT'].flatMap((mes) => [
      mensal(mes, '01', 'Rendimento', '6.000,00'),
      mensal(mes, '05', 'Deducao', '660,00'),
      mensal(mes, '09', 'CarneLeao', '599,14'),
    ]),
    rendimentosPJ: [
      {
        tipo: 'RendimentoPJ',
        cpfCnpjFontePagadora: '11.444.777/0001-61',
        nomeFontePagadora: 'CLINICA VALE DO SOL LTDA',
        nomeRecuperadoBase: true,
        rendimentoRecebidoPJ: '9.300,00',
        impostoRetido: '279,00',
      },
    ] as Registro[],
  };
}
