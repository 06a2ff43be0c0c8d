/*
 * Runs the service against Angular's HTTP testing backend, with a stub in place of
 * `AutenticacaoService` and the real `EntregasRecebidas`. Each test subscribes first, then waits
 * for the request with `pedido` and reads or answers it. So they cover the way from the parameters
 * sent to the entries or the error text that a subscriber gets.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { textoFalha } from '@services/rest/texto-falha';
import { AutenticacaoService } from '@services/sessao/autenticacao.service';
import { TokenSessao } from '@services/sessao/token-sessao';

import { entregue, momentoDaEntrega } from './declaracao-extrato';
import { EntregasRecebidas } from './entregas-recebidas.service';
import { ExtratoDeclaracoesService } from './extrato-declaracoes.service';

describe('ExtratoDeclaracoesService', () => {
  const ano = new Date().getFullYear();
  let extrato: ExtratoDeclaracoesService;
  let rede: HttpTestingController;

  beforeEach(() => {
    const autenticacao = {
      getFirebaseInstanceID: async () => 'id',
      // Only the first and the last of the seven years have a token. This shows how far back the
      // service asks, and that the years between, which give null, leave no gap in the list.
      getTokenTransmissao: async (_: string, exercicio: number) => ({ [ano - 6]: 'a', [ano]: 'b' })[exercicio] ?? null,
    };
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), { provide: AutenticacaoService, useValue: autenticacao }],
    });
    extrato = TestBed.inject(ExtratoDeclaracoesService);
    rede = TestBed.inject(HttpTestingController);
  });

  // The request goes out only after the promises of `provas` have settled, so right after
  // `subscribe` there is none yet: `expectOne` throws and `waitFor` tries again. A matched request
  // is taken off the open ones, so the next call finds the next request.
  const pedido = () => vi.waitFor(() => rede.expectOne(() => true));

  it('proves past deliveries for an account of the lowest level only', async () => {
    extrato.obterTodas({ sub: '1', nivelAcessoGov: 'bronze' } as TokenSessao).subscribe();
    const { params } = (await pedido()).request;
    expect([params.get('uuid'), params.get('tokensTransmissao')]).toEqual(['id', `${ano - 6}|a,${ano}|b`]);
    extrato.obterPorExercicio({ sub: '1', nivelAcessoGov: 'ouro', modoAcesso: 'ivex' } as TokenSessao, ano).subscribe();
    const { request } = await pedido();
    // The header depends on the access mode alone, while the level alone decides on the
    // parameters: this account sends the one without the other.
    expect([request.params.keys(), request.headers.get('COOKIEIVX')]).toEqual([[], 'ivex']);
  });

  // The server's own text wins over the general one for a 401. A 403 whose body is just `null`
  // must not break the reading of its cause, and a 200 with an object instead of a list counts as
  // a failure too.
  it.each([
    [401, '', 'Sessão expirada'],
    [401, '{"mensagem":"Use o certificado."}', 'Use o certificado.'],
    [404, '', 'Declarações não encontradas para o CPF 1.'],
    [403, '{"cause":"IVEX_UNAUTHORIZED"}', 'Não autorizado para acessar o Ivex'],
    [403, 'null', 'Não foi possível obter as declarações. Tente novamente mais tarde!'],
    [200, '{}', 'Não foi possível obter as declarações. Tente novamente mais tarde!'],
  ])('answered %i %s says why', async (status, corpo, mensagem) => {
    let falha: unknown;
    extrato.obterTodas({ sub: '1' } as TokenSessao).subscribe({ error: (erro) => (falha = erro) });
    (await pedido()).flush(corpo, { status, statusText: 'x' });
    expect(textoFalha(falha)).toBe(mensagem);
  });

  it('reads an entry without status or situation, whose year is text', async () => {
    const lidas = vi.fn();
    extrato.obterTodas({ sub: '1' } as TokenSessao).subscribe(lidas);
    (await pedido()).flush('[{"exercicio":"2023"}]');
    const semCodigo = expect.objectContaining({ codigo: 0 });
    expect(lidas.mock.lastCall).toEqual([
      [{ exercicio: 2023, statusPreenchimento: semCodigo, situacaoProcessamento: semCodigo }],
    ]);
  });

  it('calls nothing undelivered whose receipt has come, until it tells by itself', async () => {
    const entrega = { tipo: 'R', opcaoTributacao: 'S', dataHoraTransmissao: '02/05/2023 às 08:00:00' } as const;
    const vistas: unknown[] = [];
    const ver = async (dataHoraTransmissao: string) => {
      extrato.obterPorExercicio({ sub: '1' } as TokenSessao, 2023).subscribe((entrada) => {
        vistas.push([entregue(entrada), momentoDaEntrega(entrada), entrada.atrasada]);
      });
      // The status code stays the same in all three answers, so what changes in the results comes
      // from the moment of delivery and from what the client has received.
      (await pedido()).flush({
        exercicio: 2023,
        statusPreenchimento: { codigo: 4 },
        declaracaoTransmitida: { dataHoraTransmissao },
      });
    };
    // This first look is needed: it stores "30/04/2023" as the last known moment, which `incluir`
    // then keeps as `antes`. Without it `antes` would be undefined, and the next answer would pass
    // for newer than the receipt.
    await ver('30/04/2023');
    TestBed.inject(EntregasRecebidas).incluir('1', 2023, entrega);
    await ver('30/04/2023');
    // In other words than the receipt's.
    await ver('02/05/2023, 8h');
    // The second answer still has the old moment, so the receipt fills it in and marks it
    // `atrasada`. The third has another moment, which is enough for the statement's entry to come
    // through unchanged, even though its text differs from the receipt's.
    expect(vistas).toEqual([
      [false, '30/04/2023', undefined],
      [true, entrega.dataHoraTransmissao, true],
      [false, '02/05/2023, 8h', undefined],
    ]);
  });
});
