import { lerPonteiro } from '../../json-pointer-functions';
import { itensCom } from '../../listas';
import type { Contexto, Palavra } from '../../tipos';
import { seInformado } from '../se-informado';

interface Unicidade {
  $lista: string;
  $$id: string;
  tipo?: string;
}

/** No other record of that kind holds the text in the member. Without a kind the record itself counts among the others. */
export function unicoNaLista(
  membro: string | number,
  texto: string,
  { $lista, $$id, tipo }: Unicidade,
  { rootObject, currentObject }: Contexto,
): boolean {
  const lista = lerPonteiro($lista, rootObject);
  const id = lerPonteiro($$id, currentObject);
  return !itensCom(lista, String(membro), texto).some((item) => !tipo || (item['id'] !== id && item['tipo'] === tipo));
}

export const valorUnicoNaLista: Palavra = (unicidade: Unicidade) =>
  seInformado((texto, contexto) => unicoNaLista(contexto.propertyName, texto, unicidade, contexto));

/** Members that say whose a record is: the taxpayer's own need nobody else. */
const donos = ['rendimentoDe', 'despesaRealizadaCom', 'bemDireitoDe', 'rendaVariavelDe', 'alimentandoDo'];

/** The person to whom the record belongs still stands among those of the declaration. */
export const pessoaDaDeclaracao: Palavra = () =>
  seInformado(
    (id, { rootObject: { terceiros }, currentObject }) =>
      !Array.isArray(terceiros) || itensCom(terceiros, 'id', id).length > 0 || donos.some((dono) => currentObject[dono] === 'T'),
  );

/** No other record of the list, whatever its kind, holds the CNPJ; `tipo` only switches the rule on. */
export const valorCNPJUnicoNaLista: Palavra = ({ $lista, tipo }: { $lista: string; tipo?: string[] }) =>
  seInformado(
    (texto, { rootObject, currentObject, propertyName }) =>
      !tipo ||
      itensCom(lerPonteiro($lista, rootObject), String(propertyName), texto).every((item) => item['id'] === currentObject['id']),
  );
