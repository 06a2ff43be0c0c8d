/*
 * Describes a record of tipo Alimentando: its fields, and the condition under which its CPF is
 * required. The fields and the function that makes a record schema of them are exported
 * separately, so an exercise can pass altered fields or a different condition. For 2018 that
 * condition is the age rule on the date of birth. The fields are also published on their own
 * through propriedades.
 */
import {
  booleano,
  consultaCpf,
  cpf,
  data,
  diferenteDoTitular,
  oculto,
  registro,
  texto,
  validoNaBase,
} from '../../../common/schemas/campos';
import { quando } from '../../../common/schemas/condicoes';
import { propriedades } from '../../../common/schemas/variante';
import type { Esquema, Esquemas } from '../../../common/tipos';
import { exigeCpfPelaIdade, nascimentoNaBase } from './pessoas';

/**
 * Later keys replace earlier ones, so the title and relatedFields written after the spreads hold
 * whatever the shared pieces bring. The uniqueness rule of the CPF looks through /terceiros for
 * this tipo. The residence is a boolean and not a text, which is what lets the condition for the
 * CPF compare it with true.
 */
export const campos2018: Record<string, Esquema> = {
  manterItensVinculados: oculto(booleano),
  tipo: oculto({ type: 'string', const: 'Alimentando' }),
  id: oculto(texto()),
  nomeRecuperadoBase: oculto(booleano),
  campoEscondido: texto(60),
  cpf: {
    ...cpf,
    ...diferenteDoTitular,
    valorUnicoNaLista: { $lista: '/terceiros', $$id: '/id', tipo: 'Alimentando' },
    ...validoNaBase(true),
    title: 'CPF',
    relatedFields: ['nome', 'nomeRecuperadoBase', 'hashDataNascimento', 'situacaoCadastral', 'anoObito', 'isMia'],
  },
  nome: { ...texto(60), nomeValido: true, title: 'Nome' },
  dataNascimento: {
    ...data,
    dataValida: true,
    ...nascimentoNaBase,
    validarDataNascimentoDependenteAnoBissexto: true,
    anoAnterior: { $anoBase: '/exercicio', anoExercicio: true },
    title: 'Data de Nascimento',
    relatedFields: ['dataNascimentoDigitadaHash'],
  },
  residenteBrasil: {
    ...booleano,
    title: 'Residente:',
    options: [
      { label: 'Brasil', value: true, id: 'rdResidenteBrasilSim' },
      { label: 'Exterior', value: false, id: 'rdResidenteBrasilNao' },
    ],
  },
  hashDataNascimento: oculto(texto()),
  dataNascimentoDigitadaHash: oculto(texto()),
  situacaoCadastral: oculto(consultaCpf['situacaoCadastral']),
  anoObito: oculto(consultaCpf['anoObito']),
  isMia: oculto(consultaCpf['isMia']),
  dataAtualizacao: oculto(texto()),
};

/** The CPF is required of residents in Brazil, an unanswered residence included, who meet the year's further condition. */
export const registroAlimentando = (campos: Record<string, Esquema>, condicao: Record<string, Esquema> = {}): Esquema =>
  registro(campos, {
    required: ['tipo', 'nome', 'dataNascimento', 'residenteBrasil'],
    switch: [quando({ properties: { residenteBrasil: { const: true }, ...condicao } }, { required: ['cpf'] })],
  });

/**
 * In 2018 residence in Brazil is not enough to require the CPF: the date of birth must satisfy
 * exigeCpfPelaIdade as well. With residenteBrasil false the condition fails, and only the four
 * fields that are required of everybody remain.
 */
export const alimentando: Esquemas = {
  'alimentando-2018': registroAlimentando(campos2018, { dataNascimento: exigeCpfPelaIdade }),
  'alimentando.properties-2018': propriedades(campos2018),
};
