/*
 * Tests when the app may write its files, by system and by how the permission query ends. Each
 * case runs the same call against mocked plugins and compares what it answered, what it displayed
 * and whether it opened the settings.
 */
import { TestBed } from '@angular/core/testing';

import { NativeSettingsPlugin } from '@nativo/native-settings-plugin';
import { PermissoesAndroid } from '@nativo/permissoes-android';
import { Plataforma } from '@services/ambiente/plataforma';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { ArmazenamentoLiberadoService } from './armazenamento-liberado.service';

it.each([
  ['a phone that allows it', ['nativo', 'android'], async () => true, [true, undefined, 0]],
  ['a phone that refuses it', ['nativo', 'android'], async () => false, [false, expect.stringContaining('sem permissão'), 1]],
  [
    'a phone that gives no answer',
    ['nativo', 'android'],
    () => Promise.reject(new Error('<x>')),
    [false, expect.stringContaining('&lt;x&gt;'), 0],
  ],
  ['another system', ['nativo', 'ios'], async () => false, [true, undefined, 0]],
])('on %s', async (_caso, plataformas, temArmazenamento, esperado) => {
  const abrir = vi.fn();
  const exibirMensagem = vi.fn((_mensagem: string, _titulo?: string) => ({ onDescartado: Promise.resolve() }));
  TestBed.configureTestingModule({
    providers: [
      { provide: Plataforma, useValue: { is: (nome: string) => plataformas.includes(nome) } },
      { provide: PermissoesAndroid, useValue: { temArmazenamento } },
      { provide: NativeSettingsPlugin, useValue: { abrir } },
      { provide: NotificacaoService, useValue: { exibirMensagem } },
    ],
  });
  const liberado = await TestBed.inject(ArmazenamentoLiberadoService).conferir();
  // The three values are the answer, the text of the last message and the number of times the
  // settings opened. A rejected query skips the settings, and its error text must arrive with the
  // markup escaped.
  expect([liberado, exibirMensagem.mock.lastCall?.[0], abrir.mock.calls.length]).toEqual(esperado);
});
