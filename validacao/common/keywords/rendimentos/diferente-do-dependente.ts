import { itensCom } from '../../listas';
import type { Palavra, Registro } from '../../tipos';

/** Nobody pays himself: in a dependant's income the CPF of that field is not the dependant's own. */
export const diferenteDoDependente =
  (ficha: string, campo: string, nome = campo): Palavra =>
  (ativo) =>
  (dado, { rootObject }) => {
    const { rendimentoDe, idTerceiro, [campo]: cpf } = dado as Registro;
    const proprio =
      ativo === true &&
      rendimentoDe === 'D' &&
      cpf !== undefined &&
      itensCom(rootObject['terceiros'], 'id', idTerceiro).some(
        (pessoa) => pessoa['tipo'] === 'Dependente' && pessoa['cpf'] === cpf,
      );
    const keyword = `${nome}DiferenteDependente`;
    return !proprio || [{ keyword, message: '', data: { schemaPath: `${ficha}/properties/${campo}/${keyword}` } }];
  };
