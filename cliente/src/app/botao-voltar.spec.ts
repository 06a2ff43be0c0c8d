/*
 * Plays presses of the browser's back button on the real history, while stubs stand for the page
 * stack. `abaixo` counts the pages below the open one.
 */
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { Subject } from 'rxjs';

import { AppWorkflowService } from '@services/fluxo/app-workflow.service';
import { EnderecoPagina } from '@services/navegacao/endereco-pagina';
import { Navegador } from '@services/navegacao/navegador';

import { BotaoVoltar } from './botao-voltar';

it('lets several presses in a row go back page by page, adds nothing between them, and leaves from the first page at once', async () => {
  const mudou = new Subject<void>();
  // The same object serves as `raiz` and `ativa`, so only this count decides whether there is a
  // way back.
  const raiz = { podeVoltar: async () => abaixo > 0 };
  let abaixo = 0;
  TestBed.configureTestingModule({
    providers: [
      { provide: Navegador, useValue: { mudou, raiz, ativa: raiz } },
      { provide: EnderecoPagina, useValue: { mostrar: async () => undefined } },
      { provide: AppWorkflowService, useValue: {} },
      { provide: Platform, useValue: { backButton: { subscribeWithPriority: () => undefined } } },
    ],
  });
  const irPara = (paginas: number) => {
    abaixo = paginas;
    mudou.next();
  };
  // Does the stack's part: each `backbutton` event that `BotaoVoltar` sends takes one page away.
  const voltar = () => irPara(abaixo - 1);
  document.addEventListener('backbutton', voltar);
  onTestFinished(() => document.removeEventListener('backbutton', voltar));
  const acrescentar = vi.spyOn(history, 'pushState');
  const ir = vi.spyOn(history, 'go');
  const apertar = async (passos: number) => {
    const chegou = new Promise((pronto) => addEventListener('popstate', pronto, { once: true }));
    // Called on the prototype, past the spy on `history`, so that `ir` records only the jumps of
    // `BotaoVoltar`.
    History.prototype.go.call(history, passos);
    await chegou;
    // The answer to `popstate` is asynchronous and needs a moment to finish.
    await new Promise((pronto) => setTimeout(pronto, 20));
  };

  TestBed.inject(BotaoVoltar).iniciar();
  // Without a click the reserve would be one entry. With it, going to page 3 adds entries 1 to 8,
  // and three presses lead to 5.
  document.body.click();
  irPara(3);
  await vi.waitFor(() => expect(acrescentar).toHaveBeenCalled());
  acrescentar.mockClear();
  for (const ficam of [2, 1, 0]) {
    await apertar(-1);
    expect(abaixo).toBe(ficam);
  }
  await apertar(1);
  expect([abaixo, acrescentar.mock.calls, ir.mock.calls]).toEqual([0, [], []]);
  await apertar(-1);
  // From entry 5 with no page below, the first jump is -5, to the lowest entry. Arriving there
  // causes the second, -1, which leaves the client.
  await vi.waitFor(() => expect(ir).toHaveBeenLastCalledWith(-1));
  expect(history.state).toEqual({ cliente: 0 });
  expect(abaixo).toBe(0);
});
