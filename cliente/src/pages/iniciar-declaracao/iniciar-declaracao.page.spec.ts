/*
 * Checks what each choice on the start page leads to, by pressing its real button and reading one
 * shared log. The doubles for navigation, actions and messages write into that log, feito, so its
 * content and order tell what happened. PrePreenchidaService comes from the component's own
 * providers, with the doubles beneath it supplying the session, permissions and data. Each test
 * calls escolher once, which empties the log, builds a new page and returns after the press has
 * been dealt with.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { DeclaracaoRestService } from '@services/declaracao/declaracao-rest.service';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { ExtratoDeclaracoesService } from '@services/declaracao/extrato-declaracoes.service';
import { ProcessamentoSemExercicioRestService } from '@services/dominio/processamento-sem-exercicio-rest.service';
import { AcaoFactory } from '@services/fluxo/acao-factory';
import { ParametrosPagina } from '@services/navegacao/pagina';
import { Pilha } from '@services/navegacao/pilha';
import { NAO_CONCLUIDA } from '@services/notificacao/explicar-falha';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TipoAcao } from '@services/sessao/tipo-acao';
import { TradutorMensagensService } from '@services/validacao/tradutor-mensagens.service';

import { IniciarDeclaracaoPage } from './iniciar-declaracao.page';

describe('IniciarDeclaracaoPage', () => {
  // One array for all the tests: escolher returns this very object, so reading feito directly or
  // from its result is the same.
  const feito: string[] = [];
  // The default session passes both checks of level; the rows below spoil one of them at a time.
  const ouro = { sub: '12345678909', nivelAcessoGov: 'ouro', nivelAcesso: 'certificado' };
  // The statement's answer for the year before, reduced to the two fields that the page compares.
  const anterior = (tipo: string, codigo: number) => of({ tipo, statusPreenchimento: { codigo } });

  // Makes every media query match, and being an EventTarget it also accepts listeners.
  beforeAll(() => void vi.stubGlobal('matchMedia', () => Object.assign(new EventTarget(), { matches: true })));
  afterAll(() => void vi.unstubAllGlobals());

  /** Presses one of the choices and tells what came of it. */
  async function escolher(titulo: string, tokenSessao = ouro, deAntes = anterior('O', 3), permissions = ['listar-declaracoes']) {
    // Emptied in place, because the doubles and the tests hold on to the same array.
    feito.length = 0;
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [
        {
          provide: ParametrosPagina,
          useValue: new ParametrosPagina({ declaracao: { exercicio: 2023, tipo: 'O' }, tokenSessao }),
        },
        { provide: Pilha, useValue: { setRoot: async (pagina: string) => feito.push(pagina) } },
        {
          provide: AcaoFactory,
          useValue: { executar: async (codigo: TipoAcao) => feito.push(`ação ${codigo}`) },
        },
        { provide: NotificacaoService, useValue: { exibirMensagem: (texto: string) => feito.push(texto) } },
        { provide: ProcessamentoSemExercicioRestService, useValue: { texto: (_grupo: string, secao: string) => secao } },
        { provide: AutenticacaoService, useValue: { tokenSessao, validarAutorizacao: () => of({ permissions }) } },
        { provide: TradutorMensagensService, useValue: {} },
        { provide: ExtratoDeclaracoesService, useValue: { obterPorExercicio: () => deAntes } },
        { provide: DeclaracaoService, useValue: { descreverIdentificacao: () => '80% campos obrigatórios' } },
        {
          provide: DeclaracaoRestService,
          useValue: {
            // Returns the requested resource as the value of rendimentos, so the summary on screen
            // reveals which resource was asked for. The 0 of pagamentos lets a test see that an
            // empty group is left out.
            consultarDadosDeclaracao: (_cpf: string, _exercicio: number, _acao: number, recurso: string) =>
              of({ 'dados-declaracao': { rendimentos: recurso, pagamentos: 0 } }),
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(IniciarDeclaracaoPage);
    fixture.detectChanges();
    const pagina = fixture.nativeElement as HTMLElement;
    // Takes the first button whose text contains the title, so part of the title is enough. If
    // none matches, the test fails here.
    [...pagina.querySelectorAll('button')].find(({ textContent }) => textContent.includes(titulo))!.click();
    // A timer runs after the pending promise callbacks, so the page's chain of awaits over these
    // immediate answers is through before the screen is read.
    await new Promise((resolve) => setTimeout(resolve));
    fixture.detectChanges();
    return { feito, pagina };
  }

  // For the year before, an original with status 3 passes and one with status 2 is refused, while
  // an 'R' passes as well. An ordinary Error is shown in its own words, a SyntaxError as
  // NAO_CONCLUIDA. For the pre-filled declaration, a bronze level or an access code is each enough
  // to get the information text instead.
  it.each([
    ['em branco', ouro, anterior('O', 3), 'ação 1'],
    ['ano-anterior', ouro, anterior('O', 3), 'ação 2'],
    ['ano-anterior', ouro, anterior('R', 4), 'ação 2'],
    ['ano-anterior', ouro, anterior('O', 2), 'Não existe declaração transmitida para o ano anterior.'],
    ['ano-anterior', ouro, throwError(() => new Error('sem resposta')), 'sem resposta'],
    ['ano-anterior', ouro, throwError(() => new SyntaxError('Unexpected end')), NAO_CONCLUIDA],
    ['pré-preenchida', { ...ouro, nivelAcessoGov: 'bronze' }, anterior('O', 3), 'texto-informativo-pre-preenchida'],
    ['pré-preenchida', { ...ouro, nivelAcesso: 'codigo-acesso' }, anterior('O', 3), 'texto-informativo-pre-preenchida'],
  ])('answers a press on "%s" by what the taxpayer may have (%#)', async (titulo, sessao, deAntes, resultado) => {
    // Compares the whole log, so a second message or an action after a refusal would fail too.
    expect((await escolher(titulo, sessao, deAntes)).feito).toEqual([resultado]);
  });

  it('shows what the pre-filled declaration would bring before it is taken over', async () => {
    const { pagina } = await escolher('pré-preenchida');
    expect(pagina.querySelector('h1')?.textContent).toBe('DECLARAÇÃO 2023 COM A PRÉ-PREENCHIDA');
    const dados = [...pagina.querySelectorAll('dd')].map(({ textContent }) => textContent);
    expect(dados).toEqual(['80% campos obrigatórios', 'acessar-dados-declaracao']);
    // Showing the summary must not run the action yet; that waits for the press that accepts it.
    expect(feito).toEqual([]);
  });

  // An empty list of permissions gives a reason and no data. The order matters: first the message,
  // then the statement. The double returns a plain number, whose onDescartado is undefined, so the
  // page doesn't wait for a dismissal here.
  it('leads back to the statement when there is no pre-filled declaration for this taxpayer', async () => {
    await escolher('pré-preenchida', ouro, anterior('O', 3), []);
    expect(feito).toEqual([expect.stringContaining('não possui permissão para importar'), 'ExtratoPage']);
  });
});
