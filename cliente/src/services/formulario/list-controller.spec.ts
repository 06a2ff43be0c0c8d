/*
 * Checks how a list of the declaration behaves when the back end refuses a change, gives no answer
 * or has lost the record, and how records are put in order. The scenario starts with Ana (id `a`)
 * and Bia (id `b`) in `terceiros`, and each test replaces calls of the declaration service to
 * stage one outcome. The controller then works on the declaration's own array, so the stubs that
 * stand for a reload alter that same list. Results are read from three places: the list, the
 * signals that a save or deletion has ended, and the toasts.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, Subject, throwError } from 'rxjs';

import { ConfiguracaoPlataforma } from '@services/ambiente/configuracao-plataforma';
import { Registro, Terceiro } from '@services/declaracao/declaracao';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AppError } from '@services/rest/app-error';

import { prepararCenario } from '../../../testes/declaracao';
import { provideLista } from './ficha.providers';
import { ListController } from './list-controller';
import { ordenarPorAtualizacao } from './listas';

/**
 * Builds a new scenario for the test that calls it, since the tests change the list, the filter
 * and the stubs.
 */
function preparar() {
  const { declaracao, pilha } = prepararCenario({ params: { tipos: {} } }, provideLista('terceiros'));
  const notificacao = TestBed.inject(NotificacaoService);
  const toast = vi
    .spyOn(notificacao, 'exibirAlertaRapido')
    .mockReturnValue({ conteudo: { mensagem: '' }, onDescartado: Promise.resolve('') });
  // Collected in an array so that a surplus signal shows too: `[false]` doesn't equal `[false,
  // false]`.
  const fins: boolean[] = [];
  notificacao.eventoItemFinalizouSalvamento.subscribe((deuCerto) => fins.push(deuCerto));
  return { declaracao, pilha, notificacao, toast, fins, controller: TestBed.inject(ListController) };
}

/**
 * Gives a function, as `mockImplementation` wants one. The comparison with `undefined` matters:
 * `falha(0)` still carries an HTTP response, with status 0, while `falha()` carries none.
 */
const falha = (status?: number, error?: string) => () =>
  throwError(() => new AppError('Recusado.', '', status === undefined ? undefined : new HttpErrorResponse({ status, error })));
const nomes = (lista: Registro[]) => lista.map(({ nome }) => nome);

