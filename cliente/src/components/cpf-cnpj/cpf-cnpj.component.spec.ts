/*
 * Checks what happens to a record when the number of a person or company is typed, left, replaced
 * or put in by the page. montar builds a form without a template, a stub of the form service and
 * one fake look-up that serves both kinds of number. The tests then drive the field through
 * digitar, deixar, aposPreenchimento and aposValidacao, and read the outcome from the form, the
 * name's field and the count of look-ups. Timers are faked, so nothing that waits for one happens
 * until a test runs them.
 */
import { TestBed } from '@angular/core/testing';
import { defer, Observable, of, Subject, throwError } from 'rxjs';

import { CnpjRestService } from '@services/dominio/cnpj-rest.service';
import { CpfRestService } from '@services/dominio/cpf-rest.service';
import { ERRO_VALIDACAO } from '@services/formulario/form-errors-handler';
import { ZefoFormService } from '@services/formulario/zefo-form.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { ErroRest } from '@services/rest/erro-rest';
import { ControleCampo, GrupoFicha } from '@services/validacao/controles';

import { prepararCenario } from '../../../testes/declaracao';
import { CampoComponent } from '../campo/campo.component';
import { CpfCnpjComponent } from './cpf-cnpj.component';

const RELACIONADOS = ['nome', 'hashDataNascimento', 'isMia', 'cnpjInexistente'];

/**
 * throwError gets a factory, so each subscription receives an error object of its own. corpo is
 * the raw text of the reply, which the rows about mia write as JSON.
 */
const falha = (status: number, mensagem: string, corpo = '') =>
  throwError(() => Object.assign(new ErroRest(status, '', corpo), { mensagem }));

/**
 * camposRelacionados serves twice: its names become controls of the form, and the number's field
 * gets the list as the fields it may fill.
 */
function montar(resposta: Observable<object>, camposRelacionados = RELACIONADOS) {
  // One mock stands behind both services, so its call count covers look-ups of either kind.
  const obterCpf = vi.fn(() => resposta);
  prepararCenario({}, [
    { provide: CpfRestService, useValue: { obterCpf } },
    { provide: CnpjRestService, useValue: { obterCnpj: obterCpf } },
  ]);
  const toast = vi.spyOn(TestBed.inject(NotificacaoService), 'exibirAlertaRapido').mockReturnValue(undefined as never);
  // A name that occurs twice, as nome does with the default list, ends up as one control. All
  // start as an empty string with room for 15 characters, which is why 'ANA MARIA SOUZA E SILVA'
  // is expected back as 'ANA MARIA SOUZA'.
  const nomes = ['cpf', 'nomeRecuperadoBase', 'nome', ...camposRelacionados];
  const form = new GrupoFicha(
    { id: 'dependente' },
    Object.fromEntries(nomes.map((nome) => [nome, new ControleCampo(nome, { maxLength: 15 }, '')])),
  );
  const campos = new Map<string, CampoComponent>();
  const formService = {
    form,
    itemComponents: campos,
    // Takes the first component of the list and files it under its field name; a second one in the
    // same call would be dropped.
    setItemComponents: ([campo]: CampoComponent[]) => campos.set(campo.nomeCampo, campo),
    clearItemComponents: () => undefined,
    processarValidacao: vi.fn(),
  } as unknown as ZefoFormService;
  // No change detection runs here, so the inputs are assigned by hand and ngOnInit is called after
  // them, in the order Angular keeps. Fields other than cpf get an empty list and so have nothing
  // to fill.
  const criar = <T extends CampoComponent>(classe: new () => T, nomeCampo: string) => {
    const campo = TestBed.createComponent(classe).componentInstance;
    Object.assign(campo, { nomeCampo, formService, camposRelacionados: nomeCampo === 'cpf' ? camposRelacionados : [] });
    campo.ngOnInit();
    return campo;
  };
  const nome = criar(CampoComponent, 'nome');
  const cpf = criar(CpfCnpjComponent, 'cpf');
  // Leaving the field only schedules the look-up. Running the timers carries it through, so an
  // answer that comes at once is in the form when this returns.
  const deixar = (numero: string) => {
    cpf.digitar(numero);
    cpf.deixar(new Event('blur'));
    vi.runAllTimers();
  };
  return { form, nome, cpf, criar, deixar, obterCpf, toast };
}

