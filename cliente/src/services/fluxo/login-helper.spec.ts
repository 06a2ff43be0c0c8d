import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';

import { BrowserTabPlugin } from '@nativo/browser-tab-plugin';
import { DeepLinksPlugin } from '@nativo/deep-links-plugin';
import { Plataforma } from '@services/ambiente/plataforma';
import { DeclaracaoCorrenteService } from '@services/declaracao/declaracao-corrente.service';
import { Navegador } from '@services/navegacao/navegador';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoSelonService } from '@services/sessao/autenticacao-selon.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TipoAcao } from '@services/sessao/tipo-acao';

import { LoginHelper } from './login-helper';

/** Logs in while a declaration of 12345678909 has stayed open. */
async function entrar(sub: string, permissao = of({})) {
  const raiz = { paginas: async () => [{ nome: 'ExtratoPage' }, { nome: 'DashboardPage' }], setRoot: vi.fn(async () => true) };
  const validarAutorizacao = vi.fn((..._: unknown[]) => permissao);
  const corrente = { declaracao: { cpf: '123.456.789-09', exercicio: '2021', tipo: 'O' } };
  TestBed.configureTestingModule({
    providers: [
      { provide: Navegador, useValue: { raiz } },
      { provide: AutenticacaoService, useValue: { validarAutorizacao } },
      { provide: AutenticacaoSelonService, useValue: { tokenSessao: { sub, permissions: ['listar-declaracoes'] } } },
      { provide: DeclaracaoCorrenteService, useValue: corrente },
    ],
  });
  await TestBed.inject(LoginHelper).efetivarLoginEIrParaExtrato(of(undefined));
  return { raiz, validarAutorizacao, corrente };
}

it('lets the taxpayer who is back save what he typed, also when that needs to be asked for again', async () => {
  const { raiz, validarAutorizacao } = await entrar('12345678909');
  const pedido = { cpf: '12345678909', declaracaoExtrato: { exercicio: 2021, tipo: 'O' } };
  expect(validarAutorizacao).toHaveBeenCalledExactlyOnceWith(pedido, TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL);
  expect(raiz.setRoot).toHaveBeenCalledWith('ExtratoPage', expect.anything(), { semPerguntar: false });
  TestBed.resetTestingModule();
  const recusada = await entrar(
    '12345678909',
    throwError(() => new Error()),
  );
  expect(recusada.raiz.setRoot).toHaveBeenCalledWith('ExtratoPage', expect.anything(), { semPerguntar: false });
});

it('neither asks anybody else about it nor keeps it', async () => {
  const { raiz, validarAutorizacao, corrente } = await entrar('98765432100');
  expect(validarAutorizacao).not.toHaveBeenCalled();
  expect(raiz.setRoot).toHaveBeenCalledWith('ExtratoPage', expect.anything(), { semPerguntar: true });
  expect(corrente.declaracao).toBeNull();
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
