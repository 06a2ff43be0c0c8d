import { getIdade } from '../../common-functions';
import { ehBissexto } from '../../datas';
import { type Referencia, resolveDataPath } from '../../json-pointer-functions';
import type { Contexto, Palavra } from '../../tipos';
import { diaDoMesPossivel } from '../geral/datas';
import { seInformado } from '../se-informado';

/** A rule on the parts of the birth date, read as numbers whether or not the day exists. */
const porPartes =
  (passa: (dia: number, mes: number, ano: number, contexto: Contexto) => boolean): Palavra =>
  () =>
    seInformado((texto, contexto) => {
      const [dia, mes, ano] = texto.split('/').map(Number);
      return passa(dia, mes, ano, contexto);
    });

/** The form writes the declaration's exercise into the record; a record without it passes. */
const exercicioDoRegistro = ({ currentObject }: Contexto) => Number(currentObject['exercicio'] ?? Number.NaN);

export const validarDataNascimentoDependenteSuperiorAnoCalendario = porPartes(
  (_dia, _mes, ano, contexto) => !(ano > exercicioDoRegistro(contexto) - 1),
);
export const validarDataNascimentoDependenteInferior1851 = porPartes((_dia, _mes, ano) => !(ano < 1851));
export const validarDataNascimentoDependenteAnoEntre1851e1900 = porPartes((_dia, _mes, ano) => !(ano >= 1851 && ano <= 1900));
export const validarDataNascimentoDependenteAnoBissexto = porPartes(
  (dia, mes, ano, contexto) =>
    !(dia === 29 && mes === 2 && ano > 1851 && ano <= exercicioDoRegistro(contexto) && !ehBissexto(ano)),
);

export const validarDataNascimentoDependenteAlimentando: Palavra = () => diaDoMesPossivel;

export const validarDataNascimentoDependenteRecuperada: Palavra = () =>
  seInformado((texto, { currentObject: { hashDataNascimento } }) => {
    const [dia, mes, ano] = texto.split('/');
    return !hashDataNascimento || hashDataNascimento === `${ano}${mes}${dia}`;
  });

/** A dependant of that relationship is at most that old at the end of the year before the calendar year. */
const idadeMaxima =
  (codigo: string, maximo: number): Palavra =>
  ({ exercicio }: { exercicio: Referencia }) =>
    seInformado(
      (texto, contexto) =>
        contexto.currentObject['codigo'] !== codigo || !(getIdade(texto, resolveDataPath(exercicio, contexto).result) > maximo),
    );

export const validarDataNascimentoRelacaoDependenciaTipo21 = idadeMaxima('21', 21);
export const validarDataNascimentoRelacaoDependenciaTipo22 = idadeMaxima('22', 24);
export const validarDataNascimentoRelacaoDependenciaTipo24 = idadeMaxima('24', 21);
export const validarDataNascimentoRelacaoDependenciaTipo25 = idadeMaxima('25', 24);
export const validarDataNascimentoRelacaoDependenciaTipo41 = idadeMaxima('41', 21);