describe('number of a counterpart', () => {
  // Promises aren't faked: tests that depend on a microtask await one themselves before they run
  // the timers.
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  // Each row gives the reply, the part of the record expected after it and whether the name's
  // field ends up closed. The number typed is the same in all rows, so the one about a company
  // differs by its reply alone.
  it.each([
    [
      'fills in a person, as far as the record has room for the name',
      of({ nome: 'ANA MARIA SOUZA E SILVA', situacaoCadastral: '0', hashDataNascimento: 'h' }),
      { nome: 'ANA MARIA SOUZA', hashDataNascimento: 'h' },
      true,
    ],
    [
      'keeps back the name of a cancelled registration',
      of({ nome: 'ANA', situacaoCadastral: '8' }),
      { nome: '', nomeRecuperadoBase: true },
      true,
    ],
    [
      'leaves the name of an excepted number to the user',
      falha(404, 'CPF não encontrado.', '{"mia":true}'),
      { isMia: true },
      false,
    ],
    ['takes no name for an unknown number', falha(404, 'CPF não encontrado.', '{"mia":false}'), { isMia: false }, true],
    ['leaves a name to the user that the registry lacks', of({}), { nome: '', nomeRecuperadoBase: false }, false],
    ['marks an unknown company', falha(404, 'CNPJ não encontrado.'), { cnpjInexistente: true }, true],
    [
      'leaves the name to the user while the registry is out of reach',
      falha(500, 'GE01'),
      { nome: '', nomeRecuperadoBase: false },
      false,
    ],
  ])('%s', (_caso, resposta, registro, nomeFechado) => {
    const { form, nome, cpf, deixar, toast } = montar(resposta);
    deixar('529.982.247-25');
    expect(form.value).toMatchObject(registro);
    expect([nome.desabilitado, nome.consultaPendente, cpf.loadingData]).toEqual([nomeFechado, false, false]);
    // The title of the row decides whether a message is expected: whoever rewords 'out of reach'
    // changes what is checked here.
    expect(toast.mock.calls).toEqual(
      _caso.includes('out of reach') ? [['GE01', { botao: 'OK', fecharAoMudarPagina: true }]] : [],
    );
  });

  it('asks once for a number, never for half of one, and gives back what belonged to one that comes back', () => {
    const { form, deixar, obterCpf } = montar(of({ nome: 'ANA' }));
    // Nine digits ask nothing, the full number asks once, and leaving it again unchanged adds no
    // second call.
    ['529.982.247', '529.982.247-25', '529.982.247-25'].forEach(deixar);
    expect(obterCpf.mock.calls).toEqual([['52998224725']]);
    // Ten digits are no longer the number that brought ANA, so the name goes. With the last digit
    // back it returns from what is remembered, and the count stays at 1.
    deixar('529.982.247-2');
    expect(form.value['nome']).toBe('');
    deixar('529.982.247-25');
    expect([form.value['nome'], obterCpf.mock.calls.length]).toEqual(['ANA', 1]);
  });

  it('asks about the next number after one that was refused for what only the record knows', () => {
    const situacoes = ['9', '0'];
    // defer takes the next code at each subscription: '9' for the first number, '0' for the
    // second.
    const { form, cpf, deixar } = montar(
      defer(() => of({ situacaoCadastral: situacoes.shift() })),
      ['situacaoCadastral'],
    );
    // The error hangs on what the first answer wrote into the record. If it kept the next number
    // from being asked about, the '9' would never be replaced and the field would stay refused.
    vi.mocked(cpf.formService!.processarValidacao).mockImplementation(() =>
      cpf.control!.setErrors(form.value['situacaoCadastral'] === '9' ? { [ERRO_VALIDACAO]: { raw: { error: {} } } } : null),
    );
    deixar('707.808.909-06');
    expect(cpf.possuiPendencia).toBe(true);
    deixar('529.982.247-25');
    expect([cpf.possuiPendencia, form.value['situacaoCadastral']]).toEqual([false, '0']);
  });

  it('asks about a number as soon as another answer has taken away what stood against it', async () => {
    const { form, cpf, deixar, obterCpf } = montar(of({ nome: 'ANA' }));
    const errors = { [ERRO_VALIDACAO]: { raw: { error: {} } } };
    vi.mocked(cpf.formService!.processarValidacao).mockImplementation(() => cpf.control!.setErrors(errors));
    deixar('529.982.247-25');
    // The error still stands, so this validation must not start a look-up, not even after the
    // microtask.
    cpf.aposValidacao();
    await Promise.resolve();
    expect(obterCpf).not.toHaveBeenCalled();
    cpf.control!.setErrors(null);
    // Two validations in a row, with the error gone, must come to a single look-up.
    cpf.aposValidacao();
    cpf.aposValidacao();
    await Promise.resolve();
    vi.runAllTimers();
    expect([form.value['nome'], obterCpf.mock.calls.length]).toEqual(['ANA', 1]);
  });

  it('keeps a late answer from the number that stands there now, and asks about those that come back without one', async () => {
    const resposta = new Subject<object>();
    const { form, nome, cpf, deixar, obterCpf } = montar(resposta);
    // Does what a page does that fills in the record itself: it writes the number with an empty
    // name, tells the field, then lets the microtask and the timers pass.
    const porNaFicha = async (numero: string) => {
      form.patchValue({ cpf: numero, nome: '' });
      cpf.aposPreenchimento();
      await Promise.resolve();
      vi.runAllTimers();
      return form.value['nome'];
    };
    deixar('529.982.247-25');
    // Without an event the field isn't told of the change, so the answer for the first number has
    // to be checked against what the control holds when it arrives.
    form.controls['cpf'].setValue('111.444.777-35', { emitEvent: false });
    resposta.next({ nome: 'ANA' });
    expect([form.value['nome'], cpf.loadingData]).toEqual(['', false]);
    // The first answer was dropped, so the number is asked about again. The subject stays silent,
    // which leaves the name closed and the field loading until the page empties the number.
    deixar('529.982.247-25');
    expect([nome.desabilitado, cpf.loadingData]).toEqual([true, true]);
    expect(await porNaFicha('')).toBe('');
    expect(cpf.loadingData).toBe(false);
    deixar('111.444.777-35');
    // The number 111.444.777-35 was left just before and never got its answer. When the page
    // brings it back it must be asked about afresh, which gives BIA.
    obterCpf.mockImplementation((numero?: string) => of({ nome: numero === '52998224725' ? 'ANA' : 'BIA' }));
    expect(await porNaFicha('529.982.247-25')).toBe('ANA');
    expect(await porNaFicha('111.444.777-35')).toBe('BIA');
  });

  it('asks no more about a number that the press which left it has replaced', () => {
    const { form, cpf, obterCpf } = montar(of({ nome: 'ANA' }));
    cpf.digitar('529.982.247-25');
    cpf.deixar(new Event('blur'));
    // The blur has scheduled a look-up that hasn't run yet. Replacing the number now must cancel
    // it, or ANA would overwrite the BIA that came with the new number.
    form.patchValue({ cpf: '111.444.777-35', nome: 'BIA' }, { emitEvent: false });
    cpf.aposPreenchimento();
    vi.runAllTimers();
    expect([form.value['nome'], obterCpf.mock.calls.length]).toEqual(['BIA', 0]);
  });

  it('asks once more when the page is back that a new login or a lost connection has covered', () => {
    const { form, cpf, deixar, obterCpf, toast } = montar(falha(401, ''));
    const pagina = document.body.appendChild(document.createElement('div'));
    // The field has to sit inside the page's element, since the class of that element is what
    // tells a hidden page from a visible one.
    pagina.append(cpf.elemento);
    const entra = (className: string) => {
      pagina.className = className;
      document.dispatchEvent(new Event('ionViewDidEnter'));
      vi.runAllTimers();
      return obterCpf.mock.calls.length;
    };
    deixar('529.982.247-25');
    form.patchValue({ nome: 'Invented' });
    obterCpf.mockReturnValue(of({ nome: 'ANA', hashDataNascimento: 'h' }));
    // The calls run from left to right: hidden, the count stays at 1; visible, the failed look-up
    // is repeated and makes 2; entered again, nothing is left to repeat. The 401 brings no
    // message, and the answer replaces the name typed meanwhile.
    expect([entra('ion-page-hidden'), entra(''), entra('')]).toEqual([1, 2, 2]);
    expect([form.value, toast.mock.calls]).toMatchObject([{ nome: 'ANA', hashDataNascimento: 'h' }, []]);
    pagina.remove();
  });

  it('leaves an address alone that was typed where none had come, and takes away that of another postcode', () => {
    const { form, criar, deixar, obterCpf } = montar(of({ rua: 'Paulista', uf: 'SP' }), ['rua', 'uf']);
    // rua gets a field on the page and uf gets none. That is the difference between the street
    // that stays as typed and the state that follows the answer.
    criar(CampoComponent, 'rua');
    const endereco = (cep: string) => {
      deixar(cep);
      return [form.value['rua'], form.value['uf']];
    };
    form.patchValue({ rua: 'Acácias', uf: 'DF' });
    expect(endereco('529.982')).toEqual(['Acácias', 'DF']);
    expect(endereco('529.982.247-25')).toEqual(['Acácias', 'SP']);
    obterCpf.mockReturnValueOnce(falha(500, 'fora'));
    // The failed look-up brings nothing, yet street and state belonged to the earlier number and
    // must go with it.
    expect(endereco('111.444.777-35')).toEqual(['', '']);
    // What was typed for the other one goes with it.
    form.patchValue({ rua: 'Ipês' });
    expect(endereco('529.982.247-25')).toEqual(['Acácias', 'SP']);
  });

  it('asks again after a failure, where the page wants it, and when what else was asked about has changed', async () => {
    const { form, cpf, deixar, obterCpf } = montar(of({ nome: 'ANA', isMia: false }));
    obterCpf.mockReturnValueOnce(falha(500, 'GE01'));
    cpf.consultaDependeDe = '01';
    deixar('529.982.247-25');
    form.patchValue({ nome: 'Typed meanwhile' });
    deixar('529.982.247-25');
    // The second leaving asks again because the first failed, and its answer replaces what was
    // typed in between.
    expect(form.value).toMatchObject({ nome: 'ANA', isMia: false });
    form.patchValue({ isMia: true });
    cpf.consultaDependeDe = '02';
    await Promise.resolve();
    // The change from '01' to '02' takes isMia away after a microtask but leaves the name. The
    // third call, after the failure and the success, comes from consultar.
    expect(form.value).toMatchObject({ nome: 'ANA', isMia: '' });
    cpf.consultar();
    vi.runAllTimers();
    expect(obterCpf).toHaveBeenCalledTimes(3);
    expect(form.value['isMia']).toBe(false);
  });

  it('lets the name be typed only where the rules can do without the number', () => {
    const { nome, cpf } = montar(of({}));
    const validar = (errors: object | null) => {
      cpf.control!.setErrors(errors);
      cpf.aposValidacao();
      return nome.desabilitado;
    };
    // An error on the number closes the name, and its removal opens it again, without any look-up
    // in between.
    expect([{ 'erro-validacao': { raw: { error: {} } } }, null].map(validar)).toEqual([true, false]);
  });

  it('takes back what it marked when another number is typed, or put back by the page', () => {
    const { form, cpf, deixar } = montar(falha(404, 'CNPJ não encontrado.'));
    deixar('11.222.333/0001-81');
    deixar('11.222');
    expect(form.value['cnpjInexistente']).toBe('');
    deixar('11.222.333/0001-81');
    form.controls['cpf'].setValue('11.444.777/0001-61', { emitEvent: false });
    // No timers run after this: the mark has to be gone at once, not when the new number is
    // answered.
    cpf.aposPreenchimento();
    expect(form.value['cnpjInexistente']).toBe('');
  });
});