describe('ListController', () => {
  // The text depends on the status: 400 is below 500 and not 404, so the error's own "Recusado."
  // shows, while 500 and 404 fall back to the general text. With 401 no toast is expected, as
  // `explicar` keeps silent about a failure that counts as told already.
  it.each([
    ['edição', 500, 'Não foi possível salvar.', ['Ana Souza', 'Bia Souza']],
    ['edição', 400, 'Recusado.', ['Ana Souza', 'Bia Souza']],
    ['edição', 401, undefined, ['Ana Souza', 'Bia Souza']],
    ['inclusão', 500, 'Não foi possível salvar.', ['Ana Souza', 'Bia Souza']],
    ['inclusão', 404, 'Não foi possível salvar.', ['Ana Souza', 'Bia Souza']],
    // By a gateway that doesn't find the back end: the record is still there.
    ['edição', 404, 'Não foi possível salvar.', ['Ana Souza', 'Bia Souza'], '<html>Não encontrado</html>'],
    ['edição', 404, 'Não foi possível salvar.', ['Ana Souza', 'Bia Souza'], '{"message":"no Route matched"}'],
  ])('%s refused with %s: shown at once, taken back and explained', async (modo, status, texto, depois, pagina?: string) => {
    const { controller, declaracao, toast, fins } = preparar();
    vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockImplementation(falha(status, pagina));
    if (modo === 'edição') {
      controller.prepararEdicao({});
    }
    // The list changes in the call itself, before anybody subscribes. That is why the next check
    // can look for the new name before `firstValueFrom` starts the request: in Ana's place when
    // editing, as a third record when adding.
    const salvamento = controller.confirmarItem({ id: modo === 'edição' ? 'a' : '', nome: 'Outra' });
    expect(nomes(controller.data)).toContain('Outra');
    await expect(firstValueFrom(salvamento)).rejects.toThrow('Recusado.');
    expect([nomes(controller.data), fins, toast.mock.lastCall?.[0]]).toEqual([depois, [false], texto]);
  });

  // A match needs the second of the send, an `id` unknown before it, and a number in common with
  // what was sent.
  it('finds the record that was saved without an answer among others of the same second, and equal ones', async () => {
    const { controller, declaracao } = preparar();
    // The CPF is needed here: without an amount, CPF or CNPJ in the record that was sent, the time
    // and the `id` alone would decide. `confirmarItem` writes the time of change into this same
    // object, and the copies below inherit it.
    const salvo: Registro = { nome: 'Caio', cpf: '529.982.247-25' };
    vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockImplementation(falha(0));
    await expect(firstValueFrom(controller.confirmarItem(salvo))).rejects.toThrow();
    // Ana now has the same second as the lost save, but her `id` was known before it, so she can't
    // be the new record.
    Object.assign(controller.data[0], { dataAtualizacao: salvo['dataAtualizacao'] });
    vi.spyOn(declaracao, 'obterDeclaracao').mockImplementation(() => {
      // Another device has added somebody, too, and an equal record a few seconds later.
      const igual = { ...salvo, id: 'e', dataAtualizacao: new Date(Date.now() + 3000).toISOString() };
      // `d` has the right second but another CPF, and `e` the right CPF three seconds later. `c`
      // stands last, so a search that let either of them pass would give the wrong one.
      controller.data.push({ ...salvo, id: 'd', cpf: '303.404.505-09' }, igual, { ...salvo, id: 'c' });
      return of(declaracao.declaracaoCorrente!);
    });
    const { opcaoFiltro } = TestBed.inject(ConfiguracaoPlataforma);
    opcaoFiltro.set('Conjuge');
    await expect(firstValueFrom(controller.procurarGravacaoIncerta())).resolves.toMatchObject({ id: 'c' });
    // It was added, and shows.
    expect(opcaoFiltro()).toBe('');
  });

  it('shows what was added, whatever the list was narrowed to', async () => {
    const { controller, declaracao } = preparar();
    const { opcaoFiltro } = TestBed.inject(ConfiguracaoPlataforma);
    vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockReturnValue(of({ id: 'a' }));
    opcaoFiltro.set('Conjuge');
    await firstValueFrom(controller.confirmarItem({}));
    expect(opcaoFiltro()).toBe('');
    opcaoFiltro.set('Conjuge');
    // The argument isn't read: the call only switches the controller to editing, and it stays so
    // for later saves.
    controller.prepararEdicao({});
    await firstValueFrom(controller.confirmarItem({ id: 'a' }));
    expect(opcaoFiltro()).toBe('Conjuge');
  });

  it('drops a record that the back end no longer has, without calling it saved; the last one gives way to the types', async () => {
    const { controller, declaracao, pilha, notificacao, toast, fins } = preparar();
    vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockImplementation(falha(404, 'Registro não encontrado.'));
    const excluidos = ['a'];
    vi.spyOn(declaracao, 'obterDeclaracao').mockImplementation(() => {
      // The reload is played by putting a filtered list into the declaration; `excluidos` is read
      // at each call, so a later push changes the next reload.
      declaracao.declaracaoCorrente!.terceiros = controller.data.filter(({ id }) => !excluidos.includes(id!)) as Terceiro[];
      return of(declaracao.declaracaoCorrente!);
    });
    controller.prepararEdicao({});
    expect(await firstValueFrom(controller.confirmarItem({ id: 'a' }))).toBeUndefined();
    expect([nomes(controller.data), fins, toast.mock.lastCall![0]]).toEqual([['Bia Souza'], [false], 'O item não existe mais.']);
    // No time of saving may be noted, as only a save that worked, or was found to have, sets it.
    expect(notificacao.horaSalvamento).toBeNull();

    // Now the reload leaves nothing. The save, still an edit, fails instead of giving `undefined`,
    // and the page of types becomes the root.
    excluidos.push('b');
    await expect(firstValueFrom(controller.confirmarItem({ id: 'b' }))).rejects.toThrow();
    expect(pilha.setRoot.mock.lastCall!.slice(0, 2)).toEqual(['TiposPage', { tipos: {} }]);
  });

  // The 404 ends as a failure with a toast, yet signals `true`, because the record is gone as
  // wanted. Without a refusal the reloaded list decides: Ana missing means success, Ana present
  // means failure.
  it.each([
    ['came too late', 404, [true], [[expect.anything()]], ['Bia Souza']],
    ['was made while a gateway gave up', 502, [true], [], ['Bia Souza']],
    ['was made and lost its answer', undefined, [true], [], ['Bia Souza']],
    ['never came there', undefined, [false], [[expect.anything()]], ['Ana Souza', 'Bia Souza']],
  ])('shows the list as it is after a deletion that %s', (_caso, status, terminou, avisos, resto) => {
    const { controller, declaracao, toast, fins } = preparar();
    const [ana] = controller.data;
    Object.assign(declaracao, { excluirItemFichaDeclaracao: falha(status) });
    vi.spyOn(declaracao, 'obterDeclaracao').mockImplementation(() => {
      // A second name in `resto` means that Ana stays, so she is filtered out only in the cases
      // that expect Bia alone.
      declaracao.declaracaoCorrente!.terceiros = controller.data.filter(({ id }) => resto[1] || id !== ana.id) as Terceiro[];
      return of(declaracao.declaracaoCorrente!);
    });
    // The method subscribes by itself and the stubs answer synchronously, so the outcome can be
    // checked on the next line.
    controller.confirmarExclusaoItem(ana);
    expect([nomes(controller.data), fins, toast.mock.calls]).toEqual([resto, terminou, avisos]);
  });

  it('deletes the chosen records and shows what the back end has left', () => {
    const { controller, declaracao, fins } = preparar();
    const [ana, bia] = controller.data;
    // The selection is kept by `id`: choosing Ana twice leaves one entry, and once Bia is taken
    // out only Ana is sent.
    [ana, bia, ana].forEach((item) => controller.selecionarItem(item));
    controller.desselecionarItem(bia);
    const pedido = { nome: 'terceiros' as const, conteudo: controller.getSelecionados() };
    // As another program wrote her.
    const guardada = { ...bia, cpf: 30340450509 };
    const excluir = vi.fn(() => of({ terceiros: [guardada] }));
    Object.assign(declaracao, { excluirItensFichaDeclaracao: excluir });
    const respostas: unknown[] = [];
    controller.itemExcluido.subscribe((resposta) => respostas.push(resposta));

    controller.confirmarExclusaoItens(pedido);

    expect(excluir).toHaveBeenCalledWith({ nome: 'terceiros', conteudo: [ana] });
    // The list keeps Bia as it had her, with her CPF as text, because the answer only tells which
    // ids remain. Subscribers of `itemExcluido` get the answer itself, CPF as a number.
    expect([controller.data, fins, respostas]).toEqual([[bia], [true], [{ terceiros: [guardada] }]]);
  });

  it('still brings the new tax when its page goes with the last record', () => {
    const { declaracao } = preparar();
    // An injector of its own gives this controller a life that can end before that of the services
    // it shares with the scenario.
    const pagina = createEnvironmentInjector([ListController], TestBed.inject(EnvironmentInjector));
    const controller = pagina.get(ListController);
    // Nothing is emitted here, so the reload stays pending and `observed` tells whether somebody
    // still waits for it.
    const carga = new Subject<never>();
    vi.spyOn(declaracao, 'obterDeclaracao').mockReturnValue(carga);
    Object.assign(declaracao, { excluirItensFichaDeclaracao: () => of({ terceiros: [] }) });
    controller.itemExcluido.subscribe(() => pagina.destroy());
    controller.confirmarExclusaoItens({ nome: 'terceiros', conteudo: controller.data });
    expect(carga.observed).toBe(true);
  });
});

it('sorts by the last change, newest first, within a second the one added last; a record without a readable one counts as a day old', () => {
  // The clock is read once, so both calls of `ha(1)` give the same text and the tie within a
  // second is certain.
  const agora = Date.now();
  const ha = (horas: number) => new Date(agora - horas * 3_600_000).toISOString();
  const lista: Registro[] = [
    { id: 'antigo', dataAtualizacao: 'Tue Dec 22 2020 10:15:00 GMT-0300' },
    { id: 'sem' },
    { id: 'ilegível', dataAtualizacao: '?' },
    { id: 'hoje', dataAtualizacao: ha(1) },
    { id: 'logo depois', dataAtualizacao: ha(1) },
  ];
  // Sorts the array in place. One hour old comes before the assumed day of `sem` and `ilegível`,
  // which keep their order, and the date of 2020 comes last.
  ordenarPorAtualizacao(lista);
  expect(lista.map(({ id }) => id)).toEqual(['logo depois', 'hoje', 'sem', 'ilegível', 'antigo']);
});
