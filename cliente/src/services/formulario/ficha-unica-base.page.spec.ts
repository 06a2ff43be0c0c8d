/*
 * Checks how the page of a single record stores itself when the app goes out of sight. Each case
 * opens a small page over a prepared declaration, fires the `saida` subject provided in place of
 * `ForaDaTela`, and compares what reached `gravadas` with what the page still counts as changed.
 * These saves run in a promise chain that the page hands to nobody, so the cases wait with `pausa`
 * before they look.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject, throwError } from 'rxjs';

import { Registro } from '@services/declaracao/declaracao';
import { ForaDaTela } from '@services/dispositivo/fora-da-tela.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';

import { prepararCenario } from '../../../testes/declaracao';
import { ConsultasEmAndamento } from './consultas-em-andamento';
import { provideFicha } from './ficha.providers';
import { FichaUnicaBasePage } from './ficha-unica-base.page';

@Component({ selector: 'page-unica', template: '', providers: [provideFicha('identificacao')] })
class FichaPage extends FichaUnicaBasePage {}

describe('a single record whose app leaves the screen', () => {
  function abrir() {
    const saida = new Subject<void>();
    const { declaracao } = prepararCenario({}, [{ provide: ForaDaTela, useValue: { saida } }]);
    const fixture = TestBed.createComponent(FichaPage);
    fixture.detectChanges();
    const pagina = fixture.componentInstance;
    // `setValue` called from code leaves a form pristine, so it is marked dirty by hand, as real
    // typing would do.
    const digitar = (registroProfissional: string) => {
      pagina.formControl('registroProfissional').setValue(registroProfissional);
      pagina.form.markAsDirty();
    };
    const gravados = () => declaracao.gravadas.map(({ ficha }) => (ficha.conteudo as Registro)['registroProfissional'] as string);
    // A timer fires only after the promise callbacks already queued, so one wait lets a chain of
    // `then` steps run out.
    const pausa = () => new Promise((resolve) => setTimeout(resolve));
    return { declaracao, pagina, saida, digitar, gravados, pausa };
  }

  it('is saved once, however often the phone tells it, and again when more was typed', async () => {
    const { pagina, saida, digitar, gravados, pausa } = abrir();
    // Nothing is typed yet, so `podeGuardar` refuses and this signal writes nothing.
    saida.next();
    digitar('1');
    saida.next();
    saida.next();
    await pausa();
    expect([gravados(), pagina.isFormAlterado()]).toEqual([['1'], false]);
    expect(pagina.notificacaoService.horaSalvamento).toBeInstanceOf(Date);
    digitar('2');
    await expect(pagina.podeSair()).resolves.toBe(true);
    expect(gravados()).toEqual(['1', '2']);
  });

  it('keeps as unsaved what was typed while the save was on its way, and leaves the page after it', async () => {
    const { declaracao, pagina, saida, digitar, gravados, pausa } = abrir();
    const resposta = new Subject<Registro>();
    // Only the first write is held back, and it never gets into `gravadas`; the next one goes to
    // the prepared service.
    vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockReturnValueOnce(resposta);
    digitar('1');
    saida.next();
    await pausa();
    digitar('2');
    const sair = pagina.podeSair();
    await pausa();
    expect(gravados()).toEqual([]);
    // The answer belongs to '1' while the form holds '2', so the form stays dirty and the waiting
    // `podeSair` stores '2'.
    resposta.next({});
    await expect(sair).resolves.toBe(true);
    expect(gravados()).toEqual(['2']);
  });

  it('is not called saved where half of it was there when the save went out', async () => {
    const { declaracao, pagina, saida, digitar, gravados, pausa } = abrir();
    const atual = new Subject<null>();
    // Holding the reload back leaves time to type between the signal and the write, because the
    // form is read only once the reload has answered.
    vi.spyOn(declaracao, 'atualizarDeclaracao').mockReturnValueOnce(atual);
    digitar('12');
    saida.next();
    await pausa();
    digitar('1');
    atual.next(null);
    digitar('12');
    await pausa();
    expect([gravados(), pagina.isFormAlterado()]).toEqual([['1'], true]);
  });

  it('is not called saved when that has failed', async () => {
    const { declaracao, pagina, saida, digitar, pausa } = abrir();
    vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockReturnValue(throwError(() => new Error('sem conexão')));
    digitar('1');
    saida.next();
    await pausa();
    expect([pagina.isFormAlterado(), pagina.notificacaoService.horaSalvamento]).toEqual([true, null]);
  });

  it('is saved again with what a look-up brings', async () => {
    const { pagina, saida, digitar, gravados, pausa } = abrir();
    const consulta = new Subject<string>();
    consulta
      .pipe(TestBed.inject(ConsultasEmAndamento).durante())
      .subscribe((valor) => pagina.formControl('registroProfissional').setValue(valor));
    digitar('1');
    saida.next();
    await pausa();
    expect(gravados()).toEqual(['1']);
    // The look-up does not mark the form dirty; the page notices 'achado' because it differs from
    // the '1' it remembers as stored.
    consulta.next('achado');
    consulta.complete();
    await pausa();
    await pausa();
    expect([gravados(), pagina.isFormAlterado()]).toEqual([['1', 'achado'], false]);
  });

  it("never goes into somebody else's declaration", async () => {
    const { pagina, saida, digitar, gravados, pausa } = abrir();
    digitar('1');
    // The page took note of its owner when it was created, so the session may change only after
    // `abrir`.
    vi.spyOn(TestBed.inject(AutenticacaoStorage), 'getTokenSessao').mockReturnValue({ sub: 'outro' } as never);
    saida.next();
    await pausa();
    expect([gravados(), pagina.isFormAlterado()]).toEqual([[], true]);
  });
});
