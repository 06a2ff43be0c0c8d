/*
 * Builds the record of exempt income from the code lists, which say what each kind of income asks
 * for, and from the exercise's values, which hold the age and the limits. The lists drive both the
 * display of the fields and the cases that require or check them, so a change to a list reaches
 * both. Codes 10, 11, 20 and 21 are also written directly into this code, where rules or fields
 * belong to them alone. Fields, cases and the complete record come from separate functions that
 * another exercise can combine.
 */
import {
  booleano,
  cnpjValido,
  cpfOuCnpj,
  cpfValido,
  diferenteDoTitular,
  moeda,
  oculto,
  registro,
  somente,
  texto,
} from '../../../common/schemas/campos';
import { com, quando, seHouver, todas } from '../../../common/schemas/condicoes';
import { acimaDeZero } from '../../../common/schemas/dinheiro';
import type { Caso, Esquema } from '../../../common/tipos';
import type { EsquemasPorValores } from '../../exercicio';
import type { ValoresExercicio } from '../valores';
import { type CodigosIsento, codigos2018 } from './codigos-isento';
import { beneficiario, exigirDependente, pagador, pagadorEmpresa, pagadorPessoa } from './fonte-pagadora';

/**
 * These fields follow this fixed list and not the table of codes, unlike the thirteenth salary,
 * which has a list of its own.
 */
const doencaGrave = ['11'];
/** Pensions of people of 65 and more. */
export const parcelaIsenta = '10';

/**
 * Returns a copy, so the shared fragment passed in is not altered. `showWhen` only ties the field
 * to codes for display; whether it must be filled in is decided by the required lists.
 */
const mostrar = (campo: Esquema, codigos: string[]): Esquema => ({ ...campo, showWhen: { codigo: codigos } });

/**
 * In 2018 code 03 is in none of the payer or person lists, so neither is shown for it.
 * `rendimentoDe` is required all the same, and the default 'T' is what fills it.
 */
export function camposIsento(codigos: CodigosIsento): Record<string, Esquema> {
  // In 2018 this gives 13 codes: 01, 02, 04, 09 to 14, 16 to 18 and 26. The spread makes a new
  // array, so `sort` leaves the table's lists untouched.
  const comPagador = [...codigos.pagadorEmpresa, ...codigos.pagador, ...codigos.outros].sort();
  // Adds the codes that ask for a person but no payer: 19, 20 and 21 in 2018, which makes 16.
  const comPessoa = [...comPagador, ...codigos.soPessoa].sort();
  return {
    id: texto(),
    tipo: { type: 'string', const: 'RendimentoIsento' },
    codigo: { type: 'string', enum: codigos.todos },
    // Where nobody is asked whose it is, it counts as the taxpayer's.
    rendimentoDe: { ...mostrar(beneficiario['rendimentoDe'], comPessoa), default: 'T' },
    idTerceiro: mostrar(beneficiario['idTerceiro'], comPessoa),
    cpfCnpjFontePagadora: {
      ...mostrar(cpfOuCnpj, comPagador),
      label: 'CPF/CNPJ',
      dynamicLabel: {
        text: '{{ label }} da Fonte Pagadora',
        event: { name: 'change', field: 'codigo', dataMap: codigos.rotulo },
      },
    },
    nomeFontePagadora: mostrar(texto(60), comPagador),
    nomeRecuperadoBase: booleano,
    campoEscondido: texto(60),
    valor: { ...mostrar(moeda, codigos.valor), ...acimaDeZero },
    descricao: mostrar(texto(60), codigos.outros),
    impostoRetido: mostrar(moeda, doencaGrave),
    decimoTerceiroSalario: mostrar(moeda, codigos.decimoTerceiro),
    irrfSobreDecimoTerceiroSalario: mostrar(moeda, doencaGrave),
    contribuicaoPrevidenciaria: mostrar(moeda, doencaGrave),
    cnpjInexistente: booleano,
    isMia: booleano,
    dataAtualizacao: oculto(texto()),
  };
}

/**
 * Applies a rule to the amount alone; a missing amount passes here and is caught by the record's
 * required list.
 */
const valor = (regra: Esquema): Esquema => ({ properties: { valor: regra } });

/** The person has that age by the end of the calendar year. */
const terIdade = (idade: number, dataNascimento: unknown): Esquema => ({
  properties: {
    rendimentoDe: {
      idadeMaiorIgualQue: { idade, anoExercicio: { $data: '/exercicio' }, dataNascimento },
    },
  },
});

