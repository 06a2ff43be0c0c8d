/*
 * Feeds the help component pages through a fake stack and checks when its button shows and which
 * text the dialog gets. Each page sent stays the current one until the next, so the order of the
 * steps matters.
 */
import { TestBed } from '@angular/core/testing';
import { of, Subject } from 'rxjs';

import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ProcessamentoComExercicioRestService } from '@services/dominio/processamento-com-exercicio-rest.service';
import { OpcoesDialogo } from '@services/notificacao/dialogo';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import { AjudaComponent } from './ajuda.component';

const menu = [{ name: 'inicio' }, { name: 'terceiros', params: { mostraAjuda: true } }];

it('offers help on the pages of the menu that have some, and not on the forms above them', async () => {
  const dialogos: OpcoesDialogo[] = [];
  const entrando = new Subject<unknown>();
  const mudou = new Subject<unknown>();
  // Only `terceiros` has texts, and the year in them shows that the exercise of the declaration
  // was passed on.
  const obter = (_: string, exercicio: number) =>
    of({ terceiros: { textoAjuda: 'no computador', textoAjudaMobile: `no celular, em ${exercicio}` } });
  TestBed.configureTestingModule({
    providers: [
      { provide: Plataforma, useValue: { is: () => false } },
      { provide: DeclaracaoService, useValue: { declaracaoCorrente: { exercicio: 2023 } } },
      { provide: ProcessamentoComExercicioRestService, useValue: { obter } },
      { provide: NotificacaoService, useValue: { exibirCaixaMensagem: (dialogo: OpcoesDialogo) => dialogos.push(dialogo) } },
    ],
  });
  const fixture = TestBed.createComponent(AjudaComponent);
  fixture.componentRef.setInput('menuNav', { entrando, mudou, ativa: async () => undefined });
  fixture.detectChanges();
  // The subjects replay nothing, so the component must have subscribed before the first page is
  // sent.
  await fixture.whenStable();

  const visivel = (data: object, momento = entrando) => {
    momento.next({ parametros: { data } });
    return fixture.componentInstance.isMostraAjuda();
  };
  // The fourth page switches the help off again; otherwise the last `true` could be left over from
  // the third.
  expect([
    visivel({ pages: menu, ficha: 'inicio' }),
    visivel({ params: { mostraAjuda: true }, isTelaCadastro: true }),
    // Its title bar was made too late to see the page come back.
    visivel({ pages: menu, ficha: 'terceiros' }, mudou),
    visivel({ pages: menu, ficha: 'inicio' }),
    visivel({ pages: menu, ficha: 'terceiros' }),
  ]).toEqual([false, false, true, false, true]);

  // `terceiros` is still open here, so its text is found; `inicio` has none and gets the apology.
  await fixture.componentInstance.abrirAjuda();
  visivel({ pages: menu, ficha: 'inicio' });
  await fixture.componentInstance.abrirAjuda();
  expect(dialogos.map(({ message }) => message)).toEqual(['no celular, em 2023', expect.stringContaining('Não foi possível')]);
});
