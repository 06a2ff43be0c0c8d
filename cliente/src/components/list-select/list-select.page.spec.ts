/*
 * Checks the way from typed text to a choice: which options a search leaves, which one Enter
 * takes, where letters lead when there is no search, and how the pages hand the choice on. The
 * first tests call plain functions and Iniciais with small lists of their own. Those of the pages
 * call prepararCenario first, because a page reads its parameters while it is being created. The
 * pilha it gives back records push and pop, which is how they see where a choice went.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { prepararCenario } from '../../../testes/declaracao';
import { CampoBaseComponent } from '../campo/campo-base.component';
import { opcoesOferecidas } from '../campo/partes/escolher-na-pagina';
import { MonthSelectPage } from '../month-select/month-select.page';
import { filtrarOpcoes, opcaoProcurada } from './filtrar-opcoes';
import { ListSelectPage } from './list-select.page';
import { Iniciais } from './percorrer';

const opcoes = (...valores: string[]) => valores.map((value) => ({ value, label: `Opção ${value}` }));

// "o PA " is sought as "o pa", which lies inside "sao paulo"; "maior" is found in the description.
// An empty search gives back the list as it is, with both groups.
it('finds an option by any part of its name, with or without accents, but never by its heading', () => {
  const grupos = [
    { value: 1, label: 'Capitais', subItens: [{ value: 'SP', label: 'São Paulo', descricao: 'A maior cidade' }] },
    { value: 2, label: 'Interior', subItens: [{ value: 'I', label: 'Itu' }] },
  ];
  const achadas = (busca: string) => filtrarOpcoes(grupos, busca).flatMap(({ subItens }) => subItens?.map(({ value }) => value));
  expect(['o PA ', 'maior', 'capitais', ''].map(achadas)).toEqual([['SP'], ['SP'], [], ['SP', 'I']]);
});

// Words are cut by up to three letters but keep four: "hospital" is sought as "hospi", "plano" as
// "plan". "os" is in all four labels as typed, so no second search follows; "xy" has no word of
// three letters to search for.
it('finds a word in another form only where nobody has it as it was typed, and Enter takes none', () => {
  const lista = ['Hospitais, clínicas', 'Psicólogos', 'Planos de saúde', 'Outros'].map((label) => ({ value: label, label }));
  const achadas = (busca: string) => filtrarOpcoes(lista, busca).map(({ label }) => label);
  expect(['hospital', 'psicóloga', 'plano saúde', 'os', 'xy'].map((busca) => achadas(busca).length)).toEqual([1, 1, 1, 4, 0]);
  expect(opcaoProcurada(lista, 'hospital')).toBeUndefined();
});

// Two labels hold "21", so the code before " - " decides. "Guiné-Bissau" has no blanks around its
// hyphen and stays one name, which leaves "Guiné" as the only exact one. "anos" is in two labels
// and is the whole of neither.
it.each([
  ['21', '21 - Filho ou enteado até 21 anos'],
  ['guine', 'Guiné'],
  ['universi', '22 - Filho universitário, dos 21 aos 24 anos'],
  ['anos', undefined],
  ['xyz', undefined],
])('takes for "%s" and Enter %s', (busca, escolhida) => {
  const nomes = ['21 - Filho ou enteado até 21 anos', '22 - Filho universitário, dos 21 aos 24 anos', 'Guiné-Bissau', 'Guiné'];
  const lista = nomes.map((label) => ({ value: label, label }));
  expect(opcaoProcurada(lista, busca)?.label).toBe(escolhida);
});

// "p" begins "Pix" but only the second word of "Conta Poupança", and the sooner wins. In "px<i"
// Backspace takes back only the lost x, so that i makes "pi"; in "conta c<p" it removes the c.
it.each([
  ['poupança', 'Conta Poupança'],
  ['poupx', 'Conta Poupança'],
  ['conta poup', 'Conta Poupança'],
  ['p', 'Pix'],
  ['pix, conta', 'Conta Corrente'],
  ['xyz', ''],
  // "<" is Backspace.
  ['conta c<p', 'Conta Poupança'],
  ['px<i', 'Pix'],
  // Enter then presses nothing: another choice was meant.
  ['plr', 'Pix'],
])('leads by the letters "%s" to "%s" where there is no search', (digitado, achada) => {
  const nomes = ['Conta Corrente', 'Conta Poupança', 'Pix'];
  let vista = '';
  const linhas = nomes.map((nome) => ({ focus: () => (vista = nome) }) as unknown as HTMLElement);
  const iniciais = new Iniciais(
    () => linhas,
    () => nomes,
  );
  let momento = 0;
  for (const key of digitado) {
    // A comma stands for a pause: then another word begins.
    momento += key === ',' ? 3000 : 100;
    const tecla = new KeyboardEvent('keydown', { key: key === '<' ? 'Backspace' : key });
    // The event's own timeStamp can't be assigned, so a property covers it: 100 ms between keys
    // continue a word, 3000 ms exceed PAUSA.
    Object.defineProperty(tecla, 'timeStamp', { value: momento });
    if (key !== ',') {
      // An accent is a key of its own.
      iniciais.teclar(new KeyboardEvent('keydown', { key: 'Dead' }));
      iniciais.teclar(tecla);
    }
  }
  expect(vista).toBe(achada);
  const enter = new KeyboardEvent('keydown', { key: 'Enter', cancelable: true });
  iniciais.teclar(enter);
  // Enter is held back after two lost letters in a row, as l and r in "plr"; the single x of
  // "poupx" is forgiven. Without cancelable, defaultPrevented would stay false.
  expect(enter.defaultPrevented).toBe(!achada || digitado === 'plr');
});

// "9" is not in the list and drops out, "3" is omitted, and "1" follows the prioritised ones,
// which keep their own order.
it('offers the usual choices first, and none that may only be kept', () => {
  const campo = { lista: opcoes('1', '2', '3', '4'), priorizada: true, prioritarios: ['4', '9', '2'], omitirValorNaLista: '3' };
  expect(opcoesOferecidas(campo as unknown as CampoBaseComponent).map(({ value }) => value)).toEqual(['4', '2', '1']);
});

describe('selection page', () => {
  it('does not open without anything to choose', () => {
    prepararCenario({ itemsList: [] });
    expect(TestBed.createComponent(ListSelectPage).componentInstance.podeEntrar()).toBe(false);
  });

  it('hands the choice to the field that asked, and closes', async () => {
    const itemSelected = new Subject<unknown>();
    const escolhas: unknown[] = [];
    itemSelected.subscribe((escolha) => escolhas.push(escolha));
    const { pilha } = prepararCenario({ itemSelected });
    await TestBed.createComponent(MonthSelectPage).componentInstance.selecionar('MAR');
    expect([escolhas, pilha.pop.mock.calls.length]).toEqual([[{ value: 'MAR', label: 'Março' }], 1]);
  });

  it('opens the new record that stands behind it, with the choice made', async () => {
    const pageFactory = () => 'PagamentoPage';
    // Without pageFactory, tipoComSelecao would give nothing and the choice would go to a field
    // instead of a new record.
    const Pagamento = {
      title: 'Pagamentos',
      nomeCampoSelecao: 'codigo',
      pageFactory,
      opcoes: () => opcoes('21'),
    };
    const { pilha } = prepararCenario({ params: { tipos: { Pagamento } }, tipo: 'Pagamento', idTerceiro: 'd' });
    const pagina = TestBed.createComponent(ListSelectPage).componentInstance;
    expect([pagina.podeEntrar(), pagina.title]).toEqual([true, 'Pagamentos']);
    await pagina.selectItem(opcoes('21')[0]);
    expect(pilha.push).toHaveBeenCalledWith(
      'PagamentoPage',
      expect.objectContaining({ item: opcoes('21')[0], nomeCampoSelecao: 'codigo', idTerceiro: 'd' }),
    );
  });
});
