/*
 * Builds the record schema for one monthly entry of income from individuals or from abroad.
 * `tipoOcorrencia` limits which codes may stand in the entry, and `codigoOcorrencia` then decides
 * which other fields are required or prohibited. `campos` says what each field may hold, while the
 * `switch` in `registroPF` adds the rules that span several fields. The order of that list counts,
 * because the case made from `exigirDependente` stops it when its condition holds. The deduction
 * for a dependant comes from the values of the exercise, so the schema is made by a function and
 * is not a constant.
 */
import { ocupacoesComRegistro } from '../../../common/keywords/declaracao/obrigatoriedades';
import {
  booleano,
  cpf,
  cpfConhecido,
  diferenteDoTitular,
  mes,
  moeda,
  oculto,
  registro,
  texto,
} from '../../../common/schemas/campos';
import { com, quando, seHouver, sem, todas } from '../../../common/schemas/condicoes';
import { acimaDeZero } from '../../../common/schemas/dinheiro';
import type { Esquema } from '../../../common/tipos';
import type { EsquemasPorValores } from '../../exercicio';
import type { ValoresExercicio } from '../valores';
import { beneficiario, exigirDependente } from './fonte-pagadora';

/**
 * Only occurrence '01' may name a payer and the person served; with another code the `switch`
 * prohibits those fields.
 */
const trabalhoNaoAssalariado = { codigoOcorrencia: '01' };
/**
 * Occurrence '06' needs `qtdDependentes` above zero and a `valor` that is a multiple of the
 * monthly deduction. At 189,59 for each dependant, two make 379,18 and three make 568,77.
 */
const deducaoPorDependentes = { codigoOcorrencia: '06' };

/** Who paid for the work, and for whom it was done: only work without employment has these. */
const envolvidos: Record<string, Esquema> = {
  cpfTitularPagamento: { ...cpf, ...diferenteDoTitular, ...cpfConhecido('/isMiaTitularPagamento') },
  nomeTitularPagamento: texto(60),
  nomeTitularRecuperadoBase: booleano,
  isMiaTitularPagamento: booleano,
  beneficiarioIgualTitular: booleano,
  beneficiarioPossuiCPF: booleano,
  cpfBeneficiarioServico: { ...cpf, ...diferenteDoTitular, ...cpfConhecido('/isMiaBeneficiarioServico') },
  isMiaBeneficiarioServico: booleano,
  nomeBeneficiarioServico: texto(60),
  nomeBeneficiarioRecuperadoBase: booleano,
};

/**
 * `rendimentoDe`, which the record requires, comes in with `beneficiario`. Where spreads share a
 * key the later one wins, so `acimaDeZero` has to follow `moeda`.
 */
const campos: Record<string, Esquema> = {
  id: texto(),
  tipo: { type: 'string', const: 'RendimentoPF' },
  tipoOcorrencia: { type: 'string', enum: ['Rendimento', 'Deducao', 'CarneLeao'] },
  codigoOcorrencia: { type: 'string', enum: ['01', '02', '03', '04', '05', '06', '07', '08', '09'] },
  mes,
  ...beneficiario,
  ...envolvidos,
  campoEscondido: texto(60),
  qtdDependentes: { type: 'integer', maxLength: 3, ui: { mask: '999' } },
  valor: { ...moeda, ...acimaDeZero },
  dataAtualizacao: oculto(texto()),
};

/**
 * Serves as the result of a `quando` and narrows the code to those of one kind. A 'Deducao' with
 * '06' passes, but with '02' it fails, although the enum of the field accepts '02'.
 */
const ocorrencia = (...codigos: string[]): Esquema => seHouver({ codigoOcorrencia: codigos });

/** One month's income from individuals or from abroad, a deduction from it, or the tax paid on it in that month. */
export const registroPF = ({ deducaoMensalPorDependente }: ValoresExercicio): Esquema =>
  registro(campos, {
    required: ['tipoOcorrencia', 'codigoOcorrencia', 'rendimentoDe', 'valor'],
    cpfTitularPagamentoDiferenteDependente: true,
    cpfBeneficiarioServicoDiferenteDependente: true,
    switch: [
      // A new one begins with its month; a stored one without would count, and stand in none.
      quando({ required: ['id'] }, { required: ['mes'] }),
      quando(com({ tipoOcorrencia: 'Rendimento' }), ocorrencia('01', '02', '03', '04')),
      quando(com({ tipoOcorrencia: 'Deducao' }), ocorrencia('05', '06', '07', '08')),
      quando(com({ tipoOcorrencia: 'CarneLeao' }), ocorrencia('09')),
      quando(todas({ required: ['codigoOcorrencia'] }, sem(trabalhoNaoAssalariado)), {
        prohibited: [
          'cpfTitularPagamento',
          'nomeTitularPagamento',
          'cpfBeneficiarioServico',
          'nomeBeneficiarioServico',
          'beneficiarioIgualTitular',
          'beneficiarioPossuiCPF',
        ],
      }),
      quando(
        todas(com(trabalhoNaoAssalariado), seHouver({ rendimentoDe: 'T' }), {
          propriedadeDeclaracaoPertence: [
            {
              pointerNomePropriedade: { $data: '/identificacao/ocupacaoPrincipal' },
              listaValores: ocupacoesComRegistro,
            },
          ],
        }),
        { required: ['cpfTitularPagamento'] },
      ),
      quando(
        todas({ required: ['cpfTitularPagamento'] }, com({ beneficiarioIgualTitular: false, beneficiarioPossuiCPF: true })),
        {
          required: ['cpfBeneficiarioServico'],
        },
      ),
      // Ends the list: the number of dependants is only checked for the taxpayer's own deduction.
      { ...exigirDependente, continue: false },
      {
        if: com(deducaoPorDependentes),
        then: {
          required: ['qtdDependentes'],
          properties: {
            qtdDependentes: { exclusiveMinimum: 0 },
            valor: { multiploDe: { valor: deducaoMensalPorDependente } },
          },
        },
      },
    ],
  });

/**
 * Holds the function and not its result: the schema exists only once the values of an exercise are
 * passed in.
 */
export const rendimentoPF: EsquemasPorValores = { 'rendimentoPF-2018': registroPF };
