import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';

import { BrowserTabPlugin } from '@nativo/browser-tab-plugin';
import { DeepLinksPlugin } from '@nativo/deep-links-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoCorrenteService } from '@services/declaracao/declaracao-corrente.service';
import { Navegador } from '@services/navegacao/navegador';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoSelonService } from '@services/sessao/autenticacao-selon.service';
import { AutenticacaoStorage } from '@services/sessao/autenticacao-storage';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { LoginHelper } from './login-helper';

/** Logs in above a declaration of 12345678909 with something typed in it; `continuar` answers the question, if there is one. */
async function entrar(sub: string, { permissao = of({}), continuar = false, digitado = true } = {}) {
  const raiz = {
    possuiDigitado: async () => digitado,
    ativa: async () => ({ nome: 'LoginPage' }),
    setRoot: vi.fn(async () => true),
    pop: vi.fn(async () => true),
  };
  const validarAutorizacao = vi.fn((..._: unknown[]) => permissao);
  const corrente = { declaracao: { cpf: '123.456.789-09', exercicio: '2021', tipo: 'O' } };
  const notificacao = { exibirMensagem: vi.fn(), perguntar: vi.fn(async () => continuar) };
  TestBed.configureTestingModule({
    providers: [
      { provide: Navegador, useValue: { raiz } },
      { provide: NotificacaoService, useValue: notificacao },
      { provide: AutenticacaoService, useValue: { validarAutorizacao } },
      { provide: AutenticacaoSelonService, useValue: { tokenSessao: { sub, permissions: ['listar-declaracoes'] } } },
      { provide: DeclaracaoCorrenteService, useValue: corrente },
    ],
  });
  const storage = TestBed.inject(AutenticacaoStorage);
  storage.setToken('novo');
  await TestBed.inject(LoginHelper).efetivarLoginEIrParaExtrato(of(undefined));
  return { raiz, validarAutorizacao, corrente, notificacao, storage };
}

it('leads the taxpayer who is back to what he typed, also when he may no longer save it', async () => {
  const { raiz, validarAutorizacao, notificacao } = await entrar('12345678909');
  const pedido = { cpf: '12345678909', declaracaoExtrato: { exercicio: 2021, tipo: 'O' } };
  expect(validarAutorizacao).toHaveBeenCalledExactlyOnceWith(pedido, TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL);
  expect(raiz.pop).toHaveBeenCalledOnce();
  expect(raiz.setRoot).not.toHaveBeenCalled();
  expect(notificacao.perguntar).not.toHaveBeenCalled();
  TestBed.resetTestingModule();
  const recusada = await entrar('12345678909', { permissao: throwError(() => new Error('Já foi entregue')) });
  expect(recusada.notificacao.exibirMensagem).toHaveBeenCalledWith('Já foi entregue', 'Atenção!');
  expect(recusada.raiz.pop).toHaveBeenCalledOnce();
});

it('tells anybody else that it will go, and keeps it where he does not want to enter then', async () => {
  const recuou = await entrar('98765432100');
  expect(recuou.notificacao.perguntar).toHaveBeenCalledOnce();
  expect(recuou.raiz.setRoot).not.toHaveBeenCalled();
  expect(recuou.corrente.declaracao).not.toBeNull();
  await vi.waitFor(() => expect(recuou.storage.temToken()).toBe(false));
  for (const opcoes of [{ continuar: true }, { digitado: false }]) {
    TestBed.resetTestingModule();
    const { raiz, validarAutorizacao, corrente } = await entrar('98765432100', opcoes);
    expect(validarAutorizacao).not.toHaveBeenCalled();
    expect(raiz.setRoot).toHaveBeenCalledWith('ExtratoPage', expect.anything(), { semPerguntar: true });
    expect(corrente.declaracao).toBeNull();
  }
});

it('listens to links only while a login is under way, and lets none of them end a session', async () => {
  const links = new Subject<string>();
  const avisos = vi.fn((..._: unknown[]) => ({ onDescartado: Promise.resolve() }));
  const deslogar = vi.fn(() => of({ url: '' }));
  const selon = { recuperarUrlAuthorizeSelon: () => of({ url: '' }), recuperarUrlLogoutSelon: deslogar };
  TestBed.configureTestingModule({
    providers: [
      { provide: Plataforma, useValue: { is: (nome: string) => nome !== 'ios' } },
      { provide: DeepLinksPlugin, useValue: { match: () => links } },
      { provide: BrowserTabPlugin, useValue: { openUrl: async () => undefined } },
      { provide: AutenticacaoSelonService, useValue: selon },
      { provide: AutenticacaoService, useValue: { tokenSessao: { sub: '1' } } },
      { provide: NotificacaoService, useValue: { exibirMensagem: avisos } },
    ],
  });
  const login = TestBed.inject(LoginHelper);
  links.next('zefo://sso-callback-login?error=x');
  login.logarComSelon();
  links.next('zefo://sso-callback-login?error=x');
  links.next('zefo://sso-callback-login?error=x');
  expect(avisos).toHaveBeenCalledOnce();
  login.logarComSelon();
  links.next('zefo://sso-callback-login?error=access_denied');
  expect(deslogar).not.toHaveBeenCalled();
});
