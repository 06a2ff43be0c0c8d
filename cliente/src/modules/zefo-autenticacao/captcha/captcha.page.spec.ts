/*
 * Runs CaptchaPage with its real captcha component against fakes of the page stack, the session
 * service and the notifications. The helper abrir builds the page and hands back the fakes
 * together with functions that press keys, clear the answer and count the open keys. The cases
 * follow an answer from the fifth press to the next page, through both kinds of failure, and past
 * a captcha that is switched off.
 */
import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';

import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AppError } from '@services/rest/app-error';
import { Captcha } from '@services/sessao/autenticacao-rest.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

import { CaptchaPage } from './captcha.page';

/**
 * The default letters give ten keys, with A at positions 0 and 3.
 */
const captcha = (token: string, letras = 'ABCADEFGHI', desabilitado = false): Captcha => ({
  token,
  letras: [...letras],
  imageBase64: '',
  desabilitado,
});

/**
 * TestBed takes no new configuration once a component exists, so a second call within one test
 * needs a reset first.
 */
function abrir(acao: string, inicial = captcha('um')) {
  const pilha = { push: vi.fn(async () => true), setRoot: vi.fn(async () => true), pop: vi.fn(async () => true) };
  // These observables emit synchronously, so the outcome of a press can be checked right after it,
  // without waiting. The null session keeps finalizarSessao, which this fake lacks, from being
  // called.
  const autenticacao = {
    tokenSessao: null,
    obterCaptcha: vi.fn(() => of(captcha('dois'))),
    validarCaptcha: vi.fn((..._: unknown[]) => of({})),
    autenticarCpfDataNascimento: vi.fn((..._: unknown[]) => of({ permissions: ['listar-declaracoes'] })),
  };
  const exibirAlertaRapido = vi.fn();
  const data = { cpf: '123.456.789-09', dataNascimentoTitular: '12/03/1985' };
  TestBed.configureTestingModule({
    providers: [
      { provide: Pilha, useValue: pilha },
      { provide: ParametrosPagina, useValue: new ParametrosPagina({ acao, captcha: inicial, data }) },
      { provide: AutenticacaoService, useValue: autenticacao },
      { provide: NotificacaoService, useValue: { exibirAlertaRapido } },
    ],
  });
  const tela = TestBed.createComponent(CaptchaPage);
  tela.detectChanges();
  const elemento: HTMLElement = tela.nativeElement;
  const teclas = () => [...elemento.querySelectorAll<HTMLIonButtonElement>('.teclas ion-button')];
  // Each press is rendered before the next one, so that the following click meets keys in their
  // current state.
  const tocar = (...posicoes: number[]) =>
    posicoes.forEach((posicao) => {
      teclas()[posicao].click();
      tela.detectChanges();
    });
  const abertas = () => teclas().filter(({ disabled }) => !disabled).length;
  const limpar = () => {
    elemento.querySelector<HTMLElement>('.resposta ion-button')!.click();
    tela.detectChanges();
  };
  return { pilha, autenticacao, exibirAlertaRapido, tocar, abertas, limpar };
}

it('sends the fifth letter at once; a letter that stands on two keys counts twice', () => {
  const { pilha, autenticacao, tocar, abertas } = abrir('chatbot');
  // Four presses spell AABC: six of ten keys stay open and nothing has been sent.
  tocar(3, 0, 1, 2);
  expect([abertas(), autenticacao.validarCaptcha.mock.calls]).toEqual([6, []]);
  // Position 9 is I, the fifth letter, which sends the answer with the token of the picture shown.
  tocar(9);
  expect(autenticacao.validarCaptcha).toHaveBeenCalledExactlyOnceWith('AABCI', 'um');
  expect(pilha.setRoot).toHaveBeenCalledWith('ChatPage');
  expect(abertas()).toBe(0);
});

it('gives a new picture for a wrong answer, and closes with the reason when nothing can be mended here', () => {
  const { pilha, autenticacao, exibirAlertaRapido, tocar, abertas, limpar } = abrir('chatbot');
  autenticacao.validarCaptcha.mockReturnValueOnce(throwError(() => new AppError('Não confere.', 'captcha')));
  // The Subject holds the new picture back, which lets the test look at the moment between refusal
  // and replacement.
  const imagem = new Subject<Captcha>();
  autenticacao.obterCaptcha.mockReturnValueOnce(imagem);
  tocar(0, 1, 2, 3, 4);
  // Clearing opens no key here, since the page has disabled the refused captcha.
  limpar();
  expect([exibirAlertaRapido.mock.lastCall, abertas()]).toEqual([['Não confere.'], 0]);
  imagem.next(captcha('dois'));
  limpar();
  expect(abertas()).toBe(10);
  // An error whose field is not "captcha" takes the other branch: alert, then one pop. Positions
  // 4, 3, 2, 1, 0 spell DACBA.
  autenticacao.validarCaptcha.mockReturnValueOnce(throwError(() => new AppError('Tente mais tarde.', '')));
  tocar(4, 3, 2, 1, 0);
  expect(autenticacao.validarCaptcha).toHaveBeenLastCalledWith('DACBA', 'dois');
  expect([exibirAlertaRapido.mock.lastCall, pilha.pop.mock.calls.length]).toEqual([['Tente mais tarde.'], 1]);
});

it('asks for no answer while the captcha is switched off', () => {
  // With desabilitado set, the page moves on during its first rendering, before any press.
  const conversa = abrir('chatbot', captcha('um', 'ABCDEFGHIJ', true));
  expect([conversa.pilha.setRoot.mock.calls, conversa.abertas()]).toEqual([[['ChatPage']], 0]);
  TestBed.resetTestingModule();
  const { pilha, autenticacao } = abrir('', captcha('um', 'ABCDEFGHIJ', true));
  // The login goes out with an empty answer, and CPF and date are reduced to their digits.
  expect(autenticacao.autenticarCpfDataNascimento).toHaveBeenCalledWith('12345678909', '12031985', '', 'um');
  expect(pilha.setRoot).toHaveBeenCalledWith('ExtratoPage', expect.anything());
});
