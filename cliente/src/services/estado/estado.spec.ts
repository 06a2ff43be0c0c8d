/*
 * Runs the store with its reducers and effects under TestBed, with only the notification service
 * replaced by a stub. The tests act through dispatched actions or the facade, then look at the
 * resulting state or at what the stub received. The facade here is the same instance that the
 * effects inject, so a step installed on it is the one they call. Dialogs are answered by calling
 * the handlers of their buttons.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';

import { OpcoesDialogo } from '@services/notificacao/dialogo';
import { NotificacaoService } from '@services/notificacao/notificacao.service';

import * as acoes from './acoes-estado';
import { EstadoApp } from './estado-app';
import { provideEstado } from './estado.providers';
import { NavegacaoFacade } from './navegacao-facade';
import { SolicitacaoNavegacao } from './nova-navegacao';

describe('the store', () => {
  // Options of the latest dialog; undefined until one opens, which the last test checks.
  let dialogo: OpcoesDialogo | undefined;
  let store: Store<EstadoApp>;
  let facade: NavegacaoFacade;
  const exibirMensagem = vi.fn();
  const estado = async () => {
    // Lets effects that go through promises, as the page change does, dispatch their outcome
    // before the state is read.
    await new Promise((resolve) => setTimeout(resolve));
    return firstValueFrom(store);
  };
  const pedido = (nome: string): SolicitacaoNavegacao => ({ paginaAlvo: { nome, titulo: nome } });

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideEstado(),
        {
          provide: NotificacaoService,
          useValue: { exibirMensagem, exibirCaixaMensagem: (opcoes: OpcoesDialogo) => (dialogo = opcoes) },
        },
      ],
    });
    store = TestBed.inject<Store<EstadoApp>>(Store);
    facade = TestBed.inject(NavegacaoFacade);
  });

  it('keeps the pendências closed while a look-up runs, and while the validation after it does', async () => {
    const status = async () => (await estado()).navegacao.statusPaginaPendencias;
    store.dispatch(acoes.iniciarConsultaCampo({ nomeCampo: 'cep' }));
    expect(await status()).toBe('B');
    store.dispatch(acoes.finalizarConsultaCampo({ nomeCampo: 'cep' }));
    expect(await status()).toBe('L');
    store.dispatch(acoes.informarInicioVerificacaoPendencias());
    expect(await status()).toBe('B');
    store.dispatch(acoes.informarFimVerificacaoPendencias());
    expect(await status()).toBe('L');
  });

  it('shows messages with their title', () => {
    store.dispatch(acoes.informarUsuario({ mensagem: 'm' }));
    expect(exibirMensagem).toHaveBeenCalledWith('m', 'Aviso');
  });

  it('records a navigation that no screen carries out', async () => {
    // No step is installed on this facade, so the default one rejects: its message is recorded and
    // the request stays in the state.
    facade.navegarPara(pedido('X'));
    const { erroNavegacao, navegacaoEmAndamento } = (await estado()).novaNavegacao;
    expect([erroNavegacao, navegacaoEmAndamento?.paginaAlvo.nome]).toEqual(['Função navigateFn deve ser sobrescrita', 'X']);
  });

  it('holds a navigation until the last block goes and the question has the expected answer', async () => {
    // Resolves with the request it got, because that becomes the payload from which the reducer
    // takes the current page.
    const passo = vi.fn(async (solicitacao: SolicitacaoNavegacao) => solicitacao);
    facade.setEfetivarNavegacaoFn(passo);
    facade.bloquearNavegacao('a', 'consulta');
    facade.bloquearNavegacao('b', 'consulta');
    facade.definirConfirmacao({
      texto: 'Sair?',
      opcoes: [
        { texto: 'Sim', valor: 'S' },
        { texto: 'Não', valor: 'N' },
      ],
      respostaEsperadaParaNavegacao: 'S',
    });
    facade.navegarPara(pedido('X'));
    facade.desbloquearNavegacao('a', 'consulta');
    // Block b still stands, so nothing is asked yet.
    expect(dialogo).toBeUndefined();
    facade.desbloquearNavegacao('b', 'consulta');
    // Answers 'N' where 'S' is expected: the step is not called, and the request stays in the
    // state.
    dialogo!.buttons[1].handler!();
    expect([passo.mock.calls.length, (await estado()).novaNavegacao.navegacaoEmAndamento]).toEqual([0, pedido('X')]);
    // The refusal left the confirmation pending, so the same request asks again, now with no block
    // in the way.
    facade.navegarPara(pedido('X'));
    dialogo!.buttons[0].handler!();
    const { paginaAtual, confirmacaoPendente } = (await estado()).novaNavegacao;
    expect([paginaAtual?.nome, confirmacaoPendente]).toEqual(['X', null]);
  });
});
