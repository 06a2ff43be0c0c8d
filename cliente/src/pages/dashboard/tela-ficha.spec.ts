/*
 * Runs descreverTela on small page stacks and checks the menu entry, title and bar flags that come
 * out. The pages are plain objects with only the parts that the function reads: the instance, its
 * parameters and an element to search for a header.
 */
import { PaginaMenu } from '@services/formulario/pagina-menu';
import { PaginaAberta, ParametrosPagina } from '@services/navegacao/pagina';

import { descreverTela } from './tela-ficha';

const MENU: PaginaMenu[] = [
  { name: 'inicio', title: 'Início' },
  { name: 'identificacao', title: 'Identificação' },
  { name: 'terceiros', title: 'Familiares' },
  { name: 'pendencias', title: 'Pendências', hide: true },
];

/**
 * The parameters go through the real ParametrosPagina, so the lookup of "ficha", directly or
 * inside "params", runs as in the client.
 */
const pagina = (instancia: object, parametros = {}, conteudo = '') => {
  const elemento = document.createElement('div');
  elemento.innerHTML = conteudo;
  return { instancia, parametros: new ParametrosPagina(parametros), elemento } as unknown as PaginaAberta;
};

const lista = pagina({}, { ficha: 'terceiros' });
const pendencias = pagina({}, { ficha: 'pendencias' });
const registro = pagina({ title: 'Dependente', modalLike: true }, { params: { ficha: 'terceiros' } });
const escolha = pagina({ title: 'Selecione' }, {}, '<ion-header></ion-header>');

// The last column holds modalLike, podeVoltar and comCabecalho. With the hidden pendências below a
// record, the first entry not hidden is "terceiros"; with the identification below it,
// "identificacao" comes first and wins.
it.each([
  ['nothing yet', [], undefined, undefined, [false, false, true]],
  ['a list', [lista], 'terceiros', 'Familiares', [false, false, true]],
  ['the pendências', [pendencias], 'pendencias', 'Pendências', [false, false, true]],
  ['a record reached from there', [pendencias, registro], 'terceiros', 'Dependente', [true, true, true]],
  ['a record above its list', [lista, registro], 'terceiros', 'Dependente', [true, true, true]],
  ['a choice above a record, with a bar of its own', [lista, registro, escolha], 'terceiros', 'Selecione', [false, true, false]],
  [
    'a list that a save has led back to',
    [pagina({}, { params: { ficha: 'terceiros' } })],
    'terceiros',
    'Familiares',
    [false, false, true],
  ],
  ['the start page, opened by the back button', [pagina({ ficha: 'inicio' })], 'inicio', 'Início', [false, false, true]],
  [
    'a record opened from the identification',
    [pagina({}, { ficha: 'identificacao' }), registro],
    'identificacao',
    'Dependente',
    [true, true, true],
  ],
])('around %s', (_caso, paginas, entrada, titulo, [modalLike, podeVoltar, comCabecalho]) => {
  // The entry is reduced to its name, and toMatchObject ignores the fields that the table leaves
  // out.
  const tela = descreverTela(paginas, MENU);
  expect({ ...tela, entrada: tela.entrada?.name }).toMatchObject({ entrada, titulo, modalLike, podeVoltar, comCabecalho });
});
