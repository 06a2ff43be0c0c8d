import { Terceiro } from '@services/declaracao/declaracao';
import { OpcaoLista } from '@services/formulario/opcao-lista';

interface CriterioPessoas {
  tipoTerceiro: Terceiro['tipo'];
  somenteComCpf: boolean;
  /** The dependant whose alimony recipients are meant. */
  idTerceiro?: string;
}

/** The people of a declaration who can hold an income, or receive alimony out of it. */
export function pessoasOferecidas(terceiros: Terceiro[], criterio: CriterioPessoas): OpcaoLista[] {
  const { tipoTerceiro, somenteComCpf, idTerceiro } = criterio;
  const serve = (pessoa: Terceiro) =>
    idTerceiro && tipoTerceiro !== 'Dependente'
      ? pessoa['idTerceiro'] === idTerceiro && pessoa['alimentandoDo'] === 'D'
      : !somenteComCpf || Boolean(pessoa.cpf);
  return terceiros
    .filter((pessoa) => pessoa.tipo === tipoTerceiro && serve(pessoa))
    .map(({ id, nome }) => ({ value: id, label: nome ?? '' }));
}
