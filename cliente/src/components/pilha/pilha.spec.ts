/*
 * Tests `Pilha` through a real `PilhaComponent`, with small pages that record their life. The
 * pages note their creation and end in `vivas` and their enter and leave moments in `momentos`,
 * while their parameters decide whether they agree to open or to be left. The tests compare these
 * records with the names of the stacked pages, for refusals, simultaneous calls, slow loading and
 * nested stacks.
 */
import { Component, Directive, inject, NgZone, OnDestroy, viewChild } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';

import { Navegador } from '@services/navegacao/navegador';
import { ParametrosPagina, TABELA_PAGINAS } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';

import { PilhaComponent } from './pilha.component';

/**
 * Page instances made and not yet destroyed. It isn't emptied between tests, so the counts also
 * rely on earlier tests' pages having ended with their fixture.
 */
const vivas = new Set<object>();
let momentos: string[] = [];

@Directive()
abstract class Base implements OnDestroy {
  readonly pilha = inject(Pilha);
  readonly parametros = inject(ParametrosPagina);
  protected abstract readonly letra: string;

  constructor() {
    vivas.add(this);
  }

  ngOnDestroy(): void {
    vivas.delete(this);
  }

  /**
   * A page opened with `recusa` refuses to enter, one opened with `fica` refuses to be left;
   * without these both questions are answered yes.
   */
  podeEntrar = () => !this.parametros.get('recusa');
  podeSair = async () => !this.parametros.get('fica');
  ionViewDidEnter = () => momentos.push(`+${this.letra}`);
  ionViewDidLeave = () => momentos.push(`-${this.letra}`);
}

@Component({ selector: 'page-a', template: `a` })
class A extends Base {
  readonly letra = 'a';
}

@Component({ selector: 'page-b', template: `b` })
class B extends Base {
  readonly letra = 'b';
}

/**
 * A page with a stack of its own, for the tests of nesting.
 */
@Component({ selector: 'page-c', template: `<zefo-pilha />`, imports: [PilhaComponent] })
class C extends Base {
  readonly letra = 'c';
  readonly interna = viewChild.required(PilhaComponent);
}

