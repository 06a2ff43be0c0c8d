import { booleano, consultaCpf, cpf, diferenteDoTitular, oculto, texto, validoNaBase } from '../../../common/schemas/campos';
import type { Esquema } from '../../../common/tipos';

/** Condition on a birth date: the person is old enough to need a CPF. Later exercises want it at every age. */
export const exigeCpfPelaIdade: Esquema = {
  idadeMaiorQue: { idade: 8, anoExercicio: { $data: '/exercicio' } },
};

/** The typed birth date must be the registry's: their fingerprints stand beside it. */
export const nascimentoNaBase: Esquema = {
  dataNascimentoValidaNaBase: {
    valorBase: { $data: '/hashDataNascimento' },
    valorDigitado: { $data: '/dataNascimentoDigitadaHash' },
  },
};

/** Fields of a person of whom there is one at most: the spouse, the estate administrator. */
export const pessoaUnica = (tipo: string): Record<string, Esquema> => ({
  tipo: oculto({ type: 'string', const: tipo, tipoUnicoNaLista: { lista: { $data: '/terceiros' } } }),
  id: oculto(texto()),
  nome: { ...texto(60), nomeValido: true, title: 'Nome' },
  nomeRecuperadoBase: oculto(booleano),
  campoEscondido: texto(60),
  cpf: { ...cpf, ...diferenteDoTitular, ...validoNaBase(true), title: 'CPF' },
  situacaoCadastral: oculto(consultaCpf['situacaoCadastral']),
  anoObito: oculto(consultaCpf['anoObito']),
  isMia: oculto(consultaCpf['isMia']),
  dataAtualizacao: oculto(texto()),
});
