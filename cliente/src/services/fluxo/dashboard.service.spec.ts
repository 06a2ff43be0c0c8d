/*
 * Pins down two parts of the state that dashboard pages share: when the sight of assets is
 * refused, and when the counter of pendências runs. The refusal cases swap session, declaration
 * and notification for plain stubs. The counter case keeps the real providers and plays the record
 * forms by hand, calling their destroy callbacks itself.
 */
import { TestBed } from '@angular/core/testing';

import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

import { DashboardService } from './dashboard.service';

// Only an access code together with a review refuses. With undefined the stub returns no token at
// all, so the optional chaining in the service is covered too.
it.each([
  ['codigo-acesso', true, true],
  ['codigo-acesso', false, false],
  ['certificado', true, false],
  [undefined, true, false],
])('with the level %s and a review: %s, assets are refused: %s', (nivelAcesso, indicadorMalha, recusada) => {
  const exibirMensagem = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: AutenticacaoStorage, useValue: { getTokenSessao: () => nivelAcesso && { nivelAcesso } } },
      { provide: DeclaracaoService, useValue: { declaracaoCorrente: { indicadorMalha } } },
      { provide: NotificacaoService, useValue: { exibirMensagem } },
    ],
  });
  expect(TestBed.inject(DashboardService).recusaFichaBens()).toBe(recusada);
  expect(exibirMensagem).toHaveBeenCalledTimes(recusada ? 1 : 0);
});

it('counts no pendências until the last record form has gone', () => {
  const servico = TestBed.inject(DashboardService);
  const estados: boolean[] = [];
  servico.statusContadorPendencias().subscribe((ligado) => estados.push(ligado));
  const abrir = () => {
    const fins: (() => void)[] = [];
    // Each call passes a new object as the DestroyRef, so the service's set holds two forms and
    // not one form twice.
    servico.desligarContadorPendencias({ onDestroy: (fim) => fins.push(fim) as never, destroyed: false });
    return () => fins.forEach((fim) => fim());
  };
  const [fecharDeBaixo, fecharDeCima] = [abrir(), abrir()];
  fecharDeCima();
  // The first true is the subject's starting value, each opening adds a false, and closing the
  // upper form adds another because one form is still in the set.
  expect(estados).toEqual([true, false, false, false]);
  fecharDeBaixo();
  expect(estados.at(-1)).toBe(true);
});
