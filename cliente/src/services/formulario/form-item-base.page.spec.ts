/*
 * Checks the life of a list record's page: opening it, validating, saving, leaving, and coming to
 * terms with changes made elsewhere. Each case prepares a declaration, opens a page with an empty
 * template over it, and replaces single service calls to make an answer late, lost or refused.
 * What was sent is read from `gravadas` or from the spied write, whose second argument tells a
 * change from an addition. The last group gives the page one registered field and compares three
 * states of a record: as first opened, as changed here, and as changed on another device.
 */
import { Component, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { defer, of, Subject, throwError } from 'rxjs';

import { Registro, Rendimento } from '@services/declaracao/declaracao';
import { OpcoesDialogo } from '@services/notificacao/dialogo';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { NotificadorErrosValidacaoService } from '@services/validacao/notificador-erros-validacao.service';

import { prepararCenario } from '../../../testes/declaracao';
import { Campo } from './campo';
import { provideFicha } from './ficha.providers';
import { FormItemBasePage } from './form-item-base.page';
import { RegistroDigitado } from './zefo-form.service';

@Component({ selector: 'page-dependente', template: '', providers: [provideFicha('dependente', 'terceiros')] })
class DependentePage extends FormItemBasePage {}

const viewCtrl = { component: 'TerceirosPage' };
/**
 * It has no id and satisfies the rules for a new record, so a case that fills it in gets as far as
 * the write.
 */
const novo = { codigo: '21', nome: 'Caio Souza', cpf: '153.509.460-56', dataNascimento: '01/02/2012' };

function abrir(parametros: Record<string, unknown> = {}) {
  const cenario = prepararCenario({ tipo: 'Dependente', viewCtrl, ...parametros });
  const notificacao = TestBed.inject(NotificacaoService);
  // The toast is replaced by one that counts as dismissed at once, so code that waits for it goes
  // on. The message box below is only watched and still does its work.
  const toast = vi
    .spyOn(notificacao, 'exibirAlertaRapido')
    .mockReturnValue({ conteudo: { mensagem: '' }, onDescartado: Promise.resolve('') });
  const dialogo = vi.spyOn(notificacao, 'exibirCaixaMensagem');
  const fixture = TestBed.createComponent(DependentePage);
  const pagina = fixture.componentInstance;
  // No navigation runs here, so the Ionic hooks are called by hand, one before the first rendering
  // and one after it.
  pagina.ionViewWillEnter();
  fixture.detectChanges();
  pagina.ionViewDidEnter();
  // Presses a button of the box opened last. A box must have come up before, or there is no call
  // to read the buttons from.
  const responder = (texto: string) =>
    (dialogo.mock.lastCall![0] as OpcoesDialogo).buttons.find(({ text }) => text === texto)!.handler?.();
  return { ...cenario, fixture, pagina, notificacao, toast, dialogo, responder };
}

/**
 * The extra turn lets a promise callback queued at the end of the save run before the case looks
 * at the result.
 */
const salvar = async (pagina: DependentePage) => {
  await pagina.adicionarItem();
  await Promise.resolve();
};

describe('page of a list record', () => {
  it('shows the stored record and only its own errors', () => {
    // Taken up again after a save without an answer, it may not know its type.
    const { pagina, declaracao } = abrir({ item: { id: 'b', tipo: '' }, indiceItem: 1 });
    expect([pagina.inEditionMode, pagina.form.value.nome, pagina.form.dirty, pagina.tipo]).toEqual([
      true,
      'Bia Souza',
      false,
      'Dependente',
    ]);

    // The first record is spoiled while the page shows the second, so the page has to stay valid.
    declaracao.declaracaoCorrente!.terceiros![0].cpf = '1';
    pagina.validar();
    expect(pagina.estaValido()).toBe(true);

    // Now the page's own field is wrong. The stored record must keep its old value, as validating
    // may not write into the declaration.
    pagina.formControl('cpf').setValue('1');
    pagina.validar();
    expect(pagina.formControl('cpf').errors?.['erro-validacao']).toMatchObject({ tipo: 'pendencia', texto: 'Inválido.' });
    expect(declaracao.declaracaoCorrente!.terceiros![1].cpf).toBe('390.533.447-05');
  });

  // The first way names the field and brings the option chosen for it, the second brings a
  // shortcut code. In both the code is filled in without making the form dirty, as the user has
  // typed nothing here yet.
  it.each([
    [{ nomeCampoSelecao: 'codigo', item: { value: '31', label: 'Pais' } }, '31', false],
    [{ codigoAtalho: '21', grupoBem: '06' }, '21', true],
  ])('starts a new record with what was chosen on the way: %o', (parametros, codigo, atalho) => {
    const { pagina } = abrir(parametros);
    expect([pagina.form.value.codigo, pagina.adicionadoPorAtalho, pagina.form.dirty, pagina.tipo]).toEqual([
      codigo,
      atalho,
      false,
      'Dependente',
    ]);
  });

  it('asks about a field that stands without the one it depends on', () => {
    const { pagina, notificacao, dialogo, responder } = abrir();
    const salvamentos = vi.fn();
    notificacao.eventoItemClicouConfirmacao.subscribe(salvamentos);
    // Bracket access reaches the protected member. The entry says that `nitPisPasep` should not
    // stand without `celular`.
    pagina['camposDependentes'] = { nitPisPasep: { descricao: 'NIT ', campos: [{ nome: 'celular', descricao: 'celular' }] } };
    pagina.save();
    expect(salvamentos).toHaveBeenCalledTimes(1);
    // A figure of '0,00' counts as not given, so the first field stands alone and the box comes
    // up. The first `save` had both empty and went through without a question.
    pagina.preencherFormulario({ nitPisPasep: '1', celular: '0,00' });
    pagina.save();
    expect(dialogo.mock.lastCall![0].message).toBe('<p>Foi informado <b>NIT </b> sem celular.</p>Confirma a informação?');
    responder('Confirmar');
    expect(salvamentos).toHaveBeenCalledTimes(2);
  });

  it('sends nothing while a new record has pendências, then adds it once, however often the button is pressed', async () => {
    const { pagina, declaracao, pilha, toast } = abrir();
    await salvar(pagina);
    expect(declaracao.gravadas).toEqual([]);
    // No field of this page could show what is wrong.
    expect(toast).toHaveBeenCalledWith(expect.stringMatching(/^Erro: Informe/));

    // The answer is held back, so the second press falls into the time when the first write is
    // still on its way.
    const resposta = new Subject<{ id: string }>();
    const gravar = vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockReturnValue(resposta);
    pagina.preencherFormulario(novo);
    void pagina.adicionarItem();
    void pagina.adicionarItem();
    resposta.next({ id: 'c' });
    resposta.complete();
    await vi.waitFor(() => expect(pilha.setRoot).toHaveBeenCalled());

    expect(gravar).toHaveBeenCalledTimes(1);
    // No field holds `tipo`; it comes from the parameters the page was opened with. The first
    // `false` makes it an addition.
    expect(gravar.mock.lastCall).toMatchObject([{ nome: 'terceiros', conteudo: { ...novo, tipo: 'Dependente' } }, false, false]);
    expect(pilha.setRoot.mock.lastCall![0]).toBe('TerceirosPage');
  });

  it('changes other records only once it is saved, and closes after that', async () => {
    const { pagina, declaracao, pilha } = abrir();
    // `aposSalvar` cannot be called from outside the class by its type, hence the cast. The spy
    // lets the real method run until it gets another body below.
    const outros = vi.spyOn(pagina as unknown as { aposSalvar: () => Promise<void> }, 'aposSalvar');
    vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockReturnValueOnce(throwError(() => new Error('recusado')));
    pagina.preencherFormulario(novo);
    await salvar(pagina);
    expect(outros).not.toHaveBeenCalled();
    // The check sits inside the method, so it sees the very moment of the call: one record is
    // stored and no navigation has begun.
    outros.mockImplementation(async () => expect([declaracao.gravadas.length, pilha.setRoot.mock.calls.length]).toEqual([1, 0]));
    await salvar(pagina);
    expect([outros.mock.calls.length, pilha.setRoot.mock.calls.length]).toEqual([1, 1]);
  });

  it('goes back without a word of success when another device has deleted it', async () => {
    const { pagina, declaracao, pilha } = abrir({ item: { id: 'b' }, indiceItem: 1 });
    const depois = vi.spyOn(pagina as unknown as { aposSalvar: () => Promise<void> }, 'aposSalvar');
    const [fechar, voltar] = [vi.spyOn(pagina, 'fecharTela'), vi.spyOn(pagina, 'cancel').mockResolvedValue(true)];
    vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockReturnValue(
      throwError(() => Object.assign(new Error(), { status: 404 })),
    );
    // The reload drops the record as well, which is how the page can tell that it was deleted and
    // not just refused.
    vi.spyOn(declaracao, 'obterDeclaracao').mockImplementation(() => {
      declaracao.declaracaoCorrente!.terceiros = declaracao.declaracaoCorrente!.terceiros!.filter(({ id }) => id !== 'b');
      return of(declaracao.declaracaoCorrente);
    });
    await salvar(pagina);
    // What follows a save and the normal closing are both left out; the page goes back by `cancel`
    // alone. The form is pristine by then, so nothing asks about changes that can no longer be
    // kept.
    expect([depois, fechar, voltar].map(({ mock }) => mock.calls.length)).toEqual([0, 0, 1]);
    expect([pagina.form.dirty, pilha.setRoot.mock.calls.length]).toEqual([false, 0]);
  });

  it('is saved by the button of the page on top only', () => {
    const { pagina, fixture } = abrir();
    const adicionar = vi.spyOn(pagina, 'adicionarItem').mockResolvedValue();
    pagina.save();
    // Ionic puts this class on a page that stays in the document beneath another one.
    fixture.nativeElement.classList.add('ion-page-hidden');
    pagina.save();
    expect(adicionar).toHaveBeenCalledTimes(1);
  });

  it('changes the record it has added when the declaration could not be loaded again', async () => {
    const { pagina, declaracao, toast } = abrir();
    // Each reload fails here, while the writes themselves succeed.
    vi.spyOn(declaracao, 'obterDeclaracao').mockReturnValue(throwError(() => new Error('sem conexão')));
    pagina.preencherFormulario(novo);
    await salvar(pagina);
    expect(toast).toHaveBeenCalledWith(expect.stringMatching(/^O registro foi salvo, mas .* ainda é o de antes\.$/));

    // The page must have taken over the id from the first answer; without it this save would add
    // the record a second time.
    await salvar(pagina);
    expect(declaracao.gravadas.map(({ ficha, substituir }) => [(ficha.conteudo as { id: string }).id, substituir])).toEqual([
      ['novo-1', false],
      ['novo-1', true],
    ]);
    // Two prepared records and the new one: the second write has replaced it.
    expect(declaracao.declaracaoCorrente!.terceiros).toHaveLength(3);
  });

  it('adds no second record when the first was saved without an answer', async () => {
    const { pagina, declaracao, pilha } = abrir();
    // The record is stored first and the call fails afterwards with status 0, as when the
    // connection breaks before the answer gets back.
    const gravar = vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockImplementationOnce(({ conteudo }) => {
      // The time is written out anew as ISO text, so the record has to be recognised by the moment
      // it names, however that was spelled when sent.
      const momento = new Date(String((conteudo as Registro)['dataAtualizacao'])).toISOString();
      declaracao.obterLista('terceiros').push({ ...(conteudo as Registro), id: 'c', dataAtualizacao: momento });
      return throwError(() => Object.assign(new Error(), { status: 0 }));
    });
    pagina.preencherFormulario(novo);
    await salvar(pagina);
    expect(pilha.setRoot).not.toHaveBeenCalled();
    declaracao.subjectRecarregar.next();
    // It is checked in its own place, not beside itself.
    expect(pagina.formService.registro.id).toBe('c');

    // While it is open whether the first write arrived, a save has to load the declaration first.
    // If that fails nothing is sent, and the count stays at one.
    const recarregar = vi.spyOn(declaracao, 'obterDeclaracao').mockReturnValueOnce(throwError(() => new Error('sem conexão')));
    await salvar(pagina);
    expect(gravar).toHaveBeenCalledTimes(1);

    await salvar(pagina);
    expect(recarregar).toHaveBeenCalled();
    // After a reload that works, the page has found its record in the list and sends it as a
    // change under the id 'c'.
    expect(gravar.mock.lastCall).toMatchObject([{ conteudo: { id: 'c' } }, true, false]);
    expect(pilha.setRoot).toHaveBeenCalled();
  });

  it('does what follows a save also where it turns out on leaving that the save has worked', async () => {
    const { pagina, declaracao } = abrir({ item: { id: 'b' }, indiceItem: 1 });
    const depois = vi.spyOn(pagina as unknown as { aposSalvar: () => Promise<void> }, 'aposSalvar');
    // The change reaches the list, but the page only sees a failure, so what follows a save has to
    // wait.
    vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockImplementationOnce(({ conteudo }) => {
      const lista = declaracao.obterLista('terceiros');
      lista[lista.findIndex(({ id }) => id === 'b')] = { ...(conteudo as Registro) } as never;
      return throwError(() => Object.assign(new Error(), { status: 0 }));
    });
    pagina.preencherFormulario(novo);
    pagina.form.markAsDirty();
    await salvar(pagina);
    expect(depois).not.toHaveBeenCalled();
    // Leaving finds the stored record equal to the typed one, so no question is needed and
    // `aposSalvar` is made up for now.
    expect(await pagina.verificarAlteracoes()).toBe(true);
    expect(depois).toHaveBeenCalledOnce();
  });

  // The number is how many saves fail with 504 before the one answered with 412, the status for a
  // failed precondition.
  it.each([
    ['is stored only while the next is on its way', 1],
    ['was sent once more by the browser alone', 0],
  ])('adds no second record either when the first %s', async (_caso, antes) => {
    const { pagina, declaracao, pilha } = abrir();
    const falha = (status: number) => throwError(() => Object.assign(new Error(), { status }));
    let primeiro: Registro | undefined;
    const gravar = vi.spyOn(declaracao, 'atualizarFichaDeclaracao');
    // `??=` keeps the content of the first send, so a later send does not alter what the server is
    // taken to have stored.
    const guardar = ({ conteudo }: { conteudo: unknown }) => (primeiro ??= { ...(conteudo as Registro), id: 'c' });
    if (antes) {
      gravar.mockImplementationOnce((ficha) => {
        guardar(ficha);
        return falha(504);
      });
    }
    gravar.mockImplementationOnce((ficha) => {
      guardar(ficha);
      // The first record shows up only in the reload after the 412, so the page cannot have known
      // of it when it sent the addition.
      vi.spyOn(declaracao, 'obterDeclaracao').mockImplementationOnce(() => {
        declaracao.obterLista('terceiros').push(primeiro as never);
        return of(declaracao.declaracaoCorrente!);
      });
      return falha(412);
    });
    pagina.preencherFormulario(novo);
    for (let vez = 0; vez <= antes; vez++) {
      await salvar(pagina);
    }
    await vi.waitFor(() => expect(pilha.setRoot).toHaveBeenCalled());
    // With one failure before, the sends are two additions without id and then a change of 'c';
    // with none, one addition and the change. That last send follows by itself, without another
    // press of the button.
    expect(gravar.mock.calls.map(([{ conteudo }, substituir]) => [(conteudo as Registro).id || '', substituir])).toEqual([
      ...Array(antes + 1).fill(['', false]),
      ['c', true],
    ]);
  });

  it.each([
    ['is there', { salvo: true }, undefined],
    ['is there as it was before the last change', { salvo: true, mudou: true }, /^Existem alterações/],
    ['is not there', {}, /^Existem alterações/],
    ['may be there', { salvo: true, semResposta: true }, /Ainda não se sabe/],
  ])(
    'looks first, after a save without an answer, whether anything would be lost: the record %s',
    async (_caso, como, pergunta) => {
      const { salvo, mudou, semResposta } = como as Record<string, boolean>;
      // Each outcome has to hold for a new record as well as for a stored one that is being
      // changed.
      for (const parametros of [{}, { item: { id: 'b' }, indiceItem: 1 }]) {
        const { pagina, declaracao, dialogo, responder } = abrir(parametros);
        pagina.preencherFormulario({ ...novo, id: parametros.item?.id ?? '' });
        pagina.form.markAsDirty();
        const lista = declaracao.obterLista('terceiros');
        vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockImplementation(({ conteudo }) => {
          const registro = { ...(conteudo as Registro), id: parametros.item?.id ?? 'c' };
          // `defer` puts the record into the list only when the reload is subscribed to, at
          // position 1 for the stored record or 2 for a new one.
          const chegou = () => of((lista[parametros.item ? 1 : 2] = registro) && declaracao.declaracaoCorrente);
          const falha = throwError(() => Object.assign(new Error(), { status: 0 }));
          // The reload fails, brings the record, or answers without it. Only in the first case
          // does the page have to say that it does not know.
          vi.spyOn(declaracao, 'obterDeclaracao').mockReturnValue(semResposta ? falha : salvo ? defer(chegou) : of(null));
          return falha;
        });
        await salvar(pagina);
        // Typed after the send, so the record found in the list is an older one and leaving would
        // lose the new name.
        if (mudou) {
          pagina.formControl('nome').setValue('Caio Lima');
        }
        // Clearing drops boxes opened during the save, so the count covers the leaving alone. A
        // box that is never dismissed can be answered only through its button.
        dialogo.mockClear().mockReturnValue({ conteudo: { mensagem: '' }, onDescartado: new Promise(() => undefined) });
        const saida = pagina.podeSair();
        if (pergunta) {
          await vi.waitFor(() => expect(dialogo.mock.lastCall?.[0].message).toMatch(pergunta));
          responder('Sim');
        }
        await expect(saida).resolves.toBe(true);
        expect(dialogo).toHaveBeenCalledTimes(pergunta ? 1 : 0);
        // Services already created cannot be configured again, so the second round needs a fresh
        // module.
        TestBed.resetTestingModule();
      }
    },
  );

  it('asks before a figure is lost that was put right, where only the send before it has arrived', async () => {
    const { pagina, declaracao, dialogo } = abrir({ item: { id: 'b' }, indiceItem: 1 });
    const falha = throwError(() => Object.assign(new Error(), { status: 0 }));
    const enviar = vi.spyOn(declaracao, 'atualizarFichaDeclaracao').mockReturnValue(falha);
    vi.spyOn(declaracao, 'obterDeclaracao').mockReturnValue(falha);
    // Only the clock is faked; promises and the timers of `waitFor` go on as usual. Five seconds
    // between the sends give them different times.
    vi.useFakeTimers({ toFake: ['Date'] });
    for (const nome of ['Caio Limo', 'Caio Lima']) {
      pagina.preencherFormulario({ ...novo, id: 'b', nome });
      pagina.form.markAsDirty();
      await salvar(pagina);
      vi.advanceTimersByTime(5000);
    }
    vi.useRealTimers();
    // The first send arrives, with 'Caio Limo', while the form holds 'Caio Lima'. Taking any send
    // of this page for the latest would lose the correction without a question.
    declaracao.obterLista('terceiros')[1] = enviar.mock.calls[0][0].conteudo as Registro;
    vi.spyOn(declaracao, 'obterDeclaracao').mockReturnValue(of(null));
    dialogo.mockClear().mockReturnValue({ conteudo: { mensagem: '' }, onDescartado: new Promise(() => undefined) });
    void pagina.podeSair();
    await vi.waitFor(() => expect(dialogo).toHaveBeenCalled());
  });

  it('asks before typed changes are lost, and then tells only of what is stored', async () => {
    const { fixture, pagina, dialogo, responder } = abrir({ item: { id: 'b' }, indiceItem: 1 });
    pagina.notificacaoService.horaSalvamento = new Date();
    await expect(pagina.podeSair()).resolves.toBe(true);
    expect(dialogo).not.toHaveBeenCalled();

    pagina.formControl('nome').setValue('');
    pagina.formControl('nome').markAsDirty();
    pagina.validar();
    const notificador = TestBed.inject(NotificadorErrosValidacaoService);
    expect(notificador.possuiPendencias()).toBe(true);

    // The answer is given in the same turn, so with no write in doubt the box has to come up at
    // once, before `podeSair` first waits.
    const fica = pagina.podeSair();
    responder('Não');
    await expect(fica).resolves.toBe(false);
    const sai = pagina.podeSair();
    responder('Sim');
    await expect(sai).resolves.toBe(true);
    // Giving the changes up also takes back the pendência of the emptied name and the time of the
    // last save, so nothing on display speaks of discarded input.
    expect(notificador.possuiPendencias()).toBe(false);
    expect(pagina.notificacaoService.horaSalvamento).toBeNull();

    // The field under the cursor is left only when the page goes.
    pagina.validar();
    fixture.destroy();
    // A validation that comes after the page was destroyed must not report its errors again.
    pagina.validar();
    expect(notificador.possuiPendencias()).toBe(false);
  });

  it('hands its valid record back to the record that opened it, and sends nothing', async () => {
    const guardado = { ...novo, id: 'b', nome: 'Bia' };
    const rendimentoIncluidoCallback = vi.fn();
    const { pagina, declaracao, pilha, dialogo } = abrir({ valoresIniciais: guardado, rendimentoIncluidoCallback });
    // An emptied name makes the record invalid, and then the callback must not receive it.
    pagina.formControl('nome').setValue('');
    await salvar(pagina);
    expect(rendimentoIncluidoCallback).not.toHaveBeenCalled();

    // The record that it changes is no second one with the same CPF.
    pagina.preencherFormulario({ nome: 'Caio' });
    pagina.form.markAsDirty();
    await salvar(pagina);
    // The callback gets the whole record, with the untouched values and the id it came with, and
    // not just the new name.
    expect(rendimentoIncluidoCallback.mock.lastCall).toMatchObject([{ ...guardado, nome: 'Caio', tipo: 'Dependente' }]);
    expect([await pagina.podeSair(), declaracao.gravadas, pilha.pop.mock.calls.length]).toEqual([true, [], 1]);
    expect(dialogo).not.toHaveBeenCalled();
  });
});

@Component({ selector: 'page-pj', template: '', providers: [provideFicha('rendimentoPJ', 'rendimentos')] })
class RendimentoPage extends FormItemBasePage {}

@Component({ selector: 'page-unico', template: '', providers: [provideFicha('rendimentoPJ', 'rendimentos')] })
class RendimentoUnicoPage extends FormItemBasePage {
  /**
   * Stands for a kind of income that may exist once only: the record already in the list is handed
   * over, and a save then changes it.
   */
  protected override jaIncluido = () => this.declaracaoCorrente!.rendimentos?.[0];
}

/** With the field of one value on the screen. */
function abrirPagina(tipo: Type<FormItemBasePage>, nomeCampo: string): FormItemBasePage {
  const fixture = TestBed.createComponent(tipo);
  fixture.detectChanges();
  const pagina = fixture.componentInstance;
  const nada = () => undefined;
  const metodos = { aposPreenchimento: nada, aposValidacao: nada, marcarComoAcessado: nada };
  // The bare minimum of a registered field. Its label is what the notice about a conflict has to
  // name.
  const campo = {
    ...metodos,
    control: pagina.formControl(nomeCampo),
    nomeCampo,
    label: 'Imposto retido',
    nomeInteiro: 'Imposto retido',
    visivel: true,
  };
  pagina.formService.setItemComponents([campo as Partial<Campo> as Campo]);
  pagina.ionViewDidEnter();
  return pagina;
}

describe('a record that another device changes while it is open', () => {
  // The state both devices start from; a value counts as changed on either side when it differs
  // from this one.
  const guardado: Rendimento = {
    id: 'r',
    tipo: 'RendimentoPJ',
    rendimentoDe: 'T',
    nomeFontePagadora: 'CLINICA',
    cpfCnpjFontePagadora: '11.222.333/0001-81',
    rendimentoRecebidoPJ: '1.000,00',
    impostoRetido: '10,00',
  };

  // `la` holds the changes made on the other device, `aqui` those typed on this page, and the last
  // argument says whether the others are loaded before the save begins or only during it.
  async function alterar(la: Rendimento, aqui: Registro, antesDeSalvar = false) {
    const cenario = prepararCenario({ tipo: 'RendimentoPJ', viewCtrl, item: { id: 'r' } });
    const { declaracao } = cenario;
    // Set before the page is created, because the page remembers the record as it was on opening.
    declaracao.declaracaoCorrente!.rendimentos = [{ ...guardado }];
    const avisar = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirMensagem');
    const pagina = abrirPagina(RendimentoPage, 'impostoRetido');
    pagina.preencherFormulario(aqui);
    const rendimentos = [{ ...guardado, ...la }];
    // A new declaration object takes the place of the old one, so the page cannot rely on a record
    // object it still holds.
    const carregar = () => (declaracao.declaracaoCorrente = { ...declaracao.declaracaoCorrente!, rendimentos });
    const carregada = antesDeSalvar && carregar();
    vi.spyOn(declaracao, 'atualizarDeclaracao').mockImplementation(() => of(carregada || carregar()));
    await pagina.adicionarItem();
    // Undefined where nothing was sent at all.
    const salvo = declaracao.gravadas.at(-1)?.ficha.conteudo as Registro | undefined;
    return { ...cenario, pagina, salvo, aviso: avisar.mock.lastCall?.[0] };
  }

  it.each([false, true])('is saved with both changes; the other one loaded before the save: %s', async (antes) => {
    // The income goes from 1.000,00 to 2.000,00 there and the tax from 10,00 to 30,00 here. No
    // value was changed on both sides, so both stay and no notice is shown.
    const { salvo, aviso } = await alterar({ rendimentoRecebidoPJ: '2.000,00' }, { impostoRetido: '30,00' }, antes);
    expect(salvo).toMatchObject({ rendimentoRecebidoPJ: '2.000,00', impostoRetido: '30,00', nomeFontePagadora: 'CLINICA' });
    expect(aviso).toBeUndefined();
  });

  it('is saved with both changes when the client had to start anew between them', async () => {
    const abrirCom = (guardados: Rendimento, retomado?: RegistroDigitado) => {
      const { declaracao } = prepararCenario({ tipo: 'RendimentoPJ', viewCtrl, item: { id: 'r' }, retomado });
      declaracao.declaracaoCorrente!.rendimentos = [guardados];
      return { declaracao, pagina: abrirPagina(RendimentoPage, 'impostoRetido') };
    };
    const antes = abrirCom(guardado).pagina;
    antes.preencherFormulario({ impostoRetido: '30,00' });
    // The round trip through JSON leaves plain data only, as after being put away and read back.
    const retomado = JSON.parse(JSON.stringify(antes.formService.digitado));
    TestBed.resetTestingModule();
    // The stored income has become 2.000,00 meanwhile. The restored input must still tell what was
    // typed from what was merely loaded, or the old 1.000,00 would be written back.
    const { declaracao, pagina } = abrirCom({ ...guardado, rendimentoRecebidoPJ: '2.000,00' }, retomado);
    expect([pagina.inEditionMode, pagina.isFormAlterado()]).toEqual([true, true]);
    await pagina.adicionarItem();
    const { ficha, substituir } = declaracao.gravadas[0];
    expect(ficha.conteudo).toMatchObject({ id: 'r', rendimentoRecebidoPJ: '2.000,00', impostoRetido: '30,00' });
    expect(substituir).toBe(true);
  });

  it('tells what has given way where both have changed the same', async () => {
    // From 10,00 the tax became 20,00 there and 30,00 here: this page wins, and the notice names
    // the 20,00 that was overwritten.
    const { salvo, aviso } = await alterar({ impostoRetido: '20,00' }, { impostoRetido: '30,00' });
    expect(salvo).toMatchObject({ impostoRetido: '30,00' });
    expect(aviso).toContain('<li>Imposto retido (lá: 20,00)</li>');
  });

  it('stays as it is there where nothing was changed here', async () => {
    // Nothing was typed, so the other device's 20,00 needs no write; the page just closes.
    const { declaracao, pilha } = await alterar({ impostoRetido: '20,00' }, {});
    expect([declaracao.gravadas, pilha.setRoot.mock.calls.length]).toEqual([[], 1]);
  });

  it('is changed, not added, where there can be one only and the other device has begun it', async () => {
    const { declaracao } = prepararCenario({ tipo: 'RendimentoPJ', viewCtrl });
    const avisar = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirMensagem');
    const pagina = abrirPagina(RendimentoUnicoPage, 'impostoRetido');
    // Taken out are the id, since the page begins a new record, and the tax, which gets another
    // value.
    const { id: _, impostoRetido: __, ...novo } = guardado;
    pagina.preencherFormulario({ ...novo, impostoRetido: '30,00' });
    vi.spyOn(declaracao, 'atualizarDeclaracao').mockImplementation(() => {
      const rendimentos = [{ ...guardado, contribuicaoPrevidenciaria: '5,00' }];
      return of((declaracao.declaracaoCorrente = { ...declaracao.declaracaoCorrente!, rendimentos }));
    });
    await pagina.adicionarItem();
    const [{ ficha, substituir }] = declaracao.gravadas;
    expect(ficha.conteudo).toMatchObject({ id: 'r', impostoRetido: '30,00', contribuicaoPrevidenciaria: '5,00' });
    // This page has no earlier state to compare with, so the 10,00 found there counts as given way
    // to 30,00 and is told. The 5,00, which only the other device has, is kept.
    expect([substituir, avisar.mock.lastCall?.[0]]).toEqual([true, expect.stringContaining('(lá: 10,00)')]);
  });

  it('is not sent with what the rules refuse', async () => {
    // The changes of both sides are joined first, and the result does not pass the rules, so it
    // stays on the page as invalid and no write goes out.
    const { declaracao, pagina } = await alterar({ rendimentoRecebidoPJ: '0,00', impostoRetido: '0,00' }, { impostoRetido: '' });
    expect([declaracao.gravadas, pagina.estaValido()]).toEqual([[], false]);
  });
});