describe('Pilha', () => {
  let fixture: ComponentFixture<PilhaComponent>;
  let pilha: Pilha;
  // A page opened by name is listed under that name, one opened by class under its selector:
  // `PaginaB` and `page-b` are the same class.
  const nomes = async (de = pilha) => (await de.paginas()).map(({ nome }) => nome);

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [{ provide: TABELA_PAGINAS, useValue: { PaginaB: { segmento: 'b', carregar: async () => B } } }],
    });
    momentos = [];
    fixture = TestBed.createComponent(PilhaComponent);
    document.body.append(fixture.nativeElement);
    // Runs `ngOnInit`, which creates the stack read on the next line.
    fixture.detectChanges();
    pilha = fixture.componentInstance.pilha;
  });

  it('leaves the page on top alone where a change is no longer wanted when its turn comes', async () => {
    // Not awaited, so the second call is made while the stack is still empty. Its condition is
    // tested only at its turn, when `PaginaB` is on top, and therefore fails; tested at once, it
    // would have let A in.
    const primeira = pilha.setRoot('PaginaB');
    expect(await pilha.setRoot(A, {}, { se: (ativa) => !ativa })).toBe(false);
    expect([await primeira, await nomes()]).toEqual([true, ['PaginaB']]);
  });

  it('opens pages by class and by name, and tells each its moments', async () => {
    await pilha.setRoot(A);
    await pilha.push('PaginaB');
    expect(await nomes()).toEqual(['page-a', 'PaginaB']);
    await pilha.pop();
    // The new page enters before the old one leaves, both when pushing (+b, -a) and when popping
    // (+a, -b).
    expect([await nomes(), momentos]).toEqual([['page-a'], ['+a', '+b', '-a', '+a', '-b']]);
    // Names are matched by case, and the failed call leaves the stack unchanged.
    await expect(pilha.push('paginaB')).rejects.toThrow('invalid link');
    expect(await nomes()).toEqual(['page-a']);
  });

  it('stays as it was when a page refuses to open', async () => {
    await pilha.setRoot(A);
    expect([await pilha.push(B, { recusa: true }), await pilha.setRoot(B, { recusa: true })]).toEqual([false, false]);
    // A page must exist to be asked, so the refused ones were made; the count of 1 shows that they
    // were destroyed again.
    expect([await nomes(), vivas.size]).toEqual([['page-a'], 1]);
    expect(await pilha.push(B)).toBe(true);
  });

  it('asks the page on top before it is left, by whatever way', async () => {
    await pilha.setRoot(A);
    await pilha.push(B, { fica: true });
    expect([await pilha.pop(), await pilha.popToRoot(), await pilha.setRoot(A)]).toEqual([false, false, false]);
    expect(await nomes()).toEqual(['page-a', 'page-b']);
    // `semPerguntar` skips `podeSair`, so B goes despite `fica`. The next pop gives false because
    // only the root is left.
    expect(await pilha.pop({ semPerguntar: true })).toBe(true);
    expect(await pilha.pop()).toBe(false);
  });

  it('asks the pages below too when they go as well', async () => {
    await pilha.setRoot(A);
    await pilha.push(B, { fica: true });
    await pilha.push(A);
    // The page on top would let itself be closed, but B at place 1 would go too and refuses, so
    // none of the three calls changes anything. `popTo(1)` keeps B and needn't ask it.
    expect([await pilha.setRoot(A), await pilha.popToRoot(), await pilha.popTo(0)]).toEqual([false, false, false]);
    expect([await pilha.popTo(1), await nomes()]).toEqual([true, ['page-a', 'page-b']]);
  });

  it('goes back as the page on top has it', async () => {
    await pilha.setPaginas([[A], [B], [B]]);
    await pilha.recuar();
    expect(await nomes()).toEqual(['page-a', 'page-b']);
    await pilha.push(B);
    // Once the page on top has a `cancel`, `recuar` calls it instead of closing one page: from
    // three pages it goes straight to the first.
    (await pilha.ativa())!.instancia.cancel = () => pilha.popToRoot();
    await pilha.recuar();
    expect(await nomes()).toEqual(['page-a']);
  });

  it('takes two presses at once for one', async () => {
    await pilha.setRoot(A);
    await pilha.push(B);
    // The second call of each pair has no effect: the stack grows from two pages to three, not
    // four, then shrinks back to two, not one.
    await Promise.all([pilha.push(B), pilha.push(B)]);
    expect(await nomes()).toEqual(['page-a', 'page-b', 'page-b']);
    await Promise.all([pilha.pop(), pilha.pop()]);
    expect(await nomes()).toEqual(['page-a', 'page-b']);
  });

  it('hides no failure that its caller has not taken', async () => {
    const recebidas: unknown[] = [];
    // A separate zone collects what goes unhandled in it. The two calls marked `void` must show up
    // there, while the third has its own `catch` and must not.
    const zona = new NgZone({});
    zona.onError.subscribe(({ message }) => recebidas.push(message));
    zona.run(() => {
      void pilha.push('Perdida');
      void pilha.setRoot('Sumida');
      pilha.push('Conhecida').catch(() => undefined);
    });
    await vi.waitFor(() => expect(recebidas).toEqual(['Perdida', 'Sumida'].map((nome) => `invalid link: ${nome}`)));
    expect(await pilha.setRoot(A)).toBe(true);
  });

  it('opens pages in the order asked for, however slowly their code comes', async () => {
    // Added after the stack was made, so the table has to be read when a page is opened.
    // `beforeEach` builds a new table, which keeps this entry out of other tests.
    TestBed.inject(TABELA_PAGINAS)['Lenta'] = {
      segmento: 'lenta',
      // B needs no loading and could be ready 20 ms earlier; it must still wait behind `Lenta`.
      carregar: () => new Promise((resolve) => setTimeout(() => resolve(A), 20)),
    };
    await Promise.all([pilha.setRoot('Lenta'), pilha.push(B)]);
    expect(await nomes()).toEqual(['Lenta', 'page-b']);
  });

  it('holds stacks inside pages, which end with their page', async () => {
    const navegador = TestBed.inject(Navegador);
    await pilha.setRoot(C);
    const interna = ((await pilha.ativa())!.instancia as unknown as C).interna().pilha;
    await interna.setRoot(A);
    await interna.push(B);
    expect([navegador.ativa === interna, navegador.raiz === pilha, await nomes(interna)]).toEqual([
      true,
      true,
      ['page-a', 'page-b'],
    ]);
    // C gets no leave moment from changes in its inner stack.
    expect(momentos).toEqual(['+c', '+a', '+b', '-a']);
    await pilha.push(A);
    expect(navegador.ativa).toBe(pilha);
    await pilha.setRoot(B);
    // Replacing the root ends C, the two pages inside it and the A above it, so only the new B
    // lives.
    expect([navegador.ativa === pilha, vivas.size]).toEqual([true, 1]);
  });

  it('is replaced by several pages at once, each made now and shown when its turn comes', async () => {
    await pilha.setRoot(C);
    // One refusal cancels the whole replacement, even though A would have opened.
    expect([await pilha.setPaginas([[A], [B, { recusa: true }]]), await nomes()]).toEqual([false, ['page-c']]);
    expect([await pilha.setPaginas([[A], ['PaginaB', { x: 1 }], [A]]), await nomes()]).toEqual([
      true,
      ['page-a', 'PaginaB', 'page-a'],
    ]);
    momentos = [];
    await pilha.pop();
    // B was made with the others but gets its first enter moment only now, with its parameter
    // kept. Two of the three instances remain.
    expect([momentos, (await pilha.ativa())?.parametros.get('x'), vivas.size]).toEqual([['+b', '-a'], 1, 2]);
    await pilha.setRoot(C);
    expect(vivas.size).toBe(1);
  });

  it('keeps nothing of the pages it closed', async () => {
    await pilha.setRoot(A);
    for (let vez = 0; vez < 20; vez++) {
      await pilha.push(C);
      await pilha.pop();
    }
    // Counts both instances and DOM elements, since either could be left behind; only the first A
    // may remain after twenty rounds.
    expect([vivas.size, fixture.nativeElement.querySelectorAll('page-a, page-c').length]).toEqual([1, 1]);
  });
});
