/*
 * Tests what the summary panel says about the two tax options, and how a change of option is
 * saved. The services work on one fake declaration service, made anew for each test. It leaves a
 * save request unanswered until the test accepts or refuses it, so a test can choose again, open
 * another declaration or ask to close while an answer is due. The list of requests then shows
 * which choices went out, and in what order.
 */
import { TestBed } from '@angular/core/testing';
import { Observable, Subject } from 'rxjs';

import { Declaracao, OpcaoTributacao } from '@services/declaracao/declaracao';
import { DeclaracaoService } from '@services/declaracao/declaracao.service';
import { NotificacaoService } from '@services/notificacao/notificacao.service';
import { AppError } from '@services/rest/app-error';
import { ValidadorDeclaracaoService } from '@services/validacao/validador-declaracao.service';

import { carregarBundle } from '../../../testes/bundle';
import { EscolhaTributacaoService } from './escolha-tributacao.service';
import { QuadroResumoService } from './quadro-resumo.service';

/** The back end answers when the test says so. */
class DeclaracaoDeTeste {
  declaracaoCorrente: Partial<Declaracao> | null = { cpf: '529.982.247-25', exercicio: 2023, opcaoTributacao: 'C', resumo: {} };
  /**
   * One entry for each request, exercise first: '2023 S' tells which declaration the choice was
   * sent for.
   */
  readonly enviadas: string[] = [];
  private resposta = new Subject<void>();

  /**
   * Holds on to the declaration that was open at the call, so a late answer changes that one even
   * if another has been opened since. Each call replaces `resposta`: `aceitar` and `recusar`
   * answer only the newest request.
   */
  alterarOpcaoTributacao(opcao: OpcaoTributacao): Observable<unknown> {
    const declaracao = this.declaracaoCorrente!;
    this.enviadas.push(`${declaracao.exercicio} ${opcao}`);
    this.resposta = new Subject();
    // Subscribed before the caller, so the declaration already has the new option when the caller
    // hears of it. Without the empty error handler RxJS would report a refusal as an unhandled
    // error.
    this.resposta.subscribe({ next: () => (declaracao.opcaoTributacao = opcao), error: () => undefined });
    return this.resposta;
  }

  async aceitar(): Promise<void> {
    this.resposta.next();
    await Promise.resolve();
  }

  recusar(motivo: string): void {
    this.resposta.error(new AppError(motivo, '', { status: 400 }));
  }
}

let declaracao: DeclaracaoDeTeste;
const validar = vi.fn();

beforeEach(() => {
  validar.mockReset();
  declaracao = new DeclaracaoDeTeste();
  TestBed.configureTestingModule({
    providers: [
      { provide: DeclaracaoService, useValue: declaracao },
      { provide: ValidadorDeclaracaoService, useValue: { validar } },
    ],
  });
  carregarBundle();
});

describe('QuadroResumoService', () => {
  // 9,99 counts as nothing to pay, while the 10,00 of the complete option is payable in each row.
  // A missing or empty amount keeps the label of a tax to pay and is passed on as it is, not
  // turned into 0,00.
  it.each([
    ['to pay', { impostoPagar: '1.234,56', impostoRestituir: '0,00' }, 'Imposto a pagar', '1.234,56'],
    ['to get back', { impostoPagar: '0,00', impostoRestituir: '350,00' }, 'Imposto a restituir', '350,00'],
    ['less than is collected', { impostoPagar: '9,99', impostoRestituir: '0,00' }, 'Sem saldo de imposto', '0,00'],
    ['neither', { impostoPagar: '0,00', impostoRestituir: '0,00' }, 'Sem saldo de imposto', '0,00'],
    ['an unknown amount', { impostoRestituir: '0,00' }, 'Imposto a pagar', undefined],
    ['an amount that nobody can read', { impostoPagar: '', impostoRestituir: '0,00' }, 'Imposto a pagar', ''],
  ])('names each option its own result: %s', (_, simplificada, label, valor) => {
    const quadro = TestBed.inject(QuadroResumoService);
    declaracao.declaracaoCorrente!.resumo = { simplificada, completa: { impostoPagar: '10,00', impostoRestituir: '0,00' } };
    expect([quadro.obterLabelResumo(true), quadro.obterValorResumo(true)]).toEqual([label, valor]);
    expect([quadro.obterLabelResumo(false), quadro.obterValorResumo(false)]).toEqual(['Imposto a pagar', '10,00']);
  });

  it('calls an option the better one only where the results differ', () => {
    const quadro = TestBed.inject(QuadroResumoService);
    const completa = { impostoPagar: '100,00', impostoRestituir: '0,00' };
    // `completa` goes in by reference, so a later change to it shows at the next call. The
    // preferred option stays 'C' even at 100,00 against 100,00: the silence there has to come from
    // comparing the results.
    const dizer = (impostoPagar: string) => {
      const simplificada = { impostoPagar, impostoRestituir: '0,00' };
      declaracao.declaracaoCorrente!.resumo = { completa, simplificada, opcaoTributacaoMaisVantajosa: 'C' };
      return quadro.mensagemOpcaoTributacaoSelecionado;
    };
    expect([dizer('200,00'), dizer('100,00')]).toEqual(['Opção mais benéfica selecionada', undefined]);
    declaracao.declaracaoCorrente!.opcaoTributacao = 'S';
    expect(dizer('200,00')).toBe('Opção menos benéfica selecionada');
    // Same figure, opposite direction: 200,00 to pay against 200,00 to get back must still count
    // as a difference.
    Object.assign(completa, { impostoPagar: '0,00', impostoRestituir: '200,00' });
    expect([dizer('200,00'), quadro.resultadoMelhor]).toEqual([
      'Opção menos benéfica selecionada',
      { opcao: 'Deduções Legais', resultado: 'Imposto a restituir: R$\u00a0200,00' },
    ]);
    declaracao.declaracaoCorrente = null;
    expect([quadro.obterLabelResumo(true), quadro.mensagemOpcaoTributacaoSelecionado]).toEqual([undefined, undefined]);
  });
});

