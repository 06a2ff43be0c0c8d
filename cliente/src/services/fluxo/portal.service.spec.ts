/*
 * Runs the question asked before leaving for the portal against a stubbed root page, with and
 * without typed input pending, and reads the message handed to the dialog.
 */
import { TestBed } from '@angular/core/testing';

import { Navegador } from '@services/navegacao/navegador';
import { OpcoesDialogo } from '@services/notificacao/dialogo';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { PortalService } from './portal.service';

it.each([
  [false, 'Fique tranquilo, o rascunho da sua declaração foi salvo!'],
  [true, 'O rascunho da sua declaração foi salvo sem as últimas alterações.'],
])('tells who leaves for the portal what is saved (something typed is not: %s)', async (digitado, dito) => {
  // Returning undefined is enough here, since perguntarAntesDeSair never reads the dialog's
  // result.
  const exibirCaixaMensagem = vi.fn((_: OpcoesDialogo) => undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: Navegador, useValue: { raiz: { possuiDigitado: async () => digitado } } },
      { provide: NotificacaoService, useValue: { exibirCaixaMensagem } },
    ],
  });
  await TestBed.inject(PortalService).perguntarAntesDeSair();
  // A partial match, because the sentence about the draft is joined with two more.
  expect(exibirCaixaMensagem.mock.lastCall![0].message).toContain(dito);
});
