/*
 * Checks when the page that asks for a type makes room for the list, by signalling a reload and
 * looking at which pages were set as root.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';

import { prepararCenario } from '../../../testes/declaracao';
import { TiposPage } from './tipos.page';

it('gives way to the list once it has a record after all, unless the list waits below', async () => {
  const viewCtrl = { component: 'PagamentosPage' };
  const { declaracao, pilha } = prepararCenario({ ficha: 'pagamentos', titulo: 'Pagamentos', viewCtrl });
  // `fixture` is declared below; that works because `ativa` reads it only when called.
  Object.assign(pilha, { mudou: NEVER, ativa: async () => ({ instancia: fixture.componentInstance }) });
  const fixture = TestBed.createComponent(TiposPage);
  const recarregar = async () => {
    declaracao.subjectRecarregar.next();
    // Lets the page's awaited questions to the stack finish first.
    await new Promise((resolve) => setTimeout(resolve));
    return pilha.setRoot.mock.calls.map(([pagina]) => pagina);
  };
  pilha.podeVoltar.mockResolvedValue(false);
  expect(await recarregar()).toEqual([]);
  declaracao.declaracaoCorrente!.pagamentos = [{ id: 'p', tipo: 'Pagamento' }];
  // True for one call only: the list first waits below, then no longer does.
  pilha.podeVoltar.mockResolvedValueOnce(true);
  expect(await recarregar()).toEqual([]);
  expect(await recarregar()).toEqual(['PagamentosPage']);
});
