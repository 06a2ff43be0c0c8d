/*
 * Checks for whom RascunhoStorage keeps a draft across logins, logouts, restarts and copied tabs.
 * Real sessions are opened and closed on AutenticacaoStorage, whose events drive the deletions in
 * a browser. On a phone, simulated by overriding Plataforma, those events are not subscribed to.
 * Deletions run without being awaited by anybody, so tests let a timer pass before they look.
 */
import { TestBed } from '@angular/core/testing';

import { Plataforma } from '@services/ambiente/plataforma';
import { SecureLocalStorageService } from '@services/dispositivo/secure-local-storage.service';

import { AutenticacaoStorage } from './autenticacao-storage';
import { RascunhoStorage } from './rascunho-storage.service';

const token = (claims: object) => `x.${btoa(JSON.stringify({ exercicio: 2023, ...claims }))}.y`;
const ANA = token({ sub: '1' });
const BIA = token({ sub: '2' });
/**
 * Ana acts for Bia: the person typing is '1', from cpfAutorizador, though the declaration is that
 * of '2'.
 */
const ANA_POR_BIA = token({ sub: '2', cpfAutorizador: '1' });

it.each<[string, boolean, (sessao: AutenticacaoStorage) => unknown]>([
  ['a start that ends the session it finds', true, (sessao) => sessao.limpar()],
  ['her login', true, (sessao) => sessao.setToken(ANA)],
  ['her login for somebody else', true, (sessao) => sessao.setToken(ANA_POR_BIA)],
  ["somebody else's login", false, (sessao) => sessao.setToken(BIA)],
  [
    'her logout',
    false,
    (sessao) => {
      // The login has to come first: a clearing before any opening counts as a fresh start and
      // deletes nothing.
      sessao.setToken(ANA);
      return sessao.limpar();
    },
  ],
  [
    'a copy of the tab in which it is still open',
    false,
    () => {
      // Both drafts carry the same execution name, so the first is enough. The stub arrives in
      // time because the new storage is still awaiting getItem and asks for the locks only
      // afterwards.
      const [{ execucao: name }] = JSON.parse(sessionStorage.getItem('zefo-rascunho')!);
      vi.stubGlobal('navigator', { locks: { query: async () => ({ held: [{ name }] }) } });
    },
  ],
])('what Ana was typing when the client ended, after %s: %s', async (_, fica, acontecer) => {
  const dela = { pessoa: '1', cpf: '1', nome: 'ANA', exercicio: 2023 };
  const anterior = TestBed.inject(RascunhoStorage);
  await anterior.guardar(dela);
  await anterior.guardar({ ...dela, exercicio: 2022 });
  // A new RascunhoStorage starts with nothing in memory and has to read the drafts from
  // sessionStorage.
  TestBed.resetTestingModule();
  const rascunhos = TestBed.inject(RascunhoStorage);
  await acontecer(TestBed.inject(AutenticacaoStorage));
  await new Promise((resolve) => setTimeout(resolve));
  const obtidos = await Promise.all([2022, 2023].map((exercicio) => rascunhos.obter({ ...dela, exercicio })));
  vi.unstubAllGlobals();
  expect(obtidos.map((rascunho) => rascunho?.exercicio)).toEqual(fica ? [2022, 2023] : [undefined, undefined]);
});

it('waits on a phone for who typed it, whoever has logged in or out meanwhile', async () => {
  TestBed.overrideProvider(Plataforma, { useValue: { is: () => true } });
  TestBed.overrideProvider(SecureLocalStorageService, { useValue: sessionStorage });
  sessionStorage.clear();
  const [ana, bia] = ['1', '2'].map((cpf) => ({ pessoa: cpf, cpf, nome: '', exercicio: 2023 }));
  const rascunhos = TestBed.inject(RascunhoStorage);
  await rascunhos.guardar(ana);
  const sessao = TestBed.inject(AutenticacaoStorage);
  sessao.setToken(BIA);
  await sessao.limpar();
  await new Promise((resolve) => setTimeout(resolve));
  // Matched loosely, since the stored draft also has execucao and interrompido.
  expect([await rascunhos.obter(ana), await rascunhos.obter(bia)]).toMatchObject([ana, undefined]);
});

it('forgets a draft once who typed it has saved the record, and not when somebody has who acts for him', async () => {
  TestBed.overrideProvider(Plataforma, { useValue: { is: () => true } });
  TestBed.overrideProvider(SecureLocalStorageService, { useValue: sessionStorage });
  sessionStorage.clear();
  const registro = 'pagamentos/x';
  const dela = { pessoa: '1', cpf: '1', nome: 'ANA', exercicio: 2023, registro };
  const rascunhos = TestBed.inject(RascunhoStorage);
  await rascunhos.guardar(dela);
  const ficam: boolean[] = [];
  // The case that keeps the draft comes first. There the person is '2', so the same record under
  // the same CPF isn't enough; with Ana's own login all parts agree and it goes.
  for (const quem of [token({ sub: '1', cpfAutorizador: '2' }), ANA]) {
    TestBed.inject(AutenticacaoStorage).setToken(quem);
    rascunhos.esquecer(registro);
    await new Promise((resolve) => setTimeout(resolve));
    ficam.push((await rascunhos.obter(dela)) !== undefined);
  }
  expect(ficam).toEqual([true, false]);
});

it('tells once for whom somebody was typing last', async () => {
  const rascunhos = TestBed.inject(RascunhoStorage);
  const rascunho = { pessoa: '1', cpf: '2', nome: 'BIA', exercicio: 2023 };
  const deQuem = async () => (await rascunhos.representado('1'))?.nome;
  await rascunhos.guardar(rascunho);
  expect([await deQuem(), await deQuem()]).toEqual(['BIA', undefined]);
  await rascunhos.guardar(rascunho);
  // Saving this draft takes the mark of the latest from the one for Bia. representado then finds
  // Ana's own, where cpf equals pessoa, and gives undefined, while the other draft stays stored.
  await rascunhos.guardar({ ...rascunho, cpf: '1', nome: 'ANA' });
  expect(await deQuem()).toBeUndefined();
  expect(await rascunhos.obter(rascunho)).toBeDefined();
});
