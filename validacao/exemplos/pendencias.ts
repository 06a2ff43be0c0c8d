import type { Registro } from '../common/tipos';
import { validate } from '../validate';
import { exemplo } from '.';

/** What `validate` finds in the sample of that exercise after a change to it, each as "path: error id". */
export function pendencias(exercicio: number, alterar: (declaracao: Registro) => void): string[] {
  const declaracao = exemplo(exercicio);
  alterar(declaracao);
  const erros = validate(`declaracao-${exercicio}`, declaracao) ?? [];
  return erros.map(({ keyword, dataPath, params, data }) => {
    const campo = keyword === 'required' ? `.${params['missingProperty']}` : '';
    return `${data?.customDataPath ?? dataPath + campo}: ${keyword}`;
  });
}

/** What is found once a list of the sample holds only these records. Of a single record its place in the list is left out. */
export function pendenciasDe(exercicio: number, lista: string, registros: Registro[], resto: Registro = {}): string[] {
  const encontradas = pendencias(exercicio, (declaracao) => Object.assign(declaracao, { [lista]: registros }, resto));
  const lugar = new RegExp(`^\\.${lista}\\[0\\]\\.?`);
  return registros.length === 1 ? encontradas.map((pendencia) => pendencia.replace(lugar, '')) : encontradas;
}
