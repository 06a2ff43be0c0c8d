/*
 * Starts an Angular application without rendering a component and puts an object of actions on
 * window.bancada for a journey to call. The actions share one injector, so the session, the loaded
 * declaration and the collected notices carry over from call to call. A journey signs in with
 * entrar, gets the session of an exercise through iniciar or continuar, loads it with carregar and
 * then works on the assets. What came of it can be read in three places: a fresh list, the store's
 * memory and the back end.
 */
import 'zone.js';
import '@angular/compiler';

import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { createEnvironmentInjector } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { firstValueFrom } from 'rxjs';

import { Registro } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { TipoAcao } from '@services/declaracao/tipo-acao';
import { ListController } from '@services/formulario/list-controller';
import { ZEFO_NOME_LISTA } from '@services/formulario/listas';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { autorizacaoInterceptor } from '@services/rest/autorizacao.interceptor';
import { RestErrorHandler } from '@services/rest/rest-error-handler';
import { AutenticacaoSelonService } from '@services/sessao/autenticacao-selon.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';

const cpf = '10120230364';
/**
 * Sorted, so that the three readings can be compared whatever order they come in. The map makes a
 * new array, so sorting leaves the source list as it was; a missing list counts as empty.
 */
const codigos = (lista: Registro[] = []) => lista.map(({ codigo }) => codigo).sort();

/** The store and its list of assets without a screen: what a journey does here, and what the taxpayer would see and read. */
async function criarBancada() {
  const { injector } = await createApplication({
    providers: [provideHttpClient(withInterceptors([autorizacaoInterceptor]))],
  });
  const declaracoes = injector.get(DeclaracaoService);
  const autenticacao = injector.get(AutenticacaoService);

  const avisos: string[] = [];
  // Nobody is there to dismiss a notice, so the handle returned is already dismissed and nothing
  // that waits for onDescartado hangs.
  injector.get(NotificacaoService).exibirAlertaRapido = (mensagem) => {
    avisos.push(mensagem);
    return { conteudo: { mensagem }, onDescartado: Promise.resolve(undefined) };
  };
  injector.get(RestErrorHandler).knonwErrors.ServiceUnavailable.subscribe(() => avisos.push('Serviço indisponível'));

  /** As each page gets one. */
  const novaLista = () =>
    createEnvironmentInjector(
      [
        ListController,
        { provide: ZEFO_NOME_LISTA, useValue: 'bens' },
        { provide: ParametrosPagina, useValue: new ParametrosPagina() },
        { provide: Pilha, useValue: { setRoot: () => Promise.resolve(true) } },
      ],
      injector,
    ).get(ListController);

  const autorizar = (exercicio: number, acao: TipoAcao) =>
    firstValueFrom(autenticacao.validarAutorizacao({ cpf, declaracaoExtrato: { exercicio, tipo: 'O' } }, acao));

  /** Asks the back end without the store. */
  async function pedir(metodo: string, caminho = '') {
    // Read anew at each call, so the address follows the latest session. Without a session this
    // throws.
    const { sub, exercicio, raw } = autenticacao.tokenSessao!;
    const endereco = `/zefoonline/api/contribuintes/${sub}/declaracoes/${exercicio}${caminho}`;
    const resposta = await fetch(endereco, { method: metodo, headers: { Authorization: raw } });
    // A 204 has no body, and json() would reject on it.
    return resposta.status === 204 ? null : resposta.json();
  }

  // A copy, so that altering it leaves the store's own record alone. An unknown codigo gives an
  // empty object.
  const daLista = (codigo: string) => ({ ...declaracoes.obterLista('bens').find((bem) => bem.codigo === codigo) });
  // A save that fails becomes false instead of a rejection, so the journey can check it as a
  // value.
  const salvou = (lista: ListController, bem: Registro) =>
    firstValueFrom(lista.confirmarItem(bem)).then(
      () => true,
      () => false,
    );

  return {
    entrar: () => firstValueFrom(injector.get(AutenticacaoSelonService).autenticarMocado(cpf, 'web', 'ouro')),
    sair: () => autenticacao.finalizarSessao(),
    temSessao: () => autenticacao.tokenSessao !== null,

    /** Starts an empty declaration in the place of what an earlier journey left. */
    async iniciar(exercicio: number) {
      // Clearing needs an authorisation of its own. If that or the clearing fails, the failure is
      // swallowed, so having nothing to clear does not stop the start.
      const anterior = autorizar(exercicio, TipoAcao.LIMPAR).then(() => firstValueFrom(declaracoes.limparDeclaracao()));
      await anterior.catch(() => undefined);
      await autorizar(exercicio, TipoAcao.INICIAR_ZERADA);
      await firstValueFrom(autenticacao.criarDeclaracao({ exercicio, operacao: TipoAcao.INICIAR_ZERADA }));
    },
    /** The session is that exercise's from then on. */
    continuar: (exercicio: number) => autorizar(exercicio, TipoAcao.CONTINUAR_PREENCHIMENTO_ATUAL),
    carregar: () => firstValueFrom(declaracoes.obterDeclaracao(autenticacao.tokenSessao)).then(({ exercicio }) => exercicio),
    aberta: () => declaracoes.declaracaoCorrente?.exercicio ?? null,

    salvar: (codigo: string) => salvou(novaLista(), { tipo: 'BemDireito', codigo }),
    alterar(codigo: string, novo: string) {
      const lista = novaLista();
      const bem = { ...daLista(codigo), codigo: novo };
      lista.prepararEdicao(bem);
      return salvou(lista, bem);
    },
    excluirEmOutroLugar: (codigo: string) => pedir('DELETE', `/conteudo/bens/${daLista(codigo).id}`),

    naTela: () => codigos(novaLista().data),
    naMemoria: () => codigos(declaracoes.declaracaoCorrente?.bens),
    noServidor: async () => codigos((await pedir('GET')).bens),
    // Hands over the notices and empties the array in one step, so a notice is reported once.
    avisos: () => avisos.splice(0),
  };
}

export type Bancada = Awaited<ReturnType<typeof criarBancada>>;

declare global {
  interface Window {
    bancada: Bancada;
  }
}

// Set only when the application exists; a caller has to wait for it.
void criarBancada().then((bancada) => (window.bancada = bancada));
