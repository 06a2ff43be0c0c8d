/*
 * Runs ListEditPage against real row and total controls, with a stubbed form service and a spied
 * dialog. The helper `abrir` builds the record, opens the page on it and hands back what the tests
 * inspect, so each test changes rows, then calls `save` or `podeSair` and reads the list and
 * total. Stored rows come back after leaving without saving, while a successful save keeps the
 * filled ones.
 */
import { TestBed } from '@angular/core/testing';

import { OpcoesDialogo } from '@services/notificacao/dialogo';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { ControleCampo, GrupoFicha, ListaGrupos } from '@services/validacao/controles';

import { prepararCenario } from '../../../testes/declaracao';
import { ListEditPage } from './list-edit.page';

const linha = (valores: Record<string, unknown> = {}) =>
  new GrupoFicha(
    { id: 'pensaoAlimenticia' },
    Object.fromEntries(['id', 'idTerceiro', 'valor'].map((nome) => [nome, new ControleCampo(nome, {}, valores[nome])])),
  );

const pensoes = [
  { id: 'p', idTerceiro: 'a', valor: '1.000,00' },
  { id: 'q', idTerceiro: 'b', valor: '234,56' },
];

/**
 * `form` holds the same `linhas` and `total` objects that are returned, so a test sees the page's
 * writes directly. An empty `gravadas` stands for a record without rows.
 */
function abrir(gravadas = pensoes) {
  const linhas = new ListaGrupos(linha, gravadas);
  const total = new ControleCampo('totalPensaoAlimenticia', {}, '');
  const form = new GrupoFicha({ id: 'rendimentoRRA' }, { pensaoAlimenticia: linhas, totalPensaoAlimenticia: total });
  const formService = { form, itemComponents: [], processarValidacao: vi.fn() };
  const { pilha } = prepararCenario({ formService, target: total, itemName: 'pensaoAlimenticia' });
  const dialogo = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirCaixaMensagem');
  const fixture = TestBed.createComponent(ListEditPage);
  // Presses a button of the latest dialog by position: 0 leaves, 1 stays. It throws if no dialog
  // has been shown yet.
  const responder = (indice: number) => (dialogo.mock.lastCall![0] as OpcoesDialogo).buttons[indice].handler!();
  return { formService, linhas, total, pilha, dialogo, responder, pagina: fixture.componentInstance };
}

describe('list inside a record', () => {
  it('is left as it was when nothing changed, without a question', async () => {
    const { pagina, linhas, total, formService, dialogo } = abrir();
    // Two stored rows plus the blank one that the page adds on opening.
    expect(linhas.length).toBe(3);
    await expect(pagina.podeSair()).resolves.toBe(true);
    // The total started as '' but is worked out again from the restored rows: 1.000,00 + 234,56 =
    // 1.234,56.
    expect([linhas.getRawValue(), total.value, formService.form.dirty]).toEqual([pensoes, '1.234,56', false]);
    expect(dialogo).not.toHaveBeenCalled();
  });

  it('asks before typed rows are lost, and then brings the old ones back', async () => {
    const { pagina, linhas, responder } = abrir();
    linhas.at(2).patchValue({ idTerceiro: 'b', valor: '5,00' });
    // Not awaited here, because the promise settles after the dialog is answered.
    const fica = pagina.podeSair();
    responder(1);
    await expect(fica).resolves.toBe(false);
    const sai = pagina.podeSair();
    responder(0);
    await expect(sai).resolves.toBe(true);
    expect(linhas.getRawValue()).toEqual(pensoes);
  });

  it('leaves no total of rows that were refused and given up', async () => {
    const { pagina, linhas, total, formService, responder } = abrir([]);
    // Stands in for a validation that refuses the row, so `save` writes '100,00' into the total
    // but doesn't mark the list as saved.
    formService.processarValidacao.mockImplementation(() => linhas.at(0).controls['idTerceiro'].setErrors({ falta: true }));
    linhas.at(0).patchValue({ valor: '100,00' });
    await pagina.save();
    const sai = pagina.podeSair();
    responder(0);
    await expect(sai).resolves.toBe(true);
    expect([linhas.length, total.value]).toEqual([0, '']);
  });

  it('takes the filled rows and their sum into the record', async () => {
    const { pagina, linhas, total, pilha } = abrir();
    linhas.at(0).patchValue({ idTerceiro: '', valor: '' });
    linhas.at(2).patchValue({ idTerceiro: 'a', valor: '1.000.000,10' });
    linhas.at(0).patchValue({ id: '' });
    await pagina.save();
    expect(linhas.getRawValue().map(({ valor }) => valor)).toEqual(['234,56', '1.000.000,10']);
    // The emptied first row drops out, leaving 234,56 + 1.000.000,10 = 1.000.234,66, and the page
    // is popped once.
    expect([total.value, pilha.pop.mock.calls.length]).toEqual(['1.000.234,66', 1]);
    await expect(pagina.podeSair()).resolves.toBe(true);
  });
});
