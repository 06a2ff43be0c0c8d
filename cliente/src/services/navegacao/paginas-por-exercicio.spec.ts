/*
 * Resolves page names whatever their case or "Page" ending; an exercise without its own entry
 * takes the latest earlier one, as 2020 takes 2018 for "identificacao".
 */
import { paginaDoExercicio } from './paginas-por-exercicio';

it.each([
  ['identificacao', 2020, 'Identificacao2018Page'],
  ['BensDividasPage', 2021, 'BensDividas2018Page'],
  ['rendimentoRRA', 2023, 'RendimentoRra2023Page'],
  ['bensDireitos', 2024, 'BensDireitos2023Page'],
  ['DividasOnus2018Page', 2022, 'DividasOnus2018Page'],
  ['doacaoNaDeclaracao', 2019, 'DoacaoEcaPage'],
  ['TiposPage', undefined, 'TiposPage'],
])('%s in %s is %s', (nome, exercicio, pagina) => expect(paginaDoExercicio(nome, exercicio)).toBe(pagina));
