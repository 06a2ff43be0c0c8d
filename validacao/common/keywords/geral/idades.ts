import { anosEntre, fimDoAno, lerData } from '../../datas';
import {
  type Referencia,
  type ReferenciaLista,
  lerPonteiro,
  resolveDataPath,
  resolveDataRef,
} from '../../json-pointer-functions';
import type { Palavra } from '../../tipos';
import { seInformado } from '../se-informado';

/** Age at the end of the calendar year; undefined when the birth date or the exercise is not known. */
export function idadeNoAnoCalendario(dataNascimento: unknown, exercicio: unknown): number | undefined {
  const nascimento = lerData(dataNascimento);
  return nascimento === undefined || !exercicio ? undefined : anosEntre(nascimento, fimDoAno(Number(exercicio) - 1));
}

/** Condition: the birth date shows that age or more. */
export const idadeMaiorQue: Palavra =
  ({ idade, anoExercicio }: { idade: number; anoExercicio: Referencia }) =>
  (dado, { rootObject }) =>
    (idadeNoAnoCalendario(dado, lerPonteiro(anoExercicio.$data, rootObject)) ?? -Infinity) >= idade;

interface IdadeMinima {
  idade: number | string;
  anoExercicio: Referencia;
  dataNascimento?: Partial<Referencia> & { '$data-ref'?: ReferenciaLista };
}

/** The person whose birth date the parameter finds (or the field itself holds) has that age. An unknown age passes. */
export const idadeMaiorIgualQue: Palavra = ({ idade, anoExercicio, dataNascimento }: IdadeMinima) =>
  seInformado((texto, contexto) => {
    const referencia = dataNascimento?.['$data-ref'];
    const { result } = referencia ? resolveDataRef(referencia, contexto) : resolveDataPath(dataNascimento, contexto);
    const nascimento = typeof result === 'string' ? result : texto;
    return (idadeNoAnoCalendario(nascimento, resolveDataPath(anoExercicio, contexto).result) ?? Infinity) >= Number(idade);
  });
