import { diaDe, diasDoMes, fimDoAno, lerData } from '../../datas';
import { hoje } from '../../hoje';
import { type Referencia, lerPonteiro, resolveDataPath } from '../../json-pointer-functions';
import type { Palavra, Verificacao } from '../../tipos';
import { seInformado } from '../se-informado';

const passa: Verificacao = () => true;

/** The date exists in the calendar. */
export const dataValida: Palavra = (ativo) => (ativo === true ? seInformado((texto) => lerData(texto) !== undefined) : passa);

/** Day and month exist in a leap year: 29 February always passes. */
export const diaDoMesPossivel = seInformado((texto) => {
  const [dia, mes] = texto.split('/').map(Number);
  return !(mes < 1 || mes > 12 || dia < 1 || dia > diasDoMes(mes, 2000));
});

export const validarDataNascimento: Palavra = (ativo) => (ativo === true ? diaDoMesPossivel : passa);

/** The date's year is not above the one found at the pointer, or the year before it. */
export const anoAnterior: Palavra = ({ $anoBase, anoExercicio }: { $anoBase: string; anoExercicio?: boolean }) =>
  seInformado((texto, { rootObject }) => {
    const limite = Number(lerPonteiro($anoBase, rootObject)) - (anoExercicio ? 1 : 0);
    const data = lerData(texto);
    return data === undefined || !(data > fimDoAno(limite));
  });

/** The date lies in the calendar year or before it. */
export const dataAnteriorExercicio: Palavra = ({ anoExercicio }: { anoExercicio: Referencia }) =>
  seInformado((texto, contexto) => {
    const data = lerData(texto);
    return data === undefined || !(data > fimDoAno(Number(resolveDataPath(anoExercicio, contexto).result) - 1));
  });

/** The day and month ("31/03/") have passed in the year of the exercise. */
export const prazoPassou = (diaMes: unknown, exercicio: unknown): boolean => {
  const limite = lerData(`${diaMes}${exercicio}`);
  return limite !== undefined && diaDe(hoje()) > limite;
};

/** The moment is after the start of that day in the exercise's year: the day itself counts. */
export const dataMaiorQue: Palavra =
  ({ data, anoExercicio }: { data: string; anoExercicio: Referencia }) =>
  (_dado, { rootObject }) => {
    const limite = lerData(`${data}${lerPonteiro(anoExercicio.$data, rootObject)}`);
    return limite !== undefined && diaDe(hoje()) >= limite;
  };
