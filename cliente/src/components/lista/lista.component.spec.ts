/*
 * Drives the list of records through a small page of its own, by clicks and keys on what is drawn.
 * The component takes its records, their description and their deletion from that page, so
 * TerceirosPage stands between it and the scenario. The helper abrir fills the declaration,
 * watches the dialog and enters the page; what it returns clicks or filters and then detects
 * changes, so that the next query sees the new rows. The last call of the dialog tells what was
 * asked, and pilha what was opened.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { peopleOutline } from 'ionicons/icons';
import { EMPTY, Subject } from 'rxjs';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';
import { Declaracao, Registro, Terceiro } from '@services/declaracao/declaracao';
import { provideLista } from '@services/formulario/ficha.providers';
import { ListaBasePage } from '@services/formulario/lista-base.page';
import { OpcoesDialogo } from '@services/notificacao/dialogo';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { prepararCenario } from '../../../testes/declaracao';
import { ListaComponent } from './lista.component';

@Component({
  selector: 'page-terceiros',
  imports: [ListaComponent],
  template: `<zefo-lista [pagina]="this" />`,
  providers: [provideLista('terceiros')],
})
class TerceirosPage extends ListaBasePage {
  protected override readonly configParams = { pagina: this, filtrar: [{ label: 'Cônjuge', value: 'Conjuge' }] };

  descreverItem({ nome, cpf }: Registro) {
    // The name alone makes a record fixed, so a test gets a row that nobody may choose by adding
    // one called "Do sistema".
    const fixo = nome === 'Do sistema';
    return { icone: peopleOutline, titulo: String(nome), linhas: [String(cpf)], valores: [], fixo, bloqueado: fixo };
  }
}

/**
 * Further records go behind the two of the scenario, so the first of them has index 2 in the
 * selectors. No navigation brings the page in here, hence the call of ionViewWillEnter by hand.
 */
function abrir(outros: Registro[] = []) {
  const params = { tipos: { Dependente: { title: 'Dependente', page: 'DependentePage' } } };
  const cenario = prepararCenario({ params });
  cenario.declaracao.declaracaoCorrente!.terceiros!.push(...(outros as Terceiro[]));
  const dialogo = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirCaixaMensagem');
  const fixture = TestBed.createComponent(TerceirosPage);
  const tela: HTMLElement = fixture.nativeElement;
  const apertar = (seletor: string, indice = 0) => {
    tela.querySelectorAll<HTMLElement>(seletor)[indice].click();
    fixture.detectChanges();
  };
  fixture.autoDetectChanges();
  fixture.componentInstance.ionViewWillEnter();
  const filtrar = (tipo: string) => {
    TestBed.inject(ConfiguracaoPlataforma).opcaoFiltro.set(tipo);
    fixture.detectChanges();
  };
  return { ...cenario, pagina: fixture.componentInstance, params, dialogo, tela, apertar, filtrar };
}

