/*
 * Checks the two pure functions behind the list of pendências: the one that finds the page for an
 * error, and the one that sorts errors by the fields on the screen. Both are fed real
 * `ErroValidacao` objects built from a data path and a schema path, along with a small menu that
 * has just enough entries to reach the different branches.
 */
import { PaginaMenu } from '@services/formulario/pagina-menu';
import { ErroValidacao } from '@services/validacao/erro-validacao';

import { destinoDaPendencia } from './destino-pendencia';
import { ordenarErrosValidacao } from './ordenar-erros';

const erro = (dataPath: string, schemaPath: string) => new ErroValidacao(dataPath, { keyword: 'format', dataPath, schemaPath });
const dePessoa = erro('.terceiros[1].cpf', 'dependente-2022/properties/cpf/format');

const lista = { component: 'TerceirosPage' };
/**
 * Entries with `params.tipos` lead to a page for the kind of record; those without it open their
 * own component.
 */
const MENU: PaginaMenu[] = [
  { name: 'identificacao', title: 'Identificação', component: 'IdentificacaoPage' },
  {
    name: 'terceiros',
    title: 'Familiares',
    list: true,
    ...lista,
    params: { tipos: { Dependente: { title: 'Dependente', page: 'DependentePage' } } },
  },
  {
    name: 'pagamentos',
    title: 'Pagamentos',
    params: { tipos: { DoacaoECA: { title: 'Doações', pageFactory: ({ indiceItem }) => `Doacao${indiceItem}Page` } } },
  },
  { name: 'rendaVariavelMes', title: 'Renda Variável', component: 'RendaVariavelPage' },
];

describe('pendência', () => {
  // `toMatchObject` compares only the properties that are named, so the `doacaoECA` row says
  // nothing of `deLista`. That row also proves that the index reaches `pageFactory`:
  // `pagamentos[2]` gives `Doacao2Page`. `rendaVariavel` is found only through its other name in
  // the menu, `rendaVariavelMes`.
  it.each<[string, ErroValidacao, object]>([
    [
      'dependente',
      dePessoa,
      { pagina: 'DependentePage', deLista: true, parametros: { indiceItem: 1, tipo: 'Dependente', viewCtrl: lista } },
    ],
    ['doacaoECA', erro('.pagamentos[2].valorPago', ''), { pagina: 'Doacao2Page', parametros: { tipo: 'DoacaoECA' } }],
    ['identificacao', erro('.identificacao.enderecoBrasil.cep', ''), { pagina: 'IdentificacaoPage', deLista: false }],
    ['rendaVariavel', erro('.rendaVariavel[0].mes', ''), { pagina: 'RendaVariavelPage', parametros: { indiceItem: 0 } }],
    // Of a kind that nobody knows.
    ['terceiros', erro('.terceiros[1]', '#/properties/terceiros/items/switch'), { pagina: 'TerceirosPage', deLista: false }],
  ])('of %s leads to the page of its record', async (ficha, pendencia, destino) => {
    await expect(destinoDaPendencia(MENU, ficha, pendencia)).resolves.toMatchObject(destino);
  });

  it('of what comes with the declaration has no page', async () => {
    // No menu entry has this name, so the search ends before any page is chosen.
    await expect(destinoDaPendencia(MENU, 'dataNascimento', erro('.dataNascimento', ''))).resolves.toBeUndefined();
  });

  it('stands in the order of the fields, those of the address after the others, unknown ones first', () => {
    // With these fields the places are -1 for `outro`, 0 for `nome`, 1 for `nitPisPasep`, 10000
    // for `cep` and 10001 for `bairro`. The names below are shuffled, so that keeping the order of
    // arrival would fail.
    const campos: Record<string, string[]> = { identificacao: ['nome', 'nitPisPasep'], enderecoBrasil: ['cep', 'bairro'] };
    const nomes = ['enderecoBrasil.bairro', 'nitPisPasep', 'enderecoBrasil.cep', 'outro', 'nome'];
    const erros = nomes.map((nome) => erro(`.identificacao.${nome}`, ''));
    const [{ itens }] = ordenarErrosValidacao([{ ficha: 'identificacao', itens: [{ erros }] }], (nome) => campos[nome]);
    expect(itens[0].erros.map(({ dataPath }) => dataPath.replace('identificacao.', ''))).toEqual([
      'outro',
      'nome',
      'nitPisPasep',
      'enderecoBrasil.cep',
      'enderecoBrasil.bairro',
    ]);
  });
});
