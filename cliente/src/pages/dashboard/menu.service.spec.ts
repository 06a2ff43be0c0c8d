/*
 * Checks the menu that MenuService builds for several exercises, then how its types offer options
 * and pick the page to open. Each case calls montar once, which sets up the injector with stubbed
 * platform, domain tables and declaration, builds the menu and returns small readers over it. The
 * record types and shortcuts come from the real code.
 */
import { TestBed } from '@angular/core/testing';

import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { DominioRestService } from '@services/dominio/dominio-rest.service';
import { TipoPagina } from '@services/formulario/tipos-config';

import { carregarBundle } from '../../../testes/bundle';
import { MenuService } from './menu.service';

/**
 * Codes for the tables whose narrowing or labels are checked. A table not listed here answers with
 * the single code 01.
 */
const TABELAS: Record<string, string[]> = {
  'tipos-rendimento-isento': ['12', '22', '27', '88', '89'],
  'tipos-rendimento-trib-exclusiva': ['01', '05', '06', '07', '08', '09'],
  'tipos-doacoes-eca': ['M'],
};

function montar(exercicio: number) {
  const obter = (tabela: string) => (TABELAS[tabela] ?? ['01']).map((codigo) => ({ codigo, descricao: `Opção ${codigo}` }));
  TestBed.configureTestingModule({
    providers: [
      { provide: Plataforma, useValue: { is: () => true } },
      { provide: DominioRestService, useValue: { obter } },
      { provide: DeclaracaoService, useValue: { declaracaoCorrente: null } },
    ],
  });
  carregarBundle();
  const menu = TestBed.inject(MenuService).montarMenu(exercicio);
  // Only list entries have params: asking for another, such as resumo, would fail in the reader
  // that uses them.
  const params = (entrada: string) => menu.find(({ name }) => name === entrada)!.params!;
  return {
    nomes: menu.filter(({ hide }) => !hide).map(({ title }) => title),
    tipo: (entrada: string, nome: string) => params(entrada).tipos![nome],
    // Hidden types are still in the map, so they are dropped here to leave the titles on offer.
    oferecidos: (entrada: string) => Object.values(params(entrada).tipos!).flatMap(({ title, hide }) => (hide ? [] : title)),
    icones: (entrada: string) => params(entrada).icones!,
  };
}

const opcoes = (tipo: TipoPagina) => tipo.opcoes!();

// Of the twelve entries pendencias is hidden, which leaves eleven. Renda Variável starts in 2021,
// so 2020 has ten and 2021 has eleven.
it.each([
  [2018, 10, 'Doações Diretamente ao ECA', { nome: 'aviao', codigoAtalho: '61' }, false],
  [2019, 10, 'Doações Diretamente ao ECA', { nome: 'aviao', codigoAtalho: '61' }, false],
  [2020, 10, 'Doações Diretamente na Declaração', { nome: 'conta-bancaria', codigoAtalho: '61' }, false],
  [2021, 11, 'Doações Diretamente na Declaração', { nome: 'conta-bancaria', codigoAtalho: '61' }, false],
  [2022, 11, 'Doações Diretamente na Declaração', { nome: 'conta-bancaria', codigoAtalho: '01', grupoBem: '06' }, true],
  [2023, 11, 'Doações Diretamente na Declaração', { nome: 'conta-bancaria', codigoAtalho: '01', grupoBem: '06' }, true],
])('in %i the menu has its entries, and its lists their types and shortcuts', (exercicio, entradas, doacao, atalho, comGrupo) => {
  const { nomes, tipo, oferecidos, icones } = montar(exercicio);
  expect([nomes.length, nomes.includes('Renda Variável')]).toEqual([entradas, exercicio >= 2021]);
  expect(oferecidos('pagamentos')).toEqual([
    ...['Pagamentos Efetuados', 'Doações', 'Doações Eleitorais', doacao, 'Imposto Complementar Pago'],
  ]);
  expect(tipo('bens', 'BemDireito').nomeCampoSelecao).toBe(comGrupo ? 'grupoBem' : undefined);
  // Only the first shortcut is compared, and toEqual ignores undefined properties: an undefined
  // grupoBem would pass for the years before 2022.
  expect(icones('bens')[0]).toEqual({ label: 'Conta Bancária', atalho: 'BemDireito', ...atalho });
});

it('lets the taxpayer choose what a new record is about, unless that is known', async () => {
  const { tipo } = montar(2019);
  const isento = tipo('rendimentos', 'RendimentoIsento');
  // The stub offers five codes for this table, and the array must match in length: this also
  // proves that the other four are filtered out.
  expect(opcoes(isento)).toMatchObject([{ value: '12', label: '12 - Opção 12' }]);
  expect(opcoes(tipo('rendimentos', 'RendimentoTribExclusiva')).map(({ value }) => value)).toEqual(['06']);
  // The label here has no code in front, unlike that of the exempt income above.
  expect(opcoes(tipo('pagamentos', 'DoacaoECA'))).toMatchObject([{ value: 'M', label: 'Opção M' }]);
  // An empty descriptor must lead to the choice, each of the others to the record. The index 0 is
  // the edge case: it is falsy, yet it names the first record.
  const abertas = [{}, { value: '12' }, { codigoAtalho: '12' }, { indiceItem: 0 }].map((descritor) =>
    isento.pageFactory!(descritor),
  );
  // The chooser arrives as a promise of a class, the record page as a plain name; Promise.all
  // takes both.
  expect(await Promise.all(abertas)).toEqual([expect.any(Function), ...Array(3).fill('RendimentoIsentoPage')]);
});
