/*
 * Defines a dependant's record in two forms over one field table: a full schema, which needs the
 * values of the exercise, and a lighter properties schema. The full form is assembled by a
 * function that takes fields, required names and extra cases, so another exercise can pass its
 * own. Rules that need the rest of the data read it through `$data` pointers when the record is
 * validated.
 */
import {
  booleano,
  consultaCpf,
  cpf,
  data,
  digitos,
  nitPisPasep,
  oculto,
  registro,
  texto,
  validoNaBase,
} from '../../../common/schemas/campos';
import { com, quando } from '../../../common/schemas/condicoes';
import { propriedades } from '../../../common/schemas/variante';
import type { Caso, Esquema } from '../../../common/tipos';
import type { EsquemasPorValores } from '../../exercicio';
import type { ValoresExercicio } from '../valores';
import { exigeCpfPelaIdade, nascimentoNaBase } from './pessoas';

/**
 * Shared by the CPF and the NIT, so both are looked up in the same list, `/terceiros`, under the
 * type 'Dependente' and with the record's own `id` handed along.
 */
const unico = { $lista: '/terceiros', $$id: '/id', tipo: 'Dependente' };
/**
 * The year for the five birth date rules on types 21, 22, 24, 25 and 41. It is read from the data,
 * so the field table holds no fixed year for them.
 */
const exercicio = { exercicio: { $data: '/exercicio' } };

/**
 * `isValidTrasnmitido` is spelt the same as a field, in the pointer of the CPF rule and in the
 * call to `propriedades` below; a rename has to touch all three.
 */
export const campos2018: Record<string, Esquema> = {
  manterItensVinculados: oculto(booleano),
  tipo: texto(),
  id: texto(),
  nomeRecuperadoBase: oculto(booleano),
  campoEscondido: texto(60),
  exercicio: digitos('^[0-9]{4}$'),
  codigo: { ...digitos('^[0-9]{2}$'), enum: ['11', '21', '22', '23', '24', '25', '26', '31', '41', '51'] },
  nome: {
    ...texto(60),
    validarNomeComMais15PartesSemInformarCPF: true,
    validarNomeComMais20CaracteresSemInformarCPF: true,
    validarNomeComNumerosSemInformarCPF: true,
  },
  cpf: {
    ...cpf,
    valorUnicoNaLista: unico,
    ...validoNaBase(true),
    validarCPFTransmitido: { isValidTrasnmitido: { $data: '/isValidTrasnmitido' } },
  },
  dataNascimento: {
    ...data,
    dataValida: true,
    validarDataNascimento: true,
    validarDataNascimentoDependenteSuperiorAnoCalendario: true,
    validarDataNascimentoDependenteInferior1851: true,
    validarDataNascimentoDependenteAnoEntre1851e1900: true,
    validarDataNascimentoDependenteAnoBissexto: false,
    ...nascimentoNaBase,
    validarDataNascimentoRelacaoDependenciaTipo41: exercicio,
    validarDataNascimentoRelacaoDependenciaTipo25: exercicio,
    validarDataNascimentoRelacaoDependenciaTipo24: exercicio,
    validarDataNascimentoRelacaoDependenciaTipo22: exercicio,
    validarDataNascimentoRelacaoDependenciaTipo21: exercicio,
  },
  hashDataNascimento: texto(),
  dataNascimentoDigitadaHash: texto(),
  isValidTrasnmitido: booleano,
  nitPisPasep: { ...nitPisPasep, validarNitPisPasep: 'dependente.nitPisPasep', nitUnicoNaLista: unico },
  temRendimentosPF: booleano,
  temRendimentosPJ: booleano,
  temRendimentosIsentosENaoTributaveis: booleano,
  temRendimentosTributacaoExclusiva: booleano,
  temRendimentosExigibilidadeSuspensa: booleano,
  temPagamentosEfetuados: booleano,
  situacaoCadastral: oculto(consultaCpf['situacaoCadastral']),
  anoObito: oculto(consultaCpf['anoObito']),
  isMia: oculto(consultaCpf['isMia']),
  dataAtualizacao: oculto(texto()),
};

/**
 * The caller's cases go in front of the one for code 31, which is present in every record built
 * here and takes its value from the exercise. With no extra cases the list is empty and the rule
 * for 31 still stands.
 */
export const registroDependente = (
  campos: Record<string, Esquema>,
  required: string[],
  { valorDependencia31 }: ValoresExercicio,
  casos: Caso[] = [],
): Esquema =>
  registro(campos, {
    required,
    validarTipoDependencia31DNtitularDNdependente: true,
    validarCPFDependenteIgualCPFTitular: true,
    validarObrigatoriedadeNitPisPasepDependente: true,
    switch: [
      ...casos,
      quando(com({ codigo: '31' }), {
        properties: { codigo: { validarTipoDependencia31: { valorDependencia31, $$id: '/id' } } },
      }),
    ],
  });

/**
 * The full schema is a function because the value for code 31 arrives with the exercise; the
 * properties schema needs none and is built on load. The CPF is left out of the fixed required
 * names: it is demanded only when the birth date meets the age condition, whose threshold is 8, so
 * a small child may go without one.
 */
export const dependente: EsquemasPorValores = {
  'dependente-2018': (valores) =>
    registroDependente(campos2018, ['codigo', 'nome', 'dataNascimento'], valores, [
      quando({ properties: { dataNascimento: exigeCpfPelaIdade } }, { required: ['cpf'] }),
    ]),
  'dependente.properties-2018': propriedades(campos2018, 'isValidTrasnmitido'),
};
