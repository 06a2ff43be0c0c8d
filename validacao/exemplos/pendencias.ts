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