describe('list of records', () => {
  it('opens the page of a record, with the way back', async () => {
    const { tela, pilha, params } = abrir();
    tela.querySelectorAll<HTMLElement>('.abrir')[1].click();
    // The push comes only after the click has returned, so it has to be waited for.
    await vi.waitFor(() => expect(pilha.push).toHaveBeenCalled());
    expect(pilha.push.mock.lastCall).toMatchObject([
      'DependentePage',
      { indiceItem: 1, item: { id: 'b' }, params, isTelaCadastro: true, viewCtrl: { component: TerceirosPage } },
    ]);
  });

  // The click on .lead starts the choice; from then on .abrir chooses its row instead of opening
  // it. With Ana given up, one record is left and the ordinary question is asked; giving up Bia
  // empties the choice, and escolher ends it.
  it('deletes what was chosen, after asking, and ends the choice with the last record given up', () => {
    const { tela, apertar, dialogo } = abrir();
    const escolhidos = () => [...tela.querySelectorAll('.item-selected .what')].map((nome) => nome.textContent);
    apertar('.lead');
    apertar('.abrir', 1);
    expect(escolhidos()).toEqual(['Ana Souza', 'Bia Souza']);
    apertar('.deleting ion-fab-button');
    expect(dialogo.mock.lastCall![0].message).toMatch(/^Você escolheu 2 registros/);
    apertar('.tick');
    apertar('.deleting ion-fab-button');
    expect(dialogo.mock.lastCall![0]).toMatchObject({ title: 'Exclusão', message: 'Deseja excluir esse(s) terceiro(s)?' });
    expect(escolhidos()).toEqual(['Bia Souza']);
    apertar('.tick', 1);
    expect(tela.querySelector('.tick')).toBeNull();

    // Begun with this button, the choice has no record yet. It ends without a question, so the
    // dialogs remain the two from before.
    apertar('ion-fab-button.plain');
    apertar('.list-actions ion-fab-button');
    expect([tela.querySelector('.tick'), dialogo.mock.calls.length]).toEqual([null, 2]);
  });

  it('takes the keyboard to a record that can be chosen, even above the screen, where Escape ends the choice', () => {
    const { tela, apertar } = abrir([{ id: 'c', nome: 'Do sistema' }]);
    // Every row lies at -100 and all else at 0, so levarTeclado finds none at or below the top of
    // the content. It falls back to the last row that can be chosen: the second, because the third
    // is the system's.
    vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(function (this: HTMLElement) {
      return new DOMRect(0, this.matches('zefo-list-item') ? -100 : 0);
    });
    apertar('ion-fab-button.plain');
    expect(document.activeElement).toBe(tela.querySelectorAll('.tick')[1]);
    // The key is heard on the host of the list, so it must bubble up from the button.
    document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    expect(tela.querySelector('.tick')).toBeNull();
    vi.restoreAllMocks();
  });

  it('deletes only what is shown chosen', () => {
    const { apertar, dialogo, filtrar, declaracao } = abrir([{ id: 'c', tipo: 'Conjuge', nome: 'Caio' }]);
    // Ana and Caio are both chosen, but the filter then hides Ana, and excluirEscolhidos passes on
    // only what is shown. The handler of the first button is called in place of a click in the
    // dialog.
    const excluir = vi.fn(() => EMPTY);
    Object.assign(declaracao, { excluirItensFichaDeclaracao: excluir });
    apertar('.lead', 0);
    apertar('.tick', 2);
    filtrar('Conjuge');
    apertar('.deleting ion-fab-button');
    (dialogo.mock.lastCall![0] as OpcoesDialogo).buttons[0].handler!();
    expect(excluir.mock.lastCall).toMatchObject([{ conteudo: [{ id: 'c' }] }]);
    filtrar('');
  });

  it('asks about a deletion with the records that the back end has now, where more goes than what was chosen', () => {
    const { apertar, dialogo, declaracao } = abrir();
    // A Subject lets the test decide when the answer arrives: nothing is asked before next, and
    // then with "Ana Lima" from the replaced records, not the "Ana Souza" that was on the screen.
    const carga = new Subject<Declaracao | null>();
    vi.spyOn(declaracao, 'obterDeclaracao').mockReturnValue(carga);
    const nomes = (itens: Registro[]): [string, string] => ['Exclusão', itens.map(({ nome }) => nome).join()];
    // On the prototype the method reaches the page that abrir has already created, but also those
    // of later tests, so it is set back to undefined at the end.
    Object.assign(TerceirosPage.prototype, { perguntaExclusao: nomes });
    apertar('.record-delete');
    expect(dialogo).not.toHaveBeenCalled();
    declaracao.declaracaoCorrente!.terceiros = [{ id: 'a', nome: 'Ana Lima' }];
    carga.next(declaracao.declaracaoCorrente);
    expect(dialogo.mock.lastCall![0].message).toBe('Ana Lima');
    Object.assign(TerceirosPage.prototype, { perguntaExclusao: undefined });
  });

  it('shows the others again once nothing is left of what it was narrowed to', () => {
    const { pagina, filtrar, tela } = abrir();
    filtrar('Conjuge');
    expect(tela.querySelectorAll('.what').length).toBe(0);
    pagina.ionViewWillEnter();
    // Entering again has dropped the filter; setting it to the value it now has serves only to
    // detect the change.
    filtrar(TestBed.inject(ConfiguracaoPlataforma).opcaoFiltro()!);
    expect(tela.querySelectorAll('.what').length).toBe(2);
  });

  // The fixed row has a .lead and an .abrir to click, but neither does anything, before the choice
  // or during it. Three rows therefore give two ticks and two delete buttons.
  it('shows what the system made, and lets nobody open, choose or delete it', () => {
    const { tela, apertar, pilha } = abrir([{ id: 'c', nome: 'Do sistema' }]);
    apertar('.abrir', 2);
    apertar('.lead', 2);
    expect([tela.querySelectorAll('.what').length, pilha.push.mock.calls, tela.querySelector('.tick')]).toEqual([3, [], null]);
    apertar('.lead', 0);
    apertar('.abrir', 2);
    expect([tela.querySelectorAll('.tick').length, tela.querySelectorAll('.record-delete').length]).toEqual([2, 2]);
    expect(tela.querySelectorAll('.item-selected').length).toBe(1);
  });

  it('draws the records of a long list when they come near, and finds the others by their text', async () => {
    // The component reckons its portion once, when it is created, so the height must be set before
    // abrir: 1.5 * 1000 / 96, rounded up, is 16. The 2 + 38 records make three portions, 1 to 16,
    // 17 to 32 and 33 to 40. The first is drawn at once, and the other two have an observer each.
    vi.stubGlobal('innerHeight', 1000);
    const aproximar: (() => void)[] = [];
    const vista = [{ isIntersecting: true }];
    vi.stubGlobal(
      'IntersectionObserver',
      class {
        observe = vi.fn();
        disconnect = vi.fn();
        /**
         * Keeps the callback, so that the test itself can say which portion has come near: index 0
         * is the second portion, index 1 the third.
         */
        constructor(observar: (vistas: object[]) => void) {
          aproximar.push(() => observar(vista));
        }
      },
    );
    const outros = Array.from({ length: 38 }, (_, n) => ({ id: `${n}`, nome: `Pessoa ${n}`, dataAtualizacao: '2020-01-01' }));
    const { tela, filtrar } = abrir(outros);
    const desenhados = () => [...tela.querySelectorAll('zefo-list-item')].map((linha) => linha.getAttribute('aria-posinset'));
    expect([desenhados().at(-1), aproximar.length]).toEqual(['16', 2]);
    // "Pessoa 37" is the fortieth record: its text is on the page before its row is drawn.
    await vi.waitFor(() => expect(tela.textContent).toContain('Pessoa 37'));
    aproximar[1]();
    filtrar('');
    // Rows 17 to 32 are still absent: a portion that comes near is drawn without those above it.
    expect(desenhados().slice(15)).toEqual(['16', '33', '34', '35', '36', '37', '38', '39', '40']);
    vi.unstubAllGlobals();
  });
});