/**
 * Reads one field of the person whom the income belongs to: the entry of `/terceiros` whose `id`
 * equals this record's `idTerceiro`. It supplies the birth date for the age rule and the CPF that
 * the payer may not have.
 */
const doDependente = (field: string) => ({
  '$data-ref': { collection: { $data: '/terceiros' }, filter: { id: { $data: './idTerceiro' } }, field },
});

/**
 * Code 10 checks the age of whoever has the income: the taxpayer's birth date for 'T', the
 * dependant's for 'D'. Company-only codes require a payer and a CNPJ in one case, while mixed
 * codes have their number checked by the format typed. Code 26 requires just the description:
 * without a payer both format conditions hold, but their consequences ask nothing of an absent
 * number. For codes 11 and 14 a payer with a CPF must also be someone other than the beneficiary.
 */
export const regrasIsento = (codigos: CodigosIsento, { idadeParcelaIsenta, limiteGanhos }: ValoresExercicio): Caso[] => {
  // Codes whose payer may be a person or a company: 04, 11, 14, 16 and 26 in 2018. Those of
  // `pagadorEmpresa` stay out because their own case already fixes the format.
  const quemPagou = [...codigos.pagador, ...codigos.outros];
  return [
    quando(seHouver({ codigo: parcelaIsenta, rendimentoDe: 'T' }), terIdade(idadeParcelaIsenta, { $data: '/dataNascimento' })),
    quando(seHouver({ codigo: parcelaIsenta, rendimentoDe: 'D' }), terIdade(idadeParcelaIsenta, doDependente('dataNascimento'))),
    exigirDependente,
    quando(com({ codigo: codigos.pagadorEmpresa }), {
      required: ['cpfCnpjFontePagadora', 'nomeFontePagadora'],
      ...pagador({ format: 'cnpj', ...cnpjValido }),
    }),
    quando(com({ codigo: codigos.pagador }), { required: ['cpfCnpjFontePagadora', 'nomeFontePagadora'] }),
    quando(com({ codigo: codigos.outros }), { required: ['descricao'] }),
    quando(todas(com({ codigo: quemPagou }), pagadorPessoa), pagador(cpfValido)),
    quando(todas(com({ codigo: quemPagou }), pagadorEmpresa), pagador(cnpjValido)),
    quando(
      todas(com({ codigo: codigos.pagadorOutraPessoa }), seHouver({ rendimentoDe: 'T' }), pagadorPessoa),
      pagador(diferenteDoTitular),
    ),
    quando(
      todas(com({ codigo: codigos.pagadorOutraPessoa, rendimentoDe: 'D' }), pagadorPessoa),
      pagador({ constante: { not: true, ...doDependente('cpf') } }),
    ),
    quando(com({ codigo: '20' }), valor({ valorMonetarioMaiorQueLimiteGanhosLiquidos: { valor: limiteGanhos } })),
    quando(com({ codigo: '21' }), valor({ valorMonetarioMaiorQueLimiteGanhosCapital: { valor: limiteGanhos } })),
  ];
};

/** Up to 2020 the exempt part for people of 65 and more has its limit here too; later only in accumulated income. */
export const registroComLimite = (codigos: CodigosIsento, valores: ValoresExercicio): Esquema =>
  registro(camposIsento(codigos), {
    required: ['tipo', 'codigo', 'rendimentoDe', 'valor'],
    switch: [
      ...regrasIsento(codigos, valores),
      quando(
        com({ codigo: parcelaIsenta }),
        valor({ valorMonetarioMaiorQueLimiteAnual: { valor: valores.limiteAnualParcelaIsenta } }),
      ),
    ],
  });

/**
 * The full schema waits for the exercise's values, since its age and limits come from them; the
 * list of admitted names depends on no value and is built on load.
 */
export const rendimentoIsento: EsquemasPorValores = {
  'rendimentoIsento-2018': (valores) => registroComLimite(codigos2018, valores),
  'rendimentoIsento.properties-2018': somente(
    'id',
    'tipo',
    'codigo',
    'rendimentoDe',
    'idTerceiro',
    'cpfCnpjFontePagadora',
    'nomeFontePagadora',
    'nomeRecuperadoBase',
    'valorRendimento',
    'descricaoRendimento',
    'impostoRetido',
    'decimoTerceiroSalario',
    'irrfSobreDecimoTerceiroSalario',
    'contribuicaoPrevidenciaria',
    'cnpjInexistente',
    'isMia',
  ),
};