describe('EscolhaTributacaoService', () => {
  it('ends with the last choice, although the first is still on its way', async () => {
    const escolha = TestBed.inject(EscolhaTributacaoService);
    const primeira = escolha.escolher('S');
    // Has to resolve while the first request is unanswered, or the test would never reach
    // `aceitar`. The second choice waits its turn: only '2023 S' has gone out.
    await escolha.escolher('C');
    expect([escolha.opcao, escolha.salvando, declaracao.enviadas]).toEqual(['C', true, ['2023 S']]);
    await declaracao.aceitar();
    // Accepting before the second request is out would answer the first subject again, so the test
    // waits for it.
    await vi.waitFor(() => expect(declaracao.enviadas).toEqual(['2023 S', '2023 C']));
    await declaracao.aceitar();
    // A choice that a later one has replaced reports false, although the back end accepted it.
    expect(await primeira).toBe(false);
    expect([escolha.opcao, escolha.salvando, declaracao.declaracaoCorrente!.opcaoTributacao]).toEqual(['C', false, 'C']);
    expect(validar).toHaveBeenCalledTimes(2);
  });

  it('shows the old option again when the new one is refused, and says why', async () => {
    const escolha = TestBed.inject(EscolhaTributacaoService);
    const notificacao = TestBed.inject(NotificacaoService);
    const mensagem = vi.spyOn(notificacao, 'exibirMensagem').mockReturnValue({} as never);
    const alteradas: string[] = [];
    notificacao.eventoItemAlterouTributacao.subscribe((opcao) => alteradas.push(opcao));
    const pedido = escolha.escolher('S');
    expect(escolha.opcao).toBe('S');
    // The refusal comes without a wait, so `escolher` must have sent its request by the time it
    // returns. The angle brackets show whether the reason is escaped before display.
    declaracao.recusar('Fora do <prazo>');
    expect(await pedido).toBe(false);
    expect([escolha.opcao, alteradas, validar.mock.calls]).toEqual(['C', [], []]);
    expect(mensagem).toHaveBeenCalledWith('Fora do &lt;prazo&gt;', 'Atenção!');
  });

  it('keeps the declaration open until the last choice is saved, and where it is refused', async () => {
    const escolha = TestBed.inject(EscolhaTributacaoService);
    vi.spyOn(TestBed.inject(NotificacaoService), 'exibirMensagem').mockReturnValue({} as never);
    expect(await escolha.concluir()).toBe(true);
    void escolha.escolher('S');
    void escolha.escolher('C');
    const podeFechar = vi.fn();
    void escolha.concluir().then(podeFechar);
    await declaracao.aceitar();
    await vi.waitFor(() => expect(declaracao.enviadas).toEqual(['2023 S', '2023 C']));
    expect(podeFechar).not.toHaveBeenCalled();
    await declaracao.aceitar();
    await vi.waitFor(() => expect(podeFechar).toHaveBeenCalledWith(true));
    void escolha.escolher('S');
    const fechar = escolha.concluir();
    declaracao.recusar('Fora do prazo');
    expect(await fechar).toBe(false);
  });

  it('keeps choices apart when another declaration opens before the answer', async () => {
    const escolha = TestBed.inject(EscolhaTributacaoService);
    const pedido = escolha.escolher('S');
    void escolha.escolher('C');
    // A new object with its own option, while '2023 S' is unanswered and 'C' waits behind it.
    declaracao.declaracaoCorrente = { ...declaracao.declaracaoCorrente, exercicio: 2022, opcaoTributacao: 'S' };
    expect([escolha.opcao, escolha.salvando]).toEqual(['S', false]);
    await declaracao.aceitar();
    expect(await pedido).toBe(false);
    // The waiting 'C' is dropped: it goes out neither for 2023 nor for the declaration that is
    // open now.
    expect([escolha.opcao, declaracao.enviadas]).toEqual(['S', ['2023 S']]);
  });
});
