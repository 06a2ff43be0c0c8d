import {
  type Referencia,
  type ReferenciaLista,
  filtrar,
  resolveAllDataPaths,
  resolveDataPath,
  resolveDataRef,
} from '../../json-pointer-functions';
import { itensCom } from '../../listas';
import type { Palavra, Registro } from '../../tipos';
import { seInformado } from '../se-informado';

/** Condition: the datum is the one that the reference finds. Where it finds none this fails; `const` would hold. */
export const igualA: Palavra = (referencia: Referencia) => (dado, contexto) =>
  dado === resolveDataPath(referencia, contexto).result;

/** The text equals the datum that the reference finds, or differs from it with `not`. An unresolved reference passes. */
export const constante: Palavra = ({ not = false, '$data-ref': referencia }: { not?: boolean; '$data-ref': ReferenciaLista }) => {
  const { $data } = referencia.collection;
  const relatedDataPath = $data.startsWith('/') ? `${$data.replace('/', '.')}.${referencia.field}` : '';
  return seInformado((texto, contexto) => {
    const { allResolved, result } = resolveDataRef(referencia, contexto);
    return !allResolved || (texto === result) !== not || [{ keyword: 'constante', data: { relatedDataPath } }];
  });
};

/** No record of the list, or of those that match the filter, holds the text in that member. */
export const diferenteDe: Palavra = ({ lista, nomeCampo, filtro }: { lista: Referencia; nomeCampo: string; filtro?: Registro }) =>
  seInformado((texto, contexto) => {
    const iguais = itensCom(resolveDataPath(lista, contexto).result, nomeCampo, texto);
    return iguais.length === 0 || filtrar(iguais, resolveAllDataPaths(filtro ?? {}, contexto).result!).length === 0;
  });

interface ValoresNaDeclaracao {
  pointerNomePropriedade: Referencia;
  listaValores: unknown[];
}

/** Condition: one of the data named is one of its values. */
export const propriedadeDeclaracaoPertence: Palavra = (entradas: ValoresNaDeclaracao[]) => (_dado, contexto) =>
  entradas.some(({ pointerNomePropriedade, listaValores }) =>
    listaValores.includes(resolveDataPath(pointerNomePropriedade, contexto).result),
  );

/** Condition: every named member of the record that holds this one is one of its values. */
export const propriedadeObjetoPaiPertence: Palavra =
  (entradas: { nomePropriedade: string; listaValores: unknown[] }[]) =>
  (_dado, { currentObject }) =>
    entradas.every(({ nomePropriedade, listaValores }) => listaValores.includes(currentObject[nomePropriedade]));
