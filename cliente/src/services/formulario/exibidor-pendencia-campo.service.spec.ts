/*
 * Checks that a repeated pendência is dropped while its message is up and shown again after the
 * dismissal.
 */
import { TestBed } from '@angular/core/testing';

import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { ErroValidacao } from '@services/validacao/erro-validacao';

import { ExibidorPendenciaCampoService } from './exibidor-pendencia-campo.service';

it('shows a pendência once for as long as its message is up', async () => {
  const erro = new ErroValidacao('dependente.cpf', { keyword: 'format', dataPath: '', schemaPath: '' });
  erro.mensagem = { texto: 'CPF inválido.', tipo: 'pendencia', prioridade: 1 };
  const mostrar = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirAlertaRapido');
  // Already resolved, yet its callback waits for a microtask: the second call below, made
  // synchronously, still finds the pendência remembered.
  mostrar.mockReturnValue({ conteudo: { mensagem: '' }, onDescartado: Promise.resolve('') });
  const exibidor = TestBed.inject(ExibidorPendenciaCampoService);
  exibidor.exibirPendencia(erro);
  expect(exibidor.exibirPendencia(erro)).toBeUndefined();
  // Lets the queued dismissal callback run, so the third call counts as new and makes the second
  // alert.
  await Promise.resolve();
  exibidor.exibirPendencia(erro);
  expect(mostrar.mock.calls).toEqual([['Erro: CPF inválido.'], ['Erro: CPF inválido.']]);
});
